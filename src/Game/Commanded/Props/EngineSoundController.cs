using System.Numerics;

namespace quillory.prototyping;

/// <summary>An engine that is heard the faster its vehicle goes. Turned off, it fades out by itself.</summary>
public sealed class EngineSoundController : Component
{
    private const float Audible = 0.1f;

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
    private float smoothVolume;
    private float smoothPitch;
    private float volumeChangeVelocity;
    private float pitchChangeVelocity;

    public bool IsEngineOn { get; private set; }

    public void TurnEngineOn(bool playStartEngineClip = true)
    {
        IsEngineOn = true;
        prevPos = Transform.Position;
        (targetVolume, targetPitch, smoothVolume, smoothPitch) = (0, 0, 0, 0);
        (volumeChangeVelocity, pitchChangeVelocity) = (0, 0);
        (loopAudioSource!.clip, loopAudioSource.loop) = (engineLoopClip, true);
        Apply();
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

    protected override void OnStart()
    {
        if (turnOnAwake)
        {
            TurnEngineOn();
        }
    }

    protected override void OnUpdate()
    {
        if (Time.Delta == 0)
        {
            return;
        }

        if (IsEngineOn)
        {
            float speed = Vector3.Distance(Transform.Position, prevPos) / Time.Delta;
            prevPos = Transform.Position;
            targetVolume = volumeMap.Of(speed);
            targetPitch = Math.Clamp(pitchMap.Of(speed), 0, maxPitch);
        }

        smoothVolume = SmoothDamp.Float(smoothVolume, targetVolume, ref volumeChangeVelocity, smoothing);
        smoothPitch = SmoothDamp.Float(smoothPitch, targetPitch, ref pitchChangeVelocity, smoothing);
        Apply();
        if (smoothVolume > Audible && !loopAudioSource!.IsPlaying)
        {
            loopAudioSource.Play();
        }
        else if (smoothVolume < Audible && loopAudioSource!.IsPlaying)
        {
            loopAudioSource.Stop();
        }
    }

    private void Apply() => (loopAudioSource!.Volume, loopAudioSource.Pitch) = (smoothVolume, smoothPitch);
}
