/*
 * Puts together snow for the ground and loads of snow for things, and leaves the moving to the
 * components it adds. AddTo makes an object with a renderer and a SnowCover, which brings its own
 * mesh when it starts. AddLoad hangs the load, its landing place and its burst under one holder on
 * the thing, so that they go where the thing goes. Both use MakePuff: the cover shares the
 * template Puff, while each load spawns a burst of its own and changes that copy.
 */
using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Weather;

namespace Bravonauts.Content.Kits;

/// <summary>Snow to stamp in, and a tree that shakes off its load when it is tapped.</summary>
public static class Snow
{
    /// <summary>Snow that flies up under a foot or a fist.</summary>
    public static readonly SceneObject Puff = MakePuff("Snow puff", 9, 1.4f);

    private static readonly Model Load = new("Load of snow", make =>
    {
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(0.75f, 0.3f, 0.6f), new Vector3(0, 0.1f, 0), Calm.Snow, low: Color.FromHex("C9DDF5"));
        make.Ball(new Vector3(0.45f, 0.3f, 0.45f), new Vector3(-0.4f, 0, 0.05f), Calm.Snow, low: Color.FromHex("C9DDF5"));
        make.Ball(new Vector3(0.5f, 0.26f, 0.4f), new Vector3(0.4f, -0.02f, 0), Calm.Snow, low: Color.FromHex("C9DDF5"));
    });

    /// <param name="place">The middle, on the ground.</param>
    /// <param name="size">Along x and z.</param>
    public static SnowCover AddTo(Scene scene, Vector3 place, Vector2 size)
    {
        SceneObject cover = scene.Create("Snow", place);
        // SnowCover.OnStart looks up this renderer to give it the mesh, so the object needs one
        // before the cover starts.
        cover.Add<MeshRenderer>(it => it.SharedMaterial = Finishes.Of(Finish.Dull));
        return cover.Add<SnowCover>(it => (it.size, it.puff) = (size, Puff));
    }

    /// <summary>Puts a load of snow on something. It slides off when the thing is tapped, and falls anew after a while.</summary>
    /// <param name="top">Where it lies, as the thing sees it.</param>
    public static BreakableSnowBuildup AddLoad(SceneObject thing, Vector3 top, float fall)
    {
        SceneObject parts = new("Snow on it", thing.Transform, top);
        SceneObject load = Load.Make(parts.Transform);
        // Where the load comes down: lower by the fall, and 0.9 towards negative z, so that it
        // lands before the thing and not inside it.
        SceneObject below = new("Below", parts.Transform, new Vector3(0, -fall, -0.9f));
        SceneObject burst = MakePuff("Burst", 40, 3.2f).Spawn(below.Transform);
        // MakePuff has a puff destroy itself after playing. The load grows again and can fall
        // again, so its burst has to outlast the first fall, and it must not go off as soon as it
        // is enabled.
        ParticleSystem flakes = burst.Get<ParticleSystem>()!;
        (flakes.playsOnEnable, flakes.destroysItself) = (false, false);
        TapTriggerAction tap = parts.Add<TapTriggerAction>(it => it.touchObject = thing);
        // The box belongs to the thing, not to the holder, so it needs the offset that the holder
        // already has.
        thing.AddTouchBox(top, new Vector3(1.8f, 0.9f, 1.2f));
        thing.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_crunch");
        below.Add<TransformTargetPovider>();
        return parts.Add<BreakableSnowBuildup>(it =>
        {
            it.snowParent = load;
            it.triggerObjects = [tap.SceneObject];
            it.targetProviderObject = below;
            it.snowBurstParticles = flakes;
            it.shakeIntensity = 14;
            it.shakeDuration = 0.35f;
            it.fallSpeed = 0.45f;
            it.fallEase = Ease.InQuad;
            (it.delayBeforeGrowing, it.growthDuration, it.growthEase) = (3, 2.5f, Ease.OutBack);
        });
    }

    private static SceneObject MakePuff(string name, int flakes, float speed)
    {
        var puff = new SceneObject(name);
        puff.Add<ParticleSystem>(snow =>
        {
            (snow.destroysItself, snow.duration, snow.towards) = (true, 0.1f, Vector3.UnitY);
            snow.SharedMaterial = EffectPictures.Soft;
            // Up to a third more flakes than asked for, in whole numbers: 9 gives 9 to 12, and 40
            // gives 40 to 53.
            snow.bursts = [new ParticleBurst((flakes, flakes + flakes / 3))];
            snow.spread = (10, 75);
            snow.radius = (0, 0.15f);
            snow.speed = (speed * 0.5f, speed);
            snow.drag = 1.5f;
            snow.gravity = 0.5f;
            snow.lifetime = (0.45f, 0.9f);
            snow.size = (0.1f, 0.28f);
            snow.startColors = new Gradient(Color.White, Color.FromHex("DCE9FA"));
            snow.colorOverLife = new Gradient((0, Color.White), (0.6f, Color.White), (1, Color.White.WithAlpha(0)));
        });
        return puff;
    }
}
