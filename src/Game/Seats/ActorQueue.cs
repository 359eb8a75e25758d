using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Seats;

/// <summary>
/// A row of places where characters wait their turn. Whoever uses it owns the characters; it only walks them to their places and lets them move up.
/// </summary>
public interface IActorQueue
{
    /// <summary>Those who lost their place to a quicker one and found no other.</summary>
    Observable<IActor> Dumped { get; }

    /// <summary>Who stands in front, a frame after that has changed.</summary>
    ReadOnlyObservableValue<IActor?> NextInLine { get; }

    int MaxCapacity { get; }

    /// <summary>Answers whether there is room.</summary>
    bool AddActor(IActor actor);

    /// <summary>Lets everybody move up from now on. The queue does this by itself.</summary>
    void AdvanceQueue();

    void RemoveActor(IActor actor);
}

public sealed class ActorQueue : Component, IActorQueue
{
    private const float GraceSeconds = 0.2f;
    private const float SecondsBeforeNextTry = 1;

    private static readonly IActorBehaviourQuery GoTo = ActorBehaviourQuery.Empty.AddTag(StandardBehaviourTags.GoTo, mustHave: true);
    private static readonly IActorBehaviourQuery BackToBase = ActorBehaviourQuery.Empty.AddTag(StandardBehaviourTags.BackToBase, mustHave: true);

    /// <summary>For as long as somebody is in the queue.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>The front first.</summary>
    [Required] public List<QueueSpot> spots = [];

    private readonly Subject<IActor> dumped = new();
    private readonly Subject<IActor> removed = new();

    /// <summary>Everybody in the queue, each with the watch that takes it out when it is destroyed.</summary>
    private readonly Dictionary<IActor, IDisposable> queuing = [];
    private bool isAdvancing;

    public Observable<IActor> Dumped => dumped;

    public ReadOnlyObservableValue<IActor?> NextInLine { get; private set; } = new ObservableValue<IActor?>();

    public int MaxCapacity => spots.Count;

    public bool AddActor(IActor actor)
    {
        if (spots.Find(spot => spot.ActorInSpot.Value == null) is not { } free)
        {
            return false;
        }

        if (!queuing.ContainsKey(actor))
        {
            queuing.Add(actor, actor.OnDestroyed.Subscribe(RemoveActor).AddTo(this));
            simpleBehaviours.ActivateBehaviours(actor, true);
        }

        Send(actor, free);
        return true;
    }

    public void AdvanceQueue()
    {
        if (isAdvancing)
        {
            return;
        }

        isAdvancing = true;
        for (int i = 1; i < spots.Count; i++)
        {
            (QueueSpot ahead, QueueSpot spot) = (spots[i - 1], spots[i]);
            spot.ActorInSpot
                .Select(actor => actor == null ? Observable.Empty<IActor>() : ahead.ActorInSpot.Where(before => before == null).Select(_ => actor))
                .Switch()
                .Subscribe(actor => MoveUp(actor, spot, ahead))
                .AddTo(this);
        }
    }

    public void RemoveActor(IActor actor)
    {
        if (spots.Find(spot => spot.ActorInSpot.Value == actor) is { } spot)
        {
            StopKeeping(actor);
            spot.ActorInSpot.Value = null;
        }

        Leave(actor);
        removed.OnNext(actor);
    }

    protected override void OnWake()
    {
        AdvanceQueue();
        if (spots.Count > 0)
        {
            NextInLine = spots[0].ActorInSpot.DelayFrame(1, GameTime.Frames).ToValue(this);
        }
    }

    private static void StopKeeping(IActor actor) => KeeperOf(actor)?.Stop();

    private static ITargetedBehaviour<(Vector3, Vector3, float), bool>? KeeperOf(IActor actor) =>
        BackToBase.Run<ITargetedBehaviour<(Vector3, Vector3, float), bool>>(actor).Behaviour;

    private static bool IsNearer(IActor one, IActor other, QueueSpot spot) =>
        Vector3.DistanceSquared(one.Place(), spot.transform!.Position) < Vector3.DistanceSquared(other.Place(), spot.transform.Position);

    private void Leave(IActor actor)
    {
        if (queuing.Remove(actor, out IDisposable? watch))
        {
            watch.Dispose();
            simpleBehaviours.ActivateBehaviours(actor, false);
        }
    }

    private void MoveUp(IActor actor, QueueSpot spot, QueueSpot ahead)
    {
        StopKeeping(actor);
        spot.ActorInSpot.Value = null;
        Send(actor, ahead);
    }

    /// <summary>Walks somebody to a place, for which others may be on their way too: the first to stand there has it.</summary>
    private void Send(IActor actor, QueueSpot spot)
    {
        Observable<bool> isLost = spot.ActorInSpot.Where(other => other != null && other != actor).Select(_ => false)
            .Merge(spot.Enroute.Where(other => other != actor && IsNearer(other, actor, spot)).Select(_ => false));
        spot.Enroute.OnNext(actor);
        isLost.Merge(Reach(actor, spot)).Take(1)
            .Until(removed.Where(gone => gone == actor))
            .Until(actor.OnDestroyed)
            .Subscribe(hasArrived => Settle(actor, spot, hasArrived))
            .AddTo(this);
    }

    /// <summary>Emits when it is there. Who was held up sets out again.</summary>
    private static Observable<bool> Reach(IActor actor, QueueSpot spot) =>
        GoTo.Stroll(actor, spot.transform!.Position, 0).SelectMany(hasArrived => hasArrived
            ? Observable.Return(true)
            : After.Seconds(SecondsBeforeNextTry).SelectMany(_ => Reach(actor, spot)));

    private void Settle(IActor actor, QueueSpot spot, bool hasArrived)
    {
        if (hasArrived)
        {
            Vector3 direction = spot.transform!.Forward;
            actor.GetActorComponent<IAnchoringComponent>()?.Face(direction);
            KeeperOf(actor)?.Activate((spot.transform.Position, direction, GraceSeconds));
            spot.ActorInSpot.Value = actor;
        }
        else if (!AddActor(actor))
        {
            Leave(actor);
            dumped.OnNext(actor);
        }
    }
}

/// <summary>A place in a queue. Who stands there looks along the transform.</summary>
[Authored]
public sealed class QueueSpot
{
    [Required] public Transform? transform;

    internal ObservableValue<IActor?> ActorInSpot { get; } = new();

    /// <summary>Each one who is sent here.</summary>
    internal Subject<IActor> Enroute { get; } = new();
}
