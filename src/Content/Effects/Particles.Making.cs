/*
 * Builds the particle effects that the fields of Particles hold. The void methods only set values
 * on a ParticleSystem they are given, so one look can lie under several effects; the others create
 * the SceneObject around it. Template and MakeJet set their own defaults first and then call the
 * author, so whatever the author sets last wins. The static fields call these methods while the
 * class is being initialised, and initialisers run from top to bottom, so shared curves and
 * gradients such as Pop, StayThenGo and Party must be declared above the effects that read them.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using BulkaValorix.VFX;

namespace Bravonauts.Content.Effects;

/// <summary>How they are made, for effects of one's own that begin alike.</summary>
public static partial class Particles
{
    /// <summary>How notes look and rise, for whatever goes on playing.</summary>
    public static void MakeNotes(ParticleSystem notes)
    {
        // Nothing here sets bursts or a rate: the caller adds them afterwards, and may replace any
        // value below, as Note does with radius and spread.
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

    /// <summary>
    /// Form and finish are set together, so an author that calls this on a system already dressed
    /// replaces both. Effects made of flat pictures set only SharedMaterial instead.
    /// </summary>
    private static void MakeSolid(ParticleSystem system, Mesh form, Finish finish) =>
        (system.solid, system.SharedMaterial) = (form, Finishes.Of(finish));

    /// <summary>
    /// Round clumps that swell, roll on the ground and shrink away. Played, they are large from the first picture on, since what vanishes in
    /// them is gone by then.
    /// </summary>
    public static void MakePuffs(ParticleSystem puffs)
    {
        // Call this before setting anything else. Smoke, for example, replaces the drag of 4 with
        // 2.5 afterwards but keeps the curve, the bounce and the early start; called last, this
        // would undo such changes.
        MakeSolid(puffs, EffectForms.Puff, Finish.Dull);
        (puffs.drag, puffs.bounce, puffs.sizeOverLife, puffs.playedBefore) = (4, 0, Swell, 0.17f);
    }

    public static void MakeCrumbs(ParticleSystem crumbs)
    {
        MakeSolid(crumbs, EffectForms.Crumb, Finish.Dull);
        // Between 7 and 10 at once and no rate, so a copy gives a single handful.
        crumbs.bursts = [new ParticleBurst((7, 10))];
        crumbs.spread = (10, 75);
        crumbs.speed = (0.7f, 1.7f);
        crumbs.gravity = 0.8f;
        crumbs.bounce = 0.3f;
        crumbs.lifetime = (0.6f, 1);
        crumbs.size = (0.05f, 0.1f);
        crumbs.rotation = (0, 360);
        crumbs.spin = (-400, 400);
        // Only a starting colour, blended between two browns; those who know the food put their
        // own gradient in its place.
        crumbs.startColors = new Gradient(Color.FromHex("E8AE62"), Color.FromHex("B8763A"));
        crumbs.sizeOverLife = StayThenGo;
    }

    /// <summary>
    /// An outer object carries the MultiParticles, and the crumbs hang below it as a child. That
    /// way the child can be turned without turning the object that eaters place.
    /// </summary>
    private static MultiParticles MakeMouthful()
    {
        var mouthful = new SceneObject("Mouthful");
        SceneObject crumbs = Template("Crumbs", MakeCrumbs, mouthful);
        // Template leaves playsOnEnable alone, so it is switched off here: copying a mouthful must
        // not let crumbs fall before somebody bites.
        crumbs.Get<ParticleSystem>()!.playsOnEnable = false;

        // Those who eat let it out toward the child.
        crumbs.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        // The list is how the outer component reaches the crumbs; a further system added as a
        // child has to be entered here too.
        return mouthful.Add<MultiParticles>(all => all.particles.Add(crumbs.Get<ParticleSystem>()!));
    }

    /// <summary>
    /// Makes one system, either as an effect of its own or, with partOf, as a child that belongs to
    /// a larger one.
    /// </summary>
    private static SceneObject Template(string name, Action<ParticleSystem> author, SceneObject? partOf = null)
    {
        var template = new SceneObject(name, partOf?.Transform);
        template.Add<ParticleSystem>(system =>
        {
            // Only the outermost object removes itself. A child leaves that to its parent, and
            // Mouthful, whose crumbs are a child, can be played again.
            system.destroysItself = partOf == null;
            system.duration = 0.1f;
            system.towards = Vector3.UnitY;
            // Runs after the defaults so that it can overrule them: ConfettiSpray turns towards to
            // the z axis, and Sparkle stretches the duration to 0.35.
            author(system);
        });
        return template;
    }

    /// <summary>
    /// Unlike Template, this leaves destroysItself, duration and towards at the component's own
    /// values, since a jet runs until somebody stops it and does not point upwards.
    /// </summary>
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

    /// <summary>
    /// Dust is the outer object and the clods are its child, so both are copied and placed as one.
    /// The dust leaves at 70 to 86 degrees from upright, almost flat, while the clods fly up at 12
    /// to 50.
    /// </summary>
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
        // The dust has an entry for one ground only; the clods below have two, and their wooden
        // one starts with the two colours the dust wears anyway.
        impact.Add<ColoredLikeGround>(it => it.colors["sfx_crunch"] = new Gradient(Color.White, Color.FromHex("DCEBFB")));
        crumbs.Add<ColoredLikeGround>(it =>
        {
            it.colors["sfx_crunch"] = Colors("FFFFFF", "E6F1FF", "CFE3F8");
            it.colors["sfx_step_wood"] = Colors("FFF2DC", "DCC49A", "C79A63");
        });
        return impact;
    }

    /// <summary>
    /// Also the base of ConfettiSpray, which changes only direction and speed, so a change here
    /// shows in both.
    /// </summary>
    public static void MakeConfetti(ParticleSystem flakes)
    {
        MakeSolid(flakes, EffectForms.Chip, Finish.Shiny);
        flakes.castsShadow = true;
        // Has to stay above the 85 flakes that the burst may ask for.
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
        // A flat picture rather than a solid form, so MakeSolid is not called.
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
            // Brings the picture, the colours and the curve, but also a loop and 22 flashes a
            // second. Both are turned off in the next line, or the burst would never come to its
            // end.
            MakeCrackle(flashes);
            (flashes.loops, flashes.ratePerSecond, flashes.playedBefore) = (false, 0, 0.08f);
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

    /// <summary>
    /// Two movements from one spot: drops rise steeply at 8 to 42 degrees, and foam leaves at 82 to
    /// 90, flat along the water.
    /// </summary>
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
            // Gives the foam its swelling and its early start; only the drag is replaced below.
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
            // Five bands of equal width, so green takes one fifth of the gradient, from 0.8 to
            // 0.9998, and warm colours the rest.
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

    /// <summary>
    /// Makes a gradient of flat bands instead of a blend, so that a place on it gives one of the
    /// named colours and hardly ever a mixture.
    /// </summary>
    private static Gradient Colors(params string[] hex)
    {
        // Two stops for each colour, one where its band begins and one where it ends. No colours
        // give no stops at all.
        var stops = new (float, Color)[hex.Length * 2];
        for (int i = 0; i < hex.Length; i++)
        {
            stops[i * 2] = ((float)i / hex.Length, Color.FromHex(hex[i]));
            // Ends just short of the next band so that places keep rising. With two colours the
            // stops lie at 0, 0.4995, 0.5 and 0.9995.
            stops[i * 2 + 1] = ((i + 0.999f) / hex.Length, Color.FromHex(hex[i]));
        }

        return new Gradient(stops);
    }
}
