namespace Engine;

/// <summary>What a state plays: one <see cref="Clip"/>, or several in shares that follow parameters (<see cref="Blend"/>).</summary>
public abstract class Motion
{
    public IReadOnlyList<Clip> Clips
    {
        get
        {
            List<Clip> clips = [];
            CollectClips(clips);
            return clips;
        }
    }

    /// <summary>How many clips it can play at once.</summary>
    internal abstract int ClipCount { get; }

    internal abstract void CollectClips(List<Clip> clips);

    /// <summary>Shares the weight out among the clips, in the order in which they are collected.</summary>
    internal abstract void Weigh(ParameterValues parameters, float weight, Span<float> weights);
}
