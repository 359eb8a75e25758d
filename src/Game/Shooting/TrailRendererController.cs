namespace Bravonauts.Shooting;

/// <summary>For things that jump back to their start: no streak is left across the picture.</summary>
public sealed class TrailRendererController : Component
{
    public TrailRenderer[] trails = [];

    public void EnableTrailRenderers() => Switch(true);

    public void DisableTrailRenderers() => Switch(false);

    public void ClearTrailRenderers()
    {
        foreach (TrailRenderer trail in trails)
        {
            trail.Clear();
        }
    }

    private void Switch(bool isOn)
    {
        foreach (TrailRenderer trail in trails)
        {
            trail.Enabled = isOn;
        }
    }
}
