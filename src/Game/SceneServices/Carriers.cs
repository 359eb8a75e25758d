using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.SceneServices;

public static class Carriers
{
    /// <summary>
    /// An object that does nothing but carry a filter, a source, a quest, a condition … for those who ask for such an object:
    /// <c>seats.optionalGoToActorFilter = scene.Carrier&lt;ActiveHeroActorFilter&gt;();</c>
    /// </summary>
    public static SceneObject Carrier<T>(this Scene scene, Action<T>? author = null) where T : Component, new()
    {
        SceneObject carrier = scene.Create(typeof(T).Name);
        carrier.Add(author);
        return carrier;
    }

    /// <summary>Carries a filter for those who have all of these traits.</summary>
    public static SceneObject FilterFor(this Scene scene, params Trait[] traits) =>
        scene.Carrier<TraitBasedActorFilter>(who => who.mustHaveAll.AddRange(traits));

    /// <summary>Carries a source of those who have all of these traits.</summary>
    public static SceneObject SourceOf(this Scene scene, params Trait[] traits) =>
        scene.Carrier<TraitBasedActorSource>(who => who.mustHaveTraits.AddRange(traits));

    /// <summary>A place for those who ask for a transform.</summary>
    /// <param name="turn">In degrees, to the right.</param>
    public static Transform Point(this Scene scene, Vector3 at, float turn = 0)
    {
        Transform point = scene.Create("Point").Transform;
        point.SetPositionAndRotation(at, Rotations.FromEuler(0, turn, 0));
        return point;
    }
}
