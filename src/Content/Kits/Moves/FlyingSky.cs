using System.Numerics;
using Bravonauts.Activities;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Sets;
using Bravonauts.Flights;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>A piece of sky: a touch on it sends somebody there who can fly, and a finger that stays down is followed.</summary>
public static class FlyingSky
{
    private static readonly int Sky = Layers.Named("Sky");

    /// <param name="middle">Of its back. Flights end a little before it.</param>
    public static SceneObject AddTo(Scene scene, Vector3 middle, Vector2 size)
    {
        SceneObject sky = Make(scene, middle, size, hasClouds: true);
        sky.Add<FlyOnTapActivity>(fly =>
            (fly.detectors, fly.touchInputLayers, fly.flyToOffset) = ([sky.Get<TouchInputComponent>()!], 1 << Sky, new Vector3(0, 0, 2)));
        return sky;
    }

    /// <summary>One in which a flyer stays, hovers and plays until a finger takes it out. It flies where the world's depth is 0.</summary>
    /// <param name="hasClouds">Not below a roof.</param>
    public static SceneObject AddFreeTo(Scene scene, Vector3 middle, Vector2 size, bool hasClouds = true)
    {
        SceneObject sky = Make(scene, middle, size, hasClouds);
        sky.Add<TraitBasedActorFilter>(who => who.mustHaveAll.Add(Traits.Flyer));
        sky.Add<BoundedFlyingActivityAction>(fly =>
        {
            fly.detectors = [sky.Get<TouchInputComponent>()!];
            fly.touchInputLayers = 1 << Sky;
            fly.flyToOffset = new Vector3(0, 0, middle.Z);
            fly.onDetectorTappedActorFilterObject = sky;
            fly.simpleBehaviours.AddRange([Can.Do("FreeFlightMoves"), Can.Do("FreeFlightTurns"), Can.Do("FreeFlightPoses")]);
        });
        sky.Add<ComposableActivity>(host =>
        {
            host.activityActionObject = sky;
            host.actorTraitsToAdd.Add(Traits.Resident);
        });
        return sky;
    }

    private static SceneObject Make(Scene scene, Vector3 middle, Vector2 size, bool hasClouds)
    {
        SceneObject sky = scene.Create("Flying sky", middle);
        sky.Layer = Sky;
        BoxCollider wall = sky.Add<BoxCollider>(box => box.Size = new Vector3(size, 0.1f));
        TouchInputComponent touch = sky.Add<TouchInputComponent>();
        sky.Add<HeardWhenTouched>();
        sky.Add<OnTouchEffectsTriggerer>(twinkle =>
        {
            (twinkle.touchComponents, twinkle.colliders) = ([touch], [wall]);
            (twinkle.particles, twinkle.soundGroups) = ([Particles.Sparkle.Get<ParticleSystem>()!], ["sfx_star"]);
        });
        for (int i = -1; hasClouds && i <= 1; i++)
        {
            Skies.Clouds[(i + 1) % Skies.Clouds.Length]
                .AddTo(scene, middle + new Vector3(i * size.X * 0.33f, size.Y * (0.1f + 0.22f * (i & 1)), 0.4f), 0, 0.5f);
        }

        return sky;
    }
}
