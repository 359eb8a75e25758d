/*
 * Dresses a figure as a tugboat in two independent halves, each returned as an action that runs on
 * a FigureBuilder. Hull works on the hips and chest, Funnel on the head and the loose bone above
 * it. Hull's stripe and rope both take their course from Gunwale, which has to match the turned
 * hull and prow beneath them.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Somebody broad as a tugboat: a hull with a prow for a belly, a rope for a belt and a funnel for a hat.</summary>
public static class TugboatCostume
{
    public static Action<FigureBuilder> Hull(Color hull, Color stripe, Color rope) => make =>
    {
        make.Hips.Block(new Vector3(0.42f, 0.16f, 0.34f), new Vector3(0, -0.05f, 0), stripe, round: 0.08f);
        make.Chest.Turned([new(0, -0.2f), new(0.24f, -0.2f), new(0.34f, -0.06f), new(0.4f, 0.14f), new(0.41f, 0.25f), new(0, 0.25f)],
            default, hull, round: 0.1f, sides: 26);

        // The prow points at whoever stands before him.
        make.Chest.Turned([new(0, -0.16f), new(0.1f, -0.12f), new(0.2f, 0.24f), new(0, 0.24f)], new Vector3(0, 0, 0.26f),
            hull, round: 0.08f, sides: 20);
        make.Chest.Tube(Rings.Closed(20, way => Gunwale(way, 0.24f)), 0.05f, stripe, steps: 2);
        make.Chest.Turned([new(0, 0.22f), new(0.36f, 0.24f), new(0.27f, 0.36f), new(0.15f, 0.43f), new(0, 0.45f)], default,
            Bright.Cream, round: 0.07f, sides: 24);
        // At 0.88 the ring is 0.361 wide to the side, just outside the hull's 0.358 at this
        // height.
        make.Chest.Tube(Rings.Closed(20, way => Gunwale(way * 0.88f, 0)), 0.042f, rope, steps: 2);
        make.Chest.Ball(new Vector3(0.075f, 0.065f, 0.05f), new Vector3(0.13f, 0, 0.39f), rope);
        make.Chest.Rod(new(0.13f, -0.01f, 0.4f), new(0.17f, -0.16f, 0.4f), 0.03f, rope, 0.038f);
    };

    public static Action<FigureBuilder> Funnel(Color funnel, Color bands) => make =>
    {
        make.Head.Turned([new(0, 0.41f), new(0.4f, 0.41f), new(0.42f, 0.46f), new(0.33f, 0.52f), new(0, 0.53f)], default,
            bands, round: 0.04f, sides: 24);
        make.Head.Turned([new(0, 0.5f), new(0.24f, 0.5f), new(0.215f, 0.86f), new(0, 0.86f)], default, funnel, round: 0.03f, sides: 24);
        // Stands out a little: the funnel has narrowed to about 0.227 where this band begins at
        // 0.24.
        make.Head.Turned([new(0.2f, 0.68f), new(0.24f, 0.69f), new(0.235f, 0.78f), new(0.2f, 0.79f)], default, bands, round: 0.015f, sides: 24);
        make.Head.Tube(Rings.Level(0.205f, 0.87f, 16), 0.035f, bands, steps: 2);

        // What he has on his mind.
        make.Topping.Ball(0.11f, new Vector3(0, 0.46f, 0), Bright.White);
        // Measured from Topping, which rests 0.53 above Head in the upright skeleton: 0.56 here is
        // 1.09 there, clear of the funnel's rim.
        make.Topping.Ball(0.085f, new Vector3(0.1f, 0.56f, 0), Bright.White);
        make.Topping.Ball(0.06f, new Vector3(0.05f, 0.67f, 0), Bright.White);
    };

    /// <summary>
    /// Round behind, drawn out in front: for a way of length 1, z runs from -0.41 to 0.47. Both
    /// cases give 0 at way.Y = 0, so the line has no step.
    /// </summary>
    private static Vector3 Gunwale(Vector2 way, float height) =>
        new(way.X * 0.41f, height, way.Y > 0 ? way.Y * (0.41f + 0.06f * way.Y) : way.Y * 0.41f);
}
