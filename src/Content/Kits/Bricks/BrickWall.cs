using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.InView;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.Kits;

/// <summary>A row of studs on the ground on which a child builds, upward as on a wall.</summary>
public static class BrickWall
{
    private const int PlateColumns = 8;
    private const float PlateHeight = BrickGrid.Layer / 2;

    /// <summary>For bricks that stick to the finger, jump onto studs and lie about neatly when they have fallen.</summary>
    public static readonly BYO_Settings Feel = new()
    {
        Name = nameof(Feel),
        gridSize = new Cell(24, 48),
        GridXUnit = BrickGrid.Stud,
        GridYUnit = BrickGrid.Layer,
        PositionSmoothing = float.PositiveInfinity,
        BlockedBrickForwardDistance = BrickKind.Depth * BrickGrid.Stud + 0.05f,
        SnapToGrid = false,
        AllowZRigidbodyMovement = false,
        MaximumRigidbodyVelocity = 6,
        PickupOnDrag = true,
    };

    private static readonly BrickKind Plate = new("Plate", [new string('o', PlateColumns), new string('#', PlateColumns)], make =>
    {
        make.Block(new Vector3(PlateColumns * BrickGrid.Stud - 0.01f, PlateHeight, 4 * BrickGrid.Stud),
            new Vector3(0, BrickGrid.Layer - PlateHeight, 0), Color.White, round: 0.02f);
        make.Pegs(PlateColumns, 4, new Vector3(0, BrickGrid.Layer, 0), Color.White);
    });

    /// <param name="services">Of the play-set: its own drags and falls leave bricks alone from now on.</param>
    /// <param name="middle">On the ground.</param>
    /// <param name="plates">So many times eight studs.</param>
    public static T AddTo<T>(Scene scene, SceneObject services, Vector3 middle, int plates, Color color) where T : BuildYourOwnController, new()
    {
        int columns = plates * PlateColumns;
        T controller = AddBare<T>(scene, services,
            middle + new Vector3((1 - columns) * BrickGrid.Stud / 2, PlateHeight + BrickGrid.Layer / 2, 0), columns);
        AddPlates(controller, plates, color);
        return controller;
    }

    /// <summary>Without plates, for places that bring something else to build on.</summary>
    /// <param name="firstCell">The middle of cell (0, 0).</param>
    public static T AddBare<T>(Scene scene, SceneObject services, Vector3 firstCell, int columns) where T : BuildYourOwnController, new()
    {
        LeaveBricksAlone(services);
        TryOutFalling(scene);
        SceneObject wall = scene.Create("Building wall", firstCell);
        Transform grid = Child("Grid", turn: 0);
        grid.LocalScale = new Vector3(BrickGrid.Stud, BrickGrid.Layer, 1);
        T controller = wall.Add<T>(made =>
        {
            (made.gridScale, made.peggedParent, made.unpeggedParent) = (grid, Child("Pegged", 180), Child("Loose", 180));
            made.Byo_Settings = Feel.Copy();
            made.Byo_Settings.SetGridSize(Feel.GridSize with { X = columns });
            made.mainCamera = scene.FindAll<Camera>(includeInactive: true)[0];
            made.touchInputComponent = wall.Add<TouchInputComponent>();
            made.snapPegCollection = wall.Add<SnapPegCollection>();
            made.actorTemplate = MakeFootprint(wall);
            wall.Add<SnapPegActivityHelper>();
            made.pegBasedActivity = wall.Add<PegBasedAcivity>();
            made.InvitationToPlay = wall.Add<BYO_InvitationToPlay>(invitation => invitation.mainCamera = made.mainCamera);
            wall.Add<StandsOnBricks>();
            wall.Add<GivingBricks>();
            wall.Add<MayBeHidden>();
        });

        // Bricks are touched through it.
        services.Get<TouchSounds>()!.things.Add(wall);
        controller.actorController =
            wall.Add<BYO_ActorController>(it => (it.byoController, it.pegBasedActivity) = (controller, controller.pegBasedActivity));
        return controller;

        Transform Child(string name, float turn)
        {
            SceneObject child = scene.Create(name, wall.Transform);
            child.Transform.LocalEulerAngles = new Vector3(0, turn, 0);
            return child.Transform;
        }
    }

    private static void AddPlates(BuildYourOwnController controller, int plates, Color color)
    {
        for (int i = 0; i < plates; i++)
        {
            SceneObject plate = Plate.MakeBasePlate();
            plate.Transform.SetParent(controller.Transform, keepWorldPose: false);
            plate.Transform.LocalPosition = new Vector3(i * PlateColumns * BrickGrid.Stud, -BrickGrid.Layer, 0);
            plate.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            BuildYourOwnBrick brick = plate.Get<BuildYourOwnBrick>()!;
            brick.SetBrickColor(color);
            controller.basePlates.Add(brick);
        }

        controller.visibilityRendererStream = controller.basePlates[plates / 2].shellRenderer;
    }

    /// <summary>How much room somebody takes up who stands on bricks: two studs, and as many rows as he is high.</summary>
    private static BuildYourOwnBrick MakeFootprint(SceneObject wall)
    {
        const int rows = 9;
        SceneObject footprint = new("Footprint", wall.Transform);
        return footprint.Add<BuildYourOwnBrick>(brick =>
        {
            (brick.TweenParent, brick.PegsParent, brick.disableBoundsDestroy) = (footprint.Transform, footprint.Transform, true);
            for (int i = 0; i < 2 * rows; i++)
            {
                brick.OccupiedCells.Add(new SceneObject("Cell", footprint.Transform,
                    new Vector3(i % 2 * BrickGrid.Stud, i / 2 * BrickGrid.Layer, 0)).Transform);
            }
        });
    }

    /// <summary>
    /// Far below, a pebble falls as soon as the scene begins. What physics prepares for the first thing that falls and lands would
    /// otherwise stop the picture when the child first lets go of a brick.
    /// </summary>
    private static void TryOutFalling(Scene scene)
    {
        SceneObject ground = scene.Create("Falling tried out");
        ground.Transform.Position = new Vector3(0, -300, 0);
        ground.Add<DestroyAfterSeconds>(it => it.seconds = 0.3f);
        ground.Layer = Layers.IgnoreRays;
        ground.Add<BoxCollider>();
        SceneObject pebble = new("Pebble", ground.Transform, new Vector3(0, 1.01f, 0)) { Layer = Layers.IgnoreRays };
        pebble.Add<BoxCollider>();
        pebble.Add<Body>();
    }

    private static void LeaveBricksAlone(SceneObject services)
    {
        if (services.Get<TraitBasedActorFilter>() == null)
        {
            services.Add<TraitBasedActorFilter>(everybody => everybody.cannotHaveAny.Add(Traits.Brick));
            services.Get<FallActivity>()!.optionalInitialActorFilterObject = services;
            services.Get<DraggedActorPeggingOfferer>()!.holdableActorCannotHaveTraits.Add(Traits.Brick);

            // Whom the child has put on top of a tower stays there, wherever it taps next.
            services.GetInChildren<FilterTraitVisibleActorsWalkOnTapStrategy>()?.cannotHaveTraits.Add(Traits.OnBricks);
        }
    }
}
