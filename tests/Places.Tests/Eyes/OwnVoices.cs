/*
 * Checks that a line spoken through a sound component belongs to that component's own collection.
 * Hear queues voice and clip when a sound starts; Look learns the lines of each queued voice,
 * judges the clip and empties the queue. Faults is a set, so the same words appear once.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Nobody speaks with somebody else's voice.</summary>
internal sealed class OwnVoices : IEye, IDisposable
{
    private readonly SoundSystem sounds;
    private readonly IDisposable listening;
    private readonly List<(SoundMapCollectionBaseSo Voice, AudioClip Line)> said = [];
    /// <summary>
    /// From a clip to the names of the voices that have it. It grows as voices are heard, so a line
    /// is known to be another's once that other has spoken.
    /// </summary>
    private readonly Dictionary<AudioClip, HashSet<string>> speakers = [];
    private readonly HashSet<string> faults = [];

    public OwnVoices(Stage stage)
    {
        sounds = stage.Get<SoundSystem>();
        listening = sounds.Started.Subscribe(Hear);
    }

    public IEnumerable<string> Faults => faults;

    public void Look()
    {
        foreach ((SoundMapCollectionBaseSo voice, AudioClip line) in said)
        {
            // Has to come before the check, so that a voice's own lines are known as its own.
            GetToKnow(voice);
            // A clip that is in no "vo_" group learned so far has no entry and is not judged.
            if (speakers.TryGetValue(line, out HashSet<string>? own) && !own.Contains(voice.Name))
            {
                faults.Add($"{voice.Name} says {line.Name}");
            }
        }

        said.Clear();
    }

    public void Dispose() => listening.Dispose();

    private void Hear(PlayingSound sound)
    {
        if (sound.Origin?.SceneObject.GetInParents<SoundComponent>()?.collection is { } voice)
        {
            said.Add((voice, sound.Clip));
        }
    }

    private void GetToKnow(SoundMapCollectionBaseSo voice)
    {
        // A group that can't be found adds no clips. Learning a voice again changes nothing, as
        // its name is in the set already.
        foreach (AudioClip line in voice.SoundMaps.Where(static map => map.SoundGroup.StartsWith("vo_", StringComparison.Ordinal))
            .SelectMany(map => sounds.FindGroup(map.SoundGroup)?.Variations ?? []).Select(static take => take.Clip))
        {
            (speakers.TryGetValue(line, out HashSet<string>? known) ? known : speakers[line] = []).Add(voice.Name);
        }
    }
}
