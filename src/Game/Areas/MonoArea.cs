using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Areas;

/// <summary>An area in the shape of a collider. Actors carry its actor traits while they are inside.</summary>
public sealed class MonoArea : Component, IArea
{
    private const int StepsBetweenLooks = 5;

    [Required] public Collider? areaCollider;
    public List<Trait> areaTraits = [];
    public List<Trait> actorTraits = [];

    /// <summary>Further points of an actor that count as the actor.</summary>
    public List<string> additonalAnchorsToCheck = [];

    /// <summary>All points must be inside, and not only one.</summary>
    public bool requireAllAdditionalAnchors;

    private readonly ObservableList<IActor> containedActors = new();
    private readonly ObservableList<Visitor> watched = new();
    private readonly Subject<IArea> destroyed = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAreaService areaService = null!;

    public IEnumerable<ITrait> AreaTraits => areaTraits;

    public ReadOnlyObservableList<IActor> ContainedActors => containedActors;

    public Vector3 AreaCenter => areaCollider!.Bounds.Center;

    public Vector3 AreaBoundsSize => areaCollider!.Bounds.Size;

    public Observable<IArea> Destroyed => destroyed;

    public bool IsInsideArea(Vector3 position)
    {
        Vector3 center = AreaCenter;
        return Vector3.DistanceSquared(center, position) <= Vector3.DistanceSquared(center, GetClosestPointInArea(position));
    }

    public Vector3 GetClosestPointInArea(Vector3 position) => areaCollider!.ClosestPoint(position);

    protected override void OnStart()
    {
        areaService.RegisterArea(this);
        castingService.ActorsStream().Subscribe(Watch).AddTo(this);
        Every.PhysicsStep.Where((_, step) => step % StepsBetweenLooks == 0).Subscribe(_ => Look()).AddTo(this);
    }

    protected override void OnDestroy()
    {
        destroyed.OnNext(this);
        destroyed.OnCompleted();

        // Who still knows of this area shall not keep everybody else in memory.
        watched.Clear();
    }

    private void Watch(IActor actor)
    {
        if (actor.GetActorComponent<IAnchoringComponent>() is { } anchoring)
        {
            var visitor = new Visitor(actor, anchoring);
            watched.Add(visitor);
            actor.OnDestroyed.Subscribe(_ => Forget(visitor)).AddTo(this);
        }
    }

    /// <summary>Whoever hears of the end may still ask where it was. Then its place is free, and memory can let go of it.</summary>
    private void Forget(Visitor gone)
    {
        watched.Remove(gone);
        if (gone.IsInside == true)
        {
            After.Frames().Subscribe(_ => containedActors.Remove(gone.Actor)).AddTo(this);
        }
    }

    private void Look()
    {
        foreach (Visitor visitor in watched)
        {
            Look(visitor);
        }
    }

    private void Look(Visitor visitor)
    {
        bool isInside = IsInside(visitor.Anchoring);
        if (visitor.IsInside == isInside)
        {
            return;
        }

        visitor.IsInside = isInside;
        if (isInside)
        {
            visitor.Actor.AddTraits(actorTraits);
            containedActors.Add(visitor.Actor);
        }
        else
        {
            visitor.Actor.RemoveTraits(actorTraits);
            containedActors.Remove(visitor.Actor);
        }
    }

    private bool IsInside(IAnchoringComponent anchoring)
    {
        bool isInside = IsInsideArea(anchoring.GetPosition("default"));
        foreach (string anchor in additonalAnchorsToCheck)
        {
            if (isInside != requireAllAdditionalAnchors)
            {
                return isInside;
            }

            isInside = IsInsideArea(anchoring.GetPosition(anchor));
        }

        return isInside;
    }

    private sealed class Visitor(IActor actor, IAnchoringComponent anchoring)
    {
        public IActor Actor => actor;

        public IAnchoringComponent Anchoring => anchoring;

        /// <summary>Unknown before the first look.</summary>
        public bool? IsInside { get; set; }
    }
}
