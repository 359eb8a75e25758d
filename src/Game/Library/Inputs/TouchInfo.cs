using System.Numerics;

namespace Quillory.Inputs;

public enum TouchPhase
{
    Began,
    Stationary,
    Moved,

    /// <summary>It lifted in this frame.</summary>
    Released,
    Ended,
}

/// <summary>One finger, or the mouse while its button is down. Places are screen pixels, times real seconds since the start.</summary>
public sealed class TouchInfo(int index)
{
    /// <summary>The start, the places where the way turned, and the end.</summary>
    public readonly List<Vector2> pathPositions = [];

    public float startTime;
    public float endTime;

    /// <summary>The length of the whole way.</summary>
    public float totalDistance;
    public TouchPhase phase;
    public Vector2 startPosition;
    public Vector2 endPosition;

    /// <summary>The movement in the last frame.</summary>
    public Vector2 deltaPosition;
    public Vector2 currentPosition;

    public int Index => index;
}
