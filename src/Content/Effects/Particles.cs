using System.Numerics;
using Bravonauts.Content.Modelling;
using BulkaValorix.VFX;

namespace Bravonauts.Content.Effects;

/// <summary>
/// Ready effects: templates that play as soon as they are copied, come out upwards without a rotation, and end by themselves.
/// <code>Particles.DustPuff.Spawn(feet, Quaternion.Identity)</code>
/// </summary>
public static partial class Particles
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
        stars.playedBefore = 0.09f;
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
}
