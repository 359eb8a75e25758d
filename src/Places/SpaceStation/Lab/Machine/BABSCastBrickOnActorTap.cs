/*
 * Listens to clicks on heroes and on bricks that a hero has held, and asks a slot to take the
 * brick. A tap on a brick prefers a free slot, while a tap on its holder goes straight to the next
 * slot in turn. Both share one turn counter, and the slot itself refuses while the machine works.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A tap on a hero who holds a brick, or on the brick, brings it into the machine.</summary>
public sealed class BABSCastBrickOnActorTap : Component
{
    /// <summary>Each carries an <see cref="IActorFilter"/>.</summary>
    [Required] public SceneObject? heroActorFilterObject;
    [Required] public SceneObject? brickActorFilterObject;

    /// <summary>The slots in their order.</summary>
    [Required] public List<BABSComposableBrickPartControlActivityAction> brickPartControlActionList = [];

    /// <summary>
    /// Bricks that are already listened to. Without it, a brick picked up twice would answer one
    /// tap with two requests.
    /// </summary>
    private readonly HashSet<IActor> known = [];
    private int currentPartIndex;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        IActorFilter isHero = heroActorFilterObject!.Get<IActorFilter>()!;
        IActorFilter isBrick = brickActorFilterObject!.Get<IActorFilter>()!;
        castingService.ActorsStream().Where(isHero.IsAllowed).Subscribe(hero =>
        {
            INewInventoryComponent hands = hero.GetActorComponent<INewInventoryComponent>()!;
            Observable.Merge(hands.Hands).Where(held => held != null && isBrick.IsAllowed(held) && known.Add(held))
                .Subscribe(held => ListenTo(held!)).AddTo(this);
            hero.Clicks().Subscribe(_ =>
            {
                // Looks at the hands at the moment of the tap, so a hero without a fitting brick
                // does nothing.
                if (hands.Hands.Select(static hand => hand.Value).FirstOrDefault(held => held != null && isBrick.IsAllowed(held)) is { } brick)
                {
                    NextInTurn().RequestActorWithCondition(brick);
                }
            }).AddTo(this);
        }).AddTo(this);
    }

    /// <summary>Whoever has held it once, from then on a tap is enough.</summary>
    private void ListenTo(IActor brick)
    {
        brick.Clicks().Until(brick.OnDestroyed)
            .Subscribe(_ => (brickPartControlActionList.Find(static slot => slot.IsFree) ?? NextInTurn()).RequestActorWithCondition(brick))
            .AddTo(this);
        // Forgets a destroyed brick, so that the set doesn't keep it.
        brick.OnDestroyed.Take(1).Subscribe(gone => known.Remove(gone)).AddTo(this);
    }

    /// <summary>
    /// With three slots the turns go 0, 1, 2, 0. An empty list would fail here with a division by
    /// zero.
    /// </summary>
    private BABSComposableBrickPartControlActivityAction NextInTurn() =>
        brickPartControlActionList[currentPartIndex++ % brickPartControlActionList.Count];
}
