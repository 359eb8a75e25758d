namespace Bravonauts.Casting;

/// <summary>How much somebody wants an actor. Each owner weighs it by its own rule.</summary>
public enum UrgencyLevel
{
    Low = 0,
    Normal = 1,
    High = 2,
}

/// <summary>The answer to a request for an actor.</summary>
public readonly record struct CastingResponse(bool Result, IActor Actor);
