/*
 * Switches the object's obstacle, if it has one: DragPropOwner turns it off for a drag,
 * IdlePropOwner on again at rest.
 */
namespace Bravonauts.Casting;

/// <summary>Makes a resting prop an obstacle for walkers.</summary>
public sealed class PropObstacleComponent : Component, IPropComponent
{
    private NavObstacle? obstacle;

    public NavObstacle? GetObstacle() => obstacle;

    public void SetEnable(bool enable)
    {
        if (obstacle != null)
        {
            obstacle.Enabled = enable;
        }
    }

    protected override void OnWake() => obstacle = Get<NavObstacle>();
}
