/*
 * Hands a stream of places and two numbers to the actor's fly component, and takes them back when
 * the behaviour ends. Activate first switches the behaviour on, then feeds the stream into a value
 * that the flight reads. The work registered in OnActive undoes this: it cuts the stream and stops
 * the flight.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Flies after a moving point.</summary>
public sealed class TargetedFollowTargetBehaviourSo : BehaviourSo<TargetedFollowTargetBehaviour, TargetedFollowTargetBehaviourSo>
{
    /// <summary>The actor carries it as long as it follows.</summary>
    public Trait? traitToAdd;

    protected override void Register(IActor actor, TargetedFollowTargetBehaviour behaviour) => actor.AddBehaviour<IFollowTargetBehaviour>(behaviour);
}

public sealed class TargetedFollowTargetBehaviour(IActor actor, TargetedFollowTargetBehaviourSo settings)
    : SwitchedBehaviour<TargetedFollowTargetBehaviourSo>(actor, settings), IFollowTargetBehaviour
{
    private readonly SerialDisposable watching = new();

    public bool Activate((Observable<Vector3>, float, float) target)
    {
        if (!SwitchOn())
        {
            return false;
        }

        (Observable<Vector3> places, float speed, float stoppingRadius) = target;
        var latest = ObservableValue<Vector3>.Unset();
        // A new target replaces the old subscription, which the SerialDisposable disposes, so two
        // streams never feed a flight at once.
        watching.Disposable = places.Subscribe(latest.Set);
        Need<IFlyComponent>().StartFollowing(latest, speed, stoppingRadius);
        return true;
    }

    protected override void OnActive(CompositeDisposable work)
    {
        Actor.Mark(Settings.traitToAdd, work);
        work.Add(Disposable.Create(() =>
        {
            // Assigning an empty one ends the subscription but leaves the holder usable; disposing
            // the holder would kill each later subscription at once.
            watching.Disposable = Disposable.Empty;
            Actor.GetActorComponent<IFlyComponent>()?.StopFollowing();
        }));
    }
}
