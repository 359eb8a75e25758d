using R3;

namespace Bravonauts.Casting;

/// <summary>A cast member: a character, a vehicle, food, a prop that acts. Everything about it is found through this.</summary>
public interface IActor : ITraited
{
    /// <summary>What a person would call it.</summary>
    string Name { get; }

    /// <summary>The identity text of its object, the same for all copies.</summary>
    string Id { get; }

    TraitCache Traits { get; }

    /// <summary>Emits once when it is asked to end; its object still exists.</summary>
    Observable<Unit> Destroyed { get; }

    /// <summary>Emits the actor when its object has ended, however that came.</summary>
    Observable<IActor> OnDestroyed { get; }

    T? GetActorComponent<T>() where T : class;

    /// <summary>The behaviours registered for exactly this kind, in order of registration.</summary>
    IReadOnlyList<T> GetActorBehaviours<T>() where T : class, IActorBehaviour;

    void AddBehaviour<T>(T behaviour) where T : class, IActorBehaviour;

    void DestroyIt();
}
