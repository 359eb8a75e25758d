/*
 * Carries a hero through the air along an arc, lets him hover, and keeps jets, engine sound and
 * pose in step with that. TravelsInStyle and LandHere both go through FlyToDestination, whose
 * routine ends in Hover, or in a short JumpTo and TouchDown when the goal is on the ground.
 * ShowFlight switches isFlying, the jets and the animator together, while ShowPose and
 * StandUpright own the two blend values that the finger flight uses too. A routine works under the
 * Order from BeginFlight and leaves its callback uncalled when a newer order replaces it. OnUpdate
 * ends a hover that nobody else ends.
 */
using System.Collections;
using quillory;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Flies on his boots wherever it is too far to walk, and leans into the wind when a finger pulls him through the air.</summary>
internal sealed partial class Voltan : WinterHero
{
    private const float ArcHeight = 0.6f;
    private const float FlightGravity = 5;
    /// <summary>
    /// Share of the flight time after which the brake sound plays, once in a flight.
    /// </summary>
    private const float BrakesFrom = 0.8f;

    /// <summary>He arrives a little above the landing place and on his side of it.</summary>
    private const float AboveLanding = 1;
    private const float BeforeLanding = 0.5f;
    private const float LongestWait = 5;

    public float minFlyDistance = 3;

    /// <summary>From the share of the time to the share of the way.</summary>
    public Curve flighAcelerationAnimationCurve = Curve.Through((0, 0), (0.5f, 0.5f), (1, 1));
    public List<ParticleSystem> jetParticleSystems = [];
    [Required] public AudioSource? jetBootsLoopSource;

    /// <summary>Of the engine, in its first second.</summary>
    public Curve JetLoopAudioCurve = Curve.Through((0, 0), (1, 1));

    [Inject("main")]
    private readonly Camera mainCam = null!;

    /// <summary>
    /// Lets SetJetParticlesActive ignore repeated calls, and tells the sound routine when to give
    /// up.
    /// </summary>
    private bool jetParticlesActive;

    /// <summary>Also while he hovers, and waits for what comes next.</summary>
    private bool isFlying;
    private float hoversSince;
    private float flightModeValue;
    private float breakModeValue;
    private float flightModeValueChangeVelocity;
    private float breakModeValueChangeVelocity;

    /// <summary>The one of the running stage.</summary>
    public static Voltan? Instance => OneOfAKind<Voltan>.Instance;

    protected override IReadOnlyList<string> Songs { get; } = ["vo_Zbv_voltan_busy_01"];

    /// <summary>
    /// The flight loop sets IsInAir in each frame, so isFlying without it, and without a finger,
    /// means that he waits aloft.
    /// </summary>
    private bool IsHovering => isFlying && !IsInAir && !IsDragged;

    public override void NegativeReaction()
    {
        base.NegativeReaction();
        DoVO("vo_Zbv_voltan_unsatisfied_01");
    }

    public override void ValorixAt(Vector3 point)
    {
        base.ValorixAt(point);
        DoVO("vo_Zbv_voltan_wonder_01");
    }

    public override void Celebrate()
    {
        base.Celebrate();
        DoVO("vo_Zbv_voltan_positive_reactions");
    }

    /// <param name="isDestinationGrounded">Or he stays there, in the air.</param>
    public void FlyToDestination(Vector3 destination, Action? callback = null, bool isDestinationGrounded = true)
    {
        // SingOnTheWay comes second because it stores CurrentOrder, and the song is dropped once
        // that order is no longer the current one. The base mood still applies: he sings if he
        // carries something.
        StartRoutine(FlyToDestinationCoroutine(destination, callback, isDestinationGrounded));
        SingOnTheWay(destination);
    }

    public void SetJetParticlesActive(bool b)
    {
        // The flight loop calls this in each frame through ShowFlight(true). Without the early
        // return the engine sound would start again each time.
        if (b == jetParticlesActive)
        {
            return;
        }

        jetParticlesActive = b;
        foreach (ParticleSystem jet in jetParticleSystems)
        {
            jet.emits = b;
        }

        if (b)
        {
            StartRoutine(TurnOnJetBootsAudioLoopCoroutine());
        }
        else
        {
            jetBootsLoopSource!.Stop();
        }
    }

    protected override bool TravelsInStyle(Vector3 destination, Action? callback, float minRunningDistance)
    {
        Vector3 goal = FindGround(destination, ReachFromSnow) ?? destination;
        float distance = Vector3.Distance(Transform.Position, goal);
        // Once aloft he flies even the shortest way. From the ground, with the default of 5, a
        // goal 4 away is walked.
        if (!isFlying && (distance <= minRunningDistance || distance <= minFlyDistance))
        {
            return false;
        }

        FlyToDestination(goal, callback);
        return true;
    }

    protected override void OnWake()
    {
        base.OnWake();
        OneOfAKind<Voltan>.Set(this);
    }

    /// <summary>
    /// Ends a hover in two ways: on a peg or at floor level the flight is simply switched off, and
    /// after more than 5 seconds aloft he is sent down. The flight that LandHere starts sets
    /// IsInAir, which ends IsHovering, so the wait doesn't send him down again in the next frame.
    /// </summary>
    protected override void OnUpdate()
    {
        // Somebody has put him onto a seat or the ground.
        if (IsHovering && (IsOnPeg || Transform.Position.Y <= floorLevel))
        {
            ShowFlight(false);
        }
        else if (IsHovering && Time.Now - hoversSince > LongestWait)
        {
            // What he was waiting for up there doesn't come.
            LandHere();
        }

        base.OnUpdate();
    }

    protected override void OnDestroy() => OneOfAKind<Voltan>.Clear(this);

    /// <summary>
    /// Comes down below where he is. If FindGround has no answer, the floor level under him serves
    /// as the landing place.
    /// </summary>
    private void LandHere()
    {
        Vector3 landing = FindGround(Transform.Position, 10) ?? Transform.Position with { Y = floorLevel };
        FlyToDestination(landing, () =>
        {
            LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
            TurnTo(mainCam.Transform.Position);
        });
    }

    private void ShowFlight(bool b)
    {
        isFlying = b;
        SetJetParticlesActive(b);
        Animator.SetBool("isFlying", b);
    }

    /// <summary>
    /// Takes one smoothing step towards the two targets, so it has to be called in each frame of a
    /// flight. The change velocities carry over between calls.
    /// </summary>
    private void ShowPose(float flight, float braking, float smoothTime)
    {
        flightModeValue = SmoothDamp.Float(flightModeValue, flight, ref flightModeValueChangeVelocity, smoothTime);
        breakModeValue = SmoothDamp.Float(breakModeValue, braking, ref breakModeValueChangeVelocity, smoothTime);
        Animator.SetFloat("flightModeBlend", flightModeValue);
        Animator.SetFloat("flightBreakBlend", breakModeValue);
    }

    /// <summary>
    /// Clears the change velocities as well; otherwise the next ShowPose would start with the swing
    /// of the last flight.
    /// </summary>
    private void StandUpright()
    {
        flightModeValue = 0;
        breakModeValue = 0;
        flightModeValueChangeVelocity = 0;
        breakModeValueChangeVelocity = 0;
        Animator.SetFloat("flightModeBlend", 0);
        Animator.SetFloat("flightBreakBlend", 0);
    }

    private IEnumerator FlyToDestinationCoroutine(Vector3 destination, Action? callback, bool isDestinationGrounded)
    {
        Order order = BeginFlight();
        if (IsOnPeg)
        {
            ConnectivityAgent.RemoveFromPeg();
        }

        ResetIdleTimeOut();
        Vector3 goal = destination;
        if (isDestinationGrounded)
        {
            // Points level from the landing place back to him. Flying from (0, 0, 0) to (6, 0, 0)
            // gives (-1, 0, 0), so the arc ends at (5.5, 1, 0) and JumpTo covers the rest.
            Vector3 back = ((Transform.Position - destination) with { Y = 0 }).Normalized();
            goal += AboveLanding * Vector3.UnitY + BeforeLanding * back;
        }

        var arc = new JumpCurve(Transform.Position, goal, ArcHeight);
        float duration = arc.CalculateTotalJumpDuration(FlightGravity);
        // Height is left out so that he stays upright. With hardly any level way, as straight up
        // or down, he faces -Z.
        Vector3 way = (destination - Transform.Position) with { Y = 0 };
        (Quaternion from, Quaternion to) = (Transform.Rotation, Rotations.Look(way.LengthSquared() < Vectors.EqualSquared ? -Vector3.UnitZ : way));
        StandUpright();
        bool isBraking = false;
        for (float elapsed = 0; elapsed < duration && order.IsCurrent; elapsed += Time.Delta)
        {
            float share = elapsed / duration;
            // The curve shapes his progress along the arc, while the turn runs on its own easing,
            // fast at first, so he faces the goal early.
            Transform.SetPositionAndRotation(arc.Evaluate(flighAcelerationAnimationCurve.Evaluate(share)),
                Quaternion.Slerp(from, to, Easing.Quintic.Out(share)));
            IsInAir = true;
            ShowFlight(true);
            // In a flight of 4 seconds the flying pose is the target until 2 seconds and the
            // braking pose between 2.4 and 3.6; the sound comes after 3.2. Elsewhere both blends
            // fade towards 0.
            ShowPose(share <= 0.5f ? 1 : 0, share is > 0.6f and < 0.9f ? 1 : 0, smoothTime: 0.2f);
            if (share > BrakesFrom && !isBraking)
            {
                isBraking = true;
                Transform.PlaySound("sfx_Zbv_jet_pack_sweetener234");
            }

            yield return null;
        }

        if (!order.IsCurrent)
        {
            // Who gave the newer order may already have him fly on.
            if (order.Flight == CurrentOrder.Flight)
            {
                ShowFlight(false);
                StandUpright();
            }

            EndFlight(order);
            yield break;
        }

        StandUpright();
        if (!isDestinationGrounded)
        {
            // Hover runs before the callback, so a callback that sends him on finds isFlying set
            // and he flies there, however near it is.
            Hover(goal);
            callback?.Invoke();
            yield break;
        }

        ShowFlight(false);
        JumpTo(destination, () => TouchDown(callback), 0.1f);
    }

    private void Hover(Vector3 place)
    {
        StandAfterFlight(place);
        ShowFlight(true);
        hoversSince = Time.Now;
    }

    private void TouchDown(Action? callback)
    {
        StandAfterFlight(Transform.Position);
        VisualEffects.Instance?.DoDustRingExplosion(Transform.Position, Vector3.UnitY, 5, 0.65f);
        Transform.PlaySound("sfx_Zbv_land_in_snow_01");
        callback?.Invoke();
    }

    private IEnumerator TurnOnJetBootsAudioLoopCoroutine()
    {
        AudioSource engine = jetBootsLoopSource!;
        engine.Play();
        // Fades the engine in along the curve for one second. It also ends when the jets go off,
        // so a late frame can't change the volume after the stop.
        for (float elapsed = 0; elapsed < 1 && engine.IsPlaying && jetParticlesActive; elapsed += Time.Delta)
        {
            engine.Volume = JetLoopAudioCurve.Evaluate(elapsed);
            yield return null;
        }
    }
}
