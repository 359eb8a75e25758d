namespace Bravonauts.App;

/// <summary>Hides whatever is drawn below it, such as marks for those who build the scene, until it is asked for.</summary>
public sealed class ToggleChildRenderers : Component
{
    private bool isEnabled;

    public void SetEnabled(bool enable)
    {
        foreach (Renderer renderer in SceneObject.GetAllInChildren<Renderer>(includeInactive: true))
        {
            renderer.Enabled = enable;
        }
    }

    public void ToggleNow()
    {
        isEnabled = !isEnabled;
        SetEnabled(isEnabled);
    }

    protected override void OnWake() => SetEnabled(false);
}
