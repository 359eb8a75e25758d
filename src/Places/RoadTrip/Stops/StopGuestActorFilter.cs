namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Allows the people at this stop, as long as the road stands still: nobody goes into a tent that rolls away. Who is on his way to his
/// motorbike isn't called off: a child that taps nothing but tents would never get away from here.
/// </summary>
internal sealed class StopGuestActorFilter : Component, IActorFilter
{
    /// <summary>Who is farther off stands on a piece of road that has gone by, and comes round with it.</summary>
    private const float Farthest = 20;

    [Inject]
    private readonly IDrivingManager driving = null!;

    public bool IsAllowed(IActor actor) => !driving.IsDriving.Value && actor.Has(Traits.Humanoid)
        && !actor.HasAny([Traits.InAir, Traits.Sitting, Traits.Dragged, RoadTraits.GetsOn])
        && MathF.Abs(actor.Place().X) < Farthest;
}
