using System.Numerics;

namespace Engine;

/// <summary>Recordings that answer to one name. Each play takes another one.</summary>
public sealed class SoundGroup : SoundChannel
{
    /// <summary>As quick as a mouth that shuts, but without a click.</summary>
    private const float InterruptionSeconds = 0.04f;

    /// <summary>The same twice at one place within so short a time is no second sound but a stutter.</summary>
    private static readonly TimeSpan Stutter = TimeSpan.FromSeconds(0.05);

    private readonly SoundGroupData data;
    private readonly List<SoundVariation> variations = [];
    private readonly Turns turns;
    private Repetition repetition;
    private int last = -1;

    internal SoundGroup(SoundSystem system, string name, SoundGroupData data, SoundBank bank)
        : base(system, name, system.Bus(data.bus), data.volume)
    {
        this.data = data;
        turns = new Turns(TimeSpan.FromSeconds(MathF.Max(data.pause, data.pauseAtRest)));
        foreach (string clip in data.clips)
        {
            variations.Add(new SoundVariation(system, bank.Clip(clip), this));
        }
    }

    /// <summary>In the order in which they were authored, whether they play or not.</summary>
    public IReadOnlyList<SoundVariation> Variations => variations;

    /// <summary>Plays once, or for ever where the group is a loop. None when the group has no clips.</summary>
    public PlayingSound? Play(string? variation = null, float delay = 0) => Play(default(SoundPlace), variation, delay);

    public PlayingSound? Play(Vector3 point, string? variation = null, float delay = 0) =>
        Play(new SoundPlace(null, point, false, data.placed), variation, delay);

    /// <summary>
    /// Plays at an object. It may be stopped there later, also when it does not follow. At one that has gone a loop does not
    /// begin: nobody could stop it.
    /// </summary>
    public PlayingSound? Play(Transform? origin, bool follow = true, string? variation = null, float delay = 0)
    {
        if (origin.Exists())
        {
            return Play(new SoundPlace(origin, origin.Position, follow, data.placed), variation, delay);
        }

        return origin != null && data.loop ? null : Play(variation, delay);
    }

    internal bool IsVoice => data.interrupts;

    internal bool Leads => data.leads;

    /// <summary>Walkers make it, and others who do the same again and again.</summary>
    internal bool IsOfCrowd => data.crowd < int.MaxValue;

    internal override void Reset()
    {
        base.Reset();
        turns.Clear();
        foreach (SoundVariation variation in variations)
        {
            variation.Reset();
        }
    }

    private PlayingSound? Play(in SoundPlace place, string? variation, float delay)
    {
        if (variations.Count == 0 || (delay <= 0 && variation == null && !data.loop && HasJustBegun(place)) || !MayBeHeard(place))
        {
            return null;
        }

        // Whoever is refused leaves no trace: neither his turn nor his recording is used up.
        SoundVariation chosen = Find(variation) ?? Choose();
        if (!data.loop && ((Sounds.IsHushed && chosen.Clip.Seconds <= PlayingSound.LongestEcho) || !Sounds.MayBegin(this, place.Origin)))
        {
            return null;
        }

        last = variations.IndexOf(chosen);
        TakeTurn(place);
        MakeRoom(place);
        if (data.interrupts && place.Origin != null)
        {
            Interrupt(place);
        }

        return Sounds.Start(new SoundStart(chosen.Clip, chosen)
        {
            Place = place,
            Loops = data.loop,
            OnlyRunsOn = true,
            Volume = data.loop ? 1 : Newness(),
            Pitch = (data.pitch + data.pitchSpread * (Sounds.Dice.NextSingle() * 2 - 1)) * (data.inKey ? Sounds.KeyPitch : 1),
            Delay = delay,
        });
    }

    /// <summary>What answers a finger is as new each time. A crowd that walks never does.</summary>
    private bool IsAnswer => Sounds.IsAnswering && !IsOfCrowd;

    private float Pause => IsAnswer ? 0 : Sounds.IsAtRest ? MathF.Max(data.pause, data.pauseAtRest) : data.pause;

    private bool TakesTurns => data.pause > 0 || data.pauseAtRest > 0 || IsOfCrowd;

    private bool IsSmallTalk => data.chatter && Sounds.IsAtRest;

    private bool MayBeHeard(in SoundPlace place) =>
        place.Origin == null
        || ((!data.onlyInView || Sounds.IsInView(place.Point))
            && (!IsSmallTalk || MayChat(place))
            && (!TakesTurns || turns.IsNext(place.Origin, Sounds.Now, TimeSpan.FromSeconds(Pause), data.crowd)));

    private void TakeTurn(in SoundPlace place)
    {
        if (place.Origin != null && IsSmallTalk)
        {
            Sounds.Chatter.Take(place.Origin, Sounds.Now);
        }

        if (place.Origin != null && TakesTurns)
        {
            turns.Take(place.Origin, Sounds.Now);
        }
    }

    /// <summary>What starts on one sample is one sound to the ear, wherever it is. Six steps at once would add up to a bang.</summary>
    private bool HasJustBegun(in SoundPlace place)
    {
        foreach (PlayingSound sound in Sounds.Running)
        {
            TimeSpan? age = Sounds.Now - sound.BeganAt;
            if (sound.IsPlaying && sound.Channel.LeadsTo(this) && (age == TimeSpan.Zero || (age < Stutter && sound.IsAt(place))))
            {
                return true;
            }
        }

        return false;
    }

    private bool MayChat(in SoundPlace place) =>
        Sounds.IsInView(place.Point) && Sounds.Chatter.IsNext(place.Origin!, Sounds.Now, SoundSystem.PauseOfChatter, int.MaxValue);

    private float Newness() =>
        repetition.Hear(Sounds.Now, IsAnswer ? 1 : RemainsOfSteady) * (RemainsOfSteady < 1 ? Sounds.Liveliness : 1);

    /// <summary>A loop takes the place of the one at the same origin; of all others only so many sound at once.</summary>
    private void MakeRoom(in SoundPlace place)
    {
        PlayingSound? oldest = null;
        int count = 0;
        foreach (PlayingSound sound in Sounds.Running)
        {
            if (!sound.IsPlaying || !sound.Channel.LeadsTo(this))
            {
                continue;
            }

            if (!data.loop)
            {
                oldest ??= sound;
                count++;
            }
            else if (sound.IsAt(place))
            {
                sound.Stop();
            }
        }

        if (count >= data.voices)
        {
            oldest?.Stop();
        }
    }

    private void Interrupt(in SoundPlace place)
    {
        SoundChannel bus = Sounds.Bus(data.bus);
        foreach (PlayingSound sound in Sounds.Running)
        {
            if (sound.IsPlaying && sound.Channel.LeadsTo(bus) && sound.IsAt(place))
            {
                sound.Stop(InterruptionSeconds);
            }
        }
    }

    private SoundVariation? Find(string? variation)
    {
        foreach (SoundVariation candidate in variations)
        {
            if (candidate.Name == variation)
            {
                return candidate;
            }
        }

        return null;
    }

    /// <summary>Any but the last one.</summary>
    private SoundVariation Choose()
    {
        int next = last < 0 || variations.Count == 1 ? Sounds.Dice.Next(variations.Count) : Sounds.Dice.Next(variations.Count - 1);
        return variations[last >= 0 && variations.Count > 1 && next >= last ? next + 1 : next];
    }
}
