using quillory.bulkavalorix.hockey;

namespace Bravonauts.Places.WinterSports;

/// <summary>Something on the ice that a finger can drag and flick away.</summary>
public sealed class DragBodyMapping(IcePhysicsBody physicsBody)
{
    /// <summary>Pixels in a sixtieth of a second. Who is slower puts it down.</summary>
    private const float DragMagnitudeThreshold = 8.75f;

    /// <summary>The last moment of a drag is often a stumble, so a flick is what the finger did in this time.</summary>
    private const double SecondsOfFlick = 0.08;

    private readonly List<(double Time, Vector2 Finger, Vector3 OnIce)> trail = [];

    public IcePhysicsBody PhysicsBody => physicsBody;

    /// <summary>None while nobody drags it.</summary>
    public PointerData? Finger { get; private set; }

    /// <summary>From the finger to the body: who is taken by the head stays under the finger.</summary>
    public Vector3 Grip { get; private set; }

    public void Take(PointerData finger, Vector3 grip)
    {
        (Finger, Grip) = (finger, grip);
        trail.Clear();
    }

    public void Track(Vector3 onIce)
    {
        trail.RemoveAll(static step => Time.Now - step.Time > SecondsOfFlick);
        trail.Add((Time.Now, Finger!.FingerPosition, onIce));
    }

    /// <summary>Which way the finger was going when it let go, and how fast, in pixels a sixtieth of a second.</summary>
    public (Vector3 Direction, float Magnitude) Release()
    {
        Finger = null;
        trail.RemoveAll(static step => Time.Now - step.Time > SecondsOfFlick);
        if (trail.Count < 2)
        {
            return default;
        }

        float frames = MathF.Max(1, (float)(trail[^1].Time - trail[0].Time) * 60);
        float magnitude = Vector2.Distance(trail[^1].Finger, trail[0].Finger) / frames;
        return magnitude > DragMagnitudeThreshold ? ((trail[^1].OnIce - trail[0].OnIce).Normalized(), magnitude) : default;
    }
}
