using System.Runtime.CompilerServices;
using Bravonauts.Casting;
using R3;

namespace Rehearsals;

/// <summary>Complains of endless sounds that run twice at once from one cause, or go on when what makes them is not there any more.</summary>
internal sealed class LoopWatch : Component
{
    private const float SecondsBetweenLooks = 0.25f;

    /// <summary>Of a sound that fades out.</summary>
    private const float LongestEnd = 2.6f;
    private const float Audible = 0.02f;

    private readonly ConditionalWeakTable<PlayingSound, Findings> findings = [];

    public static void Watch(Scene scene) => scene.Create("Loop watch").Add<LoopWatch>();

    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks).Subscribe(_ => Look()).AddTo(this);

    private void Look()
    {
        PlayingSound[] loops = [.. Stage.Get<SoundSystem>().Playing.Where(static sound =>
            sound is { IsLoop: true, IsPlaying: true, Channel.IsMuted: false } && sound.Volume * sound.Channel.Volume > Audible)];
        foreach (PlayingSound loop in loops)
        {
            Findings found = findings.GetOrCreateValue(loop);
            found.Looks++;
            if (found.Orphaned.IsTooLong(HasBody(loop, evenHidden: true) && !HasBody(loop), SecondsBetweenLooks, LongestEnd))
            {
                Log.Error($"{loop.Clip.Name} goes on though {loop.Origin!.SceneObject.Path} is hidden.");
            }

            bool isSecond = Array.Exists(loops, other => other.Clip.Name == loop.Clip.Name && CauseOf(other) == CauseOf(loop)
                && !AreTwoOfAKind(other, loop) && findings.GetOrCreateValue(other).Looks > found.Looks + 1);
            if (found.Doubled.IsTooLong(isSecond, SecondsBetweenLooks, LongestEnd))
            {
                Log.Error($"{loop.Clip.Name} sounds twice at once, now also from {loop.Origin.OrNull()?.SceneObject.Path ?? "nowhere"}.");
            }
        }
    }

    /// <summary>A thing's parts are one cause. What has no body sounds for what it belongs to, or for the whole place.</summary>
    private static SceneObject? CauseOf(PlayingSound loop) => loop.Origin.OrNull() is not { } origin ? null
        : origin.SceneObject.GetInParents<MonoActor>()?.SceneObject ?? (HasBody(loop, evenHidden: true) ? origin : origin.Parent)?.SceneObject;

    /// <summary>Two blowers may hum, each for itself.</summary>
    private static bool AreTwoOfAKind(PlayingSound one, PlayingSound other) =>
        one.Origin != other.Origin && one.Origin.OrNull()?.SceneObject.Name == other.Origin.OrNull()?.SceneObject.Name;

    private static bool HasBody(PlayingSound loop, bool evenHidden = false) =>
        loop.Origin.OrNull()?.SceneObject.GetAllInChildren<Renderer>(evenHidden).Exists(look => evenHidden || look.IsOn) == true;

    private sealed class Findings
    {
        /// <summary>What begins together, such as all the fans of a place, belongs together.</summary>
        public int Looks;
        public Spell Orphaned;
        public Spell Doubled;
    }
}
