using System.Numerics;
using Bravonauts.Content.Modelling;
using BulkaValorix.VFX;

namespace Bravonauts.Content.Effects;

/// <summary>
/// Ready effects: templates that play as soon as they are copied, come out upwards without a rotation, and end by themselves.
/// <code>Particles.DustPuff.Spawn(feet, Quaternion.Identity)</code>
/// </summary>
public static class Particles
{
    private static readonly Curve Swell = Curve.Through((0, 0.35f), (0.22f, 1), (0.55f, 0.92f), (1, 0));
    private static readonly Curve Pop = Curve.Through((0, 0), (0.15f, 1.2f), (0.3f, 1), (0.7f, 1), (1, 0));
    private static readonly Curve StayThenGo = Curve.Through((0, 1), (0.8f, 1), (1, 0));
    internal static readonly Gradient Party = Colors("E8352E", "FFC61A", "3BB54A", "2B7DE9", "FF7A1A", "E45BB0");
    private static readonly Gradient Water = new(Color.FromHex("D8F4FF"), Color.FromHex("6CC4F4"));

    /// <summary>For landings, bumps and things that vanish: rolls away over the ground.</summary>
    public static readonly SceneObject DustPuff = Template("Dust puff", dust =>
    {
        MakePuffs(dust);
        dust.bursts = [new ParticleBurst((11, 14))];
        dust.spread = (58, 80);
        dust.radius = (0.2f, 0.35f);
        dust.speed = (1.4f, 2.6f);
        dust.lifetime = (0.4f, 0.75f);
        dust.size = (0.16f, 0.34f);
        dust.startColors = new Gradient(Color.FromHex("FFF6E4"), Color.FromHex("E4D4B4"));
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

    /// <summary>Little bricks that shoot up, rain down and hop on the floor. Turn it to shoot them from a side.</summary>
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
        MakePuffs(smoke);
        smoke.duration = 0.3f;
        smoke.ratePerSecond = 30;
        smoke.bursts = [new ParticleBurst(8)];
        smoke.spread = (0, 70);
        smoke.radius = (0, 0.3f);
        smoke.speed = (0.8f, 2.4f);
        smoke.drag = 2.5f;
        smoke.gravity = -0.12f;
        smoke.lifetime = (0.7f, 1.3f);
        smoke.size = (0.28f, 0.62f);
        smoke.startColors = new Gradient(Color.FromHex("F0F2F8"), Color.FromHex("B4BACC"));
    });

    public static readonly SceneObject Hearts = Template("Hearts", hearts =>
    {
        MakeSolid(hearts, EffectForms.Heart, Finish.Shiny);
        hearts.facesViewer = true;
        hearts.duration = 0.7f;
        hearts.ratePerSecond = 9;
        hearts.spread = (0, 34);
        hearts.radius = (0, 0.25f);
        hearts.speed = (0.7f, 1.3f);
        hearts.drag = 0.6f;
        hearts.lifetime = (0.8f, 1.3f);
        hearts.size = (0.2f, 0.36f);
        hearts.rotation = (-18, 18);
        hearts.startColors = new Gradient(Color.FromHex("FF4A6A"), Color.FromHex("FF86AC"));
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

    /// <summary>A single one, from a beak.</summary>
    public static readonly SceneObject Note = Template("Note", note =>
    {
        MakeNotes(note);
        (note.bursts, note.radius, note.spread) = ([new ParticleBurst(1)], 0, (0, 20));
    });

    /// <summary>Of a bump on the head, or a hit.</summary>
    public static readonly SceneObject Stars = Template("Stars", stars =>
    {
        MakeSolid(stars, EffectForms.Star, Finish.Shiny);
        stars.facesViewer = true;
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
        stars.startColors = new Gradient(Color.FromHex("FFE04A"), Color.FromHex("FFB42E"));
        stars.sizeOverLife = Pop;
    });

    /// <summary>Drops that fly up from water, and foam that rolls away on it.</summary>
    public static readonly SceneObject Splash = MakeSplash();

    /// <summary>What is left of a ball of electricity.</summary>
    public static readonly SceneObject ElectricBurst = MakeElectricBurst();

    /// <summary>A jet of water along its z axis, for hoses and water pistols. It runs until it is stopped.</summary>
    public static readonly SceneObject WaterJet = MakeJet("Water jet", jet =>
    {
        MakeSolid(jet, EffectForms.Drop, Finish.Shiny);
        jet.ratePerSecond = 70;
        jet.spread = (0, 2.5f);
        jet.speed = (8.5f, 9.5f);
        jet.gravity = 0.7f;
        jet.bounce = 0.22f;
        jet.lifetime = (0.8f, 1);
        jet.size = (0.09f, 0.17f);
        jet.streak = 0.016f;
        jet.startColors = Water;
        jet.sizeOverLife = Curve.Through((0, 0.6f), (0.2f, 1), (0.8f, 1), (1, 0));
    });

    /// <summary>Rise from whoever dives, and from soap.</summary>
    public static readonly SceneObject Bubbles = Template("Bubbles", bubbles =>
    {
        bubbles.SharedMaterial = EffectPictures.Bubble;
        bubbles.duration = 0.6f;
        bubbles.ratePerSecond = 16;
        bubbles.bursts = [new ParticleBurst(4)];
        bubbles.spread = (0, 40);
        bubbles.radius = (0, 0.3f);
        bubbles.speed = (0.7f, 1.5f);
        bubbles.drag = 0.4f;
        bubbles.gravity = -0.03f;
        bubbles.lifetime = (1, 1.9f);
        bubbles.size = (0.1f, 0.34f);
        bubbles.sizeOverLife = Curve.Through((0, 0.3f), (0.12f, 1), (0.94f, 1.05f), (0.97f, 1.3f), (1, 0));
    });

    /// <summary>What is left of a pumpkin bomb.</summary>
    public static readonly SceneObject PumpkinSplat = MakeSplat();

    /// <summary>Something as big as a house has burst.</summary>
    public static SceneObject Morsels(params string[] colors) => Template("Morsels", bits =>
    {
        MakeSolid(bits, EffectForms.Crumb, Finish.Shiny);
        bits.castsShadow = true;
        bits.bursts = [new ParticleBurst((60, 70))];
        bits.spread = (5, 80);
        bits.radius = (0.2f, 1.2f);
        bits.speed = (4, 10);
        bits.drag = 0.8f;
        bits.gravity = 1;
        bits.bounce = 0.38f;
        bits.lifetime = (1.2f, 2.2f);
        bits.size = (0.16f, 0.5f);
        bits.rotation = (0, 360);
        bits.spin = (-400, 400);
        bits.startColors = Colors(colors);
        bits.sizeOverLife = StayThenGo;
    });

    /// <summary>Somebody heavy has come down: a wide ring of dust, and clods that fly up.</summary>
    public static readonly SceneObject Impact = MakeImpact();

    /// <summary>Paint that goes everywhere.</summary>
    public static readonly SceneObject PaintSplash = Template("Paint splash", drops =>
    {
        MakeSolid(drops, EffectForms.Drop, Finish.Shiny);
        drops.bursts = [new ParticleBurst((34, 40))];
        drops.spread = (20, 82);
        drops.radius = (0, 0.3f);
        drops.speed = (2.4f, 5.8f);
        drops.drag = 1.1f;
        drops.gravity = 1;
        drops.bounce = 0.1f;
        drops.lifetime = (0.6f, 1);
        drops.size = (0.09f, 0.26f);
        drops.streak = 0.02f;
        drops.startColors = Party;
        drops.sizeOverLife = StayThenGo;
    });

    /// <summary>One breath of a sleeper.</summary>
    public static readonly SceneObject SleepPuff = Template("Sleep puff", puff =>
    {
        MakePuffs(puff);
        puff.duration = 0.5f;
        puff.bursts = [new ParticleBurst(1), new ParticleBurst(1, At: 0.16f), new ParticleBurst(1, At: 0.34f)];
        puff.spread = (10, 30);
        puff.speed = (0.5f, 0.65f);
        puff.drag = 0.5f;
        puff.lifetime = (1, 1.2f);
        puff.size = (0.1f, 0.19f);
        puff.startColors = new Gradient(Color.White, Color.FromHex("DCEEFF"));
    });

    /// <summary>Of a startled bird: they burst out and sink slowly.</summary>
    public static SceneObject Feathers(Color color) => Template("Feathers", feathers =>
    {
        MakeSolid(feathers, EffectForms.Feather, Finish.Dull);
        feathers.bursts = [new ParticleBurst((12, 15))];
        feathers.spread = (20, 130);
        feathers.radius = (0, 0.2f);
        feathers.speed = (1.6f, 3.2f);
        feathers.drag = 3;
        feathers.gravity = 0.12f;
        feathers.lifetime = (1.1f, 1.9f);
        feathers.size = (0.16f, 0.3f);
        feathers.rotation = (0, 360);
        feathers.spin = (-160, 160);
        feathers.startColors = new Gradient(color, Color.Lerp(color, Color.White, 0.5f));
        feathers.sizeOverLife = StayThenGo;
    });

    /// <summary>How notes look and rise, for whatever goes on playing.</summary>
    public static void MakeNotes(ParticleSystem notes)
    {
        MakeSolid(notes, EffectForms.Notes, Finish.Shiny);
        notes.facesViewer = true;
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

    private static void MakeSolid(ParticleSystem system, Mesh form, Finish finish) =>
        (system.solid, system.SharedMaterial) = (form, Finishes.Of(finish));

    /// <summary>Round clumps that swell, roll on the ground and shrink away.</summary>
    public static void MakePuffs(ParticleSystem puffs)
    {
        MakeSolid(puffs, EffectForms.Puff, Finish.Dull);
        (puffs.drag, puffs.bounce, puffs.sizeOverLife) = (4, 0, Swell);
    }

    public static void MakeCrumbs(ParticleSystem crumbs)
    {
        MakeSolid(crumbs, EffectForms.Crumb, Finish.Dull);
        crumbs.bursts = [new ParticleBurst((7, 10))];
        crumbs.spread = (10, 75);
        crumbs.speed = (0.7f, 1.7f);
        crumbs.gravity = 0.8f;
        crumbs.bounce = 0.3f;
        crumbs.lifetime = (0.6f, 1);
        crumbs.size = (0.05f, 0.1f);
        crumbs.rotation = (0, 360);
        crumbs.spin = (-400, 400);
        crumbs.startColors = new Gradient(Color.FromHex("E8AE62"), Color.FromHex("B8763A"));
        crumbs.sizeOverLife = StayThenGo;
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

    private static SceneObject MakeJet(string name, Action<ParticleSystem> author)
    {
        var jet = new SceneObject(name);
        jet.Add<ParticleSystem>(system =>
        {
            system.loops = true;
            author(system);
        });
        return jet;
    }

    private static SceneObject MakeImpact()
    {
        SceneObject impact = Template("Impact", dust =>
        {
            MakePuffs(dust);
            dust.bursts = [new ParticleBurst((26, 30))];
            dust.spread = (70, 86);
            dust.radius = (0.3f, 0.6f);
            dust.speed = (3.8f, 6);
            dust.drag = 3.6f;
            dust.lifetime = (0.6f, 1.1f);
            dust.size = (0.26f, 0.56f);
            dust.startColors = new Gradient(Color.FromHex("FFF2DC"), Color.FromHex("DCC49A"));
        });
        SceneObject crumbs = Template("Clods", clods =>
        {
            MakeSolid(clods, EffectForms.Crumb, Finish.Dull);
            clods.castsShadow = true;
            clods.bursts = [new ParticleBurst((12, 16))];
            clods.spread = (12, 50);
            clods.radius = (0.2f, 0.6f);
            clods.speed = (3, 5.6f);
            clods.gravity = 1.1f;
            clods.bounce = 0.35f;
            clods.lifetime = (0.9f, 1.4f);
            clods.size = (0.09f, 0.2f);
            clods.spin = (-400, 400);
            clods.startColors = Colors("8A5A34", "6E4127", "5FAE45");
            clods.sizeOverLife = StayThenGo;
        }, impact);
        impact.Add<ColoredLikeGround>(it => it.colors["sfx_crunch"] = new Gradient(Color.White, Color.FromHex("DCEBFB")));
        crumbs.Add<ColoredLikeGround>(it =>
        {
            it.colors["sfx_crunch"] = Colors("FFFFFF", "E6F1FF", "CFE3F8");
            it.colors["sfx_step_wood"] = Colors("FFF2DC", "DCC49A", "C79A63");
        });
        return impact;
    }

    public static void MakeConfetti(ParticleSystem flakes)
    {
        MakeSolid(flakes, EffectForms.Chip, Finish.Shiny);
        flakes.castsShadow = true;
        flakes.maximum = 120;
        flakes.bursts = [new ParticleBurst((70, 85))];
        flakes.spread = (0, 26);
        flakes.speed = (5, 10.5f);
        flakes.drag = 1.6f;
        flakes.gravity = 0.62f;
        flakes.bounce = 0.42f;
        flakes.lifetime = (2, 3.4f);
        flakes.size = (0.1f, 0.17f);
        flakes.rotation = (0, 360);
        flakes.spin = (-420, 420);
        flakes.startColors = Party;
        flakes.sizeOverLife = Curve.Through((0, 1), (0.9f, 1), (1, 0));
    }

    /// <summary>Little flashes all round something electric, for as long as it is there.</summary>
    public static void MakeCrackle(ParticleSystem flashes)
    {
        flashes.SharedMaterial = EffectPictures.Twinkle;
        flashes.loops = true;
        flashes.ratePerSecond = 22;
        flashes.spread = (0, 180);
        flashes.radius = (0.15f, 0.3f);
        flashes.speed = (0.3f, 1);
        flashes.lifetime = (0.12f, 0.28f);
        flashes.size = (0.12f, 0.3f);
        flashes.rotation = (0, 90);
        flashes.startColors = new Gradient(Bright.Spark, Color.FromHex("C9B6F2"));
        flashes.sizeOverLife = Pop;
    }

    private static SceneObject MakeElectricBurst()
    {
        SceneObject burst = Template("Electric burst", flashes =>
        {
            MakeCrackle(flashes);
            (flashes.loops, flashes.ratePerSecond) = (false, 0);
            flashes.bursts = [new ParticleBurst((16, 20))];
            flashes.radius = (0.1f, 0.7f);
            flashes.speed = (0.6f, 2.4f);
            flashes.lifetime = (0.2f, 0.55f);
            flashes.size = (0.24f, 0.62f);
        });
        Template("Hot drops", drops =>
        {
            MakeSolid(drops, EffectForms.Drop, Finish.Glowing);
            drops.bursts = [new ParticleBurst((20, 26))];
            drops.spread = (0, 110);
            drops.speed = (2.5f, 6);
            drops.gravity = 1;
            drops.bounce = 0.5f;
            drops.lifetime = (0.5f, 1);
            drops.size = (0.05f, 0.1f);
            drops.streak = 0.035f;
            drops.startColors = new Gradient(Bright.Spark, Bright.Grape);
            drops.sizeOverLife = StayThenGo;
        }, burst);
        return burst;
    }

    private static SceneObject MakeSplash()
    {
        SceneObject splash = Template("Splash", drops =>
        {
            MakeSolid(drops, EffectForms.Drop, Finish.Shiny);
            drops.bursts = [new ParticleBurst((22, 28))];
            drops.spread = (8, 42);
            drops.radius = (0, 0.2f);
            drops.speed = (2.2f, 4.6f);
            drops.gravity = 1;
            drops.lifetime = (0.5f, 0.85f);
            drops.size = (0.06f, 0.16f);
            drops.streak = 0.025f;
            drops.startColors = Water;
            drops.sizeOverLife = StayThenGo;
        });
        Template("Foam", foam =>
        {
            MakePuffs(foam);
            foam.bursts = [new ParticleBurst(14)];
            foam.spread = (82, 90);
            foam.speed = (1.6f, 2.3f);
            foam.drag = 3;
            foam.lifetime = (0.4f, 0.65f);
            foam.size = (0.12f, 0.22f);
            foam.startColors = new Gradient(Color.White, Color.FromHex("D4F0FF"));
        }, partOf: splash);
        return splash;
    }

    private static SceneObject MakeSplat()
    {
        SceneObject splat = Template("Pumpkin splat", bits =>
        {
            MakeSolid(bits, EffectForms.Crumb, Finish.Shiny);
            bits.castsShadow = true;
            bits.bursts = [new ParticleBurst((24, 30))];
            bits.spread = (10, 85);
            bits.radius = (0, 0.25f);
            bits.speed = (2.6f, 5.6f);
            bits.drag = 0.8f;
            bits.gravity = 1;
            bits.bounce = 0.38f;
            bits.lifetime = (0.9f, 1.5f);
            bits.size = (0.09f, 0.22f);
            bits.rotation = (0, 360);
            bits.spin = (-500, 500);
            bits.startColors = Colors("FF8A1F", "FF7A1A", "FFC61A", "E8641E", "3BB54A");
            bits.sizeOverLife = StayThenGo;
        });
        Template("Puff", puff =>
        {
            MakePuffs(puff);
            puff.bursts = [new ParticleBurst(12)];
            puff.spread = (0, 88);
            puff.speed = (1, 3);
            puff.drag = 3;
            puff.lifetime = (0.45f, 0.8f);
            puff.size = (0.3f, 0.58f);
            puff.startColors = new Gradient(Color.FromHex("FFE9CE"), Color.FromHex("FFC58A"));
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
