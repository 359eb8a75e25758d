/*
 * Serves each actor for as long as the activity owns it: a tap filters the reactions by their
 * requirements, draws one by weight and activates it. The dictionary of busy actors ties the parts
 * together, since an actor listed there ignores further taps. An entry goes when the reaction
 * reports its end, when activation fails or when the actor leaves the activity. Weights are summed
 * on waking, before any draw.
 */
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Lets the actors of the activity on this object answer to taps, each time with a reaction picked at random.</summary>
public sealed class NewTapBehavioursActivityComponent : Component
{
    /// <summary>
    /// Counted from when serving begins: an actor taken on at frame 100 answers from frame 111, as
    /// the comparison is strict.
    /// </summary>
    private const int FramesToSettle = 10;

    /// <summary>Who has one of these doesn't react.</summary>
    public List<Trait> mustNotHaveTraits = [];
    public List<BehaviourChance> randomTapReactionFallback = [];

    /// <summary>
    /// The reaction that each busy actor is in. One entry per actor at most, which the check before
    /// each pick ensures.
    /// </summary>
    private readonly Dictionary<IActor, TapReactionStrategy> actorsDoingStuff = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    private IComposableActivity composableActivity = null!;
    /// <summary>
    /// Sum over the whole list, possible now or not, taken once; a weight changed later doesn't
    /// alter it.
    /// </summary>
    private float totalWeight;

    /// <summary>The reactions that are possible now.</summary>
    public List<BehaviourChance> FindValidBehaviours(IActor actor) =>
        randomTapReactionFallback.FindAll(chance => chance.tapReaction!.RequirementsMet(actor));

    /// <summary>Draws one by weight, but not <paramref name="lastOne"/>. What isn't possible now leaves its share to the first.</summary>
    public BehaviourChance? GetRandomBehaviour(List<BehaviourChance> randomBehaviours, BehaviourChance? lastOne)
    {
        List<BehaviourChance> pool = randomBehaviours.FindAll(chance => chance != lastOne);
        // With weights 1, 1 and 2 the total is 4. If the last isn't possible, half of the draws
        // hit nothing and fall to the first, which then comes up three times in four. A second
        // draw uses the pool's own sum, so there the rest share by weight. An empty list gives
        // null.
        return pool.DrawOutOf(lastOne == null ? totalWeight : pool.Sum(static chance => chance.weight), static chance => chance.weight)
            ?? randomBehaviours.FirstOrDefault();
    }

    /// <summary>Whether the second would repeat the first where it shouldn't.</summary>
    public bool IsSameBehaviourButRepeatingIsOkay(BehaviourChance? previousBehaviour, BehaviourChance nextBehaviour,
        List<BehaviourChance> randomBehaviours) =>
        previousBehaviour == nextBehaviour && !nextBehaviour.canRepeatJustAfterPlaying && randomBehaviours.Count > 1;

    public bool HasBlacklistedTrait(IActor actor) => actor.HasAny(mustNotHaveTraits);

    protected override void OnWake()
    {
        composableActivity = Get<IComposableActivity>()!;
        totalWeight = randomTapReactionFallback.Sum(chance => chance.weight);
    }

    protected override void OnStart()
    {
        // Several chances may share one reaction, and Distinct keeps it to one subscription. This
        // comes before serving starts, so that no end is missed.
        foreach (TapReactionStrategy reaction in randomTapReactionFallback.Select(chance => chance.tapReaction!).Distinct())
        {
            reaction.Ended.Subscribe(actor => Forget(actor, reaction)).AddTo(this);
        }

        composableActivity.WhileGiven(this, Serve, castingService.GetActorsOwnedByActivity(composableActivity));
    }

    private IDisposable Serve(IActor actor)
    {
        long settled = Time.Frame + FramesToSettle;
        // Kept per actor and only while it is served. It becomes null when a tap finds nothing
        // possible, and then the next pick may be anything.
        BehaviourChance? previous = null;
        IDisposable taps = TapsOn(actor).Subscribe(_ =>
        {
            if (Time.Frame > settled && !actorsDoingStuff.ContainsKey(actor) && !HasBlacklistedTrait(actor))
            {
                previous = Pick(FindValidBehaviours(actor), previous);
                React(actor, previous);
            }
        });
        // Runs when the actor is no longer given: no more taps are heard, and a reaction still
        // going is stopped.
        return Disposable.Combine(taps, Disposable.Create(() => StopReaction(actor)));
    }

    private BehaviourChance? Pick(List<BehaviourChance> valid, BehaviourChance? previous)
    {
        BehaviourChance? candidate = GetRandomBehaviour(valid, null);
        // Draws at most twice. The second draw leaves the candidate out, so it can't bring the
        // same chance again while others are valid; a single valid one may repeat.
        return candidate != null && IsSameBehaviourButRepeatingIsOkay(previous, candidate, valid) ? GetRandomBehaviour(valid, candidate) : candidate;
    }

    private void React(IActor actor, BehaviourChance? pick)
    {
        if (pick?.tapReaction is { } reaction)
        {
            actorActivityTracker.SignalAsActive(actor);
            // Entered before activation, because a reaction may report its end within Activate, as
            // an offer does. Added afterwards, the entry would stay and the actor would ignore
            // taps from then on.
            actorsDoingStuff.Add(actor, reaction);
            if (!Guard.Run(() => reaction.Activate(actor), reaction))
            {
                Forget(actor, reaction);
            }
        }
    }

    private void StopReaction(IActor actor)
    {
        // Removed first, so that the end reported from within Stop finds no entry and Forget does
        // nothing.
        if (actorsDoingStuff.Remove(actor, out TapReactionStrategy? reaction))
        {
            reaction.Stop(actor);
        }
    }

    private void Forget(IActor actor, TapReactionStrategy reaction)
    {
        // Compares the reaction too: the end of a different one must not free an actor that is
        // busy with this one.
        if (actorsDoingStuff.GetValueOrDefault(actor) == reaction)
        {
            actorsDoingStuff.Remove(actor);
        }
    }

    /// <summary>Taps on what the actor carries count as taps on itself.</summary>
    private static Observable<PointerData> TapsOn(IActor actor) =>
        actor.GetActorComponent<ITouchInputComponent>() == null ? Observable.Empty<PointerData>() : actor.Clicks().Merge(HeldPropTappedStream(actor));

    /// <summary>Only of who carries in the older way.</summary>
    private static Observable<PointerData> HeldPropTappedStream(IActor actor) => actor.GetActorComponent<IInventoryComponent>() is not { } inventory
        ? Observable.Empty<PointerData>()
        : inventory.HeldActors.Each.Select(entry => entry.Key).SelectMany(held => held.Clicks()
            .Until(inventory.UnpeggedStream().Where(unpegged => unpegged.Item1 == held)).Until(held.OnDestroyed));

    /// <summary>
    /// Chances are compared by reference, so two entries with the same reaction count as different
    /// and can follow each other.
    /// </summary>
    [Authored]
    public sealed class BehaviourChance
    {
        [Required] public TapReactionStrategy? tapReaction;
        public float weight = 1;
        public bool canRepeatJustAfterPlaying;
    }
}
