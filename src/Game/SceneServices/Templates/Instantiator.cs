using System.Numerics;

namespace Bravonauts.SceneServices;

public static class Instantiator
{
    /// <summary>Puts a copy at a place in the world; it ends by itself after so many seconds.</summary>
    public static SceneObject InstantiateWithDestroyGameObject(SceneObject prefab, Vector3 pos, Transform? parent, float timeToDestroy)
    {
        Quaternion rotation = (parent?.Rotation ?? Quaternion.Identity) * prefab.Transform.LocalRotation;
        SceneObject copy = prefab.Spawn(pos, rotation, parent);
        copy.DestroyAfter(timeToDestroy);
        return copy;
    }

    /// <inheritdoc cref="InstantiateWithDestroyGameObject(SceneObject, Vector3, Transform, float)"/>
    public static T InstantiateWithDestroyGameObject<T>(T prefab, Vector3 pos, Transform? parent, float timeToDestroy) where T : Component =>
        InstantiateWithDestroyGameObject(prefab.SceneObject, pos, parent, timeToDestroy).Get<T>()!;
}
