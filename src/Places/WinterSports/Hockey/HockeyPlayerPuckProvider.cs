using quillory.bulkavalorix.hockey;

namespace Bravonauts.Places.WinterSports;

/// <summary>Which disc belongs to which hero.</summary>
public sealed class HockeyPlayerPuckProvider : Component
{
    [Required] public List<ActorPuckMapping> actorPuckMappings = [];

    /// <summary>None for heroes who only watch.</summary>
    public (IcePhysicsBody Puck, ISnapPeg Peg)? GetPuck(IActor actor) =>
        actorPuckMappings.Find(mapping => actor.Has(mapping.actorTrait)) is { } own ? (own.PlayerPuck, own.playerPeg!) : null;

    public IEnumerable<(IcePhysicsBody Puck, ISnapPeg Peg)> GetAllPucks() =>
        actorPuckMappings.Select(static mapping => (mapping.PlayerPuck, (ISnapPeg)mapping.playerPeg!));
}

[Authored]
public sealed class ActorPuckMapping
{
    public Trait? actorTrait;

    /// <summary>On the disc: here the hero stands.</summary>
    public MonoSnapPeg? playerPeg;

    public IcePhysicsBody PlayerPuck => field ??= playerPeg!.Transform.Parent!.SceneObject.Get<IcePhysicsBody>()!;
}
