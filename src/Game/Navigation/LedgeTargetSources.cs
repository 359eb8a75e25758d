/*
 * Turn a touch on a ledge into a navigation target. Both sources merge the touches of their ledges
 * into one stream, pass it through Calm and then pick the spot: one from the ledge's landing
 * areas, the other from its listed positions.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Navigation;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Calls an actor to where one can land on a touched ledge.</summary>
public sealed class LedgeAreaNavigationTargetSource : NavigationTargetSource
{
    public int layerMask;

    /// <summary>Carries the <see cref="ILedgeAreaNavInputDataProvider"/>.</summary>
    [Required] public SceneObject? ledgeAreaDataProvider;

    /// <summary>
    /// The ledge travels with its pointer, because after the merge nothing else tells whose landing
    /// areas to use.
    /// </summary>
    protected override Observable<NavTargetData> MakeTargets() =>
        Calm(Observable.Merge(ledgeAreaDataProvider!.Get<ILedgeAreaNavInputDataProvider>()!.LedgeAreaNavDatas
            .Select(ledge => ledge.TouchSensor.OnPointerDown.Select(pointer => (ledge, pointer)))))
        .Select(tap => TargetOnLedge(tap.pointer, tap.ledge.LandingAreas, layerMask));
}

/// <summary>Calls an actor to the nearest of the places on a touched balcony.</summary>
public sealed class BalconyLedgeNavigationTargetSource : NavigationTargetSource
{
    public int layerMask;
    public List<LedgeData> ledges = [];

    protected override Observable<NavTargetData> MakeTargets() =>
        Calm(Observable.Merge(ledges.Select(ledge => ledge.touchSensor!.OnPointerDown.Select(pointer => (ledge, pointer))))).Select(tap =>
        {
            Vector3 place = tap.pointer.PlaceInScene(layerMask);
            // Squared distances give the same order as real ones. For a touch at 4 and positions
            // at 0 and 10 they are 16 and 36, so 0 is chosen. A ledge needs at least one position,
            // or MinBy throws.
            return new NavTargetData(place, tap.ledge.LedgePositions.MinBy(position => Vector3.DistanceSquared(position, place)), navTargetTraits);
        });

    [Authored]
    public sealed class LedgeData
    {
        [Required] public TouchInputComponent? touchSensor;
        public List<Transform> ledgePositions = [];

        /// <summary>
        /// Read lazily from the transforms, so each touch sees where they are at that moment.
        /// </summary>
        public IEnumerable<Vector3> LedgePositions => ledgePositions.Select(position => position.Position);
    }
}
