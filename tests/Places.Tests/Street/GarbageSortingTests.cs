/*
 * Runs the sorting of garbage bags in a live scene, by taps and drags and at times by direct
 * calls, and checks that the work goes on after wrong bins, interruptions and random play. The
 * constructor opens the scene and Come brings the hero to his place, after which most tests call
 * AwaitBags before touching a bag. Fill makes a bin full and reports it, which brings the lorry.
 * TapHeroUntil is made to be polled by Happens, so that he is tapped on until the work is done.
 * Bins, bags and lorry are read afresh from the controller's singleton.
 */
using Bravonauts.Places.Street;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>Bags are brought, sorted and taken away, again and again, whatever the child does meanwhile.</summary>
public sealed class GarbageSortingTests : PlaceTest
{
    public GarbageSortingTests()
    {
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
        for (int round = 1; round <= 4; round++)
        {
            AwaitBags();
            Assert.Equal(round, Sorting.LooseGarbageBags.Count);
            // Integer division gives one colour in rounds 1 and 2 and two in rounds 3 and 4: (2 +
            // 1) / 2 = 1, (3 + 1) / 2 = 2.
            Assert.Equal((round + 1) / 2, Sorting.LooseGarbageBags.Select(static bag => bag.ColorIndex).Distinct().Count());
            // A copy is needed, as the controller's list changes while bags are sorted and the
            // next delivery may fill it again.
            GarbageBag[] bags = [.. Sorting.LooseGarbageBags];
            Assert.True(Happens(() =>
                TapHeroUntil(() => !bags.Any(Sorting.LooseGarbageBags.Contains) && !Sorting.ShouldCollectGarbage), within: 200),
                Describe());
        }
    }

    [Fact]
    public void Fingers_sort_too_and_a_bin_spits_out_what_is_not_its_own()
    {
        AwaitBags();
        GarbageBag bag = Sorting.LooseGarbageBags[0];
        GarbageBin right = BinFor(bag);
        GarbageBin wrong = Sorting.garbageBins.First(bin => bin != right);
        int inWrong = wrong.BagsCount;
        Assert.All([bag.SceneObject, right.SceneObject], thing => Assert.Equal(Sorting.ColorPalette[bag.ColorIndex], ColorOf(thing)));
        Assert.NotEqual(ColorOf(right.SceneObject), ColorOf(wrong.SceneObject));

        Finger.Drag(bag.SceneObject, wrong.SceneObject, 0.5f);
        // The wrong bin takes the bag in first and counts it. Only then does it throw it out, and
        // the count falls back to what it was.
        Assert.True(Happens(() => wrong.BagsCount == inWrong + 1, within: 2));
        Assert.True(Happens(() => bag.LiesFree && Vector3.Distance(bag.Transform.Position, bag.DefaultDropPos) < 0.01f, within: 4));
        Assert.Equal(inWrong, wrong.BagsCount);
        Assert.Contains(bag, Sorting.LooseGarbageBags);

        // Dropped where no bin is, the bag must return to its own place, this time to the exact
        // position.
        Finger.Drag(bag.SceneObject, Spot.Viewport(0.5f, 0.7f), 0.4f);
        Assert.True(Happens(() => bag.Transform.Position == bag.DefaultDropPos, within: 2));

        Finger.Drag(bag.SceneObject, right.SceneObject, 0.5f);
        Assert.True(Happens(() => Sorting.LooseGarbageBags.Count == 0, within: 2));
        AwaitBags();
        // Two bags can only be the second delivery, so the first one was accepted as finished.
        Assert.Equal(2, Sorting.LooseGarbageBags.Count);

        static Color ColorOf(SceneObject thing) =>
            thing.GetAllInChildren<Bravonauts.BrickBuilding.ZorbelBrickMaterial>().First().Get<Renderer>()!.SharedMaterial!.Color;
    }

    [Fact]
    public void A_bin_that_is_let_go_in_the_air_hops_back()
    {
        GarbageBin bin = Sorting.garbageBins[0];
        Vector3 home = bin.Transform.Position;
        Finger.Drag(bin.SceneObject, Spot.Viewport(0.5f, 0.8f), 0.5f);
        Stage.Run(2);
        Assert.Equal(0, Vector3.Distance(home, bin.Transform.Position), 0.05f);
    }

    [Fact]
    public void Bags_pile_up_higher_and_higher_until_the_bin_cannot_shut_its_mouth()
    {
        GarbageBin bin = Sorting.garbageBins[0];
        // The same bin is measured three times, with one more bag each time. The expected angles
        // belong to those fill levels, so they depend on how many bags the scene puts into it at
        // the start.
        foreach (float angle in (float[])[0, 31, 55])
        {
            bin.Close();
            Stage.Run(1);
            // The angle to the identity is how far the lid stands open, whatever axis it turns on.
            Assert.Equal(angle, Rotations.Angle(Quaternion.Identity, bin.lidTransform!.LocalRotation), 1f);
            Vector3[] pile = [.. bin.SnapPeg.SceneObject.GetAllInChildren<GarbageBag>().Select(static bag => bag.Transform.LocalPosition)];
            // With the height taken out, what remains is the distance from the peg's vertical
            // axis, so the bags must lie straight above each other.
            Assert.All(pile, static place => Assert.Equal(0, (place with { Y = 0 }).Length(), 0.01f));
            float[] heights = [.. pile.Select(static place => place.Y).Order()];
            // Gaps between neighbours from the bottom up: heights 0, 0.1 and 0.25 give 0.1 and
            // 0.15. The gaps must not shrink towards the top, and there must be at least two bags
            // for a first gap.
            float[] steps = [.. heights.Skip(1).Zip(heights, static (above, below) => above - below)];
            Assert.True(steps[0] > 0.02f && steps.SequenceEqual(steps.Order()), string.Join(' ', steps));
            // The peg accepts bags just as long as there is room, so it must switch off when the
            // bin reaches its capacity.
            Assert.Equal(pile.Length < bin.Capacity, bin.SnapPeg.IsActive);
            bin.PreFillBag(Sorting.SpawnNewGarbageBag(bin.ColorIndex));
        }
    }

    [Fact]
    public void A_bin_held_over_the_lorry_keeps_the_bag_that_belongs_elsewhere()
    {
        AwaitBags();
        GarbageBag last = Sorting.LooseGarbageBags[0];
        // The bin must have another colour than the loose bag, or the bag would belong there and
        // go into the lorry with the rest.
        GarbageBin full = Sorting.garbageBins.First(bin => bin != BinFor(last));
        Fill(full);
        Assert.True(Happens(() => Sorting.CurrentlyParkedGarbageTruck != null, within: 3));
        Stage.Run(6);

        // One of them makes room for a bag that is not at home here.
        full.DumpNextBagToTruck();
        full.BagThrowedIn(last);
        // The finger stays down over the lorry until the bin is empty, since this is about a bin
        // that is held there, not dropped.
        Finger.Down(full.SceneObject).MoveTo(Lorry.SnapPeg, 0.3f);
        Assert.True(Happens(() => full.BagsCount == 0, within: 6), Describe());
        Finger.Up();
        // The stranger is not counted. With a capacity of 3, one bag went in before, two more of
        // the right colour follow, and the lorry has 3 although the bin gave out one more.
        Assert.True(Happens(() => Lorry.BagsCount == full.Capacity, within: 2));
        Assert.True(Happens(() => last.LiesFree, within: 3));
        Assert.True(Happens(() => !Lorry.IsCollectingGarbage, within: 30));
        // The lorry has finished by now, so the bag has neither been taken along nor destroyed.
        Assert.True(last.Exists());
        Assert.True(IsHome(full));

        Finger.Drag(last.SceneObject, BinFor(last).SceneObject, 0.5f);
        AwaitBags();
        Assert.Equal(2, Sorting.LooseGarbageBags.Count);
    }

    [Fact]
    public void Two_full_bins_are_emptied_one_after_the_other()
    {
        AwaitBags();
        GarbageBin[] full = Sorting.garbageBins[..2];
        Array.ForEach(full, Fill);
        foreach (GarbageBin bin in full)
        {
            // While no lorry is parked the comparison with null is false, so this waits for the
            // right one. The lorry has to come for the bins in the order in which they were
            // reported.
            Assert.True(Happens(() => Sorting.CurrentlyParkedGarbageTruck?.ColorIndex == bin.ColorIndex, within: 40));
            Assert.True(Happens(() => TapHeroUntil(() => bin.BagsCount == 0), within: 90), Describe());
            Assert.True(Happens(() => IsHome(bin), within: 6), "He keeps the empty bin.");
        }

        Assert.True(WayAhead(Lorry, until: static () => !Lorry.IsCollectingGarbage, within: 40) > 3, "It drives off with its nose ahead.");
        Assert.True(Happens(() => Sorting.garbageBins.All(IsHome), within: 40));
    }

    [Fact]
    public void Who_taps_nothing_but_a_bag_gets_room_for_it_in_its_full_bin()
    {
        AwaitBags();
        GarbageBag bag = Sorting.LooseGarbageBags[0];
        Fill(BinFor(bag));
        Assert.True(Happens(() => Sorting.CurrentlyParkedGarbageTruck != null, within: 40));
        // Six taps 7 seconds apart at most, and the hero himself is not touched: the taps on the
        // bag alone must get the full bin emptied and the bag sorted.
        for (int taps = 0; taps < 6 && Sorting.LooseGarbageBags.Contains(bag); taps++)
        {
            Finger.Tap(bag.SceneObject).Wait(7);
        }

        Assert.DoesNotContain(bag, Sorting.LooseGarbageBags);
    }

    [Fact]
    public void Who_is_called_away_leaves_his_load_here_and_finds_the_job_as_it_was()
    {
        AwaitBags();
        Fill(Sorting.garbageBins[0]);
        foreach (SceneObject load in (SceneObject[])[Sorting.LooseGarbageBags[0].SceneObject, Sorting.garbageBins[0].SceneObject])
        {
            // Fetch gives the order again at each poll, because he may be sent off before he has
            // the load in his hands.
            Assert.True(Happens(() => Fetch(load), within: 20), $"{load} at {load.Transform.Position}; {Describe()}");
            Assert.True(Happens(() => GoTo(StreetPlan.CarService.At(-2, -3)), within: 60), Describe());
            Stage.Run(1);
            Assert.Null(Hero.ItemHoldPeg.AttachedObject);
            // A load without a GarbageBin is the bag, and then he stays away for 300 seconds. With
            // the bin it is just 5.
            Stage.Run(load.Get<GarbageBin>() == null ? 300 : 5);
            Come();
        }

        // Two loose bags mean that the single one of the first delivery is sorted and the next has
        // come, and nothing is left to collect.
        Assert.True(Happens(() => TapHeroUntil(() => !Sorting.ShouldCollectGarbage && Sorting.LooseGarbageBags.Count == 2), within: 200), Describe());

        // The lorry sends him out of its way first.
        bool Fetch(SceneObject load)
        {
            Sorting.GoAndGrabItem(load);
            Stage.Run(5);
            return Hero.ItemHoldPeg.AttachedObject == load;
        }

        static bool GoTo(Vector3 place)
        {
            Hero.GoToDestination(place);
            return !Sorting.IsHeroHere;
        }
    }

    [Fact]
    public void A_new_order_ends_the_way_to_a_high_five()
    {
        AwaitBags();
        Sorting.StartRoutine(Sorting.HiFiveCoroutine());
        Stage.Run(0.5f);
        Hero.GoToDestination(GarbagePlan.HerosPlace);
        // The order is remembered so that a later one can be told from it. If the high five went
        // on and sent him elsewhere, this one would no longer be current.
        Order order = Hero.CurrentOrder;
        Stage.Run(1);
        Assert.True(order.IsCurrent);
    }

    [Fact]
    public void Nobody_is_run_over()
    {
        AwaitBags();
        Fill(Sorting.garbageBins[0]);
        Assert.True(Happens(StandsInWay, within: 15));
        Assert.True(Hero.IsInAir);
        Stage.Run(5);
        Assert.False(Hero.IsInAir);
        Assert.InRange(Hero.Transform.Position.Z, GarbagePlan.Aisle - 1, GarbagePlan.Aisle + 1);

        static bool StandsInWay()
        {
            if (!Hero.IsInAir)
            {
                // He is sent into the lorry's way again at each poll, but left alone once he is in
                // the air, so that the leap is not broken off.
                Hero.GoToDestination(Lorry.FloorMarkPosBehindTruck + new Vector3(4, 0, 0));
            }

            return Hero.IsInAir;
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void After_wild_play_all_is_sorted_as_ever(int seed)
    {
        // The seed fixes the sequence of random numbers, so a failing case can be played again.
        var dice = new RandomSource(seed);
        for (int i = 0; i < 150; i++)
        {
            // Gathered anew in each round, because bags come and go during the play.
            SceneObject[] things = [Hero.SceneObject, Sorting.RubbishMan!.SceneObject, Lorry.SceneObject,
                .. Sorting.garbageBins.Select(static bin => bin.SceneObject),
                .. Sorting.LooseGarbageBags.Select(static bag => bag.SceneObject)];
            SceneObject thing = things[dice.Range(0, things.Length)];
            // Half of the targets are other things, which provokes drops onto bins, lorry and
            // people. The rest are free points away from the screen's edge.
            Spot somewhere = dice.Range(0, 2) == 0
                ? things[dice.Range(0, things.Length)] : Spot.Viewport(dice.Range(0.1f, 0.9f), dice.Range(0.1f, 0.9f));
            if (dice.Range(0, 3) == 0)
            {
                Finger.Tap(thing);
            }
            else
            {
                Finger.Drag(thing, somewhere, dice.Range(0.1f, 1.5f));
            }

            Finger.Wait(dice.Range(0, 4) == 0 ? dice.Range(0f, 6) : 0.1f);
        }

        Come();
        int sorted = 0;
        GarbageBag[] bags = [];
        Assert.True(Happens(() => TapHeroUntil(HasSortedTwoDeliveries), within: 400), Describe());
        Assert.All(Sorting.garbageBins, static bin => Assert.InRange(bin.BagsCount, 0, bin.Capacity));

        bool HasSortedTwoDeliveries()
        {
            // A delivery counts as new when none of its bags is in the remembered one. The first
            // one found counts as 1, so a count above 2 means that two have been cleared and a
            // third lies there.
            if (Sorting.LooseGarbageBags.Count > 0 && !Sorting.LooseGarbageBags.Any(bags.Contains))
            {
                bags = [.. Sorting.LooseGarbageBags];
                sorted++;
            }

            return sorted > 2;
        }
    }

    private static GarbageBin BinFor(GarbageBag bag) => Sorting.garbageBins.Single(bin => bin.ColorIndex == bag.ColorIndex);

    /// <summary>
    /// Any of the default pegs will do, not just the bin's own. A bin in somebody's hands or in the
    /// air hangs on none of them.
    /// </summary>
    private static bool IsHome(GarbageBin bin) => Sorting.BinDefaultPegs.Contains(bin.ConnectivityAgent.AttachedPeg!);

    private static void Fill(GarbageBin bin)
    {
        // Starts from the bags already inside, so a full bin gets none but is still reported as
        // full below.
        for (int bags = bin.BagsCount; bags < bin.Capacity; bags++)
        {
            bin.PreFillBag(Sorting.SpawnNewGarbageBag(bin.ColorIndex));
        }

        Sorting.GarbageBinFull(bin);
    }

    private bool TapHeroUntil(Func<bool> isDone)
    {
        // Asks before tapping, so that no tap falls after the goal is reached. The condition can
        // run twice in one call and must bear that, as the counting of deliveries does by
        // remembering its bags.
        if (!isDone())
        {
            Finger.Tap(Hero.SceneObject).Wait(3);
        }

        return isDone();
    }

    /// <summary>On the way somebody may want something else of him.</summary>
    private void Come()
    {
        Assert.True(Happens(IsHere, within: 60));

        static bool IsHere()
        {
            // Orders him only when he stands still: a walk under way is not restarted, and one
            // that somebody else ended is taken up again.
            if (Hero.CurrentWalkSpeed == 0)
            {
                Hero.GoToDestination(GarbagePlan.HerosPlace);
            }

            return Sorting.IsHeroHere;
        }
    }

    /// <summary>
    /// As an argument after Happens it is built when the waiting is over, so the message shows the
    /// state at the end.
    /// </summary>
    private static string Describe() =>
        $"{string.Join(", ", Sorting.LooseGarbageBags.Select(static bag => $"{bag.ColorIndex} at {bag.Transform.Position}"))}; bins {string.Join(' ', Sorting.garbageBins.Select(static bin => bin.BagsCount))}; hero at {Hero.Transform.Position} holds {Hero.ItemHoldPeg.AttachedObject}";

    private void AwaitBags() =>
        Assert.True(Happens(() => Sorting.LooseGarbageBags.Count > 0
            && Sorting.LooseGarbageBags.All(static bag => bag.LiesFree), within: 60), Describe());
}
