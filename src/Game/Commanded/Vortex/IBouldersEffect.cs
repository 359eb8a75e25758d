namespace quillory;

/// <summary>A column of boulders that whirls below somebody.</summary>
public interface IBouldersEffect
{
    bool IsPlaying { get; }

    /// <summary>Whose feet it carries.</summary>
    void SetRefTransform(Transform newRef);

    /// <summary>It rises from the ground.</summary>
    void Play();

    /// <summary>It sinks into the ground.</summary>
    void Stop();

    /// <summary>It was hit: the boulders fly apart and gather again.</summary>
    void Punch(float magnitude = 10);
}
