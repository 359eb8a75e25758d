/*
 * Models a billboard of two posts, a cream board and four coloured pieces, the last of them askew.
 * The model is made once and shared; AddPiece draws each piece as a block with a round tab.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;

namespace Bravonauts.Content.Kits;

/// <summary>Four large pieces on two posts; one has slipped. It calls for a jigsaw.</summary>
public static class JigsawBillboard
{
    private const float Side = 0.92f;

    public static readonly Model Model = new("Jigsaw billboard", static make =>
    {
        foreach (float side in (ReadOnlySpan<float>)[-1.15f, 1.15f])
        {
            make.Block(new Vector3(0.18f, 3.1f, 0.18f), new Vector3(side, 0, 0.1f), Bright.Honey);
            make.Ball(0.16f, new Vector3(side, 3.16f, 0.1f), Bright.Cherry);
        }

        make.Block(new Vector3(2.3f, 2.1f, 0.12f), new Vector3(0, 0.9f, 0.12f), Bright.Cream);
        // The origin is where the four pieces meet, at a height of 1.93. They reach from 1.01 to
        // 2.85 and so stay within the board, which goes from 0.9 to 3.
        make.Part("Pieces", new Vector3(0, 1.47f + Side / 2, 0), static pieces =>
        {
            AddPiece(pieces, new Vector3(-Side / 2, -Side / 2, 0), Bright.Sky, 0);
            AddPiece(pieces, new Vector3(Side / 2, -Side / 2, 0), Bright.Cherry, 0);
            AddPiece(pieces, new Vector3(-Side / 2, Side / 2, 0), Bright.Leaf, 0);
            // Also moved forward by 0.05, so that the turned piece lies over its neighbours
            // instead of cutting into them.
            AddPiece(pieces, new Vector3(Side / 2 + 0.16f, Side / 2 + 0.05f, -0.05f), Bright.Sun, -14);
        });
        make.Obstacle(new Vector3(2.5f, 3, 0.4f), new Vector3(0, 0, 0.1f));
    });

    private static void AddPiece(ModelBuilder make, Vector3 middle, Color color, float turn)
    {
        make.Block(new Vector3(Side - 0.03f, Side - 0.03f, 0.12f), middle - new Vector3(0, Side / 2, 0), color,
            new Vector3(0, 0, turn), round: 0.05f);
        // The sign turns the tab towards the other column: a piece at -0.46 gets it at about 0.02,
        // just past the seam.
        make.Ball(0.13f, middle + new Vector3(Side * 0.52f * MathF.Sign(-middle.X), 0, -0.01f), color);
    }
}
