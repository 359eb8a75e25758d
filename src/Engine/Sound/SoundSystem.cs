using System.Numerics;
using R3;

namespace Engine;

/// <summary>
/// Everything that can be heard, by name: sound groups, playlists, buses and the events that steer them.
/// It runs on the engine's unscaled clock, with or without a sound device.
/// </summary>
public sealed class SoundSystem : StageSystem
{
    private const float SceneEndFade = 0.4f;
    private const float WidestPan = 0.4f;

    /// <summary>Of what is placed beside the picture. It is reached so far beyond the edge, in parts of the picture.</summary>
    private const float RemainsOutside = 1 / 3f;
    private const float Edge = 0.2f;

    /// <summary>How loud all that begins in one frame may be together. More of it would be a click.</summary>
    private const float LoudestBeginning = 1.1f;

    /// <summary>A device that has taken nothing for so long is gone or stuck.</summary>
    private const int PatienceFrames = 15;

    private readonly OfferedSounds offered = new();
    private readonly Dictionary<string, SoundGroup> groups = [];
    private readonly Dictionary<string, Playlist> playlists = [];
    private readonly Dictionary<string, SoundChannel> buses = [];
    private readonly Dictionary<string, float> parameters = [];
    private readonly Stack<PlayingSound> spare = [];
    private readonly Spectrum spectrum = new();
    private readonly LatelyHeard latelyHeard = new();
    private readonly Foreground foreground = new();
    private readonly Audience<PlayingSound> started = new();
    private Subject<(SoundGroup Sound, Unheard Reason)>? leftOut;
    private Subject<(AudioClip Clip, Transform? Origin)>? heard;
    private Camera? ear;
    private long pulledFrames;
    private readonly List<IDisposable> answers = [];
    private int framesUnheard = PatienceFrames;

    public SoundSystem()
    {
        Master = new SoundChannel(this, "", null);
        LastTouch = new LastTouch(this);
        Admission = new Admission(this);
    }

    /// <summary>What a sound device reads from.</summary>
    public VoiceMixer Mixer { get; } = new();

    public SoundChannel Master { get; }

    /// <summary>All that sounds or waits to sound, the oldest first.</summary>
    public IReadOnlyList<PlayingSound> Playing => Running;

    /// <summary>Emits every sound when it is started, for tests and reports. As long as somebody listens, each sound leaves garbage.</summary>
    public Observable<PlayingSound> Started => started;

    /// <summary>What was asked for and isn't heard, and why: for whoever misses a sound.</summary>
    public Observable<(SoundGroup Sound, Unheard Reason)> LeftOut => leftOut ??= new Subject<(SoundGroup, Unheard)>();

    /// <summary>What begins to sound, and at which object. For the game.</summary>
    public Observable<(AudioClip Clip, Transform? Origin)> Heard => heard ??= new Subject<(AudioClip, Transform?)>();

    /// <summary>Names that were asked for and that no bank knows: content still to be made.</summary>
    public IReadOnlySet<string> Missing => offered.Missing;

    /// <summary>The camera from which placed sounds are heard: the first that drew to the window, unless one is set.</summary>
    public Camera? Ear
    {
        get => ear = ear.OrNull() ?? FindEar();
        set => ear = value;
    }

    /// <summary>While a place is set up unseen, only loops and music begin: nobody should hear how it is done.</summary>
    public bool IsHushed { get; set; }

    /// <summary>A device takes what is mixed. Otherwise time passes all the same, but nothing is mixed.</summary>
    public bool IsHeard => framesUnheard < PatienceFrames;

    internal List<PlayingSound> Running { get; } = [];

    internal LastTouch LastTouch { get; }

    internal Admission Admission { get; }

    /// <summary>The sounds' own dice, so that they don't shift the game's.</summary>
    internal Random Dice { get; } = new(1);

    /// <summary>What is recorded in C has this pitch in the key of the music.</summary>
    internal float KeyPitch { get; private set; } = 1;

    /// <summary>Music that begins meanwhile has its beat from the start.</summary>
    internal bool HasBeatJoined { get; private set; }

    internal TimeSpan Now => Stage.Clock.RealNow;

    /// <summary>Makes a bank's names playable until the answer is disposed. Of two equal names the newer bank's counts.</summary>
    public IDisposable Add(SoundBank bank)
    {
        offered.Banks.Add(bank);
        Forget(bank);
        Balance(bank);
        return Disposable.Create(() =>
        {
            offered.Banks.Remove(bank);
            Forget(bank);
        });
    }

    /// <summary>Lets another group answer to this name until the answer is disposed: steps on grass instead of steps.</summary>
    public IDisposable Replace(string name, string by) => offered.Replace(name, by);

    /// <summary>None for a name that does not exist: that is no error.</summary>
    public SoundGroup? FindGroup(string? name) =>
        Find(offered.Replaced(name), groups, static bank => bank.groups,
            static (sounds, name, data, bank) => new SoundGroup(sounds, name, data, bank));

    public Playlist? FindPlaylist(string? name) =>
        Find(name, playlists, static bank => bank.playlists, static (sounds, name, data, bank) => new Playlist(sounds, name, data, bank));

    /// <summary>The bus of this name. It begins to exist when it is first named.</summary>
    public SoundChannel Bus(string name)
    {
        if (name.Length == 0)
        {
            return Master;
        }

        return buses.TryGetValue(name, out SoundChannel? bus) ? bus : MakeBus(name);
    }

    /// <summary>The active scene ends in so many seconds, and with it its music and all other loops. The next one's begin at once.</summary>
    public void FadeScene(float seconds)
    {
        foreach (PlayingSound sound in Running)
        {
            if (sound.EndsWithScene && sound.Scene == Stage.Scenes.Active)
            {
                sound.Stop(seconds);
            }
        }
    }

    /// <summary>Lets the beat join in with whatever music has one, or leave it to the tune alone.</summary>
    public void JoinIn(bool joins, float seconds)
    {
        HasBeatJoined = joins;
        foreach (Playlist playlist in playlists.Values)
        {
            playlist.JoinIn(joins, seconds);
        }
    }

    /// <summary>Runs a custom event, with this object as the place of what it plays. A name that does not exist does nothing.</summary>
    public void Fire(string? name, Transform? origin)
    {
        if (offered.Find(name, static bank => bank.events) is not { } bank)
        {
            return;
        }

        foreach (SoundAction action in bank.events[name!])
        {
            action.Run(this, origin.OrNull());
        }
    }

    /// <summary>Sets what a bank has put under this name. The value can be read back in any case.</summary>
    public void SetParameter(string name, float value)
    {
        parameters[name] = value;
        if (offered.Find(name, static bank => bank.parameters) is not { } bank)
        {
            return;
        }

        MixerParameterData data = bank.parameters[name];
        SoundChannel bus = Bus(data.bus);
        switch (data.sets)
        {
            case MixerTarget.Volume:
                bus.Volume = value;
                break;
            case MixerTarget.Pitch:
                bus.Pitch = value;
                break;
            case MixerTarget.HighPass:
                bus.HighPass = value;
                break;
            case MixerTarget.LowPass:
                bus.LowPass = value;
                break;
        }
    }

    public float GetParameter(string name) => parameters.GetValueOrDefault(name);

    /// <summary>
    /// How strong each tone of the output is at the moment, from 0 to half of <see cref="VoiceMixer.Rate"/>; 1 is a sine at
    /// full scale. The number of values must be a power of two.
    /// </summary>
    public void ReadSpectrum(Span<float> values, SpectrumWindow window) => ReadSpectrum(values, window, Master);

    internal void ReadSpectrum(Span<float> values, SpectrumWindow window, SoundChannel through)
    {
        Span<float> signal = spectrum.SignalFor(values.Length);
        foreach (PlayingSound sound in Running)
        {
            if (sound.Channel.LeadsTo(through))
            {
                sound.AddRecent(signal);
            }
        }

        spectrum.Analyse(signal, values, window);
    }

    internal void PlayIn(string key, Dictionary<string, string> others)
    {
        KeyPitch = MusicalKey.PitchOf(key);
        foreach ((string name, string by) in others)
        {
            answers.Add(Replace(name, by));
        }
    }

    internal PlayingSound Start(in SoundStart start)
    {
        if (spare.TryPop(out PlayingSound? sound))
        {
            sound.Reuse(start);
        }
        else
        {
            sound = new PlayingSound(this, start);
        }

        Running.Add(sound);
        sound.IsKnown = started.IsThere;
        started.Tell(sound);
        heard?.OnNext((sound.Clip, sound.Origin));
        return sound;
    }

    internal void LeaveOut(SoundGroup sound, Unheard reason) => leftOut?.OnNext((sound, reason));

    /// <summary>
    /// From which side it comes, from −1, left, to 1, right, but only a little of either; and how much of it is heard, which is less beyond the
    /// picture's edge.
    /// </summary>
    internal (float Pan, float Nearness) Hear(Vector3 point)
    {
        if (Ear is not { } camera)
        {
            return (0, 1);
        }

        Vector3 seen = camera.WorldToViewport(point);
        if (seen.Z <= 0)
        {
            return (0, RemainsOutside);
        }

        float beyond = MathF.Max(MathF.Abs(seen.X - 0.5f), MathF.Abs(seen.Y - 0.5f)) - 0.5f;
        return (Math.Clamp(seen.X * 2 - 1, -1, 1) * WidestPan, float.Lerp(1, RemainsOutside, Math.Clamp(beyond / Edge, 0, 1)));
    }

    internal bool IsInView(Vector3 point) => Ear?.WorldToViewport(point) is null or { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 };

    protected override void OnOpen()
    {
        Stage.On(FramePhase.Device, BeginFrame);
        Stage.On(FramePhase.Visibility, SendChanges);
        Stage.Scenes.Unloaded.Subscribe(_ => EndScene());
    }

    protected override void OnClose()
    {
        Master.Stop();
        Mixer.Commit();
    }

    private void BeginFrame()
    {
        bool wasHeard = IsHeard;
        framesUnheard = Mixer.PulledFrames != pulledFrames ? 0 : framesUnheard + 1;
        pulledFrames = Mixer.PulledFrames;
        if (!IsHeard)
        {
            Mixer.Advance();
        }
        else if (!wasHeard)
        {
            offered.Banks.FirstOrDefault()?.WarmUp();
        }

        // Whoever hears of an end may start the next sound.
        for (int i = 0; i < Running.Count; i++)
        {
            if (Running[i].TakeEnd())
            {
                PlayingSound over = Running[i];
                Running.RemoveAt(i--);
                over.TellEnd();
                latelyHeard.Add(over.Clip);

                if (over.CanBeReused)
                {
                    spare.Push(over);
                }
            }
        }
    }

    private void SendChanges()
    {
        LastTouch.Update();
        foreground.Update(Running);
        ShareBeginning();
        if (IsHeard)
        {
            Beginnings.Read(Running, LastTouch.IsAnswered);
        }

        foreach (PlayingSound sound in Running)
        {
            sound.Update();
        }

        Mixer.Commit();
    }

    /// <summary>Ten things that begin in one frame are hardly louder than one.</summary>
    private void ShareBeginning()
    {
        float loudness = 0;
        foreach (PlayingSound sound in Running)
        {
            loudness += sound.IsNew ? sound.Channel.Levels.Gain * sound.Volume : 0;
        }

        float remains = LoudestBeginning / MathF.Max(LoudestBeginning, loudness);
        foreach (PlayingSound sound in Running)
        {
            sound.Volume *= sound.IsNew ? remains : 1;
            sound.IsNew = false;
        }
    }

    /// <summary>Loops and music end with their scene, and the next one finds everything as it was authored.</summary>
    private void EndScene()
    {
        foreach (PlayingSound sound in Running)
        {
            if (sound.EndsWithScene && !sound.Scene.IsRunning)
            {
                sound.Stop(SceneEndFade);
            }
        }

        foreach (SoundChannel channel in buses.Values.Concat(groups.Values).Concat(playlists.Values))
        {
            channel.Reset();
        }

        KeyPitch = 1;
        HasBeatJoined = false;
        Admission.Clear();
        answers.ForEach(static answer => answer.Dispose());
        answers.Clear();
        offered.Banks.ForEach(static bank => bank.Release());
        spare.Clear();
        ear = ear.OrNull();
    }

    private void Forget(SoundBank bank)
    {
        foreach (string name in bank.groups.Keys)
        {
            if (groups.Remove(name, out SoundGroup? group))
            {
                group.Stop(SceneEndFade);
            }
        }

        foreach (string name in bank.playlists.Keys)
        {
            if (playlists.Remove(name, out Playlist? playlist))
            {
                playlist.Stop(SceneEndFade);
            }
        }
    }

    private TChannel? Find<TChannel, TData>(
        string? name,
        Dictionary<string, TChannel> known,
        Func<SoundBank, Dictionary<string, TData>> list,
        Func<SoundSystem, string, TData, SoundBank, TChannel> make)
        where TChannel : SoundChannel
    {
        if (name != null && known.TryGetValue(name, out TChannel? channel))
        {
            return channel;
        }

        if (offered.Find(name, list) is not { } bank)
        {
            return null;
        }

        channel = make(this, name!, list(bank)[name!], bank);
        known.Add(name!, channel);
        return channel;
    }

    private SoundChannel MakeBus(string name)
    {
        float balance = offered.Banks.FindLast(bank => bank.buses.ContainsKey(name))?.buses[name] ?? 1;
        return buses[name] = new SoundChannel(this, name, Master, balance) { Remains = 1 };
    }

    private void Balance(SoundBank bank)
    {
        foreach ((string bus, float remains) in bank.wearsOff)
        {
            Bus(bus).Remains = remains;
        }

        foreach ((string bus, float remains) in bank.givesWay)
        {
            foreground.PutBehind(Bus(bus), remains);
        }
    }

    private Camera? FindEar()
    {
        foreach (Camera camera in Stage.Get<Visibility>().Cameras)
        {
            if (camera.target == null)
            {
                return camera;
            }
        }

        return null;
    }
}
