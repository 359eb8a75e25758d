namespace Bravonauts.Casting;

/// <summary>Says whether an actor may take part. Asked anew each time.</summary>
public interface IActorFilter
{
    bool IsAllowed(IActor actor);
}

public sealed class AlwaysPassActorFilter : IActorFilter
{
    public bool IsAllowed(IActor actor) => true;
}

public sealed class NeverPassActorFilter : IActorFilter
{
    public bool IsAllowed(IActor actor) => false;
}
