using Bravonauts.Celebrations;

namespace Bravonauts.Places.Underwater;

/// <summary>Light from above, sand below, and reefs as far as one sees.</summary>
internal static class SeaLook
{
    /// <summary>How far the picture goes to each side.</summary>
    public const float HalfWidth = 25;

    private static readonly Landscape Reef = Landscape.Sea with
    {
        Light = Lights.Underwater with
        {
            Front = Color.FromHex("C08E70"),
            SkyTop = Color.FromHex("B4F4EA"),
            SkyMiddle = Color.FromHex("6CCBB8"),
            SkyBottom = Color.FromHex("1F86BE"),
            Air = static (scene, width) =>
            {
                Airs.AddRays(scene, width, Color.FromHex("BFF8F0").WithAlpha(0.22f), length: 20);
                Airs.AddBubbles(scene, width);
            },
        },
    };

    public static void AddTo(Scene scene)
    {
        SceneObject ground = Reef.AddTo(scene, width: 2 * HalfWidth + 16, seed: 11);
        foreach (SceneObject air in scene.Roots.Select(static root => root.SceneObject).Where(static one => one.Name is "Ray" or "Bubbles").ToArray())
        {
            air.Add<RisesWithView>(it => it.highest = air.Name == "Ray" ? SeaSurface.Height + 5 : SeaSurface.Height - 9);
        }

        scene.Create("Clear water").Add<HazeStepsBack>(static haze => haze.usualDistance = UnderwaterScene.Distance);

        // Nobody walks here. Whoever points at the sand means the water before it.
        ground.Layer = Layers.IgnoreRays;
        Reef.Plant(scene, width: 2 * HalfWidth, seed: 4);
    }

    /// <summary>Each time that this happens, as high as the child is.</summary>
    public static void AddConfetti(Scene scene, SceneEvent achieved) => scene.Create("Confetti").Add<ConfettiOnSceneEventSpawner>(it =>
    {
        it.confettiParticles = Particles.ConfettiSpray.Get<ParticleSystem>();
        it.celebrationTriggerSceneEvent = achieved;
        it.zPos = 0;
        it.useCameraYPos = true;
    });
}
