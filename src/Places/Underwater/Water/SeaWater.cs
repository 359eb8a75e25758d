using Bravonauts.Flights;

namespace Bravonauts.Places.Underwater;

/// <summary>All the water that a finger can point at. Voltan swims there, and as long as the finger stays, he comes after it.</summary>
internal static class SeaWater
{
    /// <summary>Behind all that can be poked, and so far behind the plane in which he swims.</summary>
    private const float Back = 4;

    /// <summary>Where one sees the lowest sand on which he still is above it.</summary>
    private const float Bottom = -1.6f;
    private const float Height = 70;

    private static readonly int Touched = Layers.Named("Sky");

    public static void AddTo(Scene scene)
    {
        SceneObject water = AddWall(scene, "Water", Bottom + Height / 2, Height);
        water.Add<FlyOnTapActivity>(swim =>
        {
            (swim.detectors, swim.touchInputLayers, swim.flyToOffset) = ([water.Get<TouchInputComponent>()!], 1 << Touched, new Vector3(0, 0, Back));
            swim.canFlyTrait = Traits.Voltan;
        });

        // Tall windows show sand that lies nearer than he swims.
        AddWall(scene, "Sand", Bottom - 10, 20).Layer = Layers.Default;
    }

    private static SceneObject AddWall(Scene scene, string name, float middle, float height)
    {
        SceneObject wall = scene.Create(name, new Vector3(0, middle, Back));
        wall.Layer = Touched;
        BoxCollider surface = wall.Add<BoxCollider>(box => box.Size = new Vector3(200, height, 0.1f));
        TouchInputComponent touch = wall.Add<TouchInputComponent>();
        wall.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_drip");
        wall.Add<OnTouchEffectsTriggerer>(bubbles =>
            (bubbles.touchComponents, bubbles.colliders, bubbles.particles) = ([touch], [surface], [Particles.Bubbles.Get<ParticleSystem>()!]));
        return wall;
    }
}
