namespace Bravonauts.Casting;

/// <summary>Changes what one sees of an actor.</summary>
public interface IMeshRendererComponent : IActorComponent
{
    void SetMeshActive(string meshId, bool activate);

    void HideActor();
}

public sealed class MeshRendererComponent : Component, IMeshRendererComponent
{
    public Dictionary<string, Renderer> renderers = [];
    public SceneObject? actorView;

    /// <summary>One that belongs to the model. A shadow that is laid on the ground goes too.</summary>
    public SceneObject? actorShadow;

    public void SetMeshActive(string meshId, bool activate)
    {
        if (renderers.TryGetValue(meshId, out Renderer? renderer))
        {
            renderer.Enabled = activate;
        }
    }

    public void HideActor()
    {
        actorView?.SetActive(false);
        actorShadow?.SetActive(false);
        Get<IActorShadowComponent>()?.Disable();
    }
}
