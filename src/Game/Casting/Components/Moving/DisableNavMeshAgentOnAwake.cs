namespace Bravonauts.Casting;

/// <summary>For copies of walking templates that must stay where they are put.</summary>
public sealed class DisableNavMeshAgentOnAwake : Component
{
    public bool doDisable;

    protected override void OnWake()
    {
        if (!doDisable)
        {
            return;
        }

        Get<NavAgent>()?.Enabled = false;
        Get<NavObstacle>()?.Enabled = false;
    }
}
