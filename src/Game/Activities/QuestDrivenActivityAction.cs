using Bravonauts.Casting;
using Bravonauts.Quests;
using R3;

namespace Bravonauts.Activities;

/// <summary>Gives a quest to each actor it gets. The result says whether the actor gets it again, is let go, or stays without one.</summary>
public sealed class QuestDrivenActivityAction : SimpleActivityAction
{
    /// <summary>Carries the quest, which may consist of others.</summary>
    [Required] public SceneObject? rootQuestObject;

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActorQuest rootQuest = null!;

    protected override void AfterAwake() => rootQuest = rootQuestObject!.Get<IActorQuest>()!;

    protected override void OnResponse(IActor actor, IActivity activity, bool isAccepted)
    {
        if (isAccepted)
        {
            Begin(actor, activity);
        }
    }

    private void Begin(IActor actor, IActivity host)
    {
        // A quest that takes no time is over before everybody knows that the actor is here: its result waits for the next frame.
        bool isBeginning = true;
        rootQuest.StartSafely(actor, host)
            .SelectMany(result => isBeginning ? After.Frames().Select(_ => result) : Observable.Return(result))
            .Until(this.WhenActorReleased(actor))
            .Subscribe(result => End(actor, host, result))
            .AddTo(this);
        isBeginning = false;
    }

    private void End(IActor actor, IActivity host, IActorQuest.QuestReturn result)
    {
        bool isHere = castingService.IsOwner(actor, host);
        if (result == IActorQuest.QuestReturn.Free && isHere)
        {
            ReleaseActor(actor);
        }
        else if (result == IActorQuest.QuestReturn.TryToRecast && isHere)
        {
            Begin(actor, host);
        }
        else if (result == IActorQuest.QuestReturn.TryToRecast)
        {
            RequestActor(actor);
        }
    }
}
