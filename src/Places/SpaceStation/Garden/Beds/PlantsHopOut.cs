using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// A tap on the sign of a full-grown plant, and it hops out of its bed: there is room for another seed, also for who can't drag yet.
/// </summary>
internal sealed class PlantsHopOut : BusyActivity, ITraitQueryable
{
    private const float Power = 2;
    private const float Seconds = 0.8f;

    /// <summary>From the bed to the floor before it.</summary>
    private static readonly Vector3 Before = new(0.4f, 0, -2.4f);

    /// <summary>Carries the <see cref="IActorSource"/> of plants whose sign was tapped.</summary>
    [Required] public SceneObject? plantActorSourceObject;

    /// <summary>To a bed it is as if the child pulled the plant out.</summary>
    public ActivityTraits activityTraits = new() { traits = [Traits.DragActivity] };

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnStart() =>
        plantActorSourceObject!.Get<IActorSource>()!.Actors.Where(static actor => actor.HasNow(StationTraits.FullyGrown)).Subscribe(plant =>
    {
        if (Borrow(plant) is { } stay)
        {
            IAnchoringComponent anchoring = plant.GetActorComponent<IAnchoringComponent>()!;
            anchoring.SetActorParent(null);
            Transform.PlaySound("sfx_Zbv_jump");
            stay.FreeAfter(anchoring.JumpToTarget(plant.Place() with { Y = 0 } + Before, Power, Seconds, Ease.Linear));
        }
    }).AddTo(this);
}
