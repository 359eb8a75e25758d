/*
 * Assembles a VisualEffects component with the particle systems, flash picture and animated ring
 * it refers to, all hanging under one "Effects" object. AddTo passes an authoring method to Add
 * for each particle system; Add sets common defaults first, so the method can override them. Dust
 * ring and snow start from MakeDust in the same way and then change what differs. The ring is a
 * picture driven by an animator, whose controller is built once and shared by all worlds.
 */
using System.Numerics;
using Bravonauts.Commanded;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>All that <see cref="VisualEffects"/> can show, for any hand-built world: <c>CommandedEffects.AddTo(scene, camera)</c>.</summary>
public static class CommandedEffects
{
    /// <summary>
    /// Size over a particle's life: it swells from 0.4 to full within the first 12 percent, holds
    /// most of that until 60 percent and shrinks to nothing, so no particle vanishes at full size.
    /// </summary>
    private static readonly Curve Pop = Curve.Through((0, 0.4f), (0.12f, 1), (0.6f, 0.8f), (1, 0));
    /// <summary>
    /// Only the alpha is read and written, so a clip can fade a picture without touching its tint.
    /// It has to stand above Ring, because BuildRing uses it while the static fields are being set
    /// in order.
    /// </summary>
    private static readonly AnimatedProperty Alpha =
        AnimatedProperty.Of<SpriteRenderer>(static picture => picture.color.A,
            static (picture, alpha) => picture.color = picture.color.WithAlpha(alpha));
    private static readonly AnimatorController Ring = BuildRing();

    /// <summary>
    /// MakeFireworks sets no start colours; the choice is handed to VisualEffects here instead.
    /// Every world gets this same array, so changing an entry changes it for all.
    /// </summary>
    private static readonly Gradient[] FireworksColors =
    [
        new(Bright.Spark, Bright.Tangerine), new(Color.FromHex("B8FBFF"), Color.FromHex("35D6F0")), new(Bright.Rose, Color.FromHex("FF4A90")),
        new(Bright.Spark, Color.FromHex("7CF05A")), new(Color.White, Bright.Sun),
    ];

    public static VisualEffects AddTo(Scene scene, FocusCamera camera)
    {
        SceneObject place = scene.Create("Effects");
        return place.Add<VisualEffects>(it =>
        {
            it.cameraController = camera;
            it.ringExplosionAnimator = AddRing(place);
            it.blastLightGO = AddPicture(place, "Flash", EffectPictures.Glow, Color.FromHex("FFF0C8")).Transform;
            it.dustExplosionParticleSystem = Add(place, "Dust", MakeDust);
            it.sparksExplosionParticleSystem = Add(place, "Sparks", MakeSparks);
            it.sparklesParticleSystem = Add(place, "Sparkles", MakeSparkles);
            it.fireworks = Add(place, "Fireworks", MakeFireworks);
            it.fireworksColors = FireworksColors;
            it.dustRingExplosionParticleSystem = Add(place, "Dust ring", static dust =>
            {
                // MakeDust has to come first, or it would put its own spread, radius and speed
                // back. A spread of 76 to 88 degrees from straight up sends the puffs out almost
                // level.
                MakeDust(dust);
                (dust.spread, dust.radius, dust.speed) = ((76, 88), (0.3f, 0.5f), (3, 4.6f));
            });
            it.snowHitParticles = Add(place, "Snow", static snow =>
            {
                MakeDust(snow);
                // Replaces the upward direction that Add has set, so snow flies along the z axis,
                // within 80 degrees of it.
                snow.towards = Vector3.UnitZ;
                snow.spread = (0, 80);
                snow.speed = (3, 9);
                snow.size = (0.2f, 0.7f);
                (snow.gravity, snow.startColors) = (1, new Gradient(Color.White, Color.FromHex("DCEBFF")));
            });
        });
    }

    private static void MakeDust(ParticleSystem dust)
    {
        // MakePuffs lays the ground and the lines after it set this dust's own values, so the
        // order matters.
        Particles.MakePuffs(dust);
        (dust.bounce, dust.spread, dust.radius) = (-1, (0, 180), (0.1f, 0.4f));
        (dust.speed, dust.lifetime, dust.size) = ((1.4f, 3.4f), (0.5f, 0.95f), (0.3f, 0.62f));
        dust.startColors = new Gradient(Color.FromHex("FFF4E6"), Color.FromHex("D8C8EE"));
    }

    private static void MakeSparks(ParticleSystem sparks)
    {
        (sparks.SharedMaterial, sparks.addsLight, sparks.streak) = (EffectPictures.Soft, true, 0.03f);
        (sparks.spread, sparks.speed, sparks.drag) = ((0, 180), (14, 40), 3);
        (sparks.lifetime, sparks.size, sparks.sizeOverLife) = ((0.25f, 0.6f), (0.4f, 0.9f), Pop);
        sparks.startColors = new Gradient(Bright.Spark, Bright.Tangerine);
    }

    private static void MakeSparkles(ParticleSystem sparkles)
    {
        sparkles.SharedMaterial = EffectPictures.Twinkle;
        (sparkles.spread, sparkles.radius, sparkles.speed) = ((0, 180), (0.3f, 0.7f), (0.2f, 0.8f));
        sparkles.lifetime = (0.4f, 0.8f);
        sparkles.size = (0.3f, 0.6f);
        sparkles.spin = (-90, 90);
        sparkles.sizeOverLife = Pop;
        sparkles.startColors = new Gradient(Color.White, Color.FromHex("FFE27A"));
    }

    /// <summary>Shown at a third of their size, and yet as wide as a house.</summary>
    private static void MakeFireworks(ParticleSystem stars)
    {
        (stars.SharedMaterial, stars.maximum) = (EffectPictures.Twinkle, 300);
        stars.spread = (0, 180);
        stars.speed = (9, 26);
        stars.drag = 2.4f;
        stars.gravity = 0.5f;
        (stars.lifetime, stars.size, stars.sizeOverLife) = ((0.8f, 1.7f), (0.5f, 1.05f), Pop);
        // White keeps the stars' colour as it is; only alpha changes, full for 70 percent of the
        // life and then fading to 0.
        stars.colorOverLife = new Gradient((0, Color.White), (0.7f, Color.White), (1, Color.White.WithAlpha(0)));
    }

    /// <summary>
    /// The defaults are set before the author runs, so that he has the last word. Nothing plays on
    /// being enabled: a system stays quiet until it is told to play.
    /// </summary>
    private static ParticleSystem Add(SceneObject place, string name, Action<ParticleSystem> author) =>
        new SceneObject(name, place.Transform).Add<ParticleSystem>(system =>
    {
        (system.playsOnEnable, system.towards) = (false, Vector3.UnitY);
        author(system);
    });

    /// <summary>
    /// Only the material's texture is used, so the material must have one. The picture measures one
    /// by one; larger sizes come from scaling its transform.
    /// </summary>
    private static SceneObject AddPicture(SceneObject place, string name, Material picture, Color color)
    {
        var made = new SceneObject(name, place.Transform);
        made.Add<SpriteRenderer>(it => (it.sprite, it.size, it.color) = (new Sprite(picture.MainTexture!), Vector2.One, color));
        return made;
    }

    private static Animator AddRing(SceneObject place)
    {
        var ring = new SceneObject("Ring explosion", place.Transform);
        // The name "Ring" is what the clips in BuildRing look for beneath the animator. Rename one
        // and the other must follow.
        Transform picture = AddPicture(ring, "Ring", EffectPictures.Ring, Color.FromHex("FFF2D8")).Transform;

        // Most blasts fly across the picture, and a ring that stood right across their way would show its edge only, as a splinter.
        picture.LocalRotation = Rotations.About(Vector3.UnitZ, 40) * Rotations.About(Vector3.UnitX, 90);
        return ring.Add<Animator>(it => it.controller = Ring);
    }

    private static AnimatorController BuildRing()
    {
        AnimatorController controller = new AnimatorController { Name = "Ring explosion" }.Triggers("Explode");
        AnimatorLayer layer = controller.AddLayer("Ring");
        AnimatorState gone = layer.AddState("Gone", Clip.Named("Gone", 0).Bone("Ring").Hide(0));
        // Times are shares of the 0.6 seconds. Halfway the scale is already 0.4 + 3 * 0.875 =
        // 3.025, while alpha is still 0.95 * 0.75 = 0.71: the ring bursts open first and fades
        // late. Alpha is a single number, carried in the first component.
        AnimatorState grows = layer.AddState("Explode", Clip.Named("Explode", 0.6f).Bone("Ring").Show(0)
            .Scale(0, 0.4f, 0.4f).Scale(1, 3.4f, 3.4f, ease: Ease.OutCubic)
            .Key(Alpha, 0, new Vector4(0.95f, 0, 0, 0)).Key(Alpha, 1, Vector4.Zero, Ease.InQuad));
        // Starting from any state lets a new blast be answered while the last ring is still
        // growing. No blending, as a half-shown ring would soften the burst.
        layer.AnyTo(grows).When("Explode").Over(0).Again();
        // Once grown, the ring goes back to being hidden until the next trigger.
        grows.To(gone).AtEnd().Over(0);
        return controller;
    }
}
