namespace Bravonauts.Places.RoadTrip;

/// <summary>Allows people, as long as the road stands still: nobody goes into a tent that rolls away.</summary>
internal sealed class StopGuestActorFilter : Component, IActorFilter
{
    [Inject]
    private readonly IDrivingManager driving = null!;

    public bool IsAllowed(IActor actor) => !driving.IsDriving.Value && actor.Has(Traits.Humanoid) && !actor.HasAny([Traits.InAir, Traits.Sitting, Traits.Dragged]);
}
