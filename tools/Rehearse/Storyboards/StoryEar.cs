using R3;

namespace Rehearsals;

/// <summary>Notes what sounds and where, and how long if it breaks off before its own end.</summary>
internal sealed class StoryEar : IDisposable
{
    /// <summary>Seconds. So much of an end nobody misses.</summary>
    private const float LeastRest = 0.5f;

    private readonly Stage stage;
    private readonly StoryNotes notes;
    private readonly IDisposable listening;
    private readonly List<Heard> all = [];

    public StoryEar(Stage stage, StoryNotes notes)
    {
        (this.stage, this.notes) = (stage, notes);
        listening = stage.Get<SoundSystem>().Started.Subscribe(Hear);
    }

    private float Now => (float)stage.Clock.RealNow.TotalSeconds;

    public void Listen() => all.RemoveAll(HasEnded);

    /// <summary>What doesn't fall silent is only known at the end.</summary>
    public void Dispose()
    {
        listening.Dispose();
        foreach (PlayingSound sound in stage.Get<SoundSystem>().Playing.Where(static sound => sound.IsLoop && sound.IsPlaying))
        {
            notes.Note($"\"{StoryEye.NameOf(sound.Clip.Name)}\" goes on");
        }
    }

    private static float LoudnessOf(PlayingSound sound) => sound.Channel.IsMuted ? 0 : sound.Volume * sound.Channel.Volume;

    private void Hear(PlayingSound sound)
    {
        string clip = $"\"{StoryEye.NameOf(sound.Clip.Name)}\"";
        Dictionary<string, float>? note = sound.Origin.OrNull() is { } origin
            ? notes.Note($"{StoryEye.NameOf(StoryEye.OwnerOf(origin.SceneObject).Name)} {clip}", Now, origin.Position)
            : notes.Note(clip, (StoryTrait.Second, Now));
        if (note != null)
        {
            note[StoryTrait.Loud] = LoudnessOf(sound);
            all.Add(new Heard(sound, note, Now));
        }
    }

    private bool HasEnded(Heard heard)
    {
        PlayingSound sound = heard.Sound;
        if (sound.IsPlaying)
        {
            heard.Rest = sound.Clip.Seconds - (float)sound.Position / sound.Clip.Rate;
            heard.Note[StoryTrait.Loud] = MathF.Max(heard.Note[StoryTrait.Loud], LoudnessOf(sound));
            return false;
        }

        if (sound.IsLoop || heard.Rest > LeastRest)
        {
            heard.Note[StoryTrait.Lasts] = Now - heard.Since;
        }

        return true;
    }

    private sealed class Heard(PlayingSound sound, Dictionary<string, float> note, float since)
    {
        public PlayingSound Sound => sound;
        public Dictionary<string, float> Note => note;
        public float Since => since;

        /// <summary>Seconds that were still to come at the last look.</summary>
        public float Rest { get; set; }
    }
}
