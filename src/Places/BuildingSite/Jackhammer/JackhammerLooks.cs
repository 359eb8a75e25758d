/*
 * Describes the three models of the drilling corner as static Model values, each with a function
 * that puts it together from simple shapes. Sizes and places are relative to the model's own
 * origin, and a finish or shadow setting is made before the shapes it is meant for. The patch and
 * cracks of the road lie where JackhammerCorner sets the hammer, so the two must be changed
 * together.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>A piece of road that is being opened, and what one does that with.</summary>
internal static class JackhammerLooks
{
    /// <summary>Up to the hands of whoever drills.</summary>
    private const float HandleHeight = 0.86f;

    public static readonly Model Road = new("Road to drill open", static make =>
    {
        make.Finish = Finish.Dull;
        make.CastsShadow = false;
        Color tar = Color.FromHex("7A8299");
        make.Block(new Vector3(6.4f, 0.06f, 2.7f), default, tar, round: 0.02f);
        make.Block(new Vector3(6.4f, 0.1f, 0.2f), new Vector3(0, 0, 1.42f), SiteLook.Concrete, round: 0.03f);
        for (int i = 0; i < 3; i++)
        {
            make.Block(new Vector3(1, 0.02f, 0.16f), new Vector3((i - 1) * 2.1f, 0.055f, 0.7f), Bright.White, round: 0.005f);
        }

        // Cracks, and where the hammer has been.
        make.Can(0.52f, 0.02f, new Vector3(0, 0.055f, -0.35f), Color.FromHex("B07A3C"), round: 0.005f);
        foreach ((float turn, float length) in (ReadOnlySpan<(float, float)>)[(20, 1.2f), (95, 0.9f), (160, 1.3f), (235, 0.8f), (300, 1.1f)])
        {
            // Each crack is turned about the patch and pushed out by half its length: one of 1.2
            // has its middle at 0.6 and so reaches from 0 to 1.2.
            make.Within(new Vector3(0, 0.055f, -0.35f), new Vector3(0, turn, 0),
                () => make.Block(new Vector3(0.07f, 0.02f, length), new Vector3(0, 0, length / 2), Color.FromHex("B07A3C"), round: 0.005f));
        }

        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-0.7f, -0.1f), (0.62f, 0.12f), (0.5f, -0.8f)])
        {
            // x * 90 gives each lump another turn: -63, 55.8 and 45 degrees.
            make.Block(new Vector3(0.3f, 0.12f, 0.24f), new Vector3(x, 0.05f, z), tar, new Vector3(8, x * 90, 12), round: 0.03f);
        }
    });

    public static readonly Model Jackhammer = new("Jackhammer", static make =>
    {
        // Begins and ends at radius 0, which closes the chisel at the tip and at the top.
        make.Turned([new(0, 0), new(0.05f, 0.14f), new(0.05f, 0.34f), new(0, 0.34f)], default, Bright.Silver, round: 0.01f);
        make.Can(0.13f, 0.36f, new Vector3(0, 0.3f, 0), SiteLook.Yellow, round: 0.04f);
        make.Can(0.15f, 0.08f, new Vector3(0, 0.44f, 0), SiteLook.Blue, round: 0.03f);
        make.Tube([new(-0.3f, HandleHeight, 0), new(-0.12f, HandleHeight - 0.06f, 0), new(0, HandleHeight - 0.2f, 0),
            new(0.12f, HandleHeight - 0.06f, 0), new(0.3f, HandleHeight, 0)], 0.045f, Bright.Ink);
        // The eyes look towards -Z, away from the worker, who stands on the +Z side; the pupils
        // lie 0.04 further out.
        make.Ball(new Vector3(0.07f, 0.09f, 0.05f), new Vector3(-0.06f, 0.58f, -0.11f), Bright.White);
        make.Ball(new Vector3(0.07f, 0.09f, 0.05f), new Vector3(0.06f, 0.58f, -0.11f), Bright.White);
        make.Ball(0.035f, new Vector3(-0.05f, 0.57f, -0.15f), Bright.Ink);
        make.Ball(0.035f, new Vector3(0.05f, 0.57f, -0.15f), Bright.Ink);
    });

    public static readonly Model Barrier = new("Barrier", static make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.5f, 0.08f, 0.5f), new Vector3(side * 0.95f, 0, 0), Bright.Ink, round: 0.03f);
            make.Rod(new Vector3(side * 0.95f, 0.05f, 0), new Vector3(side * 0.95f, 0.95f, 0), 0.05f, Bright.White);
        }

        make.Block(new Vector3(2.2f, 0.3f, 0.08f), new Vector3(0, 0.56f, 0), Bright.White, round: 0.035f);
        for (int stripe = 0; stripe < 4; stripe++)
        {
            // At x = -0.81, -0.27, 0.27 and 0.81. The stripes are 0.02 thicker than the board and
            // so stand out 0.01 on both faces.
            make.Block(new Vector3(0.24f, 0.29f, 0.1f), new Vector3((stripe - 1.5f) * 0.54f, 0.565f, 0), Bright.Cherry,
                new Vector3(0, 0, 0), round: 0.03f);
        }

        // Set after the other shapes, so that only the two lamps glow.
        make.Finish = Finish.Glowing;
        make.Ball(0.12f, new Vector3(-0.95f, 1.02f, 0), Bright.Tangerine);
        make.Ball(0.12f, new Vector3(0.95f, 1.02f, 0), Bright.Tangerine);
    });
}
