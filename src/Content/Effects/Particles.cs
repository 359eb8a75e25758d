using System.Numerics;
using BulkaValorix.VFX;

namespace Bravonauts.Content.Effects;

/// <summary>
/// Ready effects: templates that play as soon as they are copied, come out upwards without a rotation, and end by themselves.
/// <code>Particles.DustPuff.Spawn(feet, Quaternion.Identity)</code>
/// </summary>
public static class Particles
{
    private static readonly Gradient FadeOut = new((0, Color.White), (0.5f, Color.White), (1, Color.White.WithAlpha(0)));
    private static readonly Curve Grow = new(new CurveKey(0, 0.5f, 3), new CurveKey(1, 1.4f));
    private static readonly Curve Pop = Curve.Through((0, 0), (0.15f, 1.2f), (0.3f, 1), (0.7f, 1), (1, 0));
    private static readonly Gradient Party = Colors("E8352E", "FFC61A", "3BB54A", "2B7DE9", "FF7A1A", "E45BB0");

    /// <summary>For landings, bumps and things that vanish: rolls away over the ground.</summary>
    public static readonly SceneObject DustPuff = Template("Dust puff", dust =>
    {
        dust.SharedMaterial = EffectPictures.Soft;
        dust.bursts = [new ParticleBurst((10, 13))];
        dust.spread = (56, 76);
        dust.radius = (0.2f, 0.35f);
        dust.speed = (1.2f, 2.2f);
        dust.drag = 4;
        dust.gravity = -0.03f;
        dust.lifetime = (0.45f, 0.75f);
        dust.size = (0.28f, 0.5f);
        dust.rotation = (0, 360);
        dust.startColors = new Gradient(Color.FromHex("F2E6CF"), Color.FromHex("D9C7A6"));
        dust.sizeOverLife = Grow;
        dust.colorOverLife = FadeOut;
    });

    /// <summary>Something was found, finished or done well.</summary>
    public static readonly SceneObject Sparkle = Template("Sparkle", sparks =>
    {
        sparks.SharedMaterial = EffectPictures.Twinkle;
        sparks.duration = 0.35f;
        sparks.ratePerSecond = 24;
        sparks.bursts = [new ParticleBurst(5)];
        sparks.spread = (0, 180);
        sparks.radius = (0.15f, 0.55f);
        sparks.speed = (0.1f, 0.5f);
        sparks.lifetime = (0.35f, 0.7f);
        sparks.size = (0.14f, 0.34f);
        sparks.spin = (-90, 90);
        sparks.startColors = new Gradient(Color.White, Color.FromHex("FFE27A"));
        sparks.sizeOverLife = Pop;
    });

    /// <summary>Shoots up and flutters down. Turn it to shoot it from a side.</summary>
    public static readonly SceneObject Confetti = Template("Confetti", MakeConfetti);

    /// <summary>Sprays along its z axis, from beyond the edge far into the picture.</summary>
    public static readonly SceneObject ConfettiSpray = Template("Confetti spray", flakes =>
    {
        MakeConfetti(flakes);
        flakes.towards = Vector3.UnitZ;
        flakes.speed = (9, 24);
    });

    /// <summary>Falls from a mouth or a broken thing. Set its start colours to those of the food.</summary>
    public static readonly SceneObject Crumbs = Template("Crumbs", MakeCrumbs);

    /// <summary>The same for those who eat: they colour it themselves.</summary>
    public static readonly MultiParticles Mouthful = MakeMouthful();

    public static readonly SceneObject Smoke = Template("Smoke", smoke =>
    {
        smoke.SharedMaterial = EffectPictures.Soft;
        smoke.duration = 0.3f;
        smoke.ratePerSecond = 30;
        smoke.bursts = [new ParticleBurst(8)];
        smoke.spread = (0, 70);
        smoke.radius = (0, 0.3f);
        smoke.speed = (0.6f, 2);
        smoke.drag = 2.5f;
        smoke.gravity = -0.12f;
        smoke.lifetime = (0.7f, 1.3f);
        smoke.size = (0.4f, 0.8f);
        smoke.startColors = new Gradient(Color.FromHex("C9CCD6"), Color.FromHex("8D93A6"));
        smoke.sizeOverLife = Grow;
        smoke.colorOverLife = FadeOut;
    });

    public static readonly SceneObject Hearts = Template("Hearts", hearts =>
    {
        hearts.SharedMaterial = EffectPictures.Heart;
        hearts.duration = 0.7f;
        hearts.ratePerSecond = 9;
        hearts.spread = (0, 34);
        hearts.radius = (0, 0.25f);
        hearts.speed = (0.7f, 1.3f);
        hearts.drag = 0.6f;
        hearts.lifetime = (0.8f, 1.3f);
        hearts.size = (0.18f, 0.34f);
        hearts.rotation = (-18, 18);
        hearts.startColors = new Gradient(Color.FromHex("FF5A76"), Color.FromHex("FF8FB0"));
        hearts.sizeOverLife = Pop;
    });

    /// <summary>Something plays.</summary>
    public static readonly SceneObject Notes = Template("Notes", notes =>
    {
        MakeNotes(notes);
        notes.duration = 0.5f;
        notes.ratePerSecond = 4;
        notes.bursts = [new ParticleBurst(2)];
    });

    /// <summary>Of a bump on the head, or a hit.</summary>
    public static readonly SceneObject Stars = Template("Stars", stars =>
    {
        stars.SharedMaterial = EffectPictures.Star;
        stars.bursts = [new ParticleBurst((7, 9))];
        stars.spread = (25, 110);
        stars.radius = 0.15f;
        stars.speed = (2.2f, 3.6f);
        stars.drag = 3;
        stars.gravity = 0.25f;
        stars.lifetime = (0.5f, 0.8f);
        stars.size = (0.2f, 0.36f);
        stars.rotation = (0, 360);
        stars.spin = (-260, 260);
        stars.startColors = new Gradient(Color.FromHex("FFD84A"), Color.FromHex("FFA92E"));
        stars.sizeOverLife = Pop;
    });

    /// <summary>Drops that fly up from water, and a ring that widens on it.</summary>
    public static readonly SceneObject Splash = MakeSplash();

    /// <summary>What is left of a pumpkin bomb.</summary>
    public static readonly SceneObject PumpkinSplat = MakeSplat();

    /// <summary>Somebody heavy has come down: a wide ring of dust, and clods that fly up.</summary>
    public static readonly SceneObject Impact = MakeImpact();

    /// <summary>Paint that goes everywhere.</summary>
    public static readonly SceneObject PaintSplash = Template("Paint splash", drops =>
    {
        drops.SharedMaterial = EffectPictures.Dot;
        drops.bursts = [new ParticleBurst((34, 40))];
        drops.spread = (20, 82);
        drops.radius = (0, 0.3f);
        drops.speed = (2.4f, 5.8f);
        drops.drag = 1.1f;
        drops.gravity = 1;
        drops.lifetime = (0.6f, 1);
        drops.size = (0.09f, 0.28f);
        drops.startColors = Party;
        drops.sizeOverLife = Curve.Through((0, 1), (0.75f, 1), (1, 0));
    });

    /// <summary>One breath of a sleeper.</summary>
    public static readonly SceneObject SleepPuff = Template("Sleep puff", puff =>
    {
        puff.SharedMaterial = EffectPictures.Dot;
        puff.duration = 0.5f;
        puff.bursts = [new ParticleBurst(1), new ParticleBurst(1, At: 0.16f), new ParticleBurst(1, At: 0.34f)];
        puff.spread = (10, 30);
        puff.speed = (0.5f, 0.65f);
        puff.drag = 0.5f;
        puff.lifetime = (1, 1.2f);
        puff.size = (0.09f, 0.17f);
        puff.startColors = new Gradient(Color.White.WithAlpha(0.85f), Color.FromHex("CFE6FF").WithAlpha(0.85f));
        puff.sizeOverLife = Grow;
        puff.colorOverLife = FadeOut;
    });

    /// <summary>How notes look and rise, for whatever goes on playing.</summary>
    public static void MakeNotes(ParticleSystem notes)
    {
        notes.SharedMaterial = EffectPictures.Notes;
        notes.towards = Vector3.UnitY;
        notes.spread = (5, 40);
        notes.radius = (0, 0.35f);
        notes.speed = (0.9f, 1.6f);
        notes.drag = 0.5f;
        notes.lifetime = (1, 1.6f);
        notes.size = (0.32f, 0.46f);
        notes.rotation = (-20, 20);
        notes.spin = (-30, 30);
        notes.startColors = Party;
        notes.sizeOverLife = Pop;
    }

    private static void MakeCrumbs(ParticleSystem crumbs)
    {
        crumbs.SharedMaterial = EffectPictures.Dot;
        crumbs.bursts = [new ParticleBurst((7, 10))];
        crumbs.spread = (10, 75);
        crumbs.speed = (0.7f, 1.7f);
        crumbs.gravity = 0.8f;
        crumbs.lifetime = (0.4f, 0.65f);
        crumbs.size = (0.04f, 0.085f);
        crumbs.startColors = new Gradient(Color.FromHex("E0A45B"), Color.FromHex("B8763A"));
        crumbs.sizeOverLife = Curve.Through((0, 1), (0.75f, 1), (1, 0));
    }

    private static MultiParticles MakeMouthful()
    {
        var mouthful = new SceneObject("Mouthful");
        SceneObject crumbs = Template("Crumbs", MakeCrumbs, mouthful);
        crumbs.Get<ParticleSystem>()!.playsOnEnable = false;

        // Those who eat let it out toward the child.
        crumbs.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        return mouthful.Add<MultiParticles>(all => all.particles.Add(crumbs.Get<ParticleSystem>()!));
    }

    private static SceneObject Template(string name, Action<ParticleSystem> author, SceneObject? partOf = null)
    {
        var template = new SceneObject(name, partOf?.Transform);
        template.Add<ParticleSystem>(system =>
        {
            system.destroysItself = partOf == null;
            system.duration = 0.1f;
            system.towards = Vector3.UnitY;
            author(system);
        });
        return template;
    }

    private static SceneObject MakeImpact()
    {
        SceneObject impact = Template("Impact", dust =>
        {
            dust.SharedMaterial = EffectPictures.Soft;
            dust.bursts = [new ParticleBurst((26, 30))];
            dust.spread = (70, 86);
            dust.radius = (0.3f, 0.6f);
            dust.speed = (3.4f, 5.4f);
            dust.drag = 3.6f;
            dust.lifetime = (0.6f, 1.1f);
            dust.size = (0.45f, 0.9f);
            dust.rotation = (0, 360);
            dust.startColors = new Gradient(Color.FromHex("F2E6CF"), Color.FromHex("D0B88E"));
            dust.sizeOverLife = Grow;
            dust.colorOverLife = FadeOut;
        });
        Template("Clods", clods =>
        {
            clods.SharedMaterial = EffectPictures.Dot;
            clods.bursts = [new ParticleBurst((12, 16))];
            clods.spread = (12, 50);
            clods.radius = (0.2f, 0.6f);
            clods.speed = (3, 5.6f);
            clods.gravity = 1.1f;
            clods.lifetime = (0.6f, 0.95f);
            clods.size = (0.08f, 0.2f);
            clods.startColors = Colors("8A5A34", "6E4127", "5FAE45");
            clods.sizeOverLife = Curve.Through((0, 1), (0.8f, 1), (1, 0));
        }, impact);
        return impact;
    }

    private static void MakeConfetti(ParticleSystem flakes)
    {
        flakes.SharedMaterial = EffectPictures.Flake;
        flakes.maximum = 120;
        flakes.bursts = [new ParticleBurst((70, 85))];
        flakes.spread = (0, 26);
        flakes.speed = (5, 10.5f);
        flakes.drag = 2.2f;
        flakes.gravity = 0.42f;
        flakes.lifetime = (1.8f, 3);
        flakes.size = (0.12f, 0.2f);
        flakes.rotation = (0, 360);
        flakes.spin = (-420, 420);
        flakes.startColors = Party;
        flakes.colorOverLife = new Gradient((0, Color.White), (0.85f, Color.White), (1, Color.White.WithAlpha(0)));
    }

    private static SceneObject MakeSplash()
    {
        SceneObject splash = Template("Splash", drops =>
        {
            drops.SharedMaterial = EffectPictures.Dot;
            drops.bursts = [new ParticleBurst((22, 28))];
            drops.spread = (8, 42);
            drops.radius = (0, 0.2f);
            drops.speed = (2.2f, 4.6f);
            drops.gravity = 1;
            drops.lifetime = (0.5f, 0.85f);
            drops.size = (0.06f, 0.15f);
            drops.streak = 0.035f;
            drops.startColors = new Gradient(Color.FromHex("EAF8FF"), Color.FromHex("7CC8F2"));
            drops.sizeOverLife = Curve.Through((0, 1), (0.7f, 1), (1, 0));
        });
        Template("Foam", foam =>
        {
            foam.SharedMaterial = EffectPictures.Soft;
            foam.bursts = [new ParticleBurst(14)];
            foam.spread = (84, 90);
            foam.speed = (1.4f, 1.9f);
            foam.drag = 3;
            foam.lifetime = (0.4f, 0.6f);
            foam.size = (0.2f, 0.32f);
            foam.colorOverLife = FadeOut;
        }, partOf: splash);
        return splash;
    }

    private static SceneObject MakeSplat()
    {
        SceneObject splat = Template("Pumpkin splat", bits =>
        {
            bits.SharedMaterial = EffectPictures.Dot;
            bits.bursts = [new ParticleBurst((24, 30))];
            bits.spread = (10, 85);
            bits.radius = (0, 0.25f);
            bits.speed = (2.6f, 5.6f);
            bits.drag = 1.2f;
            bits.gravity = 1;
            bits.lifetime = (0.6f, 1);
            bits.size = (0.1f, 0.26f);
            bits.startColors = Colors("FF8A1F", "FF7A1A", "FFC61A", "E8641E", "3BB54A");
            bits.sizeOverLife = Curve.Through((0, 1), (0.75f, 1), (1, 0));
        });
        Template("Puff", puff =>
        {
            puff.SharedMaterial = EffectPictures.Soft;
            puff.bursts = [new ParticleBurst(12)];
            puff.spread = (0, 88);
            puff.speed = (1, 2.6f);
            puff.drag = 3;
            puff.lifetime = (0.5f, 0.9f);
            puff.size = (0.5f, 0.9f);
            puff.startColors = new Gradient(Color.FromHex("FFE3C2"), Color.FromHex("FFC58A"));
            puff.sizeOverLife = Grow;
            puff.colorOverLife = FadeOut;
        }, partOf: splat);
        return splat;
    }

    private static Gradient Colors(params string[] hex)
    {
        var stops = new (float, Color)[hex.Length * 2];
        for (int i = 0; i < hex.Length; i++)
        {
            stops[i * 2] = ((float)i / hex.Length, Color.FromHex(hex[i]));
            stops[i * 2 + 1] = ((i + 0.999f) / hex.Length, Color.FromHex(hex[i]));
        }

        return new Gradient(stops);
    }
}
