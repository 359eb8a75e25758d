namespace Bravonauts.SceneServices;

/// <summary>A scene component that offers itself, or the first of its kind beside it, as the scene's one <typeparamref name="T"/>.</summary>
public abstract class MonoInterfaceInstaller<T> : Component, IInstaller
    where T : class
{
    public virtual void Install(Container container)
    {
        if (Get<T>() is { } service)
        {
            container.Bind(service);
        }
    }
}
