/*
 * Furnishes the site for building. AddTo teaches the heroes to carry, creates the controller that
 * keeps the list of modules, then the helpers that get it injected, and last the foundations,
 * loose pieces and a finished house. The controller goes back to the caller. KeepsHeldModulesApart
 * sets the collision layers of the stage's physics world when it wakes.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>Foundations, the first pieces of houses, and those who carry them.</summary>
internal static class ModuleCorner
{
    public static BuildingModuleController AddTo(Scene scene, params ReadOnlySpan<MonoActor> heroes)
    {
        foreach (MonoActor hero in heroes)
        {
            // Needs a figure with a head and a "drag" anchor, from which the height of the
            // carrying place is taken; without a head it throws.
            hero.LearnToCarry();
        }

        BuildingModuleController controller = scene.Create("Modules").Add<BuildingModuleController>(it =>
        {
            // Deeper than the area below: a piece thrown to a Z of 7 is still allowed, but not
            // kept after a burst.
            it.allowedArea = new Bounds(new Vector3(SitePlaces.Left, -1, -6), new Vector3(SitePlaces.Right, 60, 9));
            it.keepAfterExplodedArea = new Bounds(new Vector3(SitePlaces.Left, -1, -5), new Vector3(SitePlaces.Right, 60, 6));
        });
        scene.Create("Layers of modules").Add<KeepsHeldModulesApart>();
        SceneObject builders = scene.Create("Builders");
        builders.Add<PlaceBuildingModulesActivity>(it =>
            (it.buildingModulePropSystem, it.actorSource) =
                (builders.Add<BuildModulePropThrowSystem>(),
                    builders.Add<TraitBasedActorSource>(who => who.mustHaveTraits.Add(Traits.Hero))));
        builders.Add<BuildingModuleCallToAction>();
        builders.Add<LoosePiecesHop>();
        builders.Add<HopsOutOfPieces>();

        Vector3 middle = SitePlaces.Foundations;
        BuildingModule begun = ModuleKit.AddFoundation(scene, middle + new Vector3(-5.1f, 0, 0.6f));
        BuildingModule bare = ModuleKit.AddFoundation(scene, middle + new Vector3(5.1f, 0, 0.6f));
        // The vector is where the bottom of the piece goes, not its middle. The number picks shape
        // and paint, each by remainder.
        ModuleKit.AddStorey(scene, 4, middle + new Vector3(-5.1f, 2, 0.6f)).standsOn = begun;
        ModuleKit.AddStorey(scene, 1, middle + new Vector3(-5.1f, 3, 0.6f)).standsOn = begun;
        ModuleKit.AddStorey(scene, 0, middle + new Vector3(-2.4f, 0, -0.4f));
        ModuleKit.AddStorey(scene, 3, middle + new Vector3(5.1f, 1, 0.6f)).standsOn = bare;

        // Low and apart: whoever is busy behind them is seen.
        ModuleKit.AddStorey(scene, 2, middle + new Vector3(-0.7f, 0, 0.2f));
        // MakeRoof adds 2 to the number for the paint, so this roof 0 wears the same paint as
        // storey 2 beside it.
        ModuleKit.AddRoof(scene, 0, middle + new Vector3(1.3f, 0, 0.2f));

        // Where the crane's ball comes past.
        ModuleKit.AddHouse(scene, SitePlaces.Building + new Vector3(8, 0, -1.2f));
        return controller;
    }
}

/// <summary>What a finger or a hand holds passes through everything, and modules through people, who step aside.</summary>
internal sealed class KeepsHeldModulesApart : Component
{
    protected override void OnWake()
    {
        LayerMatrix collisions = Stage.Get<PhysicsWorld>().Collisions;
        foreach (string other in (ReadOnlySpan<string>)[BuildingModule.Layer, BuildingModule.HeldLayer, "Actors", "Default"])
        {
            // Only pairs with the held layer are switched off here, so modules that nobody holds
            // still bump into each other and can be stacked.
            collisions.Set(BuildingModule.HeldLayer, other, false);
        }

        collisions.Set(BuildingModule.HeldLayer, BuildingCorner.Bricks, false);
        // Nothing pushes people and loose pieces apart any more; HopsOutOfPieces has to clear out
        // whoever stands in one.
        collisions.Set(BuildingModule.Layer, "Actors", false);
        collisions.Set(BuildingCorner.Bricks, "Actors", false);
    }
}
