/*
 * Builds the stand with its toy maze and connects it to the maze game. AddTo first creates the
 * game, then lets a tap on the box launch it, and ties its opening and closing to the music, the
 * way out and ShoMazeEvents, which passes them on to the street. Last it hands the hero, the box's
 * wobble and the camera marks to MazeActivityController. The toy maze is drawn from Rows and Cell
 * and is for show; the game is a separate object from MazeGame.
 */
using quillory.prototyping;
using quillory.prototyping.starbrave.maze;

namespace Bravonauts.Places.Street;

/// <summary>A box of sweets with a maze inside, to drive a motorbike through.</summary>
internal static class MazeStandCorner
{
    /// <summary>
    /// The height of the mark to which MazeActivityController moves the camera focus while the maze
    /// is open.
    /// </summary>
    private const float Sky = 30;

    /// <summary>One sign for each cell, from the top row down.</summary>
    private static readonly string[] Rows = ["ooooooooo", "o.....o.o", "o.ooo.o.o", "o.o...o..", "o.o.ooo.o", "..o.....o", "ooooooooo"];

    /// <summary>Its "Box" can wobble.</summary>
    private static readonly Model Stand = new("Maze stand", make =>
    {
        make.Block(new Vector3(3.8f, 0.9f, 1.3f), default, StreetLook.Forest, round: 0.1f);
        make.Block(new Vector3(4.1f, 0.16f, 1.6f), new Vector3(0, 0.86f, 0), StreetLook.Cream, round: 0.07f);
        for (int i = 0; i < 5; i++)
        {
            // Five panels from x -1.52 to 1.52, standing out a little from the table's front at
            // -0.65. The odd count puts the same colour at both ends.
            make.Cutout(Outlines.Rectangle(0.4f, 0.62f), 0.06f, new Vector3((i - 2) * 0.76f, 0.45f, -0.66f),
                i % 2 == 0 ? StreetLook.Terracotta : StreetLook.Cream, round: 0.03f);
        }

        // 1.02 is the top of the counter: 0.86 and its thickness of 0.16. AddTo finds the box by
        // this name.
        make.Part("Box", new Vector3(0, 1.02f, 0), box => box.Within(default, new Vector3(14, 0, 0), () => AddMaze(box)));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 2.15f, 0, 0.6f), new Vector3(side * 2.15f, 4.5f, 0.6f), 0.08f, StreetLook.Cream);
        }

        make.Part("Awning", new Vector3(0, 4.5f, 0.6f), static awning =>
        {
            (awning.CastsShadow, awning.Detail) = (false, 0.5f);
            HouseParts.Awning(awning, default, 4.7f, StreetLook.Forest, StreetLook.Cream);
        });
        make.Obstacle(new Vector3(3.8f, 1, 1.4f), default);
    });

    public static StreetCorner AddTo(Scene scene, Starbrave hero)
    {
        StreetRoom room = StreetPlan.MazeStand;
        SceneObject stand = Stand.AddTo(scene, room.At(0.8f, 1.6f));
        SceneObject box = stand.Find("Box")!;

        // Also the table under it.
        box.AddTouchBox(new Vector3(0, 0.87f, -0.1f), new Vector3(4.1f, 3.8f, 1.6f));
        MotorbikeMazeController maze = MazeGame.AddTo(scene, StreetLook.Terracotta);
        box.Add<TapToLaunchMaze>(it => it.mazeController = maze);
        AddWayOut(scene, maze);
        SweetShop.AddTo(scene);
        maze.OnMazeOpened.Call(stand, static it => it.Stage.Get<SoundSystem>().Fire("stop_starbrave_music", it.Transform));
        maze.OnMazeClosed.Call(stand, static it => it.Stage.Get<SoundSystem>().Fire("play_starbrave_music", it.Transform));
        // Sits on the stand as a relay, so that others can listen to the street's streams without
        // knowing the maze controller.
        ShoMazeEvents events = stand.Add<ShoMazeEvents>();
        maze.OnMazeOpened.Call(events, static it => it.OnMazeOpened());
        maze.OnMazeClosed.Call(events, static it => it.OnMazeClosed());

        CameraFocusPoint view = StreetCorner.AddView(scene, room);
        return new StreetCorner(view, stand.Add<MazeActivityController>(it =>
        {
            it.starbrave = hero;
            it.promptWobble = box.Add<PromptWobble>(wobble => wobble.wobbleAngleAmount = 14);
            it.floorMarkRef = Mark("Floor mark", room.At(-0.9f, -1.9f));
            it.cameraFocusPointTransform = view.Transform;
            it.cameraInTheSkyFocusPoint_Ref = Mark("Sky", room.At(0, y: Sky));
        }));

        Transform Mark(string name, Vector3 place)
        {
            return scene.Create(name, place).Transform;
        }
    }

    /// <summary>
    /// The button is seen only while the maze is open. It starts hidden because no closing has
    /// happened yet that would hide it.
    /// </summary>
    private static void AddWayOut(Scene scene, MotorbikeMazeController maze)
    {
        SceneObject wayOut = MazeGame.AddWayOut(scene, StreetLook.Forest);
        wayOut.Get<Button>()!.onClick.Call(maze, static it => it.HandleCloseButton());
        maze.OnMazeOpened.Call(wayOut, static it => it.SetActive(true));
        maze.OnMazeClosed.Call(wayOut, static it => it.SetActive(false));
        wayOut.SetActive(false);
    }

    /// <summary>An open chocolate box: sweets are its walls.</summary>
    private static void AddMaze(ModelBuilder make)
    {
        Color[] sweets = [Bright.Cherry, Bright.Sun, Bright.Teal, Bright.Pink, StreetLook.Cream];
        make.Block(new Vector3(3.5f, 2.8f, 0.3f), default, Bright.Chocolate, round: 0.12f);
        make.Block(new Vector3(3.2f, 2.5f, 0.1f), new Vector3(0, 0.15f, -0.14f), StreetLook.Cream, round: 0.04f);
        for (int row = 0; row < Rows.Length; row++)
        {
            for (int column = 0; column < Rows[row].Length; column++)
            {
                if (Rows[row][column] == 'o')
                {
                    // Neighbours in a row are 3 colours apart and those in a column 2, so with
                    // five colours they never match. Cell (0, 0) is Cherry, (0, 1) Pink and (1, 0)
                    // Teal. One step down and right adds 5, which makes slanting stripes.
                    make.Ball(new Vector3(0.155f, 0.155f, 0.1f), Cell(row, column), sweets[(row * 2 + column * 3) % sweets.Length]);
                }
            }
        }

        // The star and the bike stand in the two gaps of the outer wall, at the right of row 3 and
        // the left of row 5. An open path joins them, up column 1, along row 1, down the middle
        // and along row 5. Whoever changes Rows must move both and keep a path.
        make.Part("Star", Cell(3, 8) - new Vector3(0, 0, 0.06f),
            static star => star.Cutout(Outlines.Star(0.26f), 0.12f, default, Bright.Sun, round: 0.04f));
        make.Part("Little bike", Cell(5, 0) - new Vector3(0, 0, 0.06f), static bike =>
        {
            bike.Block(new Vector3(0.26f, 0.12f, 0.1f), new Vector3(0, -0.03f, 0), Bright.Blue, round: 0.05f);
            bike.Ball(0.06f, new Vector3(-0.01f, 0.12f, 0), StreetLook.Forest);
            bike.Ball(0.075f, new Vector3(-0.11f, -0.07f, -0.03f), Bright.Ink);
            bike.Ball(0.075f, new Vector3(0.11f, -0.07f, -0.03f), Bright.Ink);
        });
    }

    /// <summary>
    /// Row 3, column 4 is the middle, at a height of 1.4, which is also the middle of the cream
    /// panel. The star's cell (3, 8) lies at x 1.36, the bike's (5, 0) at x -1.36 and a height of
    /// 0.72.
    /// </summary>
    private static Vector3 Cell(int row, int column) => new((column - 4) * 0.34f, 1.4f + (3 - row) * 0.34f, -0.22f);
}
