using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Pieces of road take along what stands on them when they go, but never a hero or his motorbike. And nobody can be put onto a seat that
/// rolls away.
/// </summary>
internal sealed class KeepsHeroes : Component
{
    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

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
        foreach (IActor actor in driving.GetVehicles().Concat(driving.GetDrivers()))
        {
            if (((Component)actor).Transform.IsBelow(module.Transform) && actor.GetActorComponent<IAnchoringComponent>() is { } anchoring)
            {
                anchoring.Unpeg();
                anchoring.SetPosition(anchoring.GetPosition("base") with { Y = 0 }, "base");
            }
        }
    }
}
