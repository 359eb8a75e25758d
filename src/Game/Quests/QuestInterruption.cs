using Bravonauts.Casting;
using R3;
using QuestReturn = quillory.bulkavalorix.castingSystem.IActorQuest.QuestReturn;

namespace Bravonauts.Quests;

internal static class QuestInterruption
{
    /// <summary>
    /// The result of a way there: whether the actor arrived. It is cut short when the activity loses the actor or somebody else
    /// takes the place, and it always has a result.
    /// </summary>
    public static Observable<QuestReturn> AsQuest<T>(
        this Observable<T> way,
        Func<T, bool> hasArrived,
        ICastingService castingService,
        IActor actor,
        IActivity hostActivity,
        ISnapPeg? placeToKeepFree = null)
    {
        Observable<QuestReturn> isTaken = placeToKeepFree?.PeggedActors.Where(static pegged => pegged != null)
            .Select(static _ => QuestReturn.Interrupted) ?? Observable.Empty<QuestReturn>();
        return isTaken.Merge(way.WhileOwned(castingService, actor, hostActivity)
                .Select(value => hasArrived(value) ? QuestReturn.Free : QuestReturn.Interrupted).DefaultIfEmpty(QuestReturn.Interrupted))
            .Take(1);
    }

    /// <summary>Switches behaviours on for as long as the quest runs; they are off before its result is told.</summary>
    public static Observable<QuestReturn> With(
        this Observable<QuestReturn> quest,
        SimpleBehavioursActivactor behaviours,
        ICastingService castingService,
        IActor actor,
        IActivity hostActivity)
    {
        Stay quester = castingService.BeginStay(actor, hostActivity);
        quester.Activate(behaviours);
        return quest.Do(_ => quester.Dispose(), onDispose: quester.Dispose);
    }
}
