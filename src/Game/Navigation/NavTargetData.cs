using System.Numerics;
using Bravonauts.Casting;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Where the child wants somebody to go: the point it touched, the place to stand, and what kind of place that is.</summary>
public sealed class NavTargetData(
    Vector3 touchPos,
    Vector3 navTargetPos,
    IEnumerable<ITrait> navTargetTraits,
    IEnumerable<INavigationEndStrategy> optionalEndStrategies)
{
    public NavTargetData(Vector3 touchPos, Vector3 navTargetPos, IEnumerable<ITrait> navTargetTraits)
        : this(touchPos, navTargetPos, navTargetTraits, [])
    {
    }

    public Vector3 TouchPos => touchPos;

    public Vector3 NavTargetPos => navTargetPos;

    public IEnumerable<ITrait> NavTargetTraits => navTargetTraits;

    /// <summary>Asked first when the actor has arrived.</summary>
    public IEnumerable<INavigationEndStrategy> OptionalEndStrategies => optionalEndStrategies;
}
