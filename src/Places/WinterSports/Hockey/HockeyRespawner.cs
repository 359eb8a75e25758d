using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>Brings pucks back onto the ice, from out of the picture.</summary>
public sealed class HockeyRespawner : Component
{
    [Required] public Transform? offScreenPos;
    [Required] public Transform? respawnPos;
    public float respawnDuration = 0.6f;
    public Ease respawnEase = Ease.InQuad;

    /// <summary>Answers with the puck once it has landed. Whoever leaves before stops it in the air.</summary>
    public Observable<IcePhysicsBody> RespawnPuck(IcePhysicsBody puck, Transform? optionalOffScreenOverride = null,
        Transform? optionalRespawnPosOverride = null)
    {
        Vector3 goal = (optionalRespawnPosOverride ?? respawnPos!).Position;
        puck.SetPosition((optionalOffScreenOverride ?? offScreenPos!).Position);
        return puck.Transform.MoveTo(goal, respawnDuration).Ease(respawnEase).ToObservable(emitOnKill: true).Select(_ => puck);
    }
}
