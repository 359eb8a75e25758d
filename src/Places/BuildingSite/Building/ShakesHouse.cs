using System.Collections;
using Bravonauts.Older;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// When the child plays on and leaves the house alone, a hero shows what it is there for: he strikes the ground beside it, and it hops. To
/// bring it down is left to the child.
/// </summary>
public sealed class ShakesHouse : Activity
{
    /// <summary>From the middle of the house. There he hides neither it nor his face.</summary>
    private static readonly Vector3 Beside = new(BuildingDesigns.Width / 2 + 1, 0, -0.9f);
    private const float ArrivalRadius = 0.4f;

    [Required] public BuildingDestructionController? house;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Stay? underWay;

    protected override void OnStart() => house!.PlayedInVain().Subscribe(_ => SendAnybody()).AddTo(this);

    private void SendAnybody()
    {
        if (underWay?.IsOver == false)
        {
            return;
        }

        Vector3 place = house!.buildingSpawnPoint!.Position;
        IEnumerable<IActor> heroes = CastingService.AllActors
            .Where(static actor => actor.HasAll([Traits.Hero, Traits.Idle]) && HasFreeHands(actor))
            .OrderBy(hero => Vector3.DistanceSquared(hero.Place(), place));
        underWay = BorrowFirst(activityTracker.UnusedFirst(heroes));
        if (underWay is { } stay)
        {
            stay.Undo(StartRoutine(Shake(stay, place)).Stop);
        }
    }

    private static bool HasFreeHands(IActor hero) =>
        !hero.Held().Any() && hero.GetActorComponent<IActorPropHandler>()?.AllPegs.All(static peg => peg.IsEmpty()) != false;

    private IEnumerator Shake(Stay stay, Vector3 place)
    {
        IActor hero = stay.Actor;
        Vector3 stand = place + Beside with { X = MathF.CopySign(Beside.X, hero.Place().X - place.X) };
        if (!mainCamera.Sees(stand))
        {
            stand.X = 2 * place.X - stand.X;
        }

        yield return Wait.ForEnd(Can.GoTo.GoTo(hero, stand, ArrivalRadius));
        yield return Wait.ForEnd(Can.TurnTo.Turn(hero, place with { Z = hero.Place().Z }));
        if (Can.Do("Smash").Run<ISmashingBehaviour>(hero).Behaviour is { } smash)
        {
            yield return Wait.ForEnd(smash.Once(hero, Traits.Smashing)
                .Where(static told => told.Item1 == SmashEmission.SmashedGround).Do(_ => house!.Hop()));
        }

        stay.Free();
    }
}
