namespace Bravonauts.Casting;

/// <summary>Names a collaborator by the object that carries it, and finds it there when it is needed.</summary>
[Authored]
public sealed class CachedComponent<T> where T : class
{
    public Component? targetObject;

    private T? component;

    public T? Value => Cache(targetObject);

    public T? Cache(Component? useThis) => component ??= useThis.OrNull()?.SceneObject.Get<T>();
}
