namespace Bravonauts.Casting;

/// <summary>
/// A behaviour query as content writes it down. Built once; later edits are not seen. One that was left empty finds nothing:
/// who names no behaviour wants none, and not whatever the actor happens to have first.
/// </summary>
[Authored]
public sealed class BehaviourDescriptor : IActorBehaviourQuery
{
    public List<ScriptableBehaviourTag> mustHaves = [];
    public List<ScriptableBehaviourTag> niceToHaves = [];
    public List<ScriptableBehaviourTag> cannotHaves = [];

    private ActorBehaviourQuery? query;

    private bool IsEmpty => mustHaves.Count + niceToHaves.Count + cannotHaves.Count == 0;

    public ActorBehaviourQuery BuildQuery() =>
        query ??= new ActorBehaviourQuery([.. mustHaves], [.. niceToHaves], [.. cannotHaves]);

    public IActorBehaviourQueryResult<T> Run<T>(IActor target) where T : class, IActorBehaviour =>
        IsEmpty ? new ActorBehaviourQueryResult<T>(null, BuildQuery()) : BuildQuery().Run<T>(target);

    public IActorBehaviourQuery AddTag(IBehaviourTag tag, bool mustHave) => BuildQuery().AddTag(tag, mustHave);
}
