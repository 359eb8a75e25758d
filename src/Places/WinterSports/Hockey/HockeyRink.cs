/*
 * Builds the hockey corner of the valley: ice and boards as one model, four stools of snow, the
 * grandstand, the game and the sparrows. AddTo starts it all and places things relative to Middle,
 * while the two models are drawn around their own origin. Stools and grandstand are made before
 * the game, because it is handed both.
 */
namespace Bravonauts.Places.WinterSports;

/// <summary>The ice with its boards, and the stands behind.</summary>
internal static class HockeyRink
{
    /// <summary>Of the ice.</summary>
    public static readonly Vector2 Size = new(7.8f, 6.2f);

    public static readonly Vector3 Middle = new(4.6f, 0, 2.2f);

    private static readonly Model Ice = new("Rink", make =>
    {
        (float halfX, float halfZ) = (Size.X / 2, Size.Y / 2);
        make.CastsShadow = false;
        make.Finish = Finish.Shiny;
        // Reaches 0.1 beyond Size on each side, while the boards begin 0.05 beyond it, so no slit
        // shows between them.
        make.Block(new Vector3(Size.X + 0.2f, 0.03f, Size.Y + 0.2f), default, Color.FromHex("BFE4FA"), round: 0.01f);
        make.Block(new Vector3(HockeyModels.Gap, 0.03f, 1.2f), new Vector3(0, 0, halfZ + 0.6f), Color.FromHex("BFE4FA"), round: 0.01f);
        make.Finish = Finish.Dull;
        Line(new Vector2(0, 0.4f), new Vector2(Size.X, 0.1f), WinterLook.Red);
        Line(new Vector2(0, -1.6f), new Vector2(Size.X, 0.07f), Bright.Blue);
        Ring(new Vector2(0, 0.4f), 1.1f, Bright.Blue);
        // Centred on the back edge of the ice: Ring presses whatever lies beyond onto that edge,
        // which leaves a half circle.
        Ring(new Vector2(0, halfZ), 1.7f, WinterLook.Red);

        // One looks over the front boards.
        Board(new Vector3(Size.X + 0.5f, 0.24f, 0.2f), new Vector3(0, 0, -halfZ - 0.15f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Runs from the gap to the outer face of the side boards: Gap / 2 + length is 3.9 +
            // 0.25 = 4.15, and so is 3.9 + 0.15 + half of 0.2.
            float length = (Size.X - HockeyModels.Gap) / 2 + 0.25f;
            Board(new Vector3(length, 0.7f, 0.2f), new Vector3(side * (HockeyModels.Gap + length) / 2, 0, halfZ + 0.15f));
            Board(new Vector3(0.2f, 0.5f, Size.Y + 0.3f), new Vector3(side * (halfX + 0.15f), 0, 0));
        }

        // Lies 0.004 above the ice, and rings 0.001 higher still, or they would flicker where they
        // cross.
        void Line(Vector2 at, Vector2 size, Color color) =>
            make.Sheet(to => new Vector3(at.X + (to.X - 0.5f) * size.X, 0.034f, at.Y + (to.Y - 0.5f) * size.Y), 1, 1, color);

        // The minus in the angle keeps the sheet the same way round as in Line. Without it, it
        // would face the other way.
        void Ring(Vector2 at, float radius, Color color) => make.Sheet(
            to =>
            {
                (float sine, float cosine) = MathF.SinCos(-to.X * MathF.Tau);
                float far = radius + (to.Y - 0.5f) * 0.09f;
                return new Vector3(at.X + cosine * far, 0.035f, MathF.Min(at.Y + sine * far, halfZ));
            },
            40,
            1,
            color);

        void Board(Vector3 size, Vector3 at)
        {
            make.Block(size, at, WinterLook.Snow, round: 0.05f);
            make.Block(size with { Y = 0.1f } + new Vector3(0.04f, 0, 0.04f), at with { Y = size.Y - 0.04f }, WinterLook.Red, round: 0.04f);
            make.Block(size with { Y = 0.08f } + new Vector3(0.02f, 0, 0.02f), at, WinterLook.Yellow, round: 0.02f);
            // As high at the front as elsewhere, though the board there measures only 0.24.
            make.Obstacle(size with { Y = 0.8f }, at);
        }
    });

    /// <summary>For a hero who watches.</summary>
    private static readonly Model Stool = new("Stool of snow", make =>
    {
        make.Finish = Finish.Dull;
        make.Can(0.46f, 0.4f, default, WinterLook.Snow, round: 0.08f, low: WinterLook.Shade);
        make.Finish = Finish.Shiny;
        make.Can(0.42f, 0.12f, new Vector3(0, 0.38f, 0), WinterLook.Red, round: 0.05f);
        make.Spot("Seat", new Vector3(0, 0.5f, 0));
        make.Obstacle(new Vector3(0.8f, 0.5f, 0.8f), default);
    });

    /// <summary>
    /// The game gets the seats nearest first, and at each distance left before right: their x is
    /// -0.05, 9.25, -0.9 and 10.1.
    /// </summary>
    public static void AddTo(WinterSet valley)
    {
        Scene scene = valley.Scene;
        SceneObject boards = Ice.AddTo(scene, Middle);
        boards.AnswerTouch("sfx_bws_hockey_board_hit");

        // From afar one sees the ice over them, and means it.
        boards.Get<TouchInputComponent>()!.ForwardClicks = true;

        // Beside each other: of two behind each other one would see the first alone.
        List<MonoSnapPeg> seats = [.. from beside in (float[])[0.75f, 1.6f]
                                      from side in (int[])[-1, 1]
                                      select AddSeat(scene, Middle + new Vector3(side * (Size.X / 2 + beside), 0, 1), turn: side * 14)];
        Spectators people = Grandstand.AddTo(scene, Middle + new Vector3(0, 0, Size.Y / 2 + 1.4f), WinterLook.Colors, rows: 3, inRow: 9);
        HockeyGame.AddTo(scene, seats, people);
        BellySparrow.AddTo(scene, OnBoards(-2.6f), OnBoards(-1.7f), OnBoards(-0.8f));

        // Over the middle of the side boards, with z counted from Middle: -2.6 gives x 0.55 and
        // 8.65 at z -0.4.
        static (Vector3 Left, Vector3 Right) OnBoards(float z) =>
            (Middle + new Vector3(-Size.X / 2 - 0.15f, 0.78f, z), Middle + new Vector3(Size.X / 2 + 0.15f, 0.78f, z));
    }

    private static MonoSnapPeg AddSeat(Scene scene, Vector3 place, float turn)
    {
        SceneObject stool = Stool.AddTo(scene, place);
        stool.AnswerTouch("sfx_crunch");

        // Towards the child, and a little towards the ice.
        stool.Find("Seat")!.Transform.LocalEulerAngles = new Vector3(0, turn, 0);
        // Single throws unless the stool got exactly one peg.
        return PlaySetHandling.AddSeats(stool, Traits.Sitting).snapPegs.Single();
    }
}
