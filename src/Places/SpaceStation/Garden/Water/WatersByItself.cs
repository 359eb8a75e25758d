/*
 * Borrows a can and runs one routine on it: loose from its parent, a hop above the plant, a pour
 * of one second, water for the plant, a hop down and the end of the stay. What has to be undone
 * hangs on the stay, not on the routine, so that a stay that ends early also stops the routine and
 * leaves the can upright.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A can that nobody carries to a thirsty plant hops there, pours, and hops down in front of the bed.</summary>
public sealed class WatersByItself : Activity
{
    private const float Power = 1.5f;
    private const float SecondsOfHop = 0.8f;
    private const float SecondsToWater = 1;

    /// <summary>From the plant.</summary>
    private static readonly Vector3 Above = new(1.3f, 1.5f, -0.6f);
    private static readonly Vector3 Before = new(0.9f, 0, -2.6f);
    private static readonly Quaternion Upright = Rotations.FromEuler(0, 180, 0);

    private WateringCans cans = null!;

    [Inject]
    private readonly IWaterStreamService waterStreamService = null!;

    public void Water(IActor can, IGrowablePlant plant)
    {
        // Without a stay there is nothing to run, and the plant waits.
        if (Borrow(can) is { } stay)
        {
            stay.Undo(StartRoutine(Water(stay, plant)).Stop);
            stay.Undo(() =>
            {
                // Tweens go first: a turn still running from a cut-off hop would override the
                // upright rotation.
                Transform moved = ((Component)can).Transform;
                moved.KillTweens();
                moved.Rotation = Upright;
            });
        }
    }

    /// <summary>Only to a finger: in the air nobody else finds it.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        CastingService.GetActivityTraits(asker).Has(Traits.DragActivity);

    protected override void OnWake() => cans = new WateringCans(waterStreamService, this);

    private IEnumerator Water(Stay stay, IGrowablePlant plant)
    {
        IActor can = stay.Actor;
        can.GetActorComponent<IAnchoringComponent>()!.SetActorParent(null);
        yield return Hop(can, plant.Position + Above, Rotations.Look(-Above));
        yield return Wait.ForEnd(cans.Pour(can, After.Seconds(SecondsToWater).AsUnitObservable()));
        // Only after the whole pour; a routine stopped before this leaves the plant thirsty.
        plant.ApplyWater();
        // Height 0 whatever the plant's own: from a plant at (2, 0.4, 5) the can lands at (2.9, 0,
        // 2.4).
        yield return Hop(can, (plant.Position + Before) with { Y = 0 }, Upright);
        stay.Free();
    }

    private IWait Hop(IActor can, Vector3 place, Quaternion turn)
    {
        Transform.PlaySound("sfx_Zbv_jump");
        ((Component)can).Transform.RotateTo(turn, SecondsOfHop);
        return Wait.ForEnd(can.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(place, Power, SecondsOfHop, Ease.Linear));
    }
}
