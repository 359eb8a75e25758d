using System.Numerics;

namespace Engine;

/// <summary>Something under a point of the screen.</summary>
/// <param name="Object">The object of the collider or graphic itself. None if nothing was hit.</param>
/// <param name="Point">In the world; on an overlay canvas in screen pixels.</param>
/// <param name="Distance">From the near side of the view; 0 on an overlay canvas.</param>
/// <param name="Caster">Who found it. Ask it for everything that lies behind.</param>
public readonly record struct PointerHit(SceneObject? Object, Vector3 Point, float Distance, IPointerCaster? Caster)
{
    public bool Exists => Object.Exists();
}

/// <summary>Finds what lies under a point of the screen: a camera in its scene, or a canvas among its graphics.</summary>
public interface IPointerCaster
{
    /// <summary>The camera through which it looks; none for a canvas that lies over all cameras' pictures.</summary>
    Camera? Camera { get; }

    /// <summary>Higher ones are hit before lower ones of the same camera, whatever the distance.</summary>
    int SortingOrder { get; }

    /// <summary>Adds everything under the point, the foremost first.</summary>
    void Cast(Vector2 screenPoint, List<PointerHit> hits);
}
