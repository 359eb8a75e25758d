namespace Engine;

/// <summary>Who was heard lately, so that nobody repeats himself at once, and of a crowd only some are heard.</summary>
internal sealed class Turns
{
    /// <summary>Whoever walks sets down a foot more often than this.</summary>
    private static readonly TimeSpan Step = TimeSpan.FromSeconds(0.7);

    private readonly List<(Transform Who, TimeSpan At)> lately = [];

    /// <summary>Whether somebody may be heard now. If so, this is the turn.</summary>
    /// <param name="pause">Until the next turn.</param>
    /// <param name="crowd">So many take turns at once; the others have to wait until one of them rests.</param>
    public bool Take(Transform who, TimeSpan now, TimeSpan pause, int crowd)
    {
        int others = 0;
        for (int i = lately.Count - 1; i >= 0; i--)
        {
            (Transform other, TimeSpan at) = lately[i];
            if (other == who)
            {
                if (now < at + pause)
                {
                    return false;
                }

                lately.RemoveAt(i);
            }
            else if (now >= at + pause && now >= at + Step)
            {
                lately.RemoveAt(i);
            }
            else
            {
                others += now < at + Step ? 1 : 0;
            }
        }

        if (others >= crowd)
        {
            return false;
        }

        lately.Add((who, now));
        return true;
    }

    public void Clear() => lately.Clear();
}
