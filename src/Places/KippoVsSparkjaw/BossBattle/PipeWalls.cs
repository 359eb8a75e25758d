/*
 * Builds one `PipePuzzleSet` for each entry of `Ways`, with only the first one visible. `AddWall`
 * walks from field to field and works out which two sides each pipe has to join; `AddPiece` picks
 * the straight or the bent model and finds the quarter turn that joins them. Pieces are created in
 * their solved position and listed in the order of the flow, from inlet to spout.
 */
using Bravonauts.Puzzles;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>The walls of pipes: each a way from the inlet at the upper left to the spout at the upper right.</summary>
internal static class PipeWalls
{
    public const float Cell = 1.3f;
    /// <summary>
    /// Each way steps right seven times and goes up as often as down, so it ends in the eighth
    /// column of the row where it began. A new way has to do the same to meet the spout.
    /// </summary>
    public const int Columns = 8;

    private const float Radius = 0.33f;

    /// <summary>
    /// The four sides must stand above `Ways` and the models: static fields are initialised from
    /// top to bottom, and those below would otherwise be made from zero vectors.
    /// </summary>
    private static readonly Vector2 Left = new(-1, 0);
    private static readonly Vector2 Right = new(1, 0);
    private static readonly Vector2 Up = new(0, 1);
    private static readonly Vector2 Down = new(0, -1);

    /// <summary>From one field to the next, as a child would say it. Each begins at the upper left.</summary>
    private static readonly Vector2[][] Ways =
    [
        [Right, Down, Right, Right, Up, Right, Right, Right, Right],
        [Down, Right, Right, Up, Right, Right, Down, Right, Right, Up, Right],
        [Right, Down, Down, Right, Right, Up, Up, Right, Right, Down, Right, Right, Up],
    ];

    /// <summary>
    /// Four models serve all walls. Unturned, a bend joins left and down, and a straight pipe left
    /// and right; `AddPiece` starts its search from these same sides.
    /// </summary>
    private static readonly Model Bend = MakePiece("Bent pipe", Left, Down);
    private static readonly Model Straight = MakePiece("Straight pipe", Left, Right);
    private static readonly Model WaterInBend = MakeWater("Water in a bend", Left, Down);
    private static readonly Model WaterInStraight = MakeWater("Water", Left, Right);

    /// <summary>Shares of pipes that Sparkjaw breaks: two, then three or four, then most of them.</summary>
    public static readonly List<float> Tiers = [0.25f, 0.36f, 0.5f];

    /// <param name="corner">The middle of the field at the upper left.</param>
    public static List<PipePuzzleSet> AddTo(Scene scene, Vector3 corner) =>
        [.. Ways.Select((way, i) => AddWall(scene, corner, way, isShown: i == 0))];

    private static PipePuzzleSet AddWall(Scene scene, Vector3 corner, Vector2[] way, bool isShown)
    {
        SceneObject wall = scene.Create("Pipes", corner);
        List<PipePuzzlePiece> pieces = [];
        Vector2 field = default;
        // One pipe more than there are steps, so the first way, with nine steps, gives ten pipes.
        for (int i = 0; i <= way.Length; i++)
        {
            // The side facing the field before, hence the reverse of the last step. After Down,
            // then Right, a pipe joins up and right. The first is entered from the left and the
            // last is left to the right.
            Vector2 from = i == 0 ? Left : -way[i - 1];
            Vector2 to = i == way.Length ? Right : way[i];
            pieces.Add(AddPiece(wall, field * Cell, from, to));
            // The pieces are hidden one by one; the wall object itself stays as it is.
            pieces[^1].SceneObject.SetActive(isShown);
            field += to;
        }

        return wall.Add<PipePuzzleSet>(it => it.pipePieces = pieces);
    }

    private static PipePuzzlePiece AddPiece(SceneObject wall, Vector2 place, Vector2 from, Vector2 to)
    {
        bool isStraight = from == -to;
        SceneObject pipe = (isStraight ? Straight : Bend).Make(wall.Transform, new Vector3(place, 0));
        // Tries the quarter turns until both openings fit, in either order, as a pipe has no
        // direction. For up and right, a bend needs turn 2: left becomes right and down becomes
        // up, so it stands at 180 degrees.
        int right = Enumerable.Range(0, 4)
            .First(turn => Turned(Left, turn) is var one && Turned(isStraight ? Right : Down, turn) is var other
                && ((one == from && other == to) || (one == to && other == from)));
        // After half a turn a straight pipe joins the same two sides again. With four rotations,
        // one that fits would count as wrong.
        int ways = isStraight ? 2 : 4;
        pipe.Transform.LocalEulerAngles = new Vector3(0, 0, right * 90);
        // A child of the pipe, so the water turns with it.
        SceneObject water = (isStraight ? WaterInStraight : WaterInBend).Make(pipe.Transform);
        // Square, so it covers the same field after each quarter turn.
        pipe.AddTouchBox(new Vector3(0, 0, -0.2f), new Vector3(Cell, Cell, 0.4f));
        pipe.AnswerTouch("sfx_kvs_pipe_tap");
        return pipe.Add<PipePuzzlePiece>(it =>
        {
            it.rotationMappings = [.. Enumerable.Range(0, ways)
                .Select(turn => new PipePuzzlePiece.RotationMapping { rotation = new Vector3(0, 0,
                    turn * 90), isCorrect = turn == right % ways })];
            it.flowSprite = water;
            // On the axis of the turn and one radius to the front, so it stays put while the pipe
            // turns.
            it.interactionPoint = new SceneObject("Middle", pipe.Transform, new Vector3(0, 0, -Radius)).Transform;
            (it.pipeTurnedSoundGroup, it.pipeFlowEnabledSoundGroup, it.wobblePromptSoundGroup) =
                ("sfx_kvs_pipe_turns", "sfx_kvs_pipe_flows", "sfx_kvs_pipe_wobbles");
        });
    }

    /// <summary>
    /// Swaps coordinates instead of using sine and cosine, so the results stay exactly 0, 1 or -1
    /// and can be compared with `==`. Left goes to down, right, up and back to left.
    /// </summary>
    private static Vector2 Turned(Vector2 side, int quarters)
    {
        for (int i = 0; i < quarters; i++)
        {
            side = new Vector2(-side.Y, side.X);
        }

        return side;
    }

    private static Model MakePiece(string name, Vector2 from, Vector2 to) => new(name, make =>
    {
        // Half is 0.65 - 0.05 = 0.6, which leaves 0.1 between the ways of neighbouring pipes.
        // `MakeWater` must use the same figure to lie in the slot.
        Vector3[] way = Macaroni.Way(from, to, Cell / 2 - 0.05f);
        make.IsOffGround = true;
        make.Noodle(way, Radius, Macaroni.Copper);

        // A slot, through which one sees the water.
        make.Tube([.. Macaroni.Beside(Macaroni.Inside(way, 0.22f), 0, -Radius * 0.82f)], Radius * 0.34f, Color.FromHex("6B3420"), steps: 1);
    });

    private static Model MakeWater(string name, Vector2 from, Vector2 to) => new(name, make =>
    {
        Vector3[] way = Macaroni.Way(from, to, Cell / 2 - 0.05f);
        make.IsOffGround = true;
        make.CastsShadow = false;
        // Reaches 0.86 + 0.4 = 1.26 radii to the front, past the slot with its 0.82 + 0.34 = 1.16,
        // so the water is not hidden by it.
        make.Tube([.. Macaroni.Beside(way, 0, -Radius * 0.86f)], Radius * 0.4f, Bright.Sky, steps: 1);
        make.Finish = Finish.Glowing;
        make.Tube([.. Macaroni.Beside(Macaroni.Inside(way, 0.16f), Radius * 0.14f, -Radius * 1.16f)], Radius * 0.09f, Bright.White, steps: 1);
    });
}
