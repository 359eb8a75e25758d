/*
 * Turns plans, which are lists of coloured bricks with a column and a row, into structures on a
 * wall. AddTo calls AddBare for the structure itself, then sets the plan's board to the right of
 * it and wires the board to that same structure. AddBare creates the place, adds the two
 * animations and then the BapStructure that refers to them, with the bricks moved from plan
 * columns to wall columns. A plan's width decides where structure and board stand and how large
 * the board's picture is drawn.
 */
using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Sounds;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Things that build themselves on a wall. Beside each stands a board with its picture: a tap sweeps it away.
/// </summary>
public static class Structures
{
    /// <summary>
    /// The plans below read these colours while the class initialises, and static fields are set in
    /// the order they are written. Moved beneath the plans, a colour would still hold its default
    /// when a brick takes it.
    /// </summary>
    private static readonly Color Red = ByoColor.Named("BrightRed");
    private static readonly Color Yellow = ByoColor.Named("BrightYellow");
    private static readonly Color Blue = ByoColor.Named("BrightBlue");
    private static readonly Color Green = ByoColor.Named("BrightGreen");
    private static readonly Color Orange = ByoColor.Named("BrightOrange");
    private static readonly Color White = ByoColor.Named("White");

    /// <summary>Eight studs wide, with a door.</summary>
    public static readonly Plan House = new("House",
    [
        new(BrickShapes.Three, White, 0, 0), new(BrickShapes.Three, White, 5, 0),
        new(BrickShapes.Three, Yellow, 0, 2), new(BrickShapes.Three, Yellow, 5, 2),
        new(BrickShapes.Four, White, 0, 4), new(BrickShapes.Four, White, 4, 4),
        new(BrickShapes.Roof, Red, 1, 6), new(BrickShapes.Two, Blue, 3, 9),
    ]);

    /// <summary>Twelve studs wide: two arches and a railing.</summary>
    public static readonly Plan Bridge = new("Bridge",
    [
        new(BrickShapes.Arch, Blue, 0, 0), new(BrickShapes.Arch, Blue, 6, 0),
        new(BrickShapes.Six, Orange, 3, 4), new(BrickShapes.Three, Orange, 0, 4), new(BrickShapes.Three, Orange, 9, 4),
        new(BrickShapes.One, Yellow, 0, 6), new(BrickShapes.One, Yellow, 11, 6),
    ]);

    /// <summary>Four studs wide and higher than anybody.</summary>
    public static readonly Plan Tower = new("Tower",
    [
        new(BrickShapes.Four, Green, 0, 0), new(BrickShapes.Two, Yellow, 0, 2), new(BrickShapes.Two, Red, 2, 2),
        new(BrickShapes.Four, Blue, 0, 4), new(BrickShapes.Two, Red, 0, 6), new(BrickShapes.Two, Yellow, 2, 6),
        new(BrickShapes.Four, Green, 0, 8), new(BrickShapes.Two, Orange, 1, 10), new(BrickShapes.Two, White, 1, 12),
    ]);

    /// <param name="column">Its leftmost stud on the wall.</param>
    public static BapStructure AddTo(Scene scene, BuildYourOwnController wall, Plan plan, int column, bool isBuilt = true)
    {
        BapStructure structure = AddBare(scene, wall, plan, column, isBuilt);
        // The board stands 0.6 studs past the right edge: a plan 8 wide at column 2 ends at stud
        // 10, so the board's middle is at 10.6. Its height is set to 0 wherever the wall hangs.
        Vector3 foot = wall.Transform.Position + new Vector3((column + plan.Columns + 0.6f) * BrickGrid.Stud, -BrickGrid.Layer, -1.4f);
        SceneObject board = plan.Board.AddTo(scene, foot with { Y = 0 });
        board.AnswerTouch("sfx_Zbv_byo_ui_button_on");
        // The TouchInputComponent is looked up while the rebuilder is being added, so the board
        // must have it by now.
        board.Add<BapTouchControllerStructureRebuilder>(it => (it.touchInputComponent, it.structure) = (board.Get<TouchInputComponent>(), structure));
        return structure;
    }

    /// <summary>Without its board, for places that build and sweep it away themselves.</summary>
    public static BapStructure AddBare(Scene scene, BuildYourOwnController wall, Plan plan, int column, bool isBuilt)
    {
        // The place is the middle of the structure's width: column 2 and 8 studs give 2 + 4 = 6
        // studs from the wall's position. Dividing by 2f keeps the half stud of an odd width.
        SceneObject place = scene.Create(plan.Name, wall.Transform.Position + new Vector3((column + plan.Columns / 2f) * BrickGrid.Stud, 0, 0));

        // Brick by brick from above.
        BapStructureMoveAnimation falling = place.Add<BapStructureMoveAnimation>(it =>
        {
            (it.gridScale, it.fromPeggedPosition, it.initialOffset) = (wall.gridScale, true, new Vector3(0, 7, 0));
            (it.ease, it.duration, it.delayBetweenBricks) = (Ease.InQuad, 0.4f, 0.1f);
            (it.playSound, it.soundData) = (true, new SoundData("sfx_Zbv_brick_click_01", place.Transform));
        });

        // And up again, as if somebody pulled them out.
        BapStructureMoveAnimation rising = place.Add<BapStructureMoveAnimation>(it =>
        {
            (it.gridScale, it.finalOffset) = (wall.gridScale, new Vector3(0, 12, 0));
            (it.ease, it.duration, it.delayBetweenBricks) = (Ease.InBack, 0.7f, 0.05f);
        });
        return place.Add<BapStructure>(it =>
        {
            it.byoController = wall;
            it.initOnStart = isBuilt;
            it.defaultBuildAnimation = falling;
            it.defaultDestroyAnimation = rising;
            // Coordinates are cells of the wall, not offsets from the place. Only the column is
            // shifted, so row 0 of a plan is row 0 of the wall.
            it.bricks = [.. plan.Bricks.Select(brick =>
                new BrickCoordMapping { brick = brick.Kind.Template, brickColor = brick.Color, coords = new Cell(column + brick.Column,
                    brick.Row) })];
        });
    }

    /// <summary>A brick and its place, counted from the structure's lower left corner.</summary>
    public sealed record Part(BrickKind Kind, Color Color, int Column, int Row);

    /// <summary>
    /// Bricks needs at least one entry, as Max throws on an empty array. The plans above list their
    /// bricks from the lowest row up, and AddBare hands them over in that order. The board's model
    /// is made on first use and then kept with the plan.
    /// </summary>
    public sealed record Plan(string Name, Part[] Bricks)
    {
        /// <summary>
        /// The furthest right edge, counted from column 0: a brick of 3 studs at column 5 gives 8.
        /// </summary>
        public int Columns => Bricks.Max(static brick => brick.Column + brick.Kind.Columns);

        /// <summary>With a small flat picture of what is to come.</summary>
        public Model Board => field ??= new Model($"{Name} board", make =>
        {
            const float width = 1;
            // The smaller factor wins, so a wide plan stops at 0.8 across and a tall one at 0.72
            // up, without distortion. Both fit the pale sheet below, which is 0.9 by 0.8.
            float scale = MathF.Min(0.8f / (Columns * BrickGrid.Stud),
                0.72f / (Bricks.Max(static brick => brick.Row + brick.Kind.Rows) * BrickGrid.Layer));
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                make.Rod(new Vector3(side * 0.32f, 0, 0.02f), new Vector3(side * 0.32f, 0.5f, 0.02f), 0.05f, Bright.Toffee);
            }

            make.Block(new Vector3(width, 0.9f, 0.08f), new Vector3(0, 0.32f, 0), Color.FromHex("2F72E8"), round: 0.03f);
            make.Block(new Vector3(width - 0.1f, 0.8f, 0.04f), new Vector3(0, 0.37f, -0.04f), Color.FromHex("FBE3A4"), round: 0.02f);
            foreach ((BrickKind kind, Color color, int column, int row) in Bricks)
            {
                // The brick's middle is measured from the plan's middle: 3 studs at column 5 of 8
                // give 5 + (3 - 8) / 2 = 2.5, covering 1 to 4, flush with the right edge. The
                // height is that of the brick's underside, so no half height is added.
                Vector3 place = new((column + (kind.Columns - Columns) / 2f) * BrickGrid.Stud * scale, 0.41f + row * BrickGrid.Layer * scale, -0.06f);
                // Taking 0.01 off each side leaves a seam, without which neighbours of one colour
                // would run together.
                make.Block(new Vector3(kind.Columns * BrickGrid.Stud * scale - 0.01f, kind.Rows * BrickGrid.Layer * scale - 0.01f, 0.05f),
                    place, color, round: 0.012f);
            }

            make.Obstacle(new Vector3(width, 1.2f, 0.3f), default);
        });
    }
}
