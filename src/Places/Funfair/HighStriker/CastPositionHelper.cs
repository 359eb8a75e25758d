namespace Bravonauts.Places.Funfair;

/// <summary>Where everybody waits for his turn.</summary>
[Authored]
public sealed class CastPositionHelper
{
    public List<CastToPositionMapping> castToPositionMappings = [];

    /// <summary>None for somebody who has no place of his own.</summary>
    public Vector3? GetActorWaitPos(IActor actor) => castToPositionMappings.Find(mapping => mapping.Actor == actor)?.WaitPos;
}

[Authored]
public sealed class CastToPositionMapping
{
    [Required] public MonoActor? actor;
    [Required] public Transform? waitPos;

    public IActor Actor => actor!;

    public Vector3 WaitPos => waitPos!.Position;
}
