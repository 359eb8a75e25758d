using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Somebody low and wide who digs: a fur down to the knees, mitts like shovels, and a lantern for the way below.</summary>
public static class MoleCostume
{
    public static Action<FigureBuilder> Fur(Color fur, Color belly) => make =>
    {
        make.Chest.Turned([new(0, -0.34f), new(0.3f, -0.34f), new(0.41f, -0.2f), new(0.43f, -0.04f), new(0.39f, 0.14f), new(0.28f, 0.33f),
            new(0.14f, 0.43f), new(0, 0.45f)], default, fur, round: 0.16f, sides: 26);
        make.Chest.Ball(new Vector3(0.28f, 0.27f, 0.2f), new Vector3(0, -0.03f, 0.255f), belly);
        make.Chest.Tube(Rings.Level(0.155f, 0.42f, 12), 0.055f, belly, steps: 2);
    };

    /// <summary>Palms as large as plates, with claws that have never hurt anybody.</summary>
    public static Action<FigureBuilder> DiggingMitts(Color mitts, Color claws) => make => make.OnBoth("Hand", (hand, side) =>
    {
        hand.Ball(new Vector3(0.1f, 0.16f, 0.155f), new Vector3(0, -0.05f, 0.01f), mitts);
        hand.Can(0.115f, 0.06f, new Vector3(0, 0.07f, 0), claws, round: 0.028f);
        for (int i = 0; i < 4; i++)
        {
            float across = (i - 1.5f) * 0.075f;
            hand.Ball(new Vector3(0.032f, 0.062f, 0.034f), new Vector3(side * -0.01f, -0.19f + MathF.Abs(across) * 0.25f, across + 0.01f),
                claws, new Vector3(across * -130, 0, 0));
        }
    });

    /// <summary>A cap with small round ears, and the lantern on a hook above the peak.</summary>
    public static Action<FigureBuilder> LanternCap(Color cap, Color trim, Color light) => make =>
    {
        make.Head.Turned([new(0, 0.36f), new(0.375f, 0.36f), new(0.395f, 0.42f), new(0.35f, 0.56f), new(0.2f, 0.67f), new(0, 0.69f)],
            default, cap, round: 0.08f, sides: 24);
        make.Head.Tube(Rings.Level(0.385f, 0.4f, 16), 0.04f, trim, steps: 2);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Head.Ball(new Vector3(0.105f, 0.11f, 0.06f), new Vector3(side * 0.3f, 0.62f, -0.03f), cap);
            make.Head.Ball(new Vector3(0.06f, 0.065f, 0.03f), new Vector3(side * 0.3f, 0.62f, 0.02f), trim);
        }

        make.Head.Can(0.12f, 0.05f, new Vector3(0, 0.5f, 0.29f), Bright.Ink, new Vector3(35, 0, 0), round: 0.02f);
        make.Head.Finish = Finish.Glowing;
        make.Head.Ball(new Vector3(0.095f, 0.11f, 0.095f), new Vector3(0, 0.61f, 0.36f), light);
        make.Head.Finish = Finish.Shiny;
        make.Head.Can(0.1f, 0.04f, new Vector3(0, 0.7f, 0.36f), Bright.Ink, round: 0.015f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Head.Rod(new Vector3(side * 0.085f, 0.52f, 0.38f), new Vector3(side * 0.085f, 0.72f, 0.38f), 0.014f, Bright.Ink);
        }
    };
}
