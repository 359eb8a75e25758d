using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// When a piece of road goes, whatever stands on it ends with it, but never a hero or his motorbike. And nobody can be put onto a seat
/// that rolls away.
/// </summary>
internal sealed class KeepsHeroes : Component
{
    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        road.RemovedModules.Subscribe(Rescue).AddTo(this);
        road.ModulesStream.Where(module => module.HasTrait(RoadTraits.ScenicStop))
            .SelectMany(module => driving.IsDriving.Select(isDriving => (module, isDriving)).Until(module.SceneObject.WhenDestroyed))
            .Subscribe(change => change.module.SceneObject.GetAllInChildren<MonoSnapPeg>().Where(peg => !IsOfHeroes(peg)).ToList().ForEach(peg => peg.SetCanSnapOverride(!change.isDriving)))
            .AddTo(this);
    }

    private bool IsOfHeroes(MonoSnapPeg peg) => driving.DriverVehicleMaps.Any(map => peg.Transform.IsBelow(map.vehicle!.Transform) || peg.Transform.IsBelow(map.driver!.Transform));

    private void Rescue(ScrollableModule module)
    {
        foreach (IActor actor in castingService.AllActors.Where(actor => actor.Exists() && ((Component)actor).Transform.IsBelow(module.Transform)))
        {
            if (!driving.GetVehicles().Contains(actor) && !driving.GetDrivers().Contains(actor))
            {
                // Before its ground is gone: then nobody meets what is left of it.
                actor.DestroyIt();
            }
            else if (actor.GetActorComponent<IAnchoringComponent>() is { } anchoring)
            {
                anchoring.Unpeg();
                anchoring.SetPosition(anchoring.GetPosition("base") with { Y = 0 }, "base");
            }
        }
    }
}
