/*
 * Assigns each singer to a track for its kind of voice and makes tracks heard or silent through
 * custom events. OnWake builds a manager for each kind, which must happen before voices are added.
 * A track starts with its first voice and stops when its last one leaves; voices in between
 * trigger nothing.
 */
using Bravonauts.Sounds;

namespace Bravonauts.Places.SpaceStation;

/// <summary>The custom events that let a track be heard, and silence it.</summary>
[Authored]
public sealed class StartStopCustomEventMapping
{
    public string startCustomEvent = "";
    public string stopCustomEvent = "";
}

/// <summary>The tracks for one kind of voice.</summary>
[Authored]
public sealed class ChoirVoiceMapping
{
    public Trait? voiceTrait;
    public List<StartStopCustomEventMapping> customEventVariants = [];
}

public sealed class ChoirTrackController : MonoInterfaceInstaller<IChoirTrackController>, IChoirTrackController
{
    /// <summary>One for each kind of voice.</summary>
    public List<ChoirVoiceMapping> voiceMappings = [];

    private readonly Dictionary<ITrait, TrackManager> managers = [];
    /// <summary>
    /// Remembers the track of each source, so that removing it needs no trait.
    /// </summary>
    private readonly Dictionary<Transform, Track> activeVoices = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    public void AddVoiceToTrack(Transform source, ITrait voiceTrait)
    {
        // A source that already sings, or a trait without a manager, is ignored before Next is
        // called, so it uses up no turn.
        if (!activeVoices.ContainsKey(source) && managers.TryGetValue(voiceTrait, out TrackManager? manager))
        {
            Track track = manager.Next();
            activeVoices.Add(source, track);
            track.Voices.Add(source);
            if (track.Voices.Count == 1)
            {
                audioService.TriggerCustomEvent(track.Events.startCustomEvent, source);
            }
        }
    }

    public void RemoveVoiceFromTrack(Transform source)
    {
        if (activeVoices.Remove(source, out Track? track))
        {
            track.Voices.Remove(source);
            // The event is sent from the last source to leave, which need not be the one that
            // started the track.
            if (track.Voices.Count == 0)
            {
                audioService.TriggerCustomEvent(track.Events.stopCustomEvent, source);
            }
        }
    }

    protected override void OnWake()
    {
        foreach (ChoirVoiceMapping kind in voiceMappings)
        {
            // Each trait may be listed only once, as Add throws on a second one.
            managers.Add(kind.voiceTrait!, new TrackManager([.. kind.customEventVariants.Select(static events => new Track(events, []))]));
        }
    }

    private sealed record Track(StartStopCustomEventMapping Events, List<Transform> Voices);

    /// <summary>Deals voices over tracks in turn, whoever has left in between.</summary>
    private sealed class TrackManager(Track[] tracks)
    {
        private int trackIndex;

        /// <summary>
        /// With three tracks the voices go to 0, 1, 2 and then 0 again. There must be at least one
        /// track, or the remainder throws.
        /// </summary>
        public Track Next() => tracks[trackIndex++ % tracks.Length];
    }
}
