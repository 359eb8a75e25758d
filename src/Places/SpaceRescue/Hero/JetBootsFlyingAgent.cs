using Bravonauts.Behaviours;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// Carries the hero through space on its peg: steered by a finger he lies on the air, by himself he hovers upright and swings behind.
/// </summary>
internal sealed class JetBootsFlyingAgent : Component, ICanWarp
{
    private const float MaxJetBootsVolume = 0.25f;

    /// <summary>The recording is made as deep as it is to sound.</summary>
    private const float RecordedSpeed = 4;

    /// <summary>From here on it's a joy.</summary>
    private const float SpeedOfJoy = 9.8f;

    private static readonly AnimatorName IsFlying = "isFlying";
    private static readonly AnimatorName FlightModeBlend = "flightModeBlend";
    private static readonly AnimatorName FlightBreakBlend = "flightBreakBlend";

    [Required] public SnapPeg? snapPeg;

    /// <summary>Where his head is when he holds it still, and doesn't bob.</summary>
    [Required] public Transform? upperEnd;

    /// <summary>Seconds in which it turns to its goal.</summary>
    public float flightDirMomentum = 0.2f;

    /// <summary>Speed gained or lost in a second.</summary>
    public float acceleration = 10;

    /// <summary>Units a second.</summary>
    public float maxSpeed = 10;
    public float stoppingDistance = 0.5f;
    public float tiltSpringForce = 20;
    public float tiltDamp = 1.5f;
    public float bobFrequency = 2;
    public float bobAmount = 0.2f;
    public List<TrailRenderer> trails = [];
    public List<ParticleSystem> jetParticleSystems = [];

    /// <summary>The speed of sound, for him.</summary>
    public float sonicBoomTreshold = 9.8f;
    [Required] public AudioSource? loopSource;

    private FreeFlight flight = FreeFlight.AtRest;
    private Voltan? hero;
    private Vector3 springTailPos;
    private Vector3 springTailVelocity;
    private bool isLedByFinger;
    private bool emittingTrails;
    private bool ringExploded;
    private bool enjoyVOPlayed;
    private float prevMode;
    private float prevBrake;
    private float prevSpeed;
    private float monotoneVolumeAdjuster;

    public SnapPeg SnapPeg => snapPeg!;

    public bool AreJetsOn { get; private set; }

    public float MaxSpeed => maxSpeed;

    public float StoppingDistance => stoppingDistance;

    public float CurrentSpeed => flight.Speed;

    public Vector3 Velocity { get; private set; }

    public Vector3 DestinationPos { get; private set; }

    /// <summary>How far he is off his place, up and down. The picture doesn't bob with him.</summary>
    public Vector3 Bobbing { get; private set; }

    /// <summary>Somebody else moves it. It still turns, sounds and leaves trails.</summary>
    public bool IsKinematic { get; set; }

    /// <summary>The hero has to hang on the peg already.</summary>
    public void TurnOn()
    {
        (DestinationPos, springTailPos, springTailVelocity) = (Transform.Position + Vector3.UnitY, Transform.Position, Vector3.Zero);
        hero = SnapPeg.AttachedObject!.Get<Voltan>();
        Switch(true);
        loopSource!.Play();
    }

    public void TurnOff()
    {
        Switch(false);
        SetTrailsActive(false);
        loopSource!.Stop();
    }

    public void SetDestination(Vector3 destination, bool forwardTiltMode) => (DestinationPos, isLedByFinger) = (destination, forwardTiltMode);

    public void SetCurrentSpeed(float speed) => flight.Speed = speed;

    public void SetMaxSpeed(float speed) => maxSpeed = speed;

    public void SetTrailsActive(bool areActive)
    {
        foreach (TrailRenderer trail in trails)
        {
            trail.isEmitting = areActive;
        }
    }

    public void Warp(Vector3 shift)
    {
        Transform.ShiftBy(shift);
        DestinationPos += shift;
        springTailPos += shift;
    }

    protected override void OnUpdate()
    {
        if (!AreJetsOn || Time.Delta <= 0)
        {
            return;
        }

        var manner = new FlightManner(flightDirMomentum, acceleration, maxSpeed, stoppingDistance, TiltAtFullSpeed: 90);
        Vector3 way = DestinationPos - Transform.Position;
        flight.Steer(way, FindRest(), manner);
        if (!IsKinematic)
        {
            flight.ChangeSpeed(way, manner);
            Velocity = flight.Direction * flight.Speed;
            Transform.Position += Velocity * Time.Delta;
        }

        springTailPos += springTailVelocity * Time.Delta;
        Transform.Rotation = flight.Pose(isLedByFinger, springTailPos - Transform.Position, manner);
        Bob();
        hero!.Animator.SetFloat(FlightBreakBlend, flight.Brake);
        hero.Animator.SetFloat(FlightModeBlend, flight.Mode);
        SoundOfChanges();
        float share = flight.Speed / maxSpeed;
        emittingTrails = emittingTrails ? share > 0.66f : isLedByFinger && share > 0.75f;
        SetTrailsActive(emittingTrails);
        BreakSoundBarrier(way);
        SoundOfJets();
    }

    /// <summary>The tail follows like a stone on a rubber band.</summary>
    protected override void OnPhysicsStep()
    {
        if (AreJetsOn)
        {
            springTailVelocity = (springTailVelocity + (Transform.Position - springTailPos) * tiltSpringForce * Time.PhysicsDelta)
                * (1 - 0.05f * tiltDamp);
        }
    }

    private void Switch(bool isOn)
    {
        AreJetsOn = isOn;
        hero?.Animator.SetBool(IsFlying, isOn);
        jetParticleSystems.ForEach(jet => jet.emits = isOn);
    }

    /// <summary>Hovering he turns to what interests him, or to the child.</summary>
    private Quaternion FindRest()
    {
        if (hero!.LookingController.ObjectOfInterest.OrNull() is not { } interest)
        {
            return FreeFlight.ToViewer;
        }

        Vector3 way = (interest.Position - Transform.Position) with { Y = 0 };
        return way.LengthSquared() > 0.01f ? Rotations.Look(way) : FreeFlight.ToViewer;
    }

    private void Bob()
    {
        Vector3 bob = new(0, bobAmount * MathF.Sin(Time.Now * bobFrequency), 0);
        Transform.Position += bob - Bobbing;
        Bobbing = bob;
        upperEnd!.Position = Transform.Position + Transform.Up * Voltan.BootsHeight - bob;
    }

    private void SoundOfChanges()
    {
        if (flight.Mode < 0.5f && prevMode >= 0.5f)
        {
            Transform.Fire("jet_boots_breaking");
        }

        if (isLedByFinger && flight.Brake >= 0.8f && prevBrake < 0.8f)
        {
            Transform.Fire("change_flight_direction");
        }

        (prevMode, prevBrake) = (flight.Mode, flight.Brake);
    }

    private void BreakSoundBarrier(Vector3 way)
    {
        float speed = flight.Speed;
        if (isLedByFinger && speed > sonicBoomTreshold && !ringExploded)
        {
            VisualEffects.Instance?.DoRingExplosion(Transform.Position, Rotations.Look(way) * Rotations.About(Vector3.UnitX, 90), 1.5f);
            Transform.Fire("sonic_boom");
            ringExploded = true;
        }

        if (!isLedByFinger || speed < 0.9f * sonicBoomTreshold)
        {
            ringExploded = false;
        }

        if (isLedByFinger && speed > SpeedOfJoy && !enjoyVOPlayed)
        {
            hero!.Say("voltan_enjoyment");
            enjoyVOPlayed = true;
        }

        enjoyVOPlayed &= speed >= 1;
    }

    /// <summary>At a steady speed the noise wears off; each change brings it back.</summary>
    private void SoundOfJets()
    {
        float speed = flight.Speed;
        bool isSteady = MathF.Abs(prevSpeed - speed) < 0.9f * Time.Delta;
        monotoneVolumeAdjuster = Math.Clamp(monotoneVolumeAdjuster + Time.Delta * (isSteady ? -0.125f : 2), -0.75f * MaxJetBootsVolume, 0);
        prevSpeed = speed;
        loopSource!.Volume = MathF.Max(0, Utils.RemapValue(speed, 0, 10, 0.05f, MaxJetBootsVolume) + monotoneVolumeAdjuster);
        float away = Utils.RemapValue(Vectors.Angle(-Vector3.UnitZ, Transform.Forward), 0, 180, -1, 1);
        loopSource.Pitch = RecordedSpeed * (Utils.RemapValue(flight.Mode, 0, 1, 0.15f, 0.33f) + 0.1f * away);
    }
}
