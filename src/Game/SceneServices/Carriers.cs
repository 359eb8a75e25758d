using System.Numerics;

namespace Bravonauts.SceneServices;

public static class Carriers
{
    /// <summary>
    /// An object that does nothing but carry a filter, a source, a quest, a condition … for those who ask for such an object:
    /// <c>seats.optionalGoToActorFilter = scene.Carrier&lt;TraitBasedActorFilter&gt;(who =&gt; who.mustHaveAll = [hero]);</c>
    /// </summary>
    public static SceneObject Carrier<T>(this Scene scene, Action<T>? author = null) where T : Component, new()
    {
        SceneObject carrier = scene.Create(typeof(T).Name);
        carrier.Add(author);
        return carrier;
    }

    /// <summary>A place for those who ask for a transform.</summary>
    /// <param name="turn">In degrees, to the right.</param>
    public static Transform Point(this Scene scene, Vector3 at, float turn = 0)
    {
        Transform point = scene.Create("Point").Transform;
        point.SetPositionAndRotation(at, Rotations.FromEuler(0, turn, 0));
        return point;
    }
}
