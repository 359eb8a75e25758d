using System.Numerics;

namespace Engine;

/// <summary>Recordings that answer to one name. Each play takes another one.</summary>
public sealed class SoundGroup : SoundChannel
{
    /// <summary>As quick as a mouth that shuts, but without a click.</summary>
    private const float InterruptionSeconds = 0.04f;

    private readonly SoundGroupData data;
    private readonly List<SoundVariation> variations = [];
    private Repetition repetition;
    private int last = -1;

    internal SoundGroup(SoundSystem system, string name, SoundGroupData data, SoundBank bank)
        : base(system, name, system.Bus(data.bus), data.volume)
    {
        this.data = data;
        Turns = new Turns(TimeSpan.FromSeconds(MathF.Max(data.pause, data.pauseAtRest)));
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
        SoundPlace place = origin.Exists() ? new SoundPlace(origin, origin.Position, follow, data.placed)
            : data.loop ? new SoundPlace(origin, default, false, false) : default;
        return Play(place, variation, delay);
    }

    internal SoundGroupData Data => data;

    /// <summary>Who was heard with it lately.</summary>
    internal Turns Turns { get; }

    internal bool IsVoice => data.interrupts;

    internal bool Leads => data.leads;

    /// <summary>Walkers make it, and others who do the same again and again.</summary>
    internal bool IsOfCrowd => data.crowd < int.MaxValue;

    /// <summary>What answers a finger is as new each time. A crowd that walks never does.</summary>
    internal bool IsAnswer => Sounds.LastTouch.IsAnswered && !IsOfCrowd;

    /// <summary>No music, which may begin before its place is seen.</summary>
    internal bool IsShort => variations.TrueForAll(static variation => variation.Clip.Seconds <= PlayingSound.LongestEcho);

    internal override void Reset()
    {
        base.Reset();
        Turns.Clear();
        foreach (SoundVariation variation in variations)
        {
            variation.Reset();
        }
    }

    private PlayingSound? Play(in SoundPlace place, string? variation, float delay)
    {
        if (Sounds.Admission.Refuse(this, place, isExact: delay > 0 || variation != null) is { } reason)
        {
            Sounds.LeaveOut(this, reason);
            return null;
        }

        SoundVariation chosen = Find(variation) ?? Choose();
        last = variations.IndexOf(chosen);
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

    private float Newness() =>
        repetition.Hear(Sounds.Now, IsAnswer ? 1 : RemainsOfSteady) * (RemainsOfSteady < 1 ? Sounds.LastTouch.Liveliness : 1);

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
