namespace Bravonauts.Casting;

/// <summary>Notes which behaviour assets one actor got, for whoever looks into a running scene.</summary>
public sealed class CachedActorBehaviours(IActor newActor)
{
    /// <summary>As it was called then.</summary>
    public readonly string actorName = newActor.ToString() ?? "";
    public readonly List<BehaviourSo> behaviours = [];

    public IActor Actor => newActor;

    public void Add(BehaviourSo behaviour) => behaviours.Add(behaviour);

    /// <summary>The first one that is equal.</summary>
    public void Remove(BehaviourSo behaviour) => behaviours.Remove(behaviour);
}
