namespace Bravonauts.Places.BuildingSite;

/// <summary>Sand as far as one sees, heaps and cones, and the yellow crane over all of it.</summary>
internal static class SiteSet
{
    /// <summary>Landscapes lie around the middle of a scene.</summary>
    public const float Width = 2 * SitePlaces.Right + 2;

    /// <summary>From here on stand heaps and stones. Lorries drive before them.</summary>
    private const float Backstage = 7.6f;

    private static readonly (float X, float Z)[] ConePlaces =
        [(-19, 1.5f), (-9.4f, 1.2f), (-7.3f, 2.6f), (7.2f, 2.4f), (10.3f, 2.8f), (20.6f, 2.6f), (23, 3.2f), (33, 2.5f)];

    /// <returns>The ground on which everybody stands.</returns>
    public static SceneObject AddTo(Scene scene)
    {
        SceneObject ground = SiteLook.Surroundings.AddTo(scene, Width, seed: 7);
        foreach (SceneObject thing in SiteLook.Surroundings.Plant(scene, Width, seed: 7, static at => at.Y > Backstage))
        {
            thing.AnswerTouch("sfx_leaves", swing: 3);
        }

        SceneObject crane = SiteLook.TowerCrane.AddTo(scene, new Vector3(5.2f, 0, 10.5f), turn: 186);
        crane.AddTouchBox(new Vector3(0, 4.3f, 0), new Vector3(1.6f, 8.6f, 1.6f));
        crane.AddTouchBox(new Vector3(3, 9.2f, 0), new Vector3(13, 1.6f, 1));
        crane.AnswerTouch("sfx_knock", swing: 1.5f);
        AddBackground(scene);
        foreach ((float x, float z) in ConePlaces)
        {
            LeapingCone.AddTo(scene, x, z);
        }

        return ground;
    }

    /// <summary>The ground ends behind the stage: what is thrown there comes to rest before it.</summary>
    private static void AddBackground(Scene scene)
    {
        SceneObject background = scene.Create("Background", new Vector3(0, 15, 9));
        (background.Layer, background.Tag) = (Layers.IgnoreRays, BuildingModuleDestructionController.Background);
        background.Add<BoxCollider>(wall => wall.Size = new Vector3(Width + 12, 40, 1));
    }
}
