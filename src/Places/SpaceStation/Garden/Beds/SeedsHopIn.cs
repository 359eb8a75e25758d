/*
 * Listens to the signs of the beds; a tap with the need Seed puts the nearest free seed on the
 * first peg of that bed.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A tap on the picture of a seed, and one hops into that bed: nobody has to know how to drag.</summary>
internal sealed class SeedsHopIn : Component
{
    public List<(ComposablePeggedActivity Seeds, PlantGrowingDisplay Display)> beds = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        foreach ((ComposablePeggedActivity seeds, PlantGrowingDisplay display) in beds)
        {
            display.TappedStream.Where(static need => need == PlantNeed.Seed).Subscribe(_ => Call(seeds)).AddTo(this);
        }
    }

    private void Call(ComposablePeggedActivity bed)
    {
        MonoSnapPeg peg = bed.snapPegs[0];
        // Seeds in the child's hand or on the first peg of any listed bed are left out, or one bed
        // would rob another. Without a free seed this is null and nothing happens.
        IActor? nearest = castingService.AllActors
            .Where(actor => actor.HasNow(StationTraits.Seed) && !actor.HasNow(Traits.Dragged)
                && !beds.Exists(other => other.Seeds.snapPegs[0].PeggedActors.Value == actor))
            .MinBy(actor => Vector3.DistanceSquared(actor.Place(), peg.Transform.Position));
        if (peg.IsEmpty() && nearest != null)
        {
            Transform.PlaySound("sfx_Zbv_jump");
            bed.Put(nearest, peg);
        }
    }
}
