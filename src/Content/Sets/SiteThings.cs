/*
 * Sand heaps and a traffic cone, made by turning profiles of radius and height about an upright
 * axis. Heaps vary only in how wide the larger mound's foot is.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What stands about on a building site and along a road.</summary>
public static class SiteThings
{
    public static readonly Model[] Heaps = Model.Variants("Sand heap", 2, (make, dice) =>
    {
        make.Finish = Finish.Dull;
        make.Turned([new(0, 0), new(dice.Range(1f, 1.3f), 0), new(0.5f, 0.5f), new(0, 0.8f)], new Vector3(0, -0.03f, 0), Calm.Sand,
            round: 0.35f, low: Color.FromHex("D9BE85"));
        make.Turned([new(0, 0), new(0.7f, 0), new(0.3f, 0.3f), new(0, 0.45f)], new Vector3(0.8f, -0.03f, -0.2f), Calm.Sand, round: 0.2f,
            low: Color.FromHex("D9BE85"));
    });

    public static readonly Model Cone = new("Traffic cone", make =>
    {
        make.Block(new Vector3(0.5f, 0.06f, 0.5f), default, Bright.Tangerine, round: 0.025f);
        make.Turned([new(0.19f, 0), new(0.05f, 0.62f), new(0, 0.62f)], new Vector3(0, 0.05f, 0), Bright.Tangerine, round: 0.03f);
        // Bands must lie just outside the cone, or it hides them. At height 0.2 the cone's radius
        // is 0.19 - 0.14 * 0.15 / 0.62, about 0.156, and this band begins at 0.162.
        make.Turned([new(0.162f, 0), new(0.125f, 0.15f)], new Vector3(0, 0.2f, 0), Bright.White, round: 0);
        make.Turned([new(0.1f, 0), new(0.075f, 0.1f)], new Vector3(0, 0.45f, 0), Bright.White, round: 0);
    });
}
