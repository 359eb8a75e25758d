/*
 * Ties the obstacle and the physics body to the active state: active, the prop blocks walkers and
 * falls by gravity; inactive, it does neither. A status set through SetNavObstacleStatus lasts
 * only until that state next changes.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>A loose prop that walkers go round.</summary>
public sealed class PropNavObstacleBehaviour : PropBehaviour
{
    private NavObstacle obstacle = null!;
    private Body myRigidBody = null!;

    public void SetNavObstacleStatus(bool setStatus) => obstacle.Enabled = setStatus;

    protected override void OnWake()
    {
        obstacle = Get<NavObstacle>()!;
        myRigidBody = Get<Body>()!;
        SetLoose(false);
    }

    protected override void OnStart() => IsActive.Subscribe(SetLoose).AddTo(this);

    private void SetLoose(bool isLoose)
    {
        obstacle.Enabled = isLoose;
        myRigidBody.isKinematic = !isLoose;
        myRigidBody.useGravity = isLoose;
    }
}
