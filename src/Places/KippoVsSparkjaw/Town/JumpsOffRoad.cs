/*
 * Compares the car's position with that of the last look, ten times a second. While the car moves,
 * the first idle humanoid within Reach is borrowed, jumps to the lawn and is freed afterwards.
 */
namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Nobody is run over: whoever stands in a car's way jumps to the lawn in front.</summary>
public sealed class JumpsOffRoad : Activity
{
    private const float SecondsBetweenLooks = 0.1f;

    /// <summary>Half a car, and a step.</summary>
    private static readonly Vector2 Reach = new(2.3f, 1.1f);

    [Required] public CarChargingActivity? charging;
    public float lawn = TownSet.NearRoad - 2.4f;

    private Vector3 last;

    protected override void OnStart() => CallRepeatedly(nameof(Look), SecondsBetweenLooks, SecondsBetweenLooks, Look);

    private void Look()
    {
        Vector3 car = charging!.ChargeableTargetPosition.Value;
        bool isMoving = car != last;
        last = car;
        if (!isMoving)
        {
            return;
        }

        foreach (IActor actor in CastingService.AllActors)
        {
            Vector3 place = actor.Place();
            // Borrow stands last because it takes hold of the actor, which may happen only if all
            // else fits; an actor it can't get is passed over.
            if (MathF.Abs(place.X - car.X) < Reach.X && MathF.Abs(place.Z - car.Z) < Reach.Y && actor.Has(Traits.Idle)
                && actor.Has(Traits.Humanoid) && Borrow(actor) is { } stay)
            {
                actor.SwitchWalkingOff();
                stay.FreeAfter(Can.JumpTo.MoveTo(actor, place with { Y = 0, Z = lawn }));
                // One jump for each look; the next in the way has its turn 0.1 seconds later.
                return;
            }
        }
    }
}
