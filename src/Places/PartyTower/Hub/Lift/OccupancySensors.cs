/*
 * Offers two ways to tell through IOccupied whether a place is taken. IsElevatorOccupied recounts
 * an area when somebody the filter allows comes or goes, while IsQueueOccupied looks at its peg in
 * each update. Both also look once on waking, so that somebody who is there already is noticed.
 */
using Bravonauts.Areas;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Whether somebody stands in an area.</summary>
public sealed class IsElevatorOccupied : Component, IOccupied
{
    /// <summary>Carries the <see cref="IArea"/>.</summary>
    [Required] public SceneObject? areaObj;

    /// <summary>Carries the filter for those whose coming and going counts.</summary>
    [Required] public SceneObject? filterObj;

    /// <summary>Taken from who leaves.</summary>
    public Trait? occupantTrait;

    private readonly ObservableValue<bool> isOccupied = new();

    public ReadOnlyObservableValue<bool> IsOccupied => isOccupied;

    protected override void OnWake()
    {
        IArea area = areaObj!.Get<IArea>()!;
        IActorFilter filter = filterObj!.Get<IActorFilter>()!;
        Look();
        area.ContainedActors.Added.Where(filter.IsAllowed).Subscribe(_ => Look()).AddTo(this);
        area.ContainedActors.Removed.Where(filter.IsAllowed).Subscribe(actor =>
        {
            if (occupantTrait != null)
            {
                // Goes before the new count, so that whoever hears that the place is free finds
                // the trait already gone.
                actor.RemoveTrait(occupantTrait);
            }

            Look();
        }).AddTo(this);

        // Counts everybody in the area; the filter only chooses which comings and goings lead to a
        // new count.
        void Look() => isOccupied.Value = area.ContainedActors.Count > 0;
    }
}

/// <summary>Whether somebody sits on a peg.</summary>
public sealed class IsQueueOccupied : Component, IOccupied
{
    [Required] public MonoSnapPeg? monoSnapPeg;

    private readonly ObservableValue<bool> isOccupied = new();

    public ReadOnlyObservableValue<bool> IsOccupied => isOccupied;

    protected override void OnWake() => Look();

    protected override void OnUpdate() => Look();

    private void Look() => isOccupied.Value = monoSnapPeg!.PeggedActors.Value != null;
}
