using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Navigation;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>The ground of sources that make a target of each touch on certain things.</summary>
public abstract class NavigationTargetSource : Component, INavigationTargetSource
{
    private const float SecondsBetweenTaps = 0.5f;

    /// <summary>What kind of place it is, for those who decide how to get there and what happens then.</summary>
    public List<Trait> navTargetTraits = [];

    public Observable<NavTargetData> NavTargetStream => field ??= MakeTargets();

    protected abstract Observable<NavTargetData> MakeTargets();

    /// <summary>Quick fingers count once.</summary>
    protected static Observable<T> Calm<T>(Observable<T> taps) => taps.ThrottleFirst(SecondsBetweenTaps);

    /// <summary>Follows the finger over these.</summary>
    protected static Observable<PointerData> TouchesAndDrags(IEnumerable<ITouchInputComponent> sensors) =>
        Observable.Merge(sensors.SelectMany(sensor => new[] { sensor.OnPointerDown, sensor.OnDragUpdate }));

    protected static Observable<PointerData> Touches(IEnumerable<ITouchInputComponent> sensors) =>
        Observable.Merge(sensors.Select(sensor => sensor.OnPointerDown));

    /// <summary>The touched place on one of these colliders; the actor goes to one that lies deeper by the offset.</summary>
    protected NavTargetData TargetOn(PointerData pointer, IEnumerable<Collider> colliders, float zOffset = 0)
    {
        Vector3 place = pointer.PlaceOn(colliders);
        return new NavTargetData(place, place + new Vector3(0, 0, zOffset), navTargetTraits);
    }

    /// <summary>The touched place on a ledge; the actor goes to the nearest place where one can land.</summary>
    protected NavTargetData TargetOnLedge(PointerData pointer, IEnumerable<Collider> landingAreas, int layerMask)
    {
        Vector3 place = pointer.PlaceInScene(layerMask);
        return new NavTargetData(place, place.NearestIn(landingAreas), navTargetTraits);
    }
}
