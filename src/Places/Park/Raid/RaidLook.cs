/*
 * Describes the look of the hover board and the settings of its flames and smoke. RaidCorner makes
 * the board from the model, finds its spots by name to attach a peg and two flames, and hands
 * MakeFlame and MakeSmoke to the particle systems. Both of these begin with Particles.MakePuffs
 * and then set their own values over it, so that call has to stay first.
 */
namespace Bravonauts.Places.Park;

/// <summary>The villain's board, and what comes out of it.</summary>
internal static class RaidLook
{
    private static readonly Color Raspberry = Color.FromHex("D6266B");

    /// <summary>Looks along +z. Its nose is a goose's beak.</summary>
    public static readonly Model Board = new("Cacklor's board", static make =>
    {
        make.IsOffGround = true;
        make.Ball(new Vector3(0.48f, 0.1f, 1.05f), new Vector3(0, -0.1f, 0), Bright.White);
        make.Ball(new Vector3(0.4f, 0.07f, 0.9f), new Vector3(0, -0.04f, 0), Raspberry);
        make.Ball(new Vector3(0.24f, 0.09f, 0.36f), new Vector3(0, -0.08f, 1.05f), Bright.Tangerine);
        // Everything in here is made twice, mirrored by the sign of side, which also ends up in
        // the names of the jet spots.
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(0.08f, new Vector3(side * 0.22f, 0.02f, 0.78f), Bright.White);
            make.Ball(0.04f, new Vector3(side * 0.25f, 0.05f, 0.83f), Bright.Ink);
            make.Ball(new Vector3(0.3f, 0.05f, 0.26f), new Vector3(side * 0.5f, -0.12f, -0.25f), Bright.White, new Vector3(0, side * 25, side * -14));
            // The profile is 0.26 long. Turned by -90 degrees about x it points backwards, from z
            // = -0.9 to z = -1.16, which puts the jet spot at -1.15 right at its mouth.
            make.Turned([new(0.13f, 0), new(0.17f, 0.26f)], new Vector3(side * 0.2f, -0.16f, -0.9f), Bright.Ink,
                new Vector3(-90, 0, 0), round: 0.03f, sides: 14);
            make.Spot($"Jet {side}", new Vector3(side * 0.2f, -0.16f, -1.15f));
        }

        make.Spot("Feet", new Vector3(0, 0.03f, -0.05f));
    });

    public static void MakeFlame(ParticleSystem flame)
    {
        Particles.MakePuffs(flame);
        flame.playsOnEnable = true;
        flame.loops = true;
        // At 26 a second and at most 0.35 seconds of life, about 9 puffs exist at once, well below
        // the maximum.
        flame.ratePerSecond = 26;
        flame.maximum = 30;
        flame.lifetime = (0.2f, 0.35f);
        flame.speed = (1.6f, 2.4f);
        flame.size = (0.16f, 0.26f);
        flame.spread = (0, 8);
        flame.towards = -Vector3.UnitZ;
        flame.startColors = new Gradient((0, Bright.Sun), (0.5f, Bright.Tangerine), (1, Bright.Pink));
    }

    public static void MakeSmoke(ParticleSystem smoke)
    {
        Particles.MakePuffs(smoke);
        smoke.playsOnEnable = true;
        smoke.loops = true;
        // With both rates at zero the system runs but gives off nothing by itself; puffs come only
        // when other code emits them or raises a rate.
        smoke.ratePerSecond = 0;
        smoke.ratePerUnit = 0;
        smoke.maximum = 60;
        smoke.lifetime = (0.9f, 1.5f);
        smoke.speed = (0.1f, 0.4f);
        smoke.size = (0.3f, 0.55f);
        smoke.gravity = -0.05f;
        smoke.startColors = new Gradient((0, Color.FromHex("8E8AA6")), (1, Color.FromHex("C9C4D8")));
    }
}
