using System.Numerics;

namespace Engine;

/// <summary>Remembers places in the world, and has to be told when the world is moved around it.</summary>
public interface IRemembersPlaces
{
    void ShiftBy(Vector3 way);
}

/// <summary>Endless worlds are moved back to their middle now and then, or numbers get too large to be exact.</summary>
public static class WorldShift
{
    /// <summary>
    /// Moves an object and all below it together with its world: trails, particles and soft bodies come along,
    /// and nobody takes the way for speed.
    /// </summary>
    public static void ShiftBy(this Transform root, Vector3 way)
    {
        root.Position += way;
        Tell(root, way);
    }

    private static void Tell(Transform at, Vector3 way)
    {
        IReadOnlyList<Component> components = at.SceneObject.Components;
        for (int i = 0; i < components.Count; i++)
        {
            (components[i] as IRemembersPlaces)?.ShiftBy(way);
        }

        foreach (Transform child in at.Children)
        {
            Tell(child, way);
        }
    }
}
