using System.Numerics;

namespace Bravonauts.Content.Kits;

/// <summary>Where everybody can walk: on the ground, not onto tables and roofs, and not out of the picture.</summary>
public static class PlaySetPaths
{
    /// <summary>Nobody comes nearer to the child, or the picture would cut off his feet.</summary>
    public const float Front = -4.3f;

    private const float Far = 80;

    /// <summary>How wide the picture is for its height, as a play-set is made for.</summary>
    private const float Aspect = 16 / 9f;

    /// <summary>Fine enough for a wide place, where usual cells would take many megabytes.</summary>
    private const float WideCell = 0.2f;

    /// <param name="highest">What is higher than this is furniture.</param>
    /// <param name="isWide">Far wider than the picture, and without narrow gaps.</param>
    public static SceneObject AddTo(Scene scene, float highest = 0.2f, bool isWide = false)
    {
        const float room = 12;
        SceneObject paths = scene.Create("Paths");
        paths.Add<NavSurface>(ground => ground.settings.cellSize = isWide ? WideCell : ground.settings.cellSize);
        paths.Close(new Vector3(0, highest + room / 2, 0), new Vector3(Far, room, Far));
        return paths;
    }

    /// <summary>Nobody walks inside this box.</summary>
    public static void Close(this SceneObject paths, Vector3 center, Vector3 size) =>
        paths.Add<NavArea>(area => (area.isClosed, area.center, area.size) = (true, center, size));

    /// <summary>For a camera that goes along with the child.</summary>
    public static void KeepBetween(this SceneObject paths, float left, float right, float front = Front)
    {
        paths.Close(new Vector3(left - Far / 2, 0, 0), new Vector3(Far, 2, Far));
        paths.Close(new Vector3(right + Far / 2, 0, 0), new Vector3(Far, 2, Far));
        paths.Close(new Vector3(0, 0, front - Far / 2), new Vector3(Far, 2, Far));
    }

    /// <summary>For a still camera that looks straight ahead: the nearer to it, the less is seen to the sides.</summary>
    public static void KeepInPicture(this SceneObject paths, Vector3 eye, float fieldOfView)
    {
        const float back = 4;
        const float strip = 1;

        // So that no arm is cut off.
        const float halfFigure = 0.6f;
        float widening = MathF.Tan(float.DegreesToRadians(fieldOfView / 2)) * Aspect;
        paths.Close(new Vector3(eye.X, 0, Front - Far / 2), new Vector3(Far, 2, Far));
        for (float z = Front; z < back; z += strip)
        {
            float half = (z - eye.Z) * widening - halfFigure;
            paths.Close(new Vector3(eye.X - half - Far / 2, 0, z + strip / 2), new Vector3(Far, 2, strip));
            paths.Close(new Vector3(eye.X + half + Far / 2, 0, z + strip / 2), new Vector3(Far, 2, strip));
        }
    }
}
