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
    }

    protected override void OnStart() => IsActive.Subscribe(isActive =>
    {
        obstacle.Enabled = isActive;
        myRigidBody.isKinematic = !isActive;
        myRigidBody.useGravity = isActive;
    }).AddTo(this);
}
