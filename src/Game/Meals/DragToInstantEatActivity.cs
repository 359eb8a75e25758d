/*
 * Watches dragged food and offers it to eaters whose face it is near on the screen. Each drag
 * update of an allowed food passes through one stream, which checks the dragged trait and leads to
 * OfferAround. That goes through the actors and hands suitable pairs to InstantEatActivity, which
 * decides whether anything is eaten. The filters are fetched on waking, before the stream uses
 * them.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Meals;

/// <summary>Offers food to whoever has it before its face while the child drags it.</summary>
public sealed class DragToInstantEatActivity : Component
{
    [Required] public InstantEatActivity? instantEatActivity;
    public Trait? draggedTrait = Traits.Dragged;

    /// <summary>Carries the <see cref="IActorFilter"/> of the eaters.</summary>
    [Required] public SceneObject? actorFilterObj;

    /// <summary>Carries the <see cref="IActorFilter"/> of the food.</summary>
    [Required] public SceneObject? foodActorFilterObject;

    /// <summary>As the child sees it: how far one is behind the other doesn't matter.</summary>
    public float distanceFromEater = 1;
    public List<string> anchorsToCompare = ["face"];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter actorFilter = null!;
    private IActorFilter foodActorFilter = null!;

    protected override void OnWake() =>
        (actorFilter, foodActorFilter) = (actorFilterObj!.Get<IActorFilter>()!, foodActorFilterObject!.Get<IActorFilter>()!);

    protected override void OnStart() => castingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
        .Where(pair => foodActorFilter.IsAllowed(pair.Actor))
        .SelectMany(pair => pair.Component!.OnDragUpdate.Select(_ => pair.Actor).Until(pair.Actor.OnDestroyed))
        .Where(food => food.Has(draggedTrait))
        .Subscribe(OfferAround)
        .AddTo(this);

    private void OfferAround(IActor food)
    {
        Vector2 seenAt = mainCamera.WorldToScreen(food.Place("default")).XY();
        // The trait is checked again before each actor, so the offers stop once the food is no
        // longer dragged. Counting by index also bears a change of the actor list during an offer,
        // which a foreach over a list would not.
        for (int i = 0; i < castingService.AllActors.Count && food.Has(draggedTrait); i++)
        {
            IActor eater = castingService.AllActors[i];
            if (eater != food && actorFilter.IsAllowed(eater) && IsInRange(eater, seenAt))
            {
                instantEatActivity!.OfferEaterAndFood(eater, food);
            }
        }
    }

    private bool IsInRange(IActor eater, Vector2 seenAt)
    {
        foreach (string anchor in anchorsToCompare)
        {
            Vector3 place = eater.Place(anchor);
            // The food's screen point is cast onto the plane at the anchor's depth, and the
            // distance is measured there in X and Y. With an anchor at (2, 1) and a point at (2.6,
            // 1.8) it is exactly 1, which isn't near enough for the default. Without anchors
            // nobody is in range.
            if (Vector2.Distance(mainCamera.PointOnPlane(seenAt, place.Z).XY(), place.XY()) < distanceFromEater)
            {
                return true;
            }
        }

        return false;
    }
}
