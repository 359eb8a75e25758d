namespace Bravonauts.Places.BuildingSite;

/// <summary>Marks a trigger that knocks bricks about: fists, a boulder in flight.</summary>
public sealed class DestructibleCollider : Component
{
    /// <summary>Touches bricks and modules, and no finger.</summary>
    public const string Layer = "Wreckers";

    /// <summary>Makes a thing knock down whatever it flies into, as long as the object that this answers is active.</summary>
    public static SceneObject AddTo(SceneObject thing, Vector3 middle, float radius)
    {
        SceneObject wrecker = new("Wrecker", thing.Transform, middle) { Layer = Layers.Named(Layer) };
        wrecker.Add<SphereCollider>(it => (it.Radius, it.IsTrigger, it.isFast) = (radius, true, true));
        wrecker.Add<DestructibleCollider>();
        return wrecker;
    }
}
