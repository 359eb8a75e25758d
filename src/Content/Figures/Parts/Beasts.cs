/*
 * Supplies ears, coats, legs, tails and horns for animals, each as an action that a figure lists
 * among its parts and that adds forms to bones when the shape is modelled. Places count from the
 * bone, so a part fits only a body plan that has joints for the bones it names. Parts with a bone
 * on each side go through OnBoth and mirror themselves by its side number, −1 or 1. Pairs that
 * hang on the head alone loop over both sides themselves, so OnLeft doesn't halve them.
 */
using System.Numerics;
using Bravonauts.Content.Animation.Animals;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>What animals have and people don't.</summary>
public static class Beasts
{
    public static Action<FigureBuilder> CatEars(Color fur, Color inside) => make =>
    {
        // Tilt and tip both follow the side, which makes the ears mirror images. The inner piece
        // shares the tilt and lies 0.04 farther forward, so that it shows in front of the fur.
        make.OnBoth("Ear", (ear, side) => ear.Within(default, new Vector3(0, 0, side * -16), () =>
        {
            ear.Cutout([new(-0.15f, -0.06f), new(0.15f, -0.06f), new(side * 0.03f, 0.25f)], 0.1f, default, fur, round: 0.045f);
            ear.Cutout([new(-0.08f, -0.03f), new(0.08f, -0.03f), new(side * 0.02f, 0.16f)], 0.05f, new Vector3(0, 0, 0.04f), inside, round: 0.02f);
        }));
    };

    /// <summary>Tufts at the cheeks and stripes on the forehead.</summary>
    public static Action<FigureBuilder> Tabby(Color fur) => make =>
    {
        Color stripe = Color.Lerp(fur, Bright.Chocolate, 0.4f);
        foreach (float side in (float[])[-1, 1])
        {
            make.Head.Ball(new Vector3(0.05f, 0.075f, 0.05f), new Vector3(side * 0.295f, 0.15f, 0.06f), fur, new Vector3(0, 0, side * 50));
        }

        // One loop serves two places: three stripes side by side on the forehead, and three across
        // the back at depths −0.39, −0.25 and −0.11.
        for (int i = -1; i <= 1; i++)
        {
            make.Head.Ball(new Vector3(0.028f, 0.03f, 0.11f), new Vector3(i * 0.085f, 0.515f, 0.05f), stripe);
            // Fitted to a Trunk of width 1, whose back reaches up to 0.195: the stripes reach
            // 0.205 and stand out by a hundredth. A noticeably wider trunk would swallow them.
            make.Chest.Ball(new Vector3(0.14f, 0.03f, 0.032f), new Vector3(0, 0.175f, -0.25f + i * 0.14f), stripe);
        }
    };

    /// <summary>The trunk of a body on four legs, lighter below.</summary>
    public static Action<FigureBuilder> Trunk(Color fur, Color belly, float width = 1) => make =>
    {
        // Halfway between the front and the hind legs, since the chest's bone is at the front and
        // Back leads to the rear.
        var middle = new Vector3(0, -0.01f, -FourLegs.Back / 2);
        // The width changes only thickness and height here, not the length of 0.45; the hips below
        // grow in all directions.
        make.Chest.Ball(new Vector3(0.215f * width, 0.205f * width, 0.45f), middle, fur, default, low: Color.Lerp(fur, belly, 0.55f));
        make.Chest.Ball(new Vector3(0.15f * width, 0.19f * width, 0.1f), new Vector3(0, -0.01f, 0.135f), belly, new Vector3(12, 0, 0));
        make.Hips.Ball(new Vector3(0.22f, 0.205f, 0.21f) * width, new Vector3(0, -0.005f, -0.02f), fur);
    };

    /// <summary>Four legs with round paws.</summary>
    public static Action<FigureBuilder> Paws(Color fur, Color paws, float width = 0.078f) => make =>
    {
        // Measured at the left hind leg but used for all four, so the plan's front legs should
        // begin at the same height.
        float length = make.Figure.Body.Joints[Skeleton.LegLeft].Y - FourLegs.PawHeight;
        foreach (string limb in (string[])["Arm", "Leg"])
        {
            make.OnBoth(limb, (leg, side) =>
            {
                // A leg thicker than 0.09 ends higher by the excess, 0.03 for a width of 0.12, so
                // that its end doesn't come out below the paw.
                leg.Tube([new(0, 0.02f, 0), new(0, -length * 0.3f, 0), new(0, -length * 0.5f, 0), new(0, -length * 0.7f, 0),
                    new(0, -length + MathF.Max(0, width - 0.09f), 0)], width * 1.08f, fur, width, steps: 2);
                bool isHind = limb == "Leg";
                // Hind legs get a larger and lower thigh, front legs a slim shoulder.
                leg.Ball(isHind ? new Vector3(0.105f, 0.16f, 0.145f) : new Vector3(0.09f, 0.13f, 0.1f),
                    new Vector3(side * 0.01f, isHind ? -0.04f : 0, 0), fur);
            });
            // The paw hangs on a bone of its own, the hand's or the foot's, and so can tilt
            // against the leg.
            make.OnBoth(limb == "Arm" ? "Hand" : "Foot", (paw, _) =>
            {
                float ground = -FourLegs.PawHeight;
                // Raised by its own half height, the paw just touches the ground; the toes do the
                // same with 0.042. Whoever changes one of these heights must change its offset
                // too.
                paw.Ball(new Vector3(width * 1.32f, 0.082f, width * 1.6f), new Vector3(0, ground + 0.082f, 0.035f), paws);
                foreach (float toe in (float[])[-1, 0, 1])
                {
                    // The middle toe is farther forward: at the usual width 0.14 against 0.125 for
                    // the outer two, which are 0.056 to either side.
                    paw.Ball(new Vector3(0.036f, 0.042f, 0.04f),
                        new Vector3(toe * width * 0.72f, ground + 0.042f, 0.035f + width * (toe == 0 ? 1.35f : 1.15f)), paws);
                }
            });
        }
    };

    public static Action<FigureBuilder> Tail(Color fur, Color tip, float width = 0.065f) => make =>
    {
        // Begins 0.06 in front of the bone, inside the body, so that no gap opens when the tail
        // swings.
        make.On(Skeleton.Tail).Tube([new(0, -0.05f, 0.06f), new(0, 0, -0.1f), new(0, 0.09f, -0.25f)], width, fur);
        // Each further piece starts at its own bone's joint, so the piece before has to end about
        // there. If the plan moves a joint, these points must follow.
        make.On(FourLegs.TailMiddle).Tube([new(0, 0, 0), new(0, 0.07f, -0.08f), new(0, 0.18f, -0.12f)], width, fur);
        make.On(FourLegs.TailTip).Tube([new(0, 0, 0), new(0, 0.1f, -0.01f)], width, fur);
        // Slightly wider than the tail, so that the tip's colour covers the end.
        make.On(FourLegs.TailTip).Ball(new Vector3(width * 1.08f, 0.1f, width * 1.08f), new Vector3(0, 0.15f, 0), tip);
    };

    public static Action<FigureBuilder> RoundEars(Color fur, Color inside, float size = 0.12f) => make => make.OnBoth("Ear", (ear, side) =>
    {
        ear.Ball(new Vector3(size, size, size * 0.5f), new Vector3(side * 0.05f, 0.04f, 0), fur);
        // Smaller but pushed forward: at the usual size its front is at 0.074, and the fur's at
        // 0.06. The place on the head doesn't grow with the size.
        ear.Ball(new Vector3(size * 0.62f, size * 0.62f, size * 0.4f), new Vector3(side * 0.05f, 0.04f, size * 0.22f), inside);
    });

    /// <summary>They hang beside the head, as a dog's do.</summary>
    public static Action<FigureBuilder> FloppyEars(Color fur) => make => make.OnBoth("Ear", (ear, side) =>
        ear.Ball(new Vector3(0.065f, 0.2f, 0.11f), new Vector3(side * 0.145f, -0.12f, 0.05f), fur, new Vector3(0, 0, side * 14)));

    public static Action<FigureBuilder> LongEars(Color fur, Color inside) => make => make.OnBoth("Ear", (ear, side) =>
    {
        // Both forms need the same place and turn, or the inside would slip out of the ear at one
        // edge.
        ear.Ball(new Vector3(0.075f, 0.27f, 0.05f), new Vector3(side * -0.04f, 0.24f, 0), fur, new Vector3(0, 0, side * -8));
        ear.Ball(new Vector3(0.042f, 0.2f, 0.03f), new Vector3(side * -0.04f, 0.24f, 0.032f), inside, new Vector3(0, 0, side * -8));
    });

    /// <summary>As large as the face, and a trunk that curls to the side, so that one sees the mouth.</summary>
    public static Action<FigureBuilder> EarsAndTrunk(Color skin, Color inside) => make =>
    {
        make.OnBoth("Ear", (ear, side) =>
        {
            // Set far out from the bone, so that ears this large begin beside the face and don't
            // cover it.
            ear.Ball(new Vector3(0.25f, 0.27f, 0.05f), new Vector3(side * 0.3f, -0.15f, -0.03f), skin, new Vector3(0, side * 14, 0));
            ear.Ball(new Vector3(0.18f, 0.2f, 0.035f), new Vector3(side * 0.31f, -0.15f, 0.002f), inside, new Vector3(0, side * 14, 0));
        });
        // Not mirrored: it starts just below the middle of the face, bends to the figure's right
        // and turns up again at the end.
        make.Head.Tube([new(0.01f, 0.215f, 0.22f), new(0.06f, 0.2f, 0.33f), new(0.16f, 0.1f, 0.38f), new(0.29f, 0.08f, 0.38f),
            new(0.35f, 0.2f, 0.37f)], 0.062f, skin, 0.046f);
    };

    /// <summary>Tufts all round the face.</summary>
    public static Action<FigureBuilder> Mane(Color hair) => make =>
    {
        for (int i = 0; i < 15; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 15);
            // The tufts are 24 degrees apart, about 0.14, and 0.22 wide, so they overlap into a
            // closed ring. Its middle is at the height of the printed face, and it lies slightly
            // back to leave that free.
            make.Head.Ball(new Vector3(0.11f, 0.13f, 0.14f), new Vector3(cosine * 0.34f, 0.26f + sine * 0.31f, -0.04f), hair);
        }

        // Fills the ring from behind, where one would otherwise see the bare head.
        make.Head.Ball(new Vector3(0.33f, 0.32f, 0.16f), new Vector3(0, 0.26f, -0.2f), hair);
    };

    public static Action<FigureBuilder> Antlers(Color horn) => make =>
    {
        foreach (float side in (float[])[-1, 1])
        {
            make.Head.Tube([new(side * 0.11f, 0.5f, -0.02f), new(side * 0.2f, 0.64f, -0.02f), new(side * 0.33f, 0.72f, -0.02f),
                new(side * 0.37f, 0.88f, -0.02f)], 0.035f, horn, 0.025f);
            // Both side branches start close to bends of the main one, at heights 0.64 and 0.72,
            // and have to move with them.
            make.Head.Rod(new(side * 0.21f, 0.65f, -0.02f), new(side * 0.18f, 0.8f, 0), 0.027f, horn);
            make.Head.Rod(new(side * 0.3f, 0.7f, -0.02f), new(side * 0.46f, 0.74f, 0), 0.027f, horn);
        }
    };

    /// <summary>Two knobs on the head, and the neck below it.</summary>
    public static Action<FigureBuilder> KnobsAndNeck(Color fur, Color spots) => make =>
    {
        // Hangs on the chest, so it stays put when the head turns. It reaches up to 0.74, and only
        // a plan with its head that high fits it.
        make.Chest.Tube([new(0, -0.04f, 0), new(0, 0.3f, 0.08f), new(0, 0.74f, 0.12f)], 0.14f, fur, 0.1f);
        for (int i = 0; i < 5; i++)
        {
            // The spots climb from 0.2 to 0.6 and change sides at unequal distances, which keeps
            // them from looking like a row of buttons.
            make.Chest.Ball(new Vector3(0.045f, 0.055f, 0.03f), new Vector3(i % 2 == 0 ? 0.075f : -0.06f, 0.2f + i * 0.1f, 0.165f), spots);
        }

        foreach (float side in (float[])[-1, 1])
        {
            make.Head.Rod(new(side * 0.09f, 0.5f, 0), new(side * 0.1f, 0.63f, 0), 0.028f, fur);
            make.Head.Ball(0.05f, new Vector3(side * 0.1f, 0.65f, 0), spots);
        }
    };

    /// <summary>Round patches on back and sides.</summary>
    public static Action<FigureBuilder> Patches(Color color) => make =>
    {
        // Ten patches wind once round the body while they go back from −0.02 to −0.47. The
        // absolute sine folds the lower half upwards and so keeps the belly free: the seventh has
        // a sine of −0.77 and ends up at height 0.133, not below.
        for (int i = 0; i < 10; i++)
        {
            (float sine, float cosine) = MathF.SinCos(0.3f + i * 0.62f);
            make.Chest.Ball(new Vector3(0.055f, 0.055f, 0.065f),
                new Vector3(cosine * 0.175f, MathF.Abs(sine) * 0.16f + 0.01f, -0.02f - i * 0.05f), color);
        }
    };

    /// <summary>
    /// Needs only the first bone of a tail, so it also suits plans without the middle and the tip.
    /// </summary>
    public static Action<FigureBuilder> Bobtail(Color fur, float size = 0.1f) => make =>
        make.On(Skeleton.Tail).Ball(size, new Vector3(0, 0, -0.04f), fur);
}
