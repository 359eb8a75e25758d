/*
 * Supplies the dress, the springy hair and the pleated right sleeve of one costume, each as an
 * action that a figure lists among its parts. The actions run only when the figure's shape is
 * modelled, and then add forms to the bones they name. Glove works on a bare ModelBuilder instead,
 * so it can also be put on a hand that belongs to no FigureBuilder.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Somebody tall and thin with one sleeve in pleats, which opens like an accordion.</summary>
public static class AccordionCostume
{
    private const int Pleats = 9;
    private const float SleeveLength = Skeleton.UpperArmLength + Skeleton.ForearmLength - 0.04f;

    public static Action<FigureBuilder> Dress(Color cloth, Color trim) => make =>
    {
        // The outline starts and ends at radius 0, which closes the dress below and above. The
        // trims repeat its radii at hem, waist and neck, and have to move with it.
        make.Chest.Turned([new(0, -0.31f), new(0.255f, -0.31f), new(0.232f, -0.2f), new(0.205f, -0.09f), new(0.145f, 0.02f),
            new(0.15f, 0.14f), new(0.19f, 0.33f), new(0.12f, 0.43f), new(0, 0.45f)], default, cloth, round: 0.05f, sides: 22);
        make.Chest.Tube(Rings.Level(0.25f, -0.29f, 14), 0.034f, trim, steps: 2);
        make.Chest.Tube(Rings.Level(0.155f, 0.03f, 12), 0.03f, trim, steps: 2);
        make.Chest.Tube(Rings.Level(0.125f, 0.425f, 12), 0.04f, trim, steps: 2);
        for (int i = 0; i < 3; i++)
        {
            // The buttons sink from 0.31 to 0.14 and draw back from 0.19 to 0.16, as the dress
            // narrows towards the waist.
            make.Chest.Ball(new Vector3(0.026f, 0.026f, 0.018f), new Vector3(0, 0.31f - i * 0.085f, 0.19f - i * 0.015f), Bright.White);
        }
    };

    /// <summary>Hair wound up into a spring that goes on wobbling.</summary>
    public static Action<FigureBuilder> SpringHair(Color hair, Color tie) => make =>
    {
        Hairs.Short(hair)(make);
        make.Head.Can(0.14f, 0.06f, new Vector3(0, 0.56f, -0.05f), tie, round: 0.028f);
        // Seven points make a turn, so 34 give about 4.7 turns, while the radius shrinks from
        // 0.135 to 0.05 and the height grows from 0.09 to 0.55. The ball at 0.58 hides the loose
        // end.
        Vector3[] spring = new Vector3[34];
        for (int i = 0; i < spring.Length; i++)
        {
            float share = (float)i / (spring.Length - 1);
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 7);
            float radius = 0.135f - 0.085f * share;
            spring[i] = new Vector3(cosine * radius, 0.09f + share * 0.46f, sine * radius - 0.05f);
        }

        make.Topping.Tube(spring, 0.052f, hair, 0.034f, steps: 1);
        make.Topping.Ball(0.062f, new Vector3(0, 0.58f, -0.05f), tie);
    };

    /// <summary>The sleeve as it is when nobody pulls at it.</summary>
    public static Action<FigureBuilder> PleatedSleeve(Color one, Color other, Color glove) => make =>
    {
        ModelBuilder arm = make.On(Skeleton.ArmRight);
        arm.Ball(new Vector3(0.085f, 0.075f, 0.085f), new Vector3(-0.02f, 0, 0), one);
        // A straight core that shows between the wider pleats; it hangs on the arm's bone for its
        // whole length, forearm included.
        arm.Tube([new(0, 0, 0), new(0, -SleeveLength / 2, 0), new(0, -SleeveLength, 0)], 0.055f, other, steps: 3);
        for (int i = 0; i < Pleats; i++)
        {
            arm.Ball(new Vector3(0.1f, 0.026f, 0.1f), new Vector3(0, -0.035f - i * (SleeveLength - 0.03f) / Pleats, 0), i % 2 == 0 ? one : other);
        }

        Glove(make.On(Skeleton.HandRight), glove);
    };

    public static void Glove(ModelBuilder hand, Color color)
    {
        hand.Ball(new Vector3(0.112f, 0.115f, 0.11f), new Vector3(0, -0.01f, 0), color);
        // The thumb sits at −x, the inner side of a right hand, and isn't mirrored.
        hand.Ball(new Vector3(0.043f, 0.06f, 0.043f), new Vector3(-0.06f, 0.015f, 0.09f), color, new Vector3(-20, 0, 0));
    }
}
