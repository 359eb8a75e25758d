namespace Engine;

/// <summary>
/// Keeps the samples of the sounds that were heard last. All that a long visit brings would fill tens of megabytes, so whatever was not
/// heard for long is read anew when its turn comes again.
/// </summary>
internal sealed class LatelyHeard
{
    private const int MostBytes = 2_000_000;

    /// <summary>The latest last.</summary>
    private readonly List<AudioClip> clips = [];

    /// <summary>A sound is over.</summary>
    public void Add(AudioClip clip)
    {
        clips.Remove(clip);
        clips.Add(clip);
        int bytes = 0;
        int first = clips.Count;
        while (first > 0 && bytes <= MostBytes)
        {
            bytes += clips[--first].BytesInMemory;
        }

        if (bytes > MostBytes)
        {
            clips.GetRange(0, first + 1).ForEach(static old => old.Release());
            clips.RemoveRange(0, first + 1);
        }
    }
}
