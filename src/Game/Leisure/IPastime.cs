using Bravonauts.Casting;

namespace Bravonauts.Leisure;

/// <summary>Something to do for whoever has nothing to do. It ends by itself, or as soon as somebody else wants the actor.</summary>
public interface IPastime
{
    /// <summary>Whether nobody leaves his place for it.</summary>
    bool IsOnTheSpot => false;

    /// <summary>Answers whether it has begun: not if the actor can't, or has no place to do it.</summary>
    bool TryBegin(IActor actor);
}
