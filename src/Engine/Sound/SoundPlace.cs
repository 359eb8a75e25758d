using System.Numerics;

namespace Engine;

/// <summary>Where a sound was started: at an object, at a point, or nowhere in particular.</summary>
internal readonly record struct SoundPlace(Transform? Origin, Vector3 Point, bool Follows, bool IsHeardFromThere)
{
    private const float SamePoint = 0.5f;

    public bool HasLostOrigin => Origin != null && !Origin.Exists();

    public bool IsSameAs(in SoundPlace other)
    {
        if (Origin != null || other.Origin != null)
        {
            return Origin == other.Origin;
        }

        return !IsHeardFromThere || Vector3.DistanceSquared(Point, other.Point) < SamePoint * SamePoint;
    }
}

/// <summary>All that makes one sound start.</summary>
internal readonly record struct SoundStart(AudioClip Clip, SoundChannel Channel)
{
    public SoundPlace Place { get; init; }

    public bool Loops { get; init; }

    /// <summary>Nobody turns it back or begins in its middle.</summary>
    public bool OnlyRunsOn { get; init; }

    public float Volume { get; init; } = 1;

    public float Pitch { get; init; } = 1;

    /// <summary>Seconds of game time before it starts.</summary>
    public float Delay { get; init; }

    /// <summary>The second of the clip at which it starts.</summary>
    public float From { get; init; }

    public ClipSamples Samples => OnlyRunsOn ? Clip.SamplesForOneVoice() : Clip.Samples;
}
