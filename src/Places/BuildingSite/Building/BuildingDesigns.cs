/*
 * Makes each house in two forms from one list of storeys: a building of loose physical bricks that
 * can fall, and a definition with storeys for the crew to carry and stack. Make picks colours,
 * rows and roof from the id and hands every Storey its bricks. A Storey lines them up and dresses
 * them, while Brick holds the model of one kind and, once asked, its falling piece. Since both
 * forms go through Storey.AddTo, they look alike.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Houses that fall down, as many as one likes and no two alike: storeys of different bricks in different colours under different roofs.
/// What the crew piles up is made of the same bricks as what falls, so that nobody sees where the one takes the other's place.
/// </summary>
internal static class BuildingDesigns
{
    /// <summary>The size of a storey over somebody's head.</summary>
    public const float Carried = 0.42f;

    /// <summary>
    /// The rows below add up to this: three bricks of 1.1, two of 1.65, or one gable. Keep to it
    /// with a new brick, or its storey will stick out or fall short.
    /// </summary>
    public const float Width = 3.3f;
    private const float Height = 0.8f;
    private const float RoofHeight = 0.7f;
    public const float Depth = 1.5f;
    /// <summary>
    /// The front looks towards negative Z, so whatever is to stand out from the wall has to go
    /// below this value.
    /// </summary>
    private const float Front = -Depth / 2;

    /// <summary>Bricks that touch each other from the start would push each other away.</summary>
    private const float Gap = 0.02f;

    /// <summary>Some taps on its upper half bring a house down. Softer joints break at the first.</summary>
    private const float WeakestJoint = 60;
    private const float FirmestJoint = 170;

    private static readonly Color Glass = Color.FromHex("BFE9FB");

    private static readonly (Color One, Color Other, Color Trim)[] Palettes =
    [
        (Bright.Cherry, Bright.Cream, Bright.White), (SiteLook.Yellow, SiteLook.Blue, Bright.White), (Bright.Teal, Bright.Cream, SiteLook.Yellow),
        (Bright.Pink, Bright.White, Bright.Grape), (Bright.Lime, SiteLook.Yellow, Bright.White), (SiteLook.Blue, Bright.Sky, Bright.White),
        (Bright.Tangerine, Bright.Cream, Bright.Toffee), (Bright.Grape, Bright.Pink, Bright.Cream),
    ];

    private static readonly Brick Window = new("Window brick", 1.1f, static (trim, rest) => AddWindow(trim, rest, 0, 0.5f, 0.5f));
    private static readonly Brick Porthole = new("Porthole brick", 1.1f, static (trim, rest) =>
    {
        trim.Can(0.27f, 0.08f, new Vector3(0, 0.42f, Front + 0.01f), Bright.White, new Vector3(-90, 0, 0), round: 0.03f);
        rest.Can(0.19f, 0.1f, new Vector3(0, 0.42f, Front + 0.01f), Glass, new Vector3(-90, 0, 0), round: 0.02f);
    });

    private static readonly Brick Door = new("Door brick", 1.1f, static (trim, rest) =>
    {
        trim.Block(new Vector3(0.62f, 0.72f, 0.07f), new Vector3(0, 0, Front - 0.005f), Bright.White, round: 0.03f);
        rest.Block(new Vector3(0.48f, 0.64f, 0.08f), new Vector3(0, 0.01f, Front - 0.015f), Bright.Toffee, round: 0.03f);
        rest.Ball(0.035f, new Vector3(0.15f, 0.32f, Front - 0.07f), Bright.Sun);
    });

    private static readonly Brick TwoWindows = new("Broad brick", 1.65f, static (trim, rest) =>
    {
        AddWindow(trim, rest, -0.38f, 0.44f, 0.44f);
        AddWindow(trim, rest, 0.38f, 0.44f, 0.44f);
    });

    private static readonly Brick Shop = new("Shop brick", 1.65f, static (trim, rest) =>
    {
        trim.Block(new Vector3(1.34f, 0.5f, 0.07f), new Vector3(0, 0.05f, Front - 0.005f), Bright.White, round: 0.03f);
        rest.Block(new Vector3(1.2f, 0.38f, 0.08f), new Vector3(0, 0.1f, Front - 0.015f), Glass, round: 0.02f);
        trim.Block(new Vector3(1.5f, 0.06f, 0.36f), new Vector3(0, 0.6f, Front - 0.14f), Bright.White, new Vector3(-22, 0, 0), round: 0.025f);
    });

    /// <summary>
    /// The outline reaches 1.75 to either side, 0.1 beyond the walls, so the roof has eaves. Its
    /// collider still follows Width.
    /// </summary>
    private static readonly Brick Gable = new("Gable", Width, static wall =>
        wall.Cutout([new(-1.75f, 0), new(1.75f, 0), new(1.75f, 0.07f), new(0.12f, RoofHeight), new(-0.12f, RoofHeight), new(-1.75f, 0.07f)],
            Depth + 0.1f, default, Bright.White, round: 0.05f),
        static (trim, rest) =>
        {
            trim.Can(0.2f, 0.07f, new Vector3(0, 0.3f, Front - 0.06f), Bright.White, new Vector3(-90, 0, 0), round: 0.02f);
            rest.Can(0.14f, 0.08f, new Vector3(0, 0.3f, Front - 0.08f), Calm.LampLight, new Vector3(-90, 0, 0), round: 0.02f);
        });

    private static readonly Brick Spire = new("Spire", 1.1f, static wall =>
        wall.Turned([new(0, 0), new(0.56f, 0), new(0.56f, 0.08f), new(0.05f, 0.95f), new(0, 0.95f)], default, Bright.White, round: 0.04f, sides: 14),
        static (trim, _) => trim.Ball(0.09f, new Vector3(0, 0.98f, 0), Bright.White));

    private static readonly Brick Dome = new("Dome", 1.65f, static wall =>
        wall.Turned([new(0, 0), new(0.74f, 0), new(0.74f, 0.1f), new(0.6f, 0.4f), new(0.32f, 0.6f), new(0, 0.66f)], default,
            Bright.White, round: 0.08f, sides: 18),
        static (trim, _) => trim.Ball(0.1f, new Vector3(0, 0.7f, 0), Bright.White));

    /// <summary>
    /// These rows must stay below the bricks they name: static fields are filled in textual order,
    /// and a brick declared later would still be null here.
    /// </summary>
    private static readonly Brick[][] GroundRows = [[Window, Door, Window], [Shop, Shop], [Porthole, Door, Porthole]];
    private static readonly Brick[][] Rows =
        [[Window, Window, Window], [TwoWindows, TwoWindows], [Porthole, Porthole, Porthole], [Window, Porthole, Window]];
    private static readonly Brick[][] Roofs = [[Gable], [Spire, Spire, Spire], [Dome, Dome]];

    /// <summary>The same number always gives the same house.</summary>
    public static (DestructableBuilding Building, BuildingDefinition Definition) Make(int id)
    {
        // The seeds are 100, 107, 114 and so on. The dice choose the rows above the ground floor;
        // the rest follows from the id. House 10 gets palette 2 (teal, cream, yellow), ground row
        // 1 with the shops, 5 + 11 % 3 = 7 floors and roof 0, the gable. That makes it 7 * 0.8 +
        // 0.7 = 6.3 high.
        RandomSource dice = new(100 + id * 7);
        (Color one, Color other, Color trim) = Palettes[id % Palettes.Length];
        int floors = 5 + (id + id / Palettes.Length) % 3;
        List<Storey> storeys = [new(GroundRows[id % GroundRows.Length], one, trim, Height)];
        for (int floor = 1; floor < floors; floor++)
        {
            // The ground floor has the first colour, so odd floors take the other one and
            // neighbours differ.
            storeys.Add(new Storey(Rows[dice.Range(0, Rows.Length)], floor % 2 == 0 ? one : other, trim, Height));
        }

        // A roof takes the colour of the trim, but its own trim is white. Where the house has
        // white trim the roof turns blue, or the two would run together.
        storeys.Add(new Storey(Roofs[(id / 2 + id) % Roofs.Length], trim == Bright.White ? SiteLook.Blue : trim, Bright.White, RoofHeight));
        SceneObject building = new($"Building {id}");
        float height = 0;
        foreach (Storey storey in storeys)
        {
            // The look is already on the place; this adds the template of the piece that falls.
            // Bricks of one kind share one template.
            storey.AddTo(building.Transform, height, static (place, brick) =>
                place.Add<InstantiatePhysicsBuildingPieceAndReparent>(it => it.pieceTemplate = brick.Piece));
            height += storey.Height;
        }

        // The blocks are listed from the ground up with the roof last, one more than there are
        // floors.
        return (building.Add<DestructableBuilding>(static it => (it.minJointBreakForce, it.maxJointBreakForce) = (WeakestJoint, FirmestJoint)),
            new BuildingDefinition { BuildingId = id, buildingBlocks = [.. storeys.Select(static storey => storey.MakeBlock())] });
    }

    /// <summary>
    /// Frame, pane and bar each stand out a little further than the one before, by 0.04, 0.055 and
    /// 0.0575, so none is hidden in another. Heights count from the foot: a pane of 0.5 reaches
    /// from 0.17 to 0.67, and the bar from 0.40 to 0.44 crosses its middle.
    /// </summary>
    private static void AddWindow(ModelBuilder trim, ModelBuilder rest, float x, float width, float height)
    {
        trim.Block(new Vector3(width + 0.12f, height + 0.1f, 0.07f), new Vector3(x, 0.12f, Front - 0.005f), Bright.White, round: 0.03f);
        rest.Block(new Vector3(width, height, 0.08f), new Vector3(x, 0.17f, Front - 0.015f), Glass, round: 0.02f);
        trim.Block(new Vector3(width, 0.04f, 0.085f), new Vector3(x, 0.15f + height / 2, Front - 0.015f), Bright.White, round: 0.01f);
    }

    /// <summary>One kind of brick: its look, white to be painted, and its body.</summary>
    private sealed class Brick
    {
        private readonly Model look;

        /// <summary>
        /// For ordinary bricks, whose wall is a plain block. It is narrower than its room by Gap
        /// and a touch lower than a storey.
        /// </summary>
        public Brick(string name, float width, Action<ModelBuilder, ModelBuilder> add)
            : this(name, width, wall => wall.Block(new Vector3(width - Gap, Height - 0.01f, Depth), default, Bright.White, round: 0.05f), add)
        {
        }

        /// <summary>
        /// What add puts on its first builder belongs to the part "Trim" and is painted with the
        /// house. What it puts on the second goes straight onto the model, outside both parts, as
        /// glass and doors do with colours of their own.
        /// </summary>
        public Brick(string name, float width, Action<ModelBuilder> wall, Action<ModelBuilder, ModelBuilder> add)
        {
            Width = width;
            look = new Model(name, make =>
            {
                make.Part("Wall", default, wall);
                make.Part("Trim", default, trim => add(trim, make));
            });
        }

        /// <summary>
        /// The room it takes up in a row, gap included. Within this class the name hides the width
        /// of the whole house.
        /// </summary>
        public float Width { get; }

        /// <summary>
        /// Made at the first call and then kept. It can't be made in the constructor, because
        /// MakePiece looks into Roofs, which is filled after the bricks.
        /// </summary>
        public PhysicsBuildingPiece Piece => field ??= MakePiece();

        /// <summary>
        /// The place is at the middle of the body, but the look is modelled from its foot upwards,
        /// so it is let down by half the height.
        /// </summary>
        public void Dress(SceneObject place, Color wall, Color trim, float height) => ModelOf(place, wall, trim, new Vector3(0, -height / 2, 0));

        private void ModelOf(SceneObject place, Color wall, Color trim, Vector3 at) => ModuleLooks.Paint(look.Make(place.Transform, at), wall, trim);

        private PhysicsBuildingPiece MakePiece()
        {
            SceneObject piece = new($"{look.Name} that falls") { Layer = Layers.Named(BuildingCorner.Bricks) };
            bool isRoof = Array.Exists(Roofs, row => row.Contains(this));
            // The box is centred on its object, just as AddTo puts places at the middle of a
            // storey. It is 0.02 narrower than its room, so neighbours start without touching.
            // Roof pieces get 0.7, whatever the height of their look.
            piece.Add<BoxCollider>(box => box.Size = new Vector3(Width - Gap, isRoof ? RoofHeight : Height, Depth));
            piece.Add<TouchInputComponent>();
            piece.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_wall_cracks");
            piece.Add<Body>(body => body.mass = 1);
            piece.Add<FixedJoint>();
            piece.Add<CleanupTarget>();
            return piece.Add<PhysicsBuildingPiece>();
        }
    }

    private sealed record Storey(Brick[] Bricks, Color Wall, Color Trim, float Height)
    {
        /// <summary>Side by side, each on an object of its own at the middle of its body.</summary>
        public void AddTo(Transform parent, float foot, Action<SceneObject, Brick> finish)
        {
            // The row is centred on its parent: three bricks of 1.1 start at -1.65 and have their
            // middles at -1.1, 0 and 1.1.
            float x = -Bricks.Sum(static brick => brick.Width) / 2;
            foreach (Brick brick in Bricks)
            {
                SceneObject place = new("Brick", parent, new Vector3(x + brick.Width / 2, foot + Height / 2, 0));
                brick.Dress(place, Wall, Trim, Height);
                finish(place, brick);
                x += brick.Width;
            }
        }

        /// <summary>
        /// Makes the storey twice, small to be carried and full size to stand. Neither gets
        /// physical pieces, which is why finish does nothing here.
        /// </summary>
        public BuildingBlockInfo MakeBlock()
        {
            SceneObject prop = new("Storey to carry");
            // The scale sits on a child, so the prop itself and the peg that holds it stay at full
            // scale. A storey 3.3 wide becomes about 1.39.
            AddTo(new SceneObject("Small", prop.Transform) { Transform = { LocalScale = new Vector3(Carried) } }.Transform, 0, static (_, _) => { });
            prop.Add<AnchoringComponent>(anchoring =>
                anchoring.positions["hold"] = new PegProperties { pegTransform = prop.Transform, attachToPegTypes = [Carrying.OverHead] });

            SceneObject view = new("Storey that stands");

            // Storeys land turned by a quarter.
            SceneObject turned = new("Turned", view.Transform);
            // The turn is on a child as well, so the pegs "base" and "top" keep the axes of the
            // view.
            turned.Transform.LocalEulerAngles = new Vector3(0, -90, 0);
            AddTo(turned.Transform, 0, static (_, _) => { });
            return new BuildingBlockInfo
            {
                propPrefab = prop.Add<MonoProp>(it => it.canBeDragged = false),
                blockView = view.Add<AnchoringComponent>(anchoring =>
                {
                    anchoring.positions["base"] = new PegProperties { pegTransform = view.Transform };
                    // The top lies one storey height above the base, 0.8 or 0.7 for a roof, so a
                    // block set on it with its base closes without a gap.
                    anchoring.positions["top"] =
                        new PegProperties { pegTransform = new SceneObject("Top", view.Transform, new Vector3(0, Height, 0)).Transform };
                }),
            };
        }
    }
}
