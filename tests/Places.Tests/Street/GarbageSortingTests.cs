using Bravonauts.Places.Street;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>Bags are brought, sorted and taken away, again and again, whatever the child does meanwhile.</summary>
public sealed class GarbageSortingTests : GameTest
{
    private readonly Finger finger;

    public GarbageSortingTests()
    {
        Stage.Scenes.LoadsInOneFrame = true;
        AllPlaces.Register(Stage);
        finger = new Finger(Stage);
        Stage.Scenes.Open("StarbraveHelpsOut");
        Stage.Run(0.5f);
        Come();
    }

    private static Starbrave Hero => Starbrave.Instance!;

    private static GarbageSortingActivityController Sorting => GarbageSortingActivityController.Instance!;

    private static GarbageTruck Lorry => Sorting.GarbageTruck;

    [Fact]
    public void Four_deliveries_are_sorted_by_tapping_the_hero()
    {
        HashSet<int> emptied = [];
        for (int round = 1; round <= 4; round++)
        {
            AwaitBags();
            Assert.Equal(round, Sorting.LooseGarbageBags.Count);
            Assert.Equal((round + 1) / 2, Sorting.LooseGarbageBags.Select(static bag => bag.ColorIndex).Distinct().Count());
            GarbageBag[] bags = [.. Sorting.LooseGarbageBags];
            Assert.True(Happens(() => TapHeroUntil(() => !bags.Any(Sorting.LooseGarbageBags.Contains) && !Sorting.ShouldCollectGarbage), within: 200), Describe());
        }

        Assert.NotEmpty(emptied);

        bool TapHeroUntil(Func<bool> isDone)
        {
            if (Sorting.CurrentlyParkedGarbageTruck is { } lorry)
            {
                emptied.Add(lorry.ColorIndex);
            }

            finger.Tap(Hero.SceneObject).Wait(3);
            return isDone();
        }
    }

    /// <summary>On the way somebody may want something else of him.</summary>
    private void Come()
    {
        Assert.True(Happens(IsHere, within: 60));

        static bool IsHere()
        {
            if (Hero.CurrentWalkSpeed == 0)
            {
                Hero.GoToDestination(GarbagePlan.HerosPlace);
            }

            return Sorting.IsHeroHere;
        }
    }

    private static string Describe() =>
        $"{string.Join(", ", Sorting.LooseGarbageBags.Select(static bag => $"{bag.ColorIndex} at {bag.Transform.Position}"))}; bins {string.Join(' ', Sorting.garbageBins.Select(static bin => bin.BagsCount))}; hero at {Hero.Transform.Position} holds {Hero.ItemHoldPeg.AttachedObject}";

    private void AwaitBags() => Assert.True(Happens(() => Sorting.LooseGarbageBags.Count > 0 && Sorting.LooseGarbageBags.All(static bag => bag.LiesFree), within: 60), Describe());
}
