/*
 * Turns a tap on a brick or on a loose module into a throw at that spot. OnStart merges both kinds
 * of taps into one stream of points, ThrowAt borrows the heroes who can answer, and the routine
 * Throw lets each turn, swing and let go of his boulder before he is set free.
 */
using System.Collections;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// What boulders are good for: a hero who holds one throws it at the house as soon as the child taps a brick, or at a piece of those that the
/// child has built.
/// </summary>
public sealed class ThrowsAtHouse : Activity
{
    [Required] public BuildingDestructionController? house;
    [Required] public Boulders? boulders;
    public Trait heroTrait = Traits.Hero;
    public BehaviourDescriptor throwBehaviour = Can.Do("ThrowProp");

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly BuildingModuleController modules = null!;

    /// <summary>
    /// Modules that are fixed or in hand are no targets.
    /// </summary>
    protected override void OnStart() => house!.NewBuildings.SelectMany(static pieces => Observable.Merge(pieces.Select(TapsOn)))
        .Merge(modules.Taps.Where(static module => !module.IsFixed && !module.IsInHand).Select(static module => module.Transform.Position))
        .Subscribe(ThrowAt).AddTo(this);

    private static Observable<Vector3> TapsOn(PhysicsBuildingPiece piece) =>
        piece.Get<ITouchInputComponent>()!.OnPointerClick.Until(piece.SceneObject.WhenDestroyed).Select(_ => piece.PiecePosition);

    private void ThrowAt(Vector3 place)
    {
        foreach (IActor hero in CastingService.AllActors.ToArray())
        {
            // Borrow comes last, so that nobody is borrowed in vain. The loop goes on after a
            // match: each hero who fits throws.
            if (hero.Has(heroTrait) && hero.Has(Traits.Idle) && hero.IsSeenBy(mainCamera, "base")
                && hero.Held().FirstOrDefault(static thing => thing.Has(SandTraits.Boulder)) is { } boulder && Borrow(hero) is { } stay)
            {
                stay.Undo(StartRoutine(Throw(stay, boulder, new Place(place))).Stop);
            }
        }
    }

    private IEnumerator Throw(Stay stay, IActor boulder, IThrowTarget target)
    {
        IActor hero = stay.Actor;
        yield return Wait.ForEnd(Can.TurnTo.Turn(hero, target.GetTargetPoint() with { Y = hero.Place().Y }));
        if (throwBehaviour.Run<IStagedBehaviour>(hero).Behaviour is { } move)
        {
            yield return Wait.ForEnd(move.Once(hero, Traits.Throwing)
                .Where(static stage => stage == AnimationEmission.MidAnimation).Do(_ => Release()));
        }

        // Also reached when no throw behaviour could be run, so the hero isn't kept.
        stay.Free();

        void Release()
        {
            // He may have lost the boulder while he turned or swung.
            if (hero.Holds(boulder))
            {
                boulders!.Throw(boulder, target);
            }
        }
    }

    /// <summary>
    /// Keeps the point of the tap, even if the brick moves on or is destroyed.
    /// </summary>
    private sealed class Place(Vector3 place) : IThrowTarget
    {
        public Vector3 GetTargetPoint() => place;
    }
}
