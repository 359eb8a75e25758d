using Bravonauts.Content.Modelling;
using quillory.prototyping;
using quillory.prototyping.starbrave.maze;

namespace Bravonauts.Places.Street;

/// <summary>A box of sweets with a maze inside, to drive a motorbike through.</summary>
internal static class MazeStandCorner
{
    private const float Sky = 30;

    /// <summary>Its "Box" can wobble.</summary>
    private static readonly Model Stand = new("Maze stand", make =>
    {
        make.Block(new Vector3(3.8f, 0.9f, 1.3f), default, StreetLook.Forest, round: 0.1f);
        make.Block(new Vector3(4.1f, 0.16f, 1.6f), new Vector3(0, 0.86f, 0), StreetLook.Cream, round: 0.07f);
        for (int i = 0; i < 5; i++)
        {
            make.Cutout(Outlines.Rectangle(0.4f, 0.62f), 0.06f, new Vector3((i - 2) * 0.76f, 0.45f, -0.66f), i % 2 == 0 ? StreetLook.Terracotta : StreetLook.Cream, round: 0.03f);
        }

        make.Part("Box", new Vector3(0, 1.02f, 0), box => box.Within(default, new Vector3(14, 0, 0), () => AddMaze(box)));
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
        maze.OnMazeOpened.Call(stand, static it => it.Stage.Get<SoundSystem>().Fire("stop_starbrave_music", it.Transform));
        maze.OnMazeClosed.Call(stand, static it => it.Stage.Get<SoundSystem>().Fire("play_starbrave_music", it.Transform));

        CameraFocusPoint view = StreetCorner.AddView(scene, room);
        return new StreetCorner(view, stand.Add<MazeActivityController>(it =>
        {
            it.starbrave = hero;
            it.promptWobble = box.Add<PromptWobble>(wobble => wobble.wobbleAngleAmount = 14);
            it.floorMarkRef = Mark("Floor mark", room.At(-2.4f, -0.6f));
            it.cameraFocusPointTransform = view.Transform;
            it.cameraInTheSkyFocusPoint_Ref = Mark("Sky", room.At(0, y: Sky));
        }));

        Transform Mark(string name, Vector3 place)
        {
            SceneObject mark = scene.Create(name);
            mark.Transform.Position = place;
            return mark.Transform;
        }
    }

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
        // One sign for each cell, from the top row down.
        string[] rows = ["ooooooooo", "o.....o.o", "o.ooo.o.o", "o.o...o.*", "o.o.ooo.o", "b.o.....o", "ooooooooo"];
        const float cell = 0.34f;
        Color[] sweets = [Bright.Cherry, Bright.Sun, Bright.Teal, Bright.Pink, StreetLook.Cream];
        make.Block(new Vector3(3.5f, 2.8f, 0.3f), default, Bright.Chocolate, round: 0.12f);
        make.Block(new Vector3(3.2f, 2.5f, 0.1f), new Vector3(0, 0.15f, -0.14f), StreetLook.Cream, round: 0.04f);
        for (int i = 0; i < rows.Length * rows[0].Length; i++)
        {
            (int row, int column) = (i / rows[0].Length, i % rows[0].Length);
            var place = new Vector3((column - 4) * cell, 1.4f + (3 - row) * cell, -0.22f);
            switch (rows[row][column])
            {
                case 'o':
                    make.Ball(new Vector3(0.155f, 0.155f, 0.1f), place, sweets[(row * 2 + column * 3) % sweets.Length]);
                    break;
                case '*':
                    make.Cutout(Outlines.Star(0.26f), 0.12f, place - new Vector3(0, 0, 0.06f), Bright.Sun, round: 0.04f);
                    break;
                case 'b':
                    make.Block(new Vector3(0.3f, 0.14f, 0.1f), place - new Vector3(0, 0.02f, 0.04f), Bright.Blue, round: 0.05f);
                    make.Ball(0.09f, place + new Vector3(-0.12f, -0.08f, -0.06f), Bright.Ink);
                    make.Ball(0.09f, place + new Vector3(0.12f, -0.08f, -0.06f), Bright.Ink);
                    break;
            }
        }
    }
}
