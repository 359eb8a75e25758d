using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>What somebody has to do in a scene of the concert.</summary>
[Authored]
public sealed class ActorQuestMapping
{
    [Required] public MonoActor? actor;

    /// <summary>Carries the <see cref="IActorQuest"/>.</summary>
    [Required] public SceneObject? questObject;

    public IActorQuest Quest => field ??= questObject!.Get<IActorQuest>()!;
}

internal static class ActorQuests
{
    /// <summary>Nobody who has lost the way may keep all others waiting.</summary>
    private const float LongestSeconds = 12;

    /// <summary>All begin at once. Answers when the last of them has done; at once if there is nothing to do.</summary>
    public static Observable<Unit> Run(this IEnumerable<ActorQuestMapping> quests, IActivity host) =>
        Join.AllEnded([.. quests.Select(task => task.Quest.StartSafely(task.actor!, host).Timeout(LongestSeconds, IActorQuest.QuestReturn.Free))]);
}
