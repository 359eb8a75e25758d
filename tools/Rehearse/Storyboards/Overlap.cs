using System.Numerics;

namespace Rehearsals;

/// <summary>What lies above what: the order in which a thing is drawn, and whether what it lies on hides it.</summary>
/// <param name="isNew">It wasn't there when the story began.</param>
internal sealed class Overlap(Renderer thing, Camera? eye, bool isNew)
{
    private const int OrdersOfLayer = 100;

    /// <summary>Parts of its half size, so that a corner that sticks out counts.</summary>
    private const float NearlyToEdge = 0.8f;

    /// <summary>Within a second it has grown, and whatever threw it there is past.</summary>
    private const int LooksUntilSure = 10;

    private readonly float usual = isNew ? 0 : OrderOf(thing);

    private int looksInVain;
    private bool hasBeenSeen;

    /// <summary>The order that is farthest from the one it had. Of what has come, from that of most things.</summary>
    public float Above { get; private set; }

    /// <summary>Of a picture that has come: 1 if at first what it lies on hid all of it.</summary>
    public float Covered => looksInVain == LooksUntilSure ? 1 : 0;

    public void Look()
    {
        float order = OrderOf(thing) - usual;
        Above = MathF.Abs(order) > MathF.Abs(Above) ? order : Above;
        if (isNew && !hasBeenSeen && looksInVain < LooksUntilSure && eye is { IsDestroyed: false } && thing is SpriteRenderer { IsSeen: true })
        {
            hasBeenSeen = !IsCovered(eye);
            looksInVain += hasBeenSeen ? 0 : 1;
        }
    }

    private static float OrderOf(Renderer thing) => thing.sortingLayer * OrdersOfLayer + thing.sortingOrder;

    private bool IsCovered(Camera eye)
    {
        (Vector3 middle, Vector3 half) = (thing.Bounds.Center, thing.Bounds.Extents * NearlyToEdge);
        ReadOnlySpan<Vector3> points =
        [
            middle, middle + half, middle - half, middle + half * new Vector3(-1, 1, 1), middle + half * new Vector3(1, -1, 1),
        ];
        Transform ground = thing.Transform.Root;
        return eye.Stage.Get<Visibility>().CountSeen(eye, points, fewest: 1, other => other.Transform.Root == ground) == 0;
    }
}
