using Bravonauts.Casting;
using R3;

namespace Bravonauts.Quests;

public static class SafeQuestStart
{
    /// <summary>The quest's results. One that fails, or ends without a word, lets the actor go: nobody must stay with it for ever.</summary>
    public static Observable<IActorQuest.QuestReturn> StartSafely(this IActorQuest quest, IActor actor, IActivity hostActivity) =>
        Cold.Attempt(() => quest.StartQuest(actor, hostActivity), quest).DefaultIfEmpty(IActorQuest.QuestReturn.Free);
}
