/*
 * Answers taps on an actor, or on what it holds, with one play-once behaviour at a time. OnStart
 * has Serve called for the activity's actors, and each call keeps its own last draw and its own
 * busy flag, so actors don't hold each other up. A tap passes the filters, is turned into a
 * descriptor by the food check or by Draw, and runs if the actor has a behaviour for it.
 */
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using quillory.bulkavalorix.castingSystem;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Lets the actors of the activity on this object answer taps with a move picked by chance, or with a bite if they hold food. For answers
/// that are more than a move take <see cref="NewTapBehavioursActivityComponent"/>.
/// </summary>
public sealed class TapBehavioursActivityComponent : Component
{
    private const int FramesToSettle = 10;

    public bool eatWhenHoldingFood;
    public BehaviourDescriptor eatBehaviourDescriptor = Can.Eat;
    public Trait? foodPropType = Traits.Food;

    /// <summary>Who has one of these doesn't answer.</summary>
    public List<Trait> mustNotHaveTraits = [];
    public List<BehaviourChance> randomBehavioursFallback = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    /// <summary>
    /// Summed once on waking, over the whole list; weights changed later don't count in it.
    /// </summary>
    private float totalWeight;

    protected override void OnWake() => totalWeight = randomBehavioursFallback.Sum(static chance => chance.weight);

    protected override void OnStart()
    {
        IComposableActivity composableActivity = Get<IComposableActivity>()!;
        composableActivity.WhileGiven(this, Serve, castingService.GetActorsOwnedByActivity(composableActivity));
    }

    private IDisposable Serve(IActor actor)
    {
        BehaviourChance? last = null;
        bool isPlaying = false;
        // Taps in the first ten frames go unheard, since the clicks are subscribed to only
        // afterwards.
        return After.Frames(FramesToSettle).SelectMany(_ => actor.Clicks().Merge(actor.ClicksOnHeld(static _ => true)))
            .Where(_ => !isPlaying && !actor.HasAny(mustNotHaveTraits))
            .Select(_ => eatWhenHoldingFood && actor.Held().Any(held => held.Has(foodPropType))
                ? eatBehaviourDescriptor : (last = Draw(actor, last))?.behaviourDescriptor)
            .SelectMany(answer =>
            {
                // Nothing was drawn or the actor lacks the behaviour: the tap is used up, but the
                // actor stays ready for the next.
                if (answer?.Run<IPlayOnceBehaviour>(actor).Behaviour is not { } behaviour)
                {
                    return Observable.Empty<Unit>();
                }

                isPlaying = true;
                actorActivityTracker.SignalAsActive(actor);
                // Cleared on disposal and not on a result, so a move that ends without a value
                // frees the actor, too.
                return behaviour.Activate().Do(onDispose: () => isPlaying = false);
            })
            .Subscribe();
    }

    /// <summary>Never the same twice as long as there is another.</summary>
    private BehaviourChance? Draw(IActor actor, BehaviourChance? last)
    {
        // Only what the actor can do at this moment is in the draw, so the list may differ from
        // tap to tap.
        List<BehaviourChance> valid = randomBehavioursFallback.FindAll(chance =>
            !actor.HasAny(chance.mustNotHaveTraits) && chance.behaviourDescriptor.Run<IPlayOnceBehaviour>(actor).Behaviour != null);
        BehaviourChance? drawn = valid.DrawOutOf(totalWeight, static chance => chance.weight);
        if (drawn == null || drawn != last || valid.Count == 1)
        {
            return drawn;
        }

        // The repeated one is taken out and the total summed anew: of weights 1, 1 and 2, with the
        // 2 drawn again, a total of 2 is left.
        valid.Remove(drawn);
        return valid.DrawOutOf(valid.Sum(static chance => chance.weight), static chance => chance.weight);
    }

    [Authored]
    public sealed class BehaviourChance
    {
        public BehaviourDescriptor behaviourDescriptor = new();
        public float weight = 1;
        public List<Trait> mustNotHaveTraits = [];
    }
}
