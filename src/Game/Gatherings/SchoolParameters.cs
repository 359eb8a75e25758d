/*
 * Gives a school of fish a moving target and a list of what to keep away from. The target is this
 * object's own position, read again every frame. The list starts empty and is filled by a single
 * look at the cast shortly after the start, so actors who join later are not in it. An entry
 * leaves the list when its actor is destroyed.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Where a school of fish swims.</summary>
public interface ISchoolParameters
{
    ReadOnlyObservableValue<Vector3> SchoolTarget { get; }
}

/// <summary>Whom it avoids.</summary>
public interface ISchoolAvoidance
{
    ReadOnlyObservableValue<IReadOnlyList<SchoolAvoidanceObject>> ToAvoid { get; }

    /// <param name="CanBail">Whether a fish that is very near to it flees as fast as it can.</param>
    public sealed record SchoolAvoidanceObject(ReadOnlyObservableValue<Vector3> Position, float AvoidanceStrenght, bool CanBail);
}

/// <summary>The school swims after this object, and avoids those who are there when the scene begins.</summary>
public sealed class TransformSchoolParameters : Component, ISchoolParameters, ISchoolAvoidance
{
    /// <summary>The first that fits counts.</summary>
    public FilterAvoidanceMapping[] avoidanceMaps = [];

    private readonly ObservableValue<IReadOnlyList<ISchoolAvoidance.SchoolAvoidanceObject>> toAvoid = new([]);

    [Inject]
    private readonly ICastingService castingService = null!;

    public ReadOnlyObservableValue<Vector3> SchoolTarget { get; private set; } = null!;

    public ReadOnlyObservableValue<IReadOnlyList<ISchoolAvoidance.SchoolAvoidanceObject>> ToAvoid => toAvoid;

    /// <summary>
    /// Null until this has run, so nobody may read SchoolTarget before the object wakes.
    /// </summary>
    protected override void OnWake() => SchoolTarget = Every.Frame.Select(_ => Transform.Position).ToValue(Transform.Position, this);

    protected override void OnStart() => After.Frames().Subscribe(_ => LookAround()).AddTo(this);

    private void LookAround()
    {
        foreach (IActor actor in castingService.AllActors.ToArray())
        {
            // Mappings are tried in array order, so a narrow filter must stand before a broad one.
            // An actor without a match or without anchoring is skipped.
            if (Array.Find(avoidanceMaps, mapping => mapping.Filter.IsAllowed(actor)) is { } mapping
                && actor.GetActorComponent<IAnchoringComponent>() is { } anchoring)
            {
                var avoided = new ISchoolAvoidance.SchoolAvoidanceObject(
                    anchoring.GetPostionStream(AnchoringComponent.OwnAnchor)
                        .ToValue(anchoring.GetPosition(AnchoringComponent.OwnAnchor), this), mapping.avoidanceStrength, mapping.canBail);
                // Replaces the list instead of adding to it: subscribers get a new value, and a
                // list they already hold stays unchanged.
                toAvoid.Value = [.. toAvoid.Value, avoided];
                actor.OnDestroyed.Subscribe(_ => toAvoid.Value = [.. toAvoid.Value.Where(other => other != avoided)]).AddTo(this);
            }
        }
    }

    [Authored]
    public sealed class FilterAvoidanceMapping
    {
        /// <summary>An <see cref="IActorFilter"/>.</summary>
        [Required] public Component? filter;
        public float avoidanceStrength = 1;
        public bool canBail;

        /// <summary>
        /// The cast throws if the component is set but is no IActorFilter.
        /// </summary>
        internal IActorFilter Filter => (IActorFilter)filter!;
    }
}
