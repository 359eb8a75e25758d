using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>As long as there are bags to sort, now and then the stomach of a bin rumbles, and the bag that it means gives a start.</summary>
internal sealed class HungryBins : Component
{
    [Required] public GarbageSortingActivityController? sorting;

    protected override void OnStart() => StartRoutine(Rumble());

    private IEnumerator Rumble()
    {
        while (true)
        {
            yield return Wait.Seconds(Rng.Range(7f, 11f));
            Vector3 somewhere = GarbagePlan.Bins[Rng.Range(0, GarbagePlan.Bins.Length)];
            if (sorting!.IsHeroHere && (sorting.HeldBag ?? sorting.GetClosestLooseGarbageBag(somewhere)) is { } bag
                && sorting.GetBin(bag.ColorIndex, out GarbageBin? bin))
            {
                bin.Rumble();
                yield return Wait.Seconds(0.7f);
                if (bag.Exists() && bag.LiesFree)
                {
                    bag.Get<PromptWobble>()!.Wobble(bag.DefaultDropRotation);
                }
            }
        }
    }
}
