/*
 * Plays the arrival of three heroes as one timed sequence. OnStart takes all three in, and
 * DelaySequence moves them out of the picture and brings them back. Kippo's swing and Driftwing's
 * fall run on their own as subscriptions, while the sequence waits only for Twirlo, whose trick
 * follows his landing. Each hero is held until Free is called for him, and each arrival has a time
 * limit, so a stuck hero is let go as well.
 */
using System.Collections;
using Bravonauts.Older;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>
/// Three heroes arrive: Kippo swings in on his yarn, Twirlo lands, is gone, and sits somewhere else and laughs, and Driftwing sails down from
/// above the picture. Nobody can have them before they have arrived.
/// </summary>
public sealed class KippoAndFriendsNewIntroActivity : BusyActivity
{
    /// <summary>Whoever hasn't arrived by then is put down where he is.</summary>
    private const float LongestArrival = 7;
    private const float SecondsBeforeTrick = 0.5f;
    private const float SecondsUnseen = 1;
    private const float SecondsBeforeLaugh = 0.5f;

    /// <summary>As a share of the picture's height.</summary>
    private const float AbovePicture = 1.55f;

    /// <summary>Driftwing comes down before the others.</summary>
    private static readonly Vector3 NearerToChild = new(0, 0, -1.5f);

    [Required] public MonoActor? kippoSouce;
    [Required] public MonoActor? twirloSouce;
    [Required] public MonoActor? driftwingSouce;

    /// <summary>From where the first two swing in, and how much later the second does.</summary>
    public Vector3 kippoOrigin;
    public Vector3 twirloOrigin;
    /// <summary>
    /// Counted from the start of Kippo's swing. With the defaults Twirlo sets off about 1.7 seconds
    /// into the sequence.
    /// </summary>
    public float twirloDelay = 0.5f;

    /// <summary>Until the curtains have opened.</summary>
    public float initialDelay = 1.2f;
    [Required] public WebSwingNavigationStrategy? swings;
    public BehaviourDescriptor fallBehaviour = new() { mustHaves = [new ScriptableBehaviourTag { Name = "Glide" }] };
    public BehaviourDescriptor transparencyBehaviour = TransparencyBehaviour.FadeAway;

    /// <summary>Where Twirlo turns up again.</summary>
    [Required] public ComposablePeggedActivity? twirloSeat;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        TakeIn(driftwingSouce!);
        TakeIn(kippoSouce!);
        TakeIn(twirloSouce!);
        StartRoutine(DelaySequence());
    }

    private IEnumerator DelaySequence()
    {
        // Both places are read before Hide moves the heroes; afterwards the swings would aim at
        // their own starting points.
        Vector3 kippoPlace = kippoSouce!.Transform.Position;
        Vector3 twirloPlace = twirloSouce!.Transform.Position;
        Hide(kippoSouce!, kippoOrigin);
        Hide(twirloSouce!, twirloOrigin);
        IAnchoringComponent driftwing = Lift(driftwingSouce!);
        yield return null;
        audioService.TriggerCustomEvent("PlayHeroIntro", Transform);
        yield return Wait.Seconds(initialDelay);
        // Not waited for, so Driftwing and Twirlo set off while Kippo is still in the air.
        Swing(kippoSouce!, kippoPlace).Subscribe(_ =>
        {
            activityTracker.SignalAsActive(kippoSouce!);
            Free(kippoSouce!);
        }).AddTo(this);
        DealWithDriftwing(driftwing);
        yield return Wait.Seconds(twirloDelay);
        // Here the sequence does wait, for 7 seconds at most, because the trick must not begin
        // before Twirlo is down.
        yield return Wait.ForEnd(Swing(twirloSouce!, twirloPlace));
        yield return Wait.Seconds(SecondsBeforeTrick);
        // The fade isn't waited for either. SecondsUnseen alone decides when he is moved, so a
        // longer fade would still be running then.
        transparencyBehaviour.Play(twirloSouce!).Subscribe().AddTo(this);
        yield return Wait.Seconds(SecondsUnseen);
        TeleportTwirlo();
        audioService.TriggerCustomEvent("StopHeroIntro", Transform);
        yield return Wait.Seconds(SecondsBeforeLaugh);
        // Twirlo is free by now, so the laugh is only suggested through the casting service,
        // unlike the fall in Swing, which is played outright.
        Can.Laugh.Suggest(CastingService, twirloSouce!).Subscribe().AddTo(this);
    }

    /// <summary>
    /// Floating stays on the hero until the subscription to Swing ends, so whoever is hidden here
    /// must also be swung in.
    /// </summary>
    private static void Hide(IActor hero, Vector3 origin)
    {
        hero.SwitchWalkingOff();
        hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(origin, "default");
        hero.AddTrait(Traits.Floating);
    }

    /// <summary>
    /// Swings to the place, then plays the fall, and gives one value at the end. The time limit
    /// covers both steps together and yields a value too, so the subscriber still frees the hero.
    /// Floating is taken off on dispose, which covers landing, running out of time and the
    /// component going away.
    /// </summary>
    private Observable<Unit> Swing(IActor hero, Vector3 place) => swings!.NavigateToTarget(hero,
        new NavTargetData(place, place, [Traits.ExactPlace])).Take(1).WhenEnded()
        .SelectMany(_ => Can.Fall.Play(hero))
        .Timeout(LongestArrival, Unit.Default)
        .Take(1)
        .Do(onDispose: () => hero.RemoveTrait(Traits.Floating));

    /// <summary>Out of the picture, right above her place.</summary>
    private IAnchoringComponent Lift(IActor hero)
    {
        hero.SwitchWalkingOff();
        IAnchoringComponent anchoring = hero.GetActorComponent<IAnchoringComponent>()!;
        Vector3 seen = mainCamera.WorldToViewport(anchoring.GetPosition("base"));
        // Keeps her X and depth in the picture and replaces only the height. The top edge is 1, so
        // 1.55 is about half a picture above it. The step towards the child is added afterwards,
        // in world units.
        anchoring.SetPosition(mainCamera.ViewportToWorld(seen with { Y = AbovePicture }) + NearerToChild, "base");
        return anchoring;
    }

    private void DealWithDriftwing(IAnchoringComponent anchoring)
    {
        IActor hero = driftwingSouce!;
        // There may be no such behaviour for her. Then nothing is activated or stopped, but she is
        // still freed below.
        ISimpleBehaviour? fall = fallBehaviour.Run<ISimpleBehaviour>(hero).Behaviour;
        fall?.Activate();
        // Whichever comes first, ground under her or 7 seconds, ends the fall, and Take(1) keeps
        // the other from freeing her again. The fall is stopped before she is let go.
        anchoring.GetGroundedStream("base", 50).Where(static report => report.IsGrounded).AsUnitObservable()
            .Merge(After.Seconds(LongestArrival)).Take(1).Subscribe(_ =>
        {
            fall?.Stop();
            Free(hero);
        }).AddTo(this);
    }

    /// <summary>
    /// He is let go before the seat gets him. If no peg is empty he stays where he landed, free all
    /// the same.
    /// </summary>
    private void TeleportTwirlo()
    {
        Free(twirloSouce!);
        if (twirloSeat!.snapPegs.Find(static peg => peg.IsEmpty()) is { } free)
        {
            twirloSeat.Put(twirloSouce!, free);
        }
    }
}
