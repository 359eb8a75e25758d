using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// When a piece of road goes, whatever stands on it ends with it, but never a hero or his motorbike. And nobody can be put onto a seat
/// that rolls away.
/// </summary>
internal sealed class KeepsHeroes : BusyActivity, ITraitQueryable
{
    private const float SecondsBetweenLooks = 1;

    /// <summary>From the middle of the road. Who is farther off was in a finger's hold when the picture changed.</summary>
    private const float FarthestFromRoad = 70;

    private static readonly Vector3 Home = new(0.5f, 0, 10.6f);

    private readonly ActivityTraits traits = new() { traits = [Traits.DragActivity, Traits.Director, RoadTraits.Dismount, RoadTraits.TakesVehicles] };

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => traits.GetTrait(trait);

    protected override void OnStart()
    {
        road.RemovedModules.Subscribe(Rescue).AddTo(this);
        Every.Seconds(SecondsBetweenLooks).Subscribe(_ => BringHome()).AddTo(this);
        road.ModulesStream.Where(module => module.HasTrait(RoadTraits.ScenicStop))
            .SelectMany(module => driving.IsDriving.Select(isDriving => (module, isDriving)).Until(module.SceneObject.WhenDestroyed))
            .Subscribe(change => change.module.SceneObject.GetAllInChildren<MonoSnapPeg>().Where(peg => !IsOfHeroes(peg)).ToList()
                .ForEach(peg => peg.SetCanSnapOverride(!change.isDriving)))
            .AddTo(this);
    }

    private bool IsOfHeroes(MonoSnapPeg peg) =>
        driving.DriverVehicleMaps.Any(map => peg.Transform.IsBelow(map.vehicle!.Transform) || peg.Transform.IsBelow(map.driver!.Transform));

    private void BringHome()
    {
        foreach (IActor hero in driving.GetDrivers())
        {
            if (MathF.Abs(hero.Place().X) > FarthestFromRoad && Borrow(hero, UrgencyLevel.High) is { } stay)
            {
                hero.SwitchWalkingOff();
                hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(Home, "base");
                ((Component)hero).Transform.ShowGrowing();
                stay.Free();
            }
        }
    }

    private void Rescue(ScrollableModule module)
    {
        foreach (IActor actor in CastingService.AllActors.Where(actor => actor.Exists() && ((Component)actor).Transform.IsBelow(module.Transform)))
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
