/*
 * Gives the wall a gate and a tower to start from, a guest on the gate and two loose bricks to go
 * on with. Place turns a table of kinds, colours and cells into real bricks and notes the cell of
 * each. The gate is made before the component that receives it, because the guest's peg is looked
 * up on one of its bricks.
 */
using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.BuildAndPlay;

/// <summary>A gate and a tower that somebody has begun, so that a child sees at once what one does here.</summary>
internal static class BuildingsToBeginWith
{
    /// <summary>
    /// The kinds must stand above the tables: static fields are filled in textual order, and Gate
    /// and Tower copy these values.
    /// </summary>
    private static readonly BrickKind One = BrickKind.Block(1);
    private static readonly BrickKind Two = BrickKind.Block(2);
    private static readonly BrickKind Four = BrickKind.Block(4);
    private static readonly BrickKind Six = BrickKind.Block(6);

    private static readonly (BrickKind Kind, Color Color, Cell Cell)[] Gate =
    [
        (Two, Bright.Cherry, new Cell(57, 0)), (Two, Bright.Cherry, new Cell(61, 0)),
        (Two, Bright.Sun, new Cell(57, 2)), (Two, Bright.Sun, new Cell(61, 2)),
        (Two, Bright.Cherry, new Cell(57, 4)), (Two, Bright.Cherry, new Cell(61, 4)),
        (Six, Bright.Lime, new Cell(57, 6)), (One, Bright.Sun, new Cell(57, 8)), (One, Bright.Sun, new Cell(62, 8)),
    ];

    private static readonly (BrickKind Kind, Color Color, Cell Cell)[] Tower =
    [
        (Four, Bright.Lime, new Cell(40, 0)), (Four, Bright.Sun, new Cell(40, 2)), (Two, Bright.Cherry, new Cell(41, 4)),
        (Two, Bright.White, new Cell(41, 6)), (Two, Bright.Cherry, new Cell(41, 8)),
    ];

    /// <param name="guest">Stands on the gate.</param>
    public static void AddTo(Scene scene, BuildYourOwnController wall, MonoActor guest)
    {
        BapComposableFirstStructures.BrickStructure gate = Place(wall, Gate);
        // Place keeps the order of the table, so an index into Gate also fits gate.bricks. Without
        // a Six in Gate, FindIndex would give -1 and the lookup would throw.
        BuildYourOwnBrick lintel = gate.bricks[Array.FindIndex(Gate, static part => part.Kind == Six)].brick!;
        scene.Create("Buildings to begin with").Add<BapComposableFirstStructures>(it =>
        {
            (it.gridScale, it.byoController, it.structures) = (wall.gridScale, wall, [gate, Place(wall, Tower)]);
            // The guest gets the middle peg of the lintel: of six pegs, 6 / 2 picks index 3.
            it.attachedActorMappings =
                [new() { actor = guest, snapPeg = lintel.MonoSnapPegs[lintel.MonoSnapPegs.Count
                    / 2], allowedActivityObject = wall.pegBasedActivity.SceneObject }];
        });
        scene.Create("Bricks to begin with")
            .Add<FirstBricks>(it => (it.wall, it.first, it.loose) =
                (wall, new Vector3(-0.4f, 0.2f, -0.1f), [(Four, Bright.Sun), (One, Bright.Lime)]));
    }

    private static BapComposableFirstStructures.BrickStructure Place(BuildYourOwnController wall,
        (BrickKind Kind, Color Color, Cell Cell)[] parts) => new()
        {
            bricks = [.. parts.Select(part =>
        {
            SceneObject made = part.Kind.MakeTemplate();
            // The brick waits under the parent for unpegged bricks; its cell is merely noted in
            // the mapping below.
            made.Transform.SetParent(wall.unpeggedParent, keepWorldPose: false);
            BuildYourOwnBrick brick = made.Get<BuildYourOwnBrick>()!;
            brick.SetBrickColor(part.Color);
            return new BapComposableFirstStructures.BrickCoordMapping { brick = brick, coords = part.Cell };
        })],
        };
}
