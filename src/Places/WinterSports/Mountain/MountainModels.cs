/*
 * Describes the shapes on the slope and the skiers' gear as Models, each put together from simple
 * solids around its own origin. Gate and Skis are methods because their colour varies; the others
 * are fixed. The origin matters to whoever places them: MountainSet puts it on a point from
 * Piste.At, and pines and poles have their foot there, about which KnockOverObject turns them.
 */
namespace Bravonauts.Places.WinterSports;

/// <summary>What stands on the mountain, and what one needs to come down it.</summary>
internal static class MountainModels
{
    private static readonly Color Needles = Color.FromHex("5FB08F");
    private static readonly Color Dark = Color.FromHex("3F8A83");

    /// <summary>The slope itself, as seen from its top.</summary>
    public static readonly Model Ground = new("Piste", static make =>
    {
        const float before = 16;
        const float beyond = 34;
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        // Covers the way from -16 to 176 + 34 = 210, and aside from -16 to 34. Piste.Top is taken
        // off because MountainSet places the mesh there; counted twice, it would carry the snow
        // away from all that Piste.At places.
        make.Sheet(static at => Piste.At(float.Lerp(-before, Piste.Length + beyond, at.X), float.Lerp(Piste.Front, Piste.Back, at.Y))
            - Piste.Top, 180, 28, WinterLook.Snow);
    });

    /// <summary>With its foot in its middle, so that it tumbles well.</summary>
    public static readonly Model Pine = new("Pine to knock over", static make =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.7f;
        make.Can(0.13f, 0.5f, default, Calm.Bark);
        for (int i = 0; i < 3; i++)
        {
            // Three tiers with radii 0.8, 0.6 and 0.4, at heights 0.34, 0.92 and 1.5. Each is 0.98
            // high, so it ends inside the next one and leaves no gap.
            float radius = 0.8f - i * 0.2f;
            make.Turned([new(0, 0.14f), new(radius * 0.75f, 0.08f), new(radius, 0), new(radius * 0.9f, 0.12f), new(radius * 0.4f, 0.6f),
                new(0, 0.98f)], new Vector3(0, 0.34f + i * 0.58f, 0), Needles, round: 0.1f, low: Dark);
            // The snow on the same tier: 0.02 higher and at most 0.62 of its radius, so that green
            // shows around it.
            make.Turned([new(0, 0.3f), new(radius * 0.62f, 0.26f), new(radius * 0.42f, 0.62f), new(0, 1.02f)],
                new Vector3(0, 0.36f + i * 0.58f, 0), Color.White, round: 0.1f, low: WinterLook.Shade);
        }
    });

    /// <summary>A bendy pole with a flag, on a round foot.</summary>
    public static Model Gate(Color color) => new("Slalom pole", make =>
    {
        make.Can(0.24f, 0.12f, default, Bright.Ink, round: 0.05f);
        make.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, 1.5f, 0), 0.06f, color);
        make.Ball(0.09f, new Vector3(0, 1.52f, 0), WinterLook.Yellow);
        make.Cutout([new(0, 0), new(0.62f, -0.2f), new(0, -0.44f)], 0.04f, new Vector3(0.05f, 1.42f, 0), color, round: 0.015f);
    });

    /// <summary>Throws up who comes over it, towards +z.</summary>
    public static readonly Model Ramp = new("Ramp", static make =>
    {
        make.Finish = Finish.Dull;
        // The height grows with the square of the way, so the ramp begins level and is steepest at
        // its lip: 0 at z -2.6, 0.155 halfway, 0.62 at z 0. The lip is at the origin, so it stands
        // exactly at the way given in Piste.Ramps.
        make.Sheet(static at => new Vector3((at.X - 0.5f) * 3.8f, 0.62f * at.Y * at.Y, -2.6f + 2.6f * at.Y), 4, 8, WinterLook.Ice);
        make.Finish = Finish.Shiny;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(side * 1.95f, 0.02f, -2.6f), new(side * 1.95f, 0.2f, -1.2f), new(side * 1.95f, 0.66f, 0)], 0.09f, WinterLook.Red);
            make.Rod(new Vector3(side * 1.95f, 0, 0), new Vector3(side * 1.95f, 1.3f, 0), 0.06f, WinterLook.Red);
            make.Ball(0.16f, new Vector3(side * 1.95f, 1.36f, 0), WinterLook.Yellow);
        }
    });

    /// <summary>The heap in which every run ends.</summary>
    public static readonly Model Mound = new("Snow mound", static make =>
    {
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(1.5f, 1.05f, 1), new Vector3(0, 0.05f, 0), Color.White, low: WinterLook.Shade);
        make.Ball(new Vector3(0.9f, 0.6f, 0.8f), new Vector3(-1.15f, 0.02f, -0.2f), Color.White, low: WinterLook.Shade);
        make.Ball(new Vector3(0.8f, 0.5f, 0.7f), new Vector3(1.2f, 0.02f, -0.1f), Color.White, low: WinterLook.Shade);

        // Somebody has been here before.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Within(new Vector3(side * 0.3f, 0.95f, -0.1f), new Vector3(-8, 0, side * -16),
                () => make.Block(new Vector3(0.16f, 0.95f, 0.05f), default, WinterLook.Red, round: 0.02f));
        }
    });

    /// <summary>Where one waits for the run: a flat place with an arch.</summary>
    public static readonly Model Start = new("Start", static make =>
    {
        make.IsOffGround = true;
        make.Finish = Finish.Dull;
        make.Can(1.7f, 0.5f, new Vector3(0, -0.5f, 0), WinterLook.Snow, round: 0.2f);
        make.Finish = Finish.Shiny;
        make.Tube([new(-1.35f, 0, 0.75f), new(-1.3f, 2.1f, 0.75f), new(-0.7f, 2.75f, 0.75f), new(0.7f, 2.75f, 0.75f),
            new(1.3f, 2.1f, 0.75f), new(1.35f, 0, 0.75f)], 0.13f, WinterLook.Red, steps: 4);
        for (int i = -2; i <= 2; i++)
        {
            // Five pennants from x -0.9 to 0.9. The test is against 0 because -1 % 2 is -1 in C#:
            // yellow at -2, 0 and 2, ice at -1 and 1.
            make.Cutout([new(-0.2f, 0), new(0.2f, 0), new(0, -0.42f)], 0.04f, new Vector3(i * 0.45f, 2.66f, 0.66f),
                i % 2 == 0 ? WinterLook.Yellow : WinterLook.Ice, round: 0.015f);
        }
    });

    /// <summary>A pair, towards +z.</summary>
    public static Model Skis(Color color) => new("Skis", make =>
    {
        make.IsOffGround = true;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.15f, 0.05f, 1.5f), new Vector3(side * 0.15f, 0.005f, 0.08f), color, round: 0.02f);
            make.Tube([new(side * 0.15f, 0.03f, 0.8f), new(side * 0.15f, 0.07f, 0.98f), new(side * 0.15f, 0.2f, 1.1f)], 0.06f, WinterLook.Yellow);
        }
    });

    /// <summary>Hangs from a hand.</summary>
    public static readonly Model Pole = new("Ski pole", static make =>
    {
        make.IsOffGround = true;
        make.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, -0.62f, -0.2f), 0.025f, Bright.Silver);
        make.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, -0.04f, -0.04f), 0.04f, Bright.Ink);
        // Has to lie on the line of the rod: at y -0.54 that is at z -0.2 * 0.64 / 0.72, about
        // -0.178. Whoever moves the rod's end must move this and the grip too.
        make.Can(0.09f, 0.03f, new Vector3(0, -0.54f, -0.175f), WinterLook.Yellow, round: 0.01f);
    });
}
