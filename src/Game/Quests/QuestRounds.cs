using Bravonauts.Casting;
using R3;

namespace Bravonauts.Quests;

/// <summary>
/// Keeps actors busy with quests in the name of an activity. The result of each quest says whether the actor gets another one,
/// is fetched back, or is freed.
/// </summary>
internal sealed class QuestRounds(
    ICastingService castingService,
    Component owner,
    IActivity host,
    Func<IActor, IActorQuest?> choose,
    Predicate<IActor> tryTake,
    IActorFilter? filter = null)
{
    private const float SecondsBeforeNextChoice = 1;

    private readonly HashSet<IActor> beginning = [];

    /// <summary>Gives the actor a quest. One that the activity doesn't have is asked for first.</summary>
    public void Give(IActor actor)
    {
        if (actor.Exists() && filter?.IsAllowed(actor) != false && (castingService.IsOwner(actor, host) || tryTake(actor)))
        {
            Begin(actor);
        }
    }

    /// <summary>Gives a quest to an actor that the activity has.</summary>
    public void Begin(IActor actor)
    {
        if (choose(actor) is not { } quest)
        {
            After.Seconds(SecondsBeforeNextChoice).Until(castingService.WhenLost(actor, host)).Subscribe(_ => Begin(actor)).AddTo(owner);
            return;
        }

        beginning.Add(actor);
        try
        {
            quest.StartSafely(actor, host).Subscribe(result => End(actor, result)).AddTo(owner);
        }
        finally
        {
            beginning.Remove(actor);
        }
    }

    private void End(IActor actor, IActorQuest.QuestReturn result)
    {
        if (result != IActorQuest.QuestReturn.TryToRecast && !castingService.IsOwner(actor, host))
        {
            return;
        }

        if (result == IActorQuest.QuestReturn.Free)
        {
            castingService.Free(actor, host);
        }
        else if (beginning.Contains(actor))
        {
            // Quests that take no time would never let the frame go on.
            After.Frames().Subscribe(_ => Give(actor)).AddTo(owner);
        }
        else
        {
            Give(actor);
        }
    }
}
