using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.WinterSports;

/// <summary>Bricks in the snow, to build with. Somebody has begun a castle.</summary>
internal static class BrickCorner
{
    private static readonly Vector3 Middle = new(-14.6f, 0, 1.9f);

    private static readonly BrickKind Two = BrickShapes.Two;
    private static readonly BrickKind Four = BrickShapes.Four;

    public static void AddTo(WinterSet valley)
    {
        Scene scene = valley.Scene;
        foreach ((float x, float z) in ((float, float)[])[(-17, 6.4f), (-14.2f, 7.6f), (-9.6f, 6.6f)])
        {
            ShyPine.AddTo(scene, new Vector3(x, 0, z));
        }

        SceneObject igloo = WinterThings.Igloo.AddTo(scene, new Vector3(WinterSet.Bricks.Middle + 2.3f, 0, 4.6f));

        // Nobody sits down there by himself: the picture would go along with him, away from the rink.
        PlaySetHandling.AddSeats(igloo, Traits.Sitting).CallOnTap(igloo);
        igloo.Add<AnswersTouch>(it => it.soundGroup = "sfx_crunch");
        BuildYourOwnController wall = BrickWall.AddTo<BuildYourOwnController>(scene, valley.Services, Middle, plates: 2, WinterLook.Ice);

        // Only who has come all the way here sees the row of bricks.
        wall.visibilityRendererStream = wall.basePlates[0].shellRenderer;
        FreeBuilding.AddTo(scene, wall);
        Build(scene, wall,
        [
            (Two, WinterLook.Red, new Cell(2, 0)), (Two, Bright.White, new Cell(2, 2)), (Two, WinterLook.Red, new Cell(2, 4)),
            (Two, WinterLook.Red, new Cell(8, 0)), (Two, Bright.White, new Cell(8, 2)), (Two, WinterLook.Red, new Cell(8, 4)),
            (Four, WinterLook.Yellow, new Cell(4, 0)),
        ]);
        scene.Create("Invitation to build").Add<BWS_BYO_InvitationToPlay>(it =>
        {
            (it.minX, it.maxX, it.byoController) = (-20, -8, wall);
            it.bricks = Build(scene, wall,
                [(BrickShapes.One, WinterLook.Yellow, new Cell(2, 6)), (BrickShapes.One, WinterLook.Yellow, new Cell(8, 6)),
                    (Two, Bright.Blue, new Cell(5, 2))]);
        });
    }

    /// <summary>Answers a list in which they will be.</summary>
    private static List<BuildYourOwnBrick> Build(Scene scene, BuildYourOwnController wall, List<(BrickKind Kind, Color Color, Cell Cell)> bricks) =>
        scene.Create("Castle").Add<FirstBricks>(it => (it.wall, it.built) = (wall, bricks)).made;
}
