namespace Engine;

/// <summary>
/// An ear tells only a few new sounds a second apart. Once so many have begun, steps are left out, and of all who speak only one is heard: two
/// who cry out are as good as eight. But that one may go on: who has toiled cheers when it is done. Where nobody plays they always speak in turn,
/// so that a crowd is as calm as a pair.
/// </summary>
internal sealed class Bustle
{
    private const int Most = 4;

    private static readonly TimeSpan Moment = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan TurnAtRest = TimeSpan.FromSeconds(1.5);

    /// <summary>The oldest first.</summary>
    private readonly List<(SoundGroup Sound, TimeSpan At)> lately = [];
    private (SoundGroup? Sound, Transform? Who, TimeSpan At) lastWord = (null, null, -TurnAtRest);

    /// <summary>Whether it may begin now. If so, it counts.</summary>
    /// <param name="isAnswer">Somebody has just been touched, who may say so.</param>
    /// <param name="isAtRest">Nobody has touched anything for a while.</param>
    public bool Admits(SoundGroup sound, Transform? who, TimeSpan now, bool isAnswer, bool isAtRest)
    {
        while (lately.Count > 0 && now - lately[0].At >= Moment)
        {
            lately.RemoveAt(0);
        }

        bool isBusy = lately.Count >= Most;
        bool isForemost = isAnswer || sound.Leads || (!isAtRest && GoesOn(sound, who));
        if ((sound.IsOfCrowd && isBusy) || (sound.IsVoice && !isForemost && now - lastWord.At < Turn(isBusy, isAtRest)))
        {
            return false;
        }

        lastWord = sound.IsVoice ? (sound, who, now) : lastWord;
        ForgetAlike(sound);
        lately.Add((sound, now));
        return true;
    }

    public void Clear()
    {
        lately.Clear();
        lastWord = (null, null, lastWord.At);
    }

    private static TimeSpan Turn(bool isBusy, bool isAtRest) => isAtRest ? TurnAtRest : isBusy ? Moment : TimeSpan.Zero;

    /// <summary>Who spoke last says something else.</summary>
    private bool GoesOn(SoundGroup sound, Transform? who) => who != null && who == lastWord.Who && sound != lastWord.Sound;

    /// <summary>Hammering and walking go on, and are nothing new. Voices are.</summary>
    private void ForgetAlike(SoundGroup next)
    {
        for (int i = lately.Count - 1; i >= 0 && !next.IsVoice; i--)
        {
            SoundGroup sound = lately[i].Sound;
            if (sound == next || (sound.IsOfCrowd && next.IsOfCrowd))
            {
                lately.RemoveAt(i);
            }
        }
    }
}
