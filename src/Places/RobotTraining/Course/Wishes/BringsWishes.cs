using System.Numerics;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// A hero who holds what somebody wishes for brings it there, wherever that one waits: at each tap on the hero himself, on anybody with a wish,
/// and on whatever has been fetched.
/// </summary>
internal sealed class BringsWishes : Activity
{
    private const float ArmsLength = 1.5f;
    private const float ArrivalRadius = 0.5f;

    private static readonly List<Trait> Busy = [Traits.InAir, Traits.Dragged];

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected override void OnStart() =>
        CastingService.FromEachActor(static actor => actor.Clicks().Where(_ => !actor.Has(Traits.Objective))).Subscribe(_ => Bring()).AddTo(this);

    private void Bring()
    {
        if (activityTracker.LastActiveHero.Value?.Actor is not { } hero
            || hero.HasAny(Busy)
            || SceneObject.Scene!.FindAll<ObstacleCourseMissionGiverActivity>().Find(one => hero.Held().Contains(one.Objective)) is not { } wisher
            || Borrow(hero) is not { } stay)
        {
            return;
        }

        IActor wish = wisher.Objective!;
        Vector3 place = wisher.Giver.Place();
        Vector3 beside = place + (hero.Place() - place).Normalized() * ArmsLength;
        stay.FreeAfter(Can.GoTo.Arrive(hero, beside, ArrivalRadius).Do(_ =>
        {
            if (hero.Holds(wish))
            {
                new ActorHoldReceiver(wisher.Giver).Offer(wish, "hold", Can.HoldRight);
            }
        }));
    }
}
