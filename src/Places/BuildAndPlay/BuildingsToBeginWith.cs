using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.BuildAndPlay;

/// <summary>A gate and a tower that somebody has begun, so that a child sees at once what one does here.</summary>
internal static class BuildingsToBeginWith
{
    private static readonly BrickKind One = BrickKind.Block(1);
    private static readonly BrickKind Two = BrickKind.Block(2);
    private static readonly BrickKind Four = BrickKind.Block(4);
    private static readonly BrickKind Six = BrickKind.Block(6);

    /// <param name="guest">Stands on the gate.</param>
    public static void AddTo(Scene scene, BuildYourOwnController wall, MonoActor guest) => scene.Create("Buildings to begin with").Add<FirstBricks>(it =>
    {
        (it.wall, it.first, it.guest) = (wall, new Vector3(-0.4f, 0.2f, -0.1f), guest);
        it.built =
        [
            // A gate.
            (Two, Bright.Cherry, new Cell(57, 0)), (Two, Bright.Cherry, new Cell(61, 0)),
            (Two, Bright.Sun, new Cell(57, 2)), (Two, Bright.Sun, new Cell(61, 2)),
            (Two, Bright.Cherry, new Cell(57, 4)), (Two, Bright.Cherry, new Cell(61, 4)),
            (Six, Bright.Lime, new Cell(57, 6)), (One, Bright.Sun, new Cell(57, 8)), (One, Bright.Sun, new Cell(62, 8)),

            // A tower.
            (Four, Bright.Lime, new Cell(40, 0)), (Four, Bright.Sun, new Cell(40, 2)), (Two, Bright.Cherry, new Cell(41, 4)), (Two, Bright.White, new Cell(41, 6)), (Two, Bright.Cherry, new Cell(41, 8)),
        ];
        it.loose = [(Four, Bright.Sun), (One, Bright.Lime)];
    });
}
