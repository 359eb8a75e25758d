using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Props;

/// <summary>Where one goes through and up.</summary>
public static class Ways
{
    /// <summary>
    /// An archway to another scene, closed by two curtains: the parts "Left curtain" and "Right curtain", which hang from their outer upper
    /// corners.
    /// </summary>
    public static readonly Model CurtainArch = new("Curtain arch", make =>
    {
        make.Cutout(Outlines.Gateway(2.3f, 2.7f, 1.6f, 2.35f), 0.36f, new Vector3(0, 1.35f, 0.1f), Bright.Sun, round: 0.08f);
        make.Finish = Finish.Dull;
        make.Block(new Vector3(2.1f, 2.55f, 0.06f), new Vector3(0, 0, 0.55f), Color.FromHex("4B3A7A"), round: 0.02f);
        for (int i = 0; i < 9; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI * i / 8);
            make.Bulb(0.065f, new Vector3(cosine * 0.97f, 1.55f + sine * 0.97f, -0.08f), Calm.LampLight);
        }

        // They hang behind the wall, which gives them their round top.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Part(side < 0 ? "Left curtain" : "Right curtain", new Vector3(side * 0.9f, 2.45f, 0.4f), curtain =>
            {
                curtain.Finish = Finish.Dull;
                curtain.Sheet(at => new Vector3((side < 0 ? at.X : at.X - 1) * 0.91f, (at.Y - 1) * 2.42f, MathF.Sin(at.X * 25) * 0.05f), 18,
                    1, Bright.Cherry, thickness: 0.03f, low: Color.FromHex("C32540"));
                curtain.Block(new Vector3(0.9f, 0.07f, 0.14f), new Vector3(side * -0.45f, -2.41f, 0), Bright.Sun, round: 0.02f);
            });
        }

        make.Obstacle(new Vector3(0.35f, 2.7f, 0.4f), new Vector3(-1, 0, 0.1f));
        make.Obstacle(new Vector3(0.35f, 2.7f, 0.4f), new Vector3(1, 0, 0.1f));
    });

    /// <summary>Four steps up to the back; the top is as high as the stage of a room.</summary>
    public static readonly Model Stairs = new("Stairs", make =>
    {
        for (int i = 0; i < 4; i++)
        {
            make.Block(new Vector3(1.5f, (i + 1) * 0.16f, 0.34f), new Vector3(0, 0, i * 0.32f - 0.48f),
                i % 2 == 0 ? Bright.Honey : Color.FromHex("F3B665"));
            make.Obstacle(new Vector3(1.5f, (i + 1) * 0.16f, 0.34f), new Vector3(0, 0, i * 0.32f - 0.48f));
        }
    });
}
