using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Makes whole modules out of their looks: to stand in the scene from the start, or as templates for the lorries.</summary>
internal static class ModuleKit
{
    /// <summary>Heavy and all alike: light ones would be thrown out of the picture by whatever hits them.</summary>
    private const float Mass = 32;

    /// <summary>How near to a top counts as on it.</summary>
    private static readonly Vector3 Reach = new(1.1f, 1, 0.8f);

    private static readonly Model[] Storeys =
        [ModuleLooks.FlowerStorey, ModuleLooks.BalconyStorey, ModuleLooks.PortholeStorey, ModuleLooks.ShopStorey, ModuleLooks.DoorStorey];
    private static readonly Model[] Roofs = [ModuleLooks.GableRoof, ModuleLooks.DomeRoof, ModuleLooks.GardenRoof];

    /// <summary>What lies free in the scene from the start.</summary>
    public static BuildingModule AddStorey(Scene scene, int number, Vector3 foot) => Add(scene, MakeStorey(number), foot);

    public static BuildingModule AddRoof(Scene scene, int number, Vector3 foot) => Add(scene, MakeRoof(number), foot);

    /// <summary>A little house that came in one piece. The finger carries all of it; only a blow takes it apart.</summary>
    public static BuildingModule AddHouse(Scene scene, Vector3 foot)
    {
        BuildingModule ground = AddStorey(scene, 4, foot);
        ground.presetChildren.AddRange([AddStorey(scene, 1, foot + new Vector3(0, 1, 0)), AddStorey(scene, 2, foot + new Vector3(0, 2, 0)),
            AddRoof(scene, 2, foot + new Vector3(0, 3, 0))]);
        return ground;
    }

    public static SceneObject MakeStorey(int number) => Make(Storeys[number % Storeys.Length], ModuleLooks.Height, number, isRoof: false);

    public static SceneObject MakeRoof(int number) => Make(Roofs[number % Roofs.Length], 0.62f, number + 2, isRoof: true);

    /// <summary>What one sees of a storey, for pictures.</summary>
    public static SceneObject LookOfStorey(int number)
    {
        SceneObject look = Storeys[number % Storeys.Length].Make();
        ModuleLooks.Paint(look, ModuleLooks.Paints[number % ModuleLooks.Paints.Length].Wall,
            ModuleLooks.Paints[number % ModuleLooks.Paints.Length].Trim);
        return look;
    }

    /// <summary>Stands there for good, and waits for a house.</summary>
    public static BuildingModule AddFoundation(Scene scene, Vector3 place)
    {
        SceneObject foundation = new("Foundation");
        Vector3 size = new(2, ModuleLooks.FoundationHeight, 1.6f);
        ModuleLooks.Foundation.Make(foundation.Transform, new Vector3(0, -size.Y / 2, 0)).Name = ModuleLooks.Look;
        BuildingModule module = Equip(foundation, size, isRoof: false);
        module.isFixed = true;
        foundation.Get<NavObstacle>()!.size = new Vector3(2.2f, 2, 1.8f);
        return Add(scene, foundation, place);
    }

    private static BuildingModule Add(Scene scene, SceneObject made, Vector3 foot)
    {
        BuildingModule module = made.Get<BuildingModule>()!;
        made.Transform.Position = foot - module.nativeBotomTarget!.Transform.LocalPosition;
        scene.Add(made);
        return module;
    }

    private static SceneObject Make(Model model, float height, int paint, bool isRoof)
    {
        SceneObject made = new(model.Name);
        SceneObject look = model.Make(made.Transform, new Vector3(0, -height / 2, 0));
        look.Name = ModuleLooks.Look;
        (Color wall, Color trim) = ModuleLooks.Paints[paint % ModuleLooks.Paints.Length];
        (ZorbelBrickMaterial walls, ZorbelBrickMaterial trims) = ModuleLooks.Paint(look, wall, trim);
        Equip(made, new Vector3(ModuleLooks.Width, height, ModuleLooks.Depth), isRoof);
        made.Add<ColorParticleFromBrickColors>(it =>
        {
            (it.baseColorObject, it.altColorObject) = (walls, trims);
            (it.defaultParticle, it.mappings) = (ModuleBits.Plain, ModuleBits.Mappings);
        });
        made.Add<BuildingModuleDestructionController>();
        made.Add<ClumsyCrewTarget>();
        return made;
    }

    private static BuildingModule Equip(SceneObject made, Vector3 size, bool isRoof)
    {
        made.Layer = Layers.Named(BuildingModule.Layer);
        made.Add<TouchInputComponent>();
        made.Add<BoxCollider>(box => box.Size = size);
        made.Add<ColliderComponent>();
        made.Add<Body>(body => body.mass = Mass);
        made.Add<NavObstacle>(obstacle => (obstacle.shape, obstacle.size) = (NavObstacleShape.Box, new Vector3(size.X * 0.8f, 1.6f, size.Z * 0.8f)));
        BoxCollider bottom = Contact("Bottom", -size.Y / 2);
        BoxCollider top = Contact("Top", size.Y / 2);
        made.Add<AnchoringComponent>(anchoring =>
        {
            anchoring.positions["base"] = new PegProperties { pegTransform = bottom.Transform, attachToPegTypes = [Carrying.OverHead] };
            anchoring.positions["top"] = new PegProperties { pegTransform = top.Transform };
        });
        made.Add<PropBuildingModuleComponent>();
        made.Add<AnswersModuleTouch>();
        return made.Add<BuildingModule>(module => (module.nativeBotomTarget, module.nativeTopTarget, module.isRoof) = (bottom, top, isRoof));

        // Only a place and a size: nothing ever bumps into it.
        BoxCollider Contact(string name, float height) =>
            new SceneObject(name, made.Transform, new Vector3(0, height, 0)).Add<BoxCollider>(box => (box.Size, box.Enabled) = (Reach, false));
    }
}
