/*
 * Turns each sound that starts during a play into a note under its maker and clip, and keeps it
 * until it has ended. The constructor subscribes, Listen drops what is over, and Dispose lets the
 * rest tell what they know. Listen therefore has to be called again and again, and Dispose last.
 */
using R3;

namespace Rehearsals;

/// <summary>Notes what sounds and where.</summary>
internal sealed class StoryEar : IDisposable
{
    private readonly Stage stage;
    private readonly StoryNotes notes;
    private readonly IDisposable listening;
    private readonly List<HeardSound> all = [];

    public StoryEar(Stage stage, StoryNotes notes)
    {
        (this.stage, this.notes) = (stage, notes);
        SoundSystem sounds = stage.Get<SoundSystem>();
        // Loops that are already playing won't be announced by the subscription below, so they are
        // taken up here; other sounds under way are left out.
        foreach (PlayingSound sound in sounds.Playing.Where(static sound => sound.IsLoop).ToArray())
        {
            Hear(sound);
        }

        listening = sounds.Started.Subscribe(Hear);
    }

    private float Now => (float)stage.Clock.RealNow.TotalSeconds;

    public void Listen() => all.RemoveAll(heard => heard.HasEnded(Now));

    /// <summary>What doesn't fall silent is only known at the end.</summary>
    public void Dispose()
    {
        listening.Dispose();
        all.ForEach(static heard => heard.Tell());
    }

    private void Hear(PlayingSound sound)
    {
        string clip = $"\"{StoryEye.NameOf(sound.Clip.Name)}\"";
        StoryNote note = sound.Origin.OrNull() is { } origin
            ? notes.Note($"{StoryEye.NameOf(StoryEye.OwnerOf(origin.SceneObject).Name)} {clip}", Now, origin.Position)
            : notes.Note(clip, (StoryTrait.Second, Now));
        all.Add(new HeardSound(sound, note, Now));
    }
}
