/*
 * Lets a flying activity react to touches on wishes, and only while they are wishes. Watch follows
 * each touchable actor and adds its touch as a detector when the trait appears. It removes the
 * detector when the trait goes or the actor is destroyed, whichever is first.
 */
using Bravonauts.Flights;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Whoever can fly also flies to a wish that the child taps, as long as nobody has collected it.</summary>
public sealed class FlyingActivityObjectiveDetectorAdder : Component
{
    public Trait? objectiveTrait = Traits.Objective;
    [Required] public BoundedFlyingActivityAction? boundedFlyingActivityAction;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() =>
        castingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
            .Subscribe(pair => Watch(pair.Actor, pair.Component!)).AddTo(this);

    private void Watch(IActor actor, ITouchInputComponent touch)
    {
        // Leading false values are dropped, so false, true, false arrives as true, false.
        // Otherwise an actor that isn't a wish yet would be removed before it was added.
        Observable<bool> isWish = actor.GetTrait(objectiveTrait!).SkipWhile(static isWish => !isWish).Until(actor.OnDestroyed);
        isWish.Take(1).Subscribe(_ => boundedFlyingActivityAction!.AddDetector(touch)).AddTo(this);
        isWish.Where(static isWish => !isWish).Take(1).AsUnitObservable().Merge(actor.OnDestroyed.AsUnitObservable()).Take(1)
            .Subscribe(_ => boundedFlyingActivityAction!.RemoveDetector(touch)).AddTo(this);
    }
}
