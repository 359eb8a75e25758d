/*
 * Works out a vehicle's speed from how far it moved since the last frame and maps it to volume and
 * pitch for a looping sound. TurnEngineOn and TurnEngineOff only set the state and the targets;
 * OnUpdate passes the targets to the SpeedLoop made in OnWake, which must have run before the
 * engine is turned on.
 */
using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping;

/// <summary>An engine that is heard the faster its vehicle goes. Turned off, it fades out by itself.</summary>
public sealed class EngineSoundController : Component
{
    [Required] public AudioSource? loopAudioSource;
    [Required] public AudioSource? sfxAudioSource;
    public AudioClip? engineLoopClip;
    public AudioClip? startEngineClip;
    public AudioClip? turnOffEngineClip;

    /// <summary>From units per second.</summary>
    public Map pitchMap;
    public Map volumeMap;
    public float smoothing = 0.1f;
    public bool turnOnAwake;
    public float maxPitch = 1;

    private Vector3 prevPos;
    private float targetVolume;
    private float targetPitch;
    private SpeedLoop engine = null!;

    public bool IsEngineOn { get; private set; }

    public void TurnEngineOn(bool playStartEngineClip = true)
    {
        IsEngineOn = true;
        // Otherwise the way covered while the engine was off would count as one frame's speed.
        prevPos = Transform.Position;
        (targetVolume, targetPitch) = (0, 0);
        (loopAudioSource!.clip, loopAudioSource.loop) = (engineLoopClip, true);
        engine.Restart();
        if (playStartEngineClip)
        {
            sfxAudioSource!.PlayOnce(startEngineClip);
        }
    }

    public void TurnEngineOff()
    {
        IsEngineOn = false;
        (targetVolume, targetPitch) = (0, 0);
        sfxAudioSource!.PlayOnce(turnOffEngineClip);
    }

    /// <summary>
    /// The smoothing is read once here, so later changes to the field don't reach the loop.
    /// </summary>
    protected override void OnWake() => engine = new SpeedLoop(loopAudioSource!, smoothing);

    protected override void OnStart()
    {
        if (turnOnAwake)
        {
            TurnEngineOn();
        }
    }

    protected override void OnUpdate()
    {
        // No time has passed, and the speed below divides by it.
        if (Time.Delta == 0)
        {
            return;
        }

        if (IsEngineOn)
        {
            // Half a unit in 0.02 seconds gives 25 units per second.
            float speed = Vector3.Distance(Transform.Position, prevPos) / Time.Delta;
            prevPos = Transform.Position;
            targetVolume = volumeMap.Of(speed);
            targetPitch = Math.Clamp(pitchMap.Of(speed), 0, maxPitch);
        }

        // Also runs with the engine off, when both targets are zero; that is what lets the sound
        // fade.
        engine.Follow(targetVolume, targetPitch);
    }
}
