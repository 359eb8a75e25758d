namespace Engine;

/// <summary>Why something that was asked for isn't heard.</summary>
public enum Unheard
{
    /// <summary>Its group has no recordings.</summary>
    HasNoClips,

    /// <summary>A loop at an object that has gone: nobody could stop it.</summary>
    PlaceHasGone,

    /// <summary>The same has begun in this frame, or a moment ago at this place.</summary>
    HasJustBegun,

    /// <summary>It is heard only where the picture shows it.</summary>
    IsOutOfView,

    /// <summary>Nobody has touched anything for a while: who has chatted lately, or is out of view, says nothing.</summary>
    IsSmallTalk,

    /// <summary>It was heard at the same object not long ago.</summary>
    Pauses,

    /// <summary>Enough others make it already.</summary>
    IsOneOfCrowd,

    /// <summary>The place is still being set up.</summary>
    IsHushed,

    /// <summary>There is too much to hear already, or somebody else speaks.</summary>
    IsLostInBustle,
}

/// <summary>Whether a sound may begin. Whatever keeps one from being heard stands here.</summary>
internal sealed class Admission(SoundSystem sounds)
{
    /// <summary>The same twice at one place within so short a time is no second sound but a stutter.</summary>
    private static readonly TimeSpan Stutter = TimeSpan.FromSeconds(0.05);

    private static readonly TimeSpan PauseOfChatter = TimeSpan.FromSeconds(10);

    private readonly Bustle bustle = new();

    /// <summary>Who has chatted lately, whatever it was.</summary>
    private readonly Turns chatter = new(PauseOfChatter);

    /// <summary>
    /// Why it may not begin now, or nothing: then it must, for its turn is taken. Who is refused leaves no trace.
    /// </summary>
    /// <param name="isExact">It is to be this recording, or at a certain moment: then it is no stutter.</param>
    public Unheard? Refuse(SoundGroup sound, in SoundPlace place, bool isExact)
    {
        if (sound.Variations.Count == 0)
        {
            return Unheard.HasNoClips;
        }

        if (place.HasLostOrigin)
        {
            return Unheard.PlaceHasGone;
        }

        if (!isExact && !sound.Data.loop && HasJustBegun(sound, place))
        {
            return Unheard.HasJustBegun;
        }

        if ((RefuseAt(place, sound) ?? (sound.Data.loop ? null : RefuseAmongOthers(sound, place.Origin))) is { } reason)
        {
            return reason;
        }

        TakeTurn(sound, place.Origin);
        return null;
    }

    public void Clear()
    {
        bustle.Clear();
        chatter.Clear();
    }

    /// <summary>What starts on one sample is one sound to the ear, wherever it is. Six steps at once would add up to a bang.</summary>
    private bool HasJustBegun(SoundGroup group, in SoundPlace place)
    {
        foreach (PlayingSound sound in sounds.Running)
        {
            TimeSpan? age = sounds.Now - sound.BeganAt;
            if (sound.IsPlaying && sound.Channel.LeadsTo(group) && (age == TimeSpan.Zero || (age < Stutter && sound.IsAt(place))))
            {
                return true;
            }
        }

        return false;
    }

    private Unheard? RefuseAt(in SoundPlace place, SoundGroup sound)
    {
        if (place.Origin is not { } who)
        {
            return null;
        }

        if (sound.Data.onlyInView && !sounds.IsInView(place.Point))
        {
            return Unheard.IsOutOfView;
        }

        if (IsSmallTalk(sound) && (!sounds.IsInView(place.Point) || chatter.Refuse(who, sounds.Now, PauseOfChatter) != null))
        {
            return Unheard.IsSmallTalk;
        }

        return TakesTurns(sound) ? sound.Turns.Refuse(who, sounds.Now, Pause(sound), sound.Data.crowd) : null;
    }

    /// <summary>Last of all, since whom the bustle lets through counts in it.</summary>
    private Unheard? RefuseAmongOthers(SoundGroup sound, Transform? who)
    {
        if (sounds.IsHushed && sound.IsShort)
        {
            return Unheard.IsHushed;
        }

        return bustle.Admits(sound, who, sounds.Now, sounds.LastTouch.IsFresh, sounds.LastTouch.IsLongAgo) ? null : Unheard.IsLostInBustle;
    }

    private void TakeTurn(SoundGroup sound, Transform? who)
    {
        if (who != null && IsSmallTalk(sound))
        {
            chatter.Take(who, sounds.Now);
        }

        if (who != null && TakesTurns(sound))
        {
            sound.Turns.Take(who, sounds.Now);
        }
    }

    private bool IsSmallTalk(SoundGroup sound) => sound.Data.chatter && sounds.LastTouch.IsLongAgo;

    private static bool TakesTurns(SoundGroup sound) => sound.Data.pause > 0 || sound.Data.pauseAtRest > 0 || sound.IsOfCrowd;

    private TimeSpan Pause(SoundGroup sound) => TimeSpan.FromSeconds(
        sound.IsAnswer ? 0 : sounds.LastTouch.IsLongAgo ? MathF.Max(sound.Data.pause, sound.Data.pauseAtRest) : sound.Data.pause);
}
