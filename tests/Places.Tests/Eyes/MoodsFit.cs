/*
 * Compares the mood of a spoken line with the move its speaker shows at the next look. Hear is
 * called when a sound starts and queues the speaker with his line; Look reads the animators, adds
 * to the tallies and empties the queue. Faults gives the pairs of line and move that clashed at
 * least three times and in more than half of their samples. Dispose ends the listening.
 */
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Nobody waves and grumbles, or shakes his head and laughs.</summary>
internal sealed class MoodsFit : IEye, IDisposable
{
    private const int Often = 3;

    /// <summary>
    /// A move that is in neither set says nothing about the mood and is not counted.
    /// </summary>
    private static readonly HashSet<string> Glad = ["Cheer", "Happy", "Laugh", "Wave", "Savour", "Dance", "Clap", "Salute"];
    private static readonly HashSet<string> Upset = ["Negative reaction", "Freak out", "Lose balance", "Dizzy", "Disbelieve"];
    private static readonly string[] GladLines = ["_yay", "_happy", "_laugh", "_celebrate", "_giggle", "_whee", "_yum"];
    private static readonly string[] UpsetLines = ["_sad", "_angry", "_cross", "_uh_oh", "_defeat", "_threaten", "_oof"];

    private readonly IDisposable listening;
    private readonly List<(SceneObject Who, bool IsGlad, string Line)> said = [];
    private readonly Dictionary<string, (int All, int Odd)> moods = [];

    public MoodsFit(Stage stage) => listening = stage.Get<SoundSystem>().Started.Subscribe(Hear);

    public IEnumerable<string> Faults => moods.Where(static mood => mood.Value.Odd >= Often && 2 * mood.Value.Odd > mood.Value.All)
        .Select(static mood => mood.Key);

    /// <summary>Somebody begins to move a moment after he has begun to speak.</summary>
    public void Look()
    {
        // Who was destroyed between his line and this look is passed over.
        foreach ((SceneObject who, bool isGlad, string line) in said.Where(static it => it.Who.Exists()))
        {
            Animator? animator = who.Get<MonoActor>()?.GetActorComponent<IAnimatorComponent>()?.Animator ?? who.Get<Puppet>()?.Animator;
            // Moves are read from the layer with index 1, so an animator with a single layer has
            // nothing to ask.
            string? move = animator is { LayerCount: > 1 } ? animator.CurrentState(1).Name.ToString() : null;
            if (move != null && (Glad.Contains(move) || Upset.Contains(move)))
            {
                string mood = $"{who.Name.Replace("(Clone)", "")} says {line}, and shows {move}";
                (int all, int odd) = moods.GetValueOrDefault(mood);
                // They clash when one is glad and the other is not: a "_laugh" with "Dizzy"
                // compares true with false and adds 1 to odd.
                moods[mood] = (all + 1, odd + (isGlad == Glad.Contains(move) ? 0 : 1));
            }
        }

        said.Clear();
    }

    public void Dispose() => listening.Dispose();

    private void Hear(PlayingSound sound)
    {
        // Numbered takes count as one line: "x_laugh_02" becomes "x_laugh", which ends with
        // "_laugh".
        string clip = sound.Clip.Name.TrimEnd([.. "0123456789_"]);
        string? line = Array.Find(GladLines, clip.EndsWith) ?? Array.Find(UpsetLines, clip.EndsWith);
        // The speaker is looked for upwards from where the sound comes from. Without an origin, or
        // outside an actor or puppet, there is none, and the sound is ignored.
        SceneObject? who = sound.Origin?.SceneObject.GetInParents<MonoActor>()?.SceneObject ?? sound.Origin?.SceneObject.GetInParents<Puppet>()?.SceneObject;
        if (line != null && who != null)
        {
            said.Add((who, GladLines.Contains(line), line[1..]));
        }
    }
}
