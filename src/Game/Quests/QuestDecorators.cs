using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Quests;

/// <summary>The ground of quests that are another quest with one thing changed.</summary>
public abstract class QuestDecorator : Component, IActorQuest
{
    /// <summary>Carries the other quest.</summary>
    [Required] public SceneObject? decoratee;

    private IActorQuest quest = null!;

    public virtual bool CanPerform(IActor actor, IActivity hostActivity) => quest.CanPerform(actor, hostActivity);

    public virtual Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => quest.StartQuest(actor, hostActivity);

    protected override void OnWake() => quest = decoratee!.Get<IActorQuest>()!;
}

/// <summary>Only for some actors.</summary>
public sealed class ActorFilterQuestDecorator : QuestDecorator
{
    /// <summary>The <see cref="IActorFilter"/>.</summary>
    [Required] public Component? actorFilter;

    public override bool CanPerform(IActor actor, IActivity hostActivity) =>
        ((IActorFilter)actorFilter!).IsAllowed(actor) && base.CanPerform(actor, hostActivity);
}

/// <summary>Not twice in a row for the same actor.</summary>
public sealed class DontRepeatActorsQuestDecorator : QuestDecorator
{
    private IActor? lastActor;

    public override bool CanPerform(IActor actor, IActivity hostActivity) => actor != lastActor && base.CanPerform(actor, hostActivity);

    public override Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
    {
        lastActor = actor;
        return base.StartQuest(actor, hostActivity);
    }
}

/// <summary>Always with the same result.</summary>
public sealed class ForceQuestReturnDecorator : QuestDecorator
{
    public IActorQuest.QuestReturn forcedReturn;

    public override Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity) =>
        base.StartQuest(actor, hostActivity).Select(_ => forcedReturn);
}

/// <summary>Only for so many actors at a time.</summary>
public sealed class LimitNumberOfActorsQuestDecorator : QuestDecorator
{
    public int maximumNumberOfActors = 1;

    private int currentNumberOfActors;

    public override bool CanPerform(IActor actor, IActivity hostActivity) =>
        currentNumberOfActors < maximumNumberOfActors && base.CanPerform(actor, hostActivity);

    public override Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        currentNumberOfActors++;
        IDisposable leaving = Disposable.Create(() => currentNumberOfActors--);
        return Cold.Defer(() => base.StartQuest(actor, hostActivity)).Do(onCompleted: _ => leaving.Dispose(), onDispose: leaving.Dispose);
    });
}

/// <summary>Only for those who are near.</summary>
public sealed class MaxDistanceQuestDecorator : QuestDecorator
{
    [Required] public Transform? reference;
    public float maxDistance;

    public override bool CanPerform(IActor actor, IActivity hostActivity) =>
        Vector3.DistanceSquared(actor.Place("default"), reference!.Position) <= maxDistance * maxDistance
        && base.CanPerform(actor, hostActivity);
}

/// <summary>Only while one of these pegs is free.</summary>
public sealed class AnyOpenSnapPegQuestDecorator : Component, IActorQuest
{
    /// <summary>Carries the other quest.</summary>
    [Required] public SceneObject? sourceQuestObject;
    public List<MonoSnapPeg> snapPegs = [];

    private IActorQuest sourceQuest = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) => snapPegs.Exists(peg => peg.IsEmpty());

    public Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity) =>
        CanPerform(actor, hostActivity) ? sourceQuest.StartQuest(actor, hostActivity) : Observable.Return(IActorQuest.QuestReturn.Free);

    protected override void OnWake() => sourceQuest = sourceQuestObject!.Get<IActorQuest>()!;
}

/// <summary>Only for those who hold the right thing.</summary>
public sealed class IfHoldingAcceptablePropQuestDecorator : Component, IActorQuest
{
    /// <summary>Carries the other quest.</summary>
    [Required] public SceneObject? questObject;
    [Required] public TraitBasedActorFilter? acceptablePropFilter;

    /// <summary>Can be given to anybody: who holds nothing of the kind is done with it at once.</summary>
    public bool overrideCanPerform = true;

    public bool CanPerform(IActor actor, IActivity hostActivity) => overrideCanPerform || IsHoldingAcceptableProp(actor);

    public Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => IsHoldingAcceptableProp(actor)
        ? questObject!.Get<IActorQuest>()!.StartQuest(actor, hostActivity)
        : Observable.Return(IActorQuest.QuestReturn.TryToRecast);

    private bool IsHoldingAcceptableProp(IActor actor) =>
        actor.GetActorComponent<INewInventoryComponent>()?.IsHoldingAny(acceptablePropFilter!) == true;
}
