using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Somebody behind a counter makes a thing, takes it into the hand and puts it on the counter. Who is asked for it belongs to the activity
/// that owns the things, too.
/// </summary>
public sealed class ServePropBehaviourSo : BehaviourSo<ServePropBehaviour, ServePropBehaviourSo>
{
    public string reactionTrigger = "ServeProp";

    /// <summary>By which hand it is taken.</summary>
    public BehaviourDescriptor hold = Can.HoldRight;

    /// <summary>No longer the seller's when the thing is in its hand.</summary>
    public Trait? holdTrait;

    protected override void Register(IActor actor, ServePropBehaviour behaviour) => actor.AddBehaviour<IServePropBehaviour>(behaviour);
}

public sealed class ServePropBehaviour(IActor actor, ServePropBehaviourSo settings)
    : RunningBehaviour<ServePropBehaviourSo>(actor, settings), IServePropBehaviour
{
    private const float SecondsToMake = 0.35f;
    private const float SecondsInHand = 1;

    private readonly Subject<Unit> stopped = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>Answers whether it lies on the counter. Without a free hand nothing is made.</summary>
    public Observable<bool> Activate((MonoActor, ISnapPeg, ISnapPeg) target) => Cold.Defer(() =>
        Settings.hold.Run<IHoldActorBehaviour>(Actor).Behaviour is { } hand && hand.IsPegOpen()
            ? Run(_ => Serve(hand, target.Item1, target.Item2, target.Item3)).Merge(stopped.Select(static _ => false)).Take(1)
            : Observable.Return(false));

    public override void Stop()
    {
        stopped.OnNext(Unit.Default);
        base.Stop();
    }

    private Observable<bool> Serve(IHoldActorBehaviour hand, MonoActor template, ISnapPeg spawnPeg, ISnapPeg counter)
    {
        IActivity owner = castingService.GetActorOwner(Actor);
        MonoActor thing = template.Spawn(spawnPeg.ApproachPosition(), Quaternion.Identity);
        castingService.RegisterActor(thing, owner);
        spawnPeg.PegActor(thing, "base", matchRotation: true);
        Need<IAnimatorComponent>().Animator.SetTrigger(Settings.reactionTrigger);
        return After.Seconds(SecondsToMake)
            .Do(_ =>
            {
                spawnPeg.UnpegActor();
                hand.Activate((thing, "hold"));
                Actor.Set(Settings.holdTrait, false);
            })
            .SelectMany(static _ => After.Seconds(SecondsInHand))
            .Select(_ => PutDown());

        // It may have been taken out of the hand.
        bool PutDown()
        {
            if (!Actor.Holds(thing))
            {
                return false;
            }

            Need<INewInventoryComponent>().RemoveActor(thing, owner, free: false);
            hand.Stop();
            counter.PeggedActors.Value?.DestroyIt();
            counter.UnpegActor();
            return counter.PegActor(thing, "base", matchRotation: true);
        }
    }
}
