/*
 * Defines the stock bricks as shared BrickKind values, each with a profile for cells and colliders
 * and a drawing for the eye. The two are written separately, so whoever changes the one must
 * change the other to match.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>The usual forms of building bricks. They take any colour.</summary>
public static class BrickShapes
{
    private const float Gap = 0.01f;
    private const float Edge = 0.03f;
    private const float Depth = BrickKind.Depth * BrickGrid.Stud - Gap;

    public static readonly BrickKind One = BrickKind.Block(1);
    public static readonly BrickKind Two = BrickKind.Block(2);
    public static readonly BrickKind Three = BrickKind.Block(3);
    public static readonly BrickKind Four = BrickKind.Block(4);
    public static readonly BrickKind Six = BrickKind.Block(6);

    /// <summary>Half as high as the others.</summary>
    public static readonly BrickKind Plate = BrickKind.Block(3, rows: 1);

    /// <summary>A bridge with room for a ball.</summary>
    public static readonly BrickKind Arch = new("Arch", ["oooooo", "######", "##..##", "#....#", "T....T"], static make =>
    {
        (float width, float height) = (6 * BrickGrid.Stud - Gap, 4 * BrickGrid.Layer - Gap);
        // The profile gives five colliders: one for the full row, two for the row below, and two
        // for the lowest rows, which are alike and share a box on each side.
        make.Cutout(Outlines.Gateway(width, height, 4 * BrickGrid.Stud - 0.1f, height - 0.13f), Depth,
            new Vector3(0, height / 2, 0), Color.White, round: Edge);
        make.Pegs(6, BrickKind.Depth, new Vector3(0, height, 0), Color.White);
    });

    public static readonly BrickKind Roof = new("Roof", ["..oo..", "..##..", ".####.", "TTTTTT"], static make =>
    {
        (float half, float top, float height) = (3 * BrickGrid.Stud - Gap / 2, BrickGrid.Stud - Gap / 2, 3 * BrickGrid.Layer - Gap);
        // The slope is only drawn. The colliders are three steps, 6, 4 and 2 studs wide. This
        // outline starts at height 0, so it needs no lift as the arch does.
        make.Cutout([new(-half, 0), new(half, 0), new(half, 0.08f), new(top, height), new(-top, height), new(-half, 0.08f)], Depth,
            default, Color.White, round: Edge);
        make.Pegs(2, BrickKind.Depth, new Vector3(0, height, 0), Color.White);
    });
}
