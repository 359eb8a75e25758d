namespace Engine;

/// <summary>Who was heard lately, so that nobody repeats himself at once, and of a crowd only some are heard.</summary>
/// <param name="longestPause">Until somebody's next turn. Then he is forgotten.</param>
internal sealed class Turns(TimeSpan longestPause)
{
    /// <summary>Whoever walks sets down a foot more often than this.</summary>
    private static readonly TimeSpan Step = TimeSpan.FromSeconds(0.7);

    private readonly List<(Transform Who, TimeSpan At)> lately = [];

    /// <summary>Why somebody may not be heard now, if so. It is his turn only once he takes it.</summary>
    /// <param name="pause">For him, this time.</param>
    /// <param name="crowd">So many take turns at once; the others have to wait until one of them rests.</param>
    public Unheard? Refuse(Transform who, TimeSpan now, TimeSpan pause, int crowd = int.MaxValue)
    {
        int others = 0;
        for (int i = lately.Count - 1; i >= 0; i--)
        {
            (Transform other, TimeSpan at) = lately[i];
            if (now >= at + longestPause && now >= at + Step)
            {
                lately.RemoveAt(i);
            }
            else if (other != who)
            {
                others += now < at + Step ? 1 : 0;
            }
            else if (now < at + pause)
            {
                return Unheard.Pauses;
            }
        }

        return others < crowd ? null : Unheard.IsOneOfCrowd;
    }

    public void Take(Transform who, TimeSpan now)
    {
        for (int i = lately.Count - 1; i >= 0; i--)
        {
            if (lately[i].Who == who)
            {
                lately.RemoveAt(i);
            }
        }

        lately.Add((who, now));
    }

    public void Clear() => lately.Clear();
}
