using Bravonauts.Navigation;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// A tap on a wish sends the child's hero there in its own way: on a line of yarn, or with a mighty leap. Who flies needs nobody to send
/// him.
/// </summary>
internal sealed class FetchesWishes : Activity
{
    /// <summary>From the wish to the hero's feet.</summary>
    private static readonly Vector3 Beside = new(-0.5f, -0.7f, -0.4f);
    private static readonly Vector3 LineAbove = new(1.2f, 6, 0);
    private static readonly List<Trait> Busy = [Traits.Dragged, Traits.InStunt, Traits.Flyer];

    [Required] public NavigationStrategySelector? ways;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected override void OnStart() =>
        CastingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true).Subscribe(pair =>
            pair.Component!.OnPointerDown.Where(_ => pair.Actor.Has(Traits.Objective)).Until(pair.Actor.OnDestroyed)
                .Subscribe(_ => Send(pair.Actor.Place("default"))).AddTo(this)).AddTo(this);

    private void Send(Vector3 wish)
    {
        IEnumerable<IActor> free = CastingService.AllActors.Where(static actor => actor.Has(Traits.Hero) && !actor.HasAny(Busy));
        if (BorrowFirst(free.ForErrand(activityTracker.LastActiveHero.Value?.Actor, Traits.Hero, wish)) is not { } stay)
        {
            return;
        }

        IActor hero = stay.Actor;
        activityTracker.SignalAsActive(hero);
        var target = new NavTargetData(wish + LineAbove, wish + Beside, [Traits.ExactPlace]);
        stay.FreeAfter(ways!.GetNavigationStrategy(hero, target).NavigateToTarget(hero, target).Take(1).DefaultIfEmpty(true));
    }
}
