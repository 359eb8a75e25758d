using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Something that an actor can do. Nobody asks for it by class: activities look for a kind and for tags.
/// </summary>
public interface IActorBehaviour
{
    IReadOnlySet<IBehaviourTag> Tags { get; }

    void Stop();
}

/// <summary>Switched on and off.</summary>
public interface ISimpleBehaviour : IActorBehaviour
{
    ReadOnlyObservableValue<bool> IsActive { get; }

    /// <summary>Answers whether it started.</summary>
    bool Activate();
}

/// <summary>Runs once; the stream ends with the run.</summary>
public interface IEphemeralBehaviour<T> : IActorBehaviour
{
    Observable<T> Activate();
}

/// <summary>Lasts, and is aimed at something.</summary>
public interface ITargetedBehaviour<in T, out K> : IActorBehaviour
{
    ReadOnlyObservableValue<bool> IsActive { get; }

    K Activate(T target);
}

/// <summary>Runs once toward something.</summary>
public interface ITargetedEphemeralBehaviour<in T, K> : IActorBehaviour
{
    Observable<K> Activate(T target);
}

/// <summary>Holds something at a place that can be full or out of reach.</summary>
public interface IHoldBehaviour<in T, out K> : ITargetedBehaviour<T, K>
{
    bool CanSnap(Vector3 finalPos, Vector3 moveDirection);

    bool IsPegOpen();
}

/// <summary>Whether an actor was pegged, and otherwise who stood in the way.</summary>
public readonly record struct PegActorResponse(bool Result, IEnumerable<IActor> BlockedByActors);
