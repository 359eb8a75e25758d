/*
 * Builds a spanner from a silver shaft, a round open head and a red handle round the lower part.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Props;

/// <summary>What hands work with.</summary>
public static class Tools
{
    public static readonly Model Spanner = new("Spanner", make =>
    {
        (make.IsOffGround, make.CastsShadow) = (true, false);
        make.Block(new Vector3(0.1f, 0.5f, 0.06f), new Vector3(0, 0.02f, 0), Bright.Silver, round: 0.025f);
        make.Cutout(Outlines.RoundArrow(0.13f, 0.09f, -60, 300), 0.08f, new Vector3(0, 0.6f, 0), Bright.Silver, round: 0.02f);
        // At 0.12 by 0.08 it is thicker than the shaft's 0.1 by 0.06 and so encloses it.
        make.Block(new Vector3(0.12f, 0.2f, 0.08f), new Vector3(0, 0.04f, 0), Bright.Cherry, round: 0.03f);
    });
}
