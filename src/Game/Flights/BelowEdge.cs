using System.Numerics;

namespace Bravonauts.Flights;

internal static class BelowEdge
{
    /// <summary>Of the largest who flies, with what he has on his head.</summary>
    private const float Height = 2.2f;

    /// <summary>The same place, or a lower one, where the whole flyer is in the picture.</summary>
    public static Vector3 StayBelowEdge(this Camera camera, Vector3 place)
    {
        Vector3 head = camera.WorldToViewport(place + new Vector3(0, Height, 0));
        return head.Y > 1 ? camera.ViewportToWorld(head with { Y = 1 }) - new Vector3(0, Height, 0) : place;
    }
}
