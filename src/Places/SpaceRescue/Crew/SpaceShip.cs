/*
 * Moves a ship's doors and drives its engine sound and jets. Opening and closing share one
 * routine, so a new order replaces the one under way, and IsDoorOpen changes in the middle of the
 * turn. The engine methods only set a target speed; OnUpdate lets the real speed follow it
 * smoothly and derives the jets' size, the volume and the pitch from that.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>A little ship: its glass roof opens and closes, and its jets sound and burn as hard as they are asked to.</summary>
internal sealed class SpaceShip : Component
{
    private const float DegreesPerSecond = 90;
    private const float SecondsToFollow = 0.15f;
    private const float Audible = 0.05f;
    private const float LoopVolume = 0.3f;

    private static readonly Quaternion OpenRotation = Rotations.FromEuler(-90, 0, 0);

    /// <summary>They all turn alike.</summary>
    public List<Transform> doorTransforms = [];

    /// <summary>They grow with the engine's speed.</summary>
    public List<Transform> jets = [];
    [Required] public Transform? camFocusRef;
    [Required] public AudioSource? engineLoopSource;

    /// <summary>Whether taps on the door count at the moment.</summary>
    public bool Interactable = true;

    private float engineSpeed;
    private float engineSpeedChange;
    private float targetEngineSpeed;
    /// <summary>
    /// Between -0.5 and 0, added to the engine speed to get the volume.
    /// </summary>
    private float monotoneVolumeAdjuster;
    private bool isEngineOn;
    private Routine? moving;

    public Transform CamFocusRef => camFocusRef!;

    /// <summary>
    /// Changes once the eased turn has passed one half, not when the order is given.
    /// </summary>
    public bool IsDoorOpen { get; private set; }

    /// <summary>Calls back when it is half open.</summary>
    public void OpenDoor(Action? callback = null)
    {
        if (!IsDoorOpen)
        {
            Transform.Fire("shuttle_stop_door_close");
            Transform.Fire("shuttle_door_open");
        }

        // The turn under way ends here, and its callback is lost if it has not been called yet.
        // The new turn starts from wherever the door stands.
        moving?.Stop();
        moving = StartRoutine(Turn(OpenRotation, quillory.Easing.Back.Out, isOpening: true, callback));
    }

    /// <summary>Calls back when it is half closed.</summary>
    public void CloseDoor(Action? callback = null)
    {
        if (IsDoorOpen)
        {
            Transform.Fire("shuttle_stop_door_open");
            Transform.Fire("shuttle_door_close");
        }

        moving?.Stop();
        moving = StartRoutine(Turn(Quaternion.Identity, quillory.Easing.Bounce.Out, isOpening: false, callback));
    }

    /// <summary>A child tapped it.</summary>
    public void DoorPointerDown()
    {
        // During the first half of a turn this still holds the old state, so a tap then repeats
        // the order under way.
        if (IsDoorOpen)
        {
            CloseDoor();
        }
        else
        {
            OpenDoor();
        }
    }

    /// <summary>As somebody put it on.</summary>
    public void ShutDoor()
    {
        // Stopped first, or the routine would go on turning the doors in the next frame.
        moving?.Stop();
        IsDoorOpen = false;
        doorTransforms.ForEach(static door => door.LocalRotation = Quaternion.Identity);
    }

    /// <summary>Closed, silent and cold at once.</summary>
    public void Reset()
    {
        ShutDoor();
        isEngineOn = false;
        // The real speed is set as well as the target, so nothing fades out.
        engineSpeed = 0;
        targetEngineSpeed = 0;
        ShowJets();
    }

    public void TurnEngineOn() => (isEngineOn, targetEngineSpeed) = (true, 1);

    public void TurnEngineOff() => (isEngineOn, targetEngineSpeed) = (false, 0);

    /// <param name="normalizedSpeedValue">1 for cruising speed.</param>
    public void SetEngineSpeedValue(float normalizedSpeedValue) => targetEngineSpeed = isEngineOn ? normalizedSpeedValue : 0;

    protected override void OnUpdate()
    {
        // The rate of change is kept between frames, as the damping needs it to go on smoothly.
        engineSpeed = SmoothDamp.Float(engineSpeed, targetEngineSpeed, ref engineSpeedChange, SecondsToFollow);
        ShowJets();
        bool isHeard = engineSpeed >= Audible;
        if (isHeard != engineLoopSource!.IsPlaying)
        {
            if (isHeard)
            {
                engineLoopSource.Play();
            }
            else
            {
                engineLoopSource.Stop();
            }
        }

        // At a steady speed it wears off.
        bool isSteady = MathF.Abs(engineSpeed - targetEngineSpeed) < 0.0001f;
        // At a steady speed it sinks to -0.5 within 2 seconds; a change brings it back in an
        // eighth of a second. At speed 1 the volume thus falls from 0.3 to 0.15.
        monotoneVolumeAdjuster = Math.Clamp(monotoneVolumeAdjuster + Time.Delta * (isSteady ? -0.25f : 4), -0.5f, 0);
        engineLoopSource.Volume = MathF.Max(0, engineSpeed + monotoneVolumeAdjuster) * LoopVolume;
        // Speeds above 1 make it louder, but no higher.
        engineLoopSource.Pitch = Math.Clamp(0.5f + 0.5f * engineSpeed, 0.5f, 1);
    }

    /// <summary>
    /// Without updates nobody else would end the loop.
    /// </summary>
    protected override void OnDisable() => engineLoopSource?.Stop();

    private void ShowJets()
    {
        float flicker = 1 + 0.16f * MathF.Sin(Time.Now * 41) + 0.1f * MathF.Sin(Time.Now * 67);
        foreach (Transform jet in jets)
        {
            // Only the length flickers. The lower limit keeps the scale from becoming zero when
            // the engine is cold.
            jet.LocalScale = new Vector3(1, 1, flicker) * MathF.Max(0.001f, engineSpeed);
        }
    }

    private IEnumerator Turn(Quaternion target, Func<float, float> ease, bool isOpening, Action? callback)
    {
        // The first door speaks for all, so the list must not be empty. A full turn of 90 degrees
        // takes 1 second, one from 45 degrees half a second.
        Quaternion start = doorTransforms[0].LocalRotation;
        float duration = Rotations.Angle(start, target) / DegreesPerSecond;
        bool isHalfWay = false;
        for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
        {
            float share = ease(elapsed / duration);
            // Unclamped, because the opening ease swings beyond 1 before it settles.
            doorTransforms.ForEach(door => door.LocalRotation = Rotations.SlerpUnclamped(start, target, share));
            // The flag keeps the callback to one call, however the eased share moves afterwards.
            if (share > 0.5f && !isHalfWay)
            {
                isHalfWay = true;
                IsDoorOpen = isOpening;
                callback?.Invoke();
            }

            yield return null;
        }

        // The last step of the loop falls short of the end, so the exact rotation is set here.
        doorTransforms.ForEach(door => door.LocalRotation = target);
        IsDoorOpen = isOpening;
        // Reached when the door was already in place, which makes the duration 0, or when long
        // frames skipped the middle. The callback still comes.
        if (!isHalfWay)
        {
            callback?.Invoke();
        }
    }
}
