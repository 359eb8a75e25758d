/*
 * Each test opens the scene of one small thing, acts on it by a touch or by calling its component,
 * and compares what it then finds with values taken before. Where chance decides, the tests check
 * rules that hold for any draw, such as no repetition or a longest wait, and not a certain result.
 * Time passes only through the stage, so readings before and after stand on either side of a Run,
 * a Step or a wait.
 */
using Bravonauts.Places.BuildingSite;
using Bravonauts.Places.PartyTower;
using Bravonauts.Places.RoadTrip;
using Bravonauts.Places.RobotTraining;
using Bravonauts.Places.SpaceStation;
using Bravonauts.Places.TrickOrTreat;
using Bravonauts.Places.WinterSports;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>What lives at the edge of the stories does what a child expects of it.</summary>
public sealed class LittleThingsTests : CornerTest
{
    [Fact]
    public void The_spark_mouse_flees_to_the_far_end_of_its_skirting()
    {
        SparkMouse mouse = Open<SparkMouse>(SceneName.PintorAndHummera_circuit);
        Stage.Run(4);
        float place = mouse.Transform.Position.X;
        // The far end is the one across the middle: between -4 and 4, a mouse at 1 has to run to
        // -4.
        float far = place > (mouse.left + mouse.right) / 2 ? mouse.left : mouse.right;
        Touch(mouse);
        Stage.Run(0.2f);
        // The share of the way covered, which is positive only towards the far end, whether that
        // lies left or right. From 1 to -4, a mouse at -1 has covered 0.4.
        Assert.InRange((mouse.Transform.Position.X - place) / (far - place), 0.05f, 1);
        Assert.True(MathF.Abs(mouse.Transform.Position.X - place) > 1.5f);
    }

    [Fact]
    public void Of_each_set_of_bricks_another_one_is_shown_each_time()
    {
        CircuitPuzzleBrickSwitcher switcher = Open<CircuitPuzzleBrickSwitcher>(SceneName.PintorAndHummera_circuit);
        // A set with a single brick has nothing to change to and is left out.
        foreach (CircuitPuzzleBrickSwitcher.BrickSets set in switcher.brickSets.Where(static set => set.bricks.Count > 1))
        {
            // Assert.Single also demands that exactly one brick of the set is shown, before the
            // change and after it.
            SceneObject before = Assert.Single(set.bricks, static brick => brick.ActiveSelf);
            switcher.SetRandomColor();
            Assert.NotEqual(before, Assert.Single(set.bricks, static brick => brick.ActiveSelf));
        }
    }

    [Fact]
    public void Strings_of_lamps_blink_in_their_patterns_and_are_dark_afterwards()
    {
        Open<LightShowPattern>(SceneName.PintorAndHummera_main);
        // One show of each class is enough, since the pattern is decided by the class; inactive
        // ones are included.
        foreach (LightShowPattern show in Here.FindAll<LightShowPattern>(includeInactive: true).DistinctBy(static show => show.GetType()))
        {
            IReadOnlyList<LightPool> lamps = show.lightShowPool!.LightPools;
            List<int[]> seen = [];
            bool isOver = false;
            // Starts from darkness, so that lamps left on by the scene or by the show before don't
            // count as part of the pattern.
            show.SetAllLights(false);
            show.Flash().WhenEnded().Subscribe(_ => isOver = true).AddTo(show);
            // The 20 seconds keep a show that never ends from hanging the test; the check of
            // isOver then names it.
            for (float end = Time.Now + 20; !isOver && Time.Now < end;)
            {
                int[] lit = [.. lamps.Index().Where(static lamp => lamp.Item.Glow.ActiveSelf).Select(static lamp => lamp.Index)];
                // A picture is kept only when it differs from the last one: lamp 1 for ten frames,
                // then lamp 2, gives two entries.
                if (seen.Count == 0 || !lit.SequenceEqual(seen[^1]))
                {
                    seen.Add(lit);
                }

                Stage.Step();
            }

            Assert.True(isOver, show.GetType().Name);
            Assert.DoesNotContain(lamps, static lamp => lamp.Glow.ActiveSelf);
            // Dark pauses are dropped, because the rules below speak of lit lamps and read lit[0].
            int[][] lights = [.. seen.Where(static lit => lit.Length > 0)];
            // A running light shows one lamp at a time, every other means all even or all odd,
            // such as 0, 2, 4, and a flash means all lamps. Other classes only have to end and go
            // dark.
            Assert.All(lights, lit => Assert.True(show switch
            {
                LightShowLeftToRight or LightShowRightToLeft => lit.Length == 1,
                LightShowFlashEveryOther => lit.All(lamp => lamp % 2 == lit[0] % 2),
                LightShowFlashAll => lit.Length == lamps.Count,
                _ => true,
            }, $"{show.GetType().Name}: {string.Join(' ', lit)}"));
            if (show is LightShowLeftToRight or LightShowRightToLeft)
            {
                // The first two lit pictures give the direction: lamp 0 and then 1 runs to the
                // right, which takes the lamps to be listed from left to right.
                Assert.Equal(show is LightShowLeftToRight, lights[1][0] > lights[0][0]);
            }
        }
    }

    [Fact]
    public void Paper_planes_fly_with_their_noses_ahead()
    {
        Open<PHPTFlyingObjectSpawner>(SceneName.PintorAndHummera_balloon);
        Stage.Run(4);
        // The opening bracket picks the copies made while playing, named like "Paper
        // plane(Clone)".
        Transform[] planes = [.. Here.FindAll<Transform>().Where(static it => it.SceneObject.Name.StartsWith("Paper plane(", StringComparison.Ordinal))];
        Assert.NotEmpty(planes);
        Vector3[] before = [.. planes.Select(static plane => plane.Position)];
        Stage.Run(0.5f);
        // Above zero, the way flown in half a second points less than 90 degrees from the nose.
        // Both arrays keep the same order, so the index finds each plane's earlier position.
        Assert.All(planes.Index(), plane => Assert.True(Vector3.Dot(plane.Item.Position - before[plane.Index], plane.Item.Forward) > 0));
    }

    [Fact]
    public void A_touched_sparrow_slides_over_the_ice_to_the_other_side()
    {
        BellySparrow sparrow = Open<BellySparrow>(SceneName.BravonautsWinterSports_main);
        Vector3 from = sparrow.Transform.Position;
        Touch(sparrow);
        Stage.Run(1.2f);
        // After 1.2 s it has to be low over the ice; only later is the second perch its goal.
        Assert.InRange(sparrow.Transform.Position.Y, 0.1f, 0.3f);
        Assert.True(Happens(() => Vector3.Distance(sparrow.Transform.Position, sparrow.perches[1]) < 0.05f, within: 4), $"{from}");
    }

    [Fact]
    public void Goalkeepers_drop_in_one_by_one_each_on_a_way_of_his_own_and_all_leave_together()
    {
        HockeyObstacleManager keepers = Open<HockeyObstacleManager>(SceneName.BravonautsWinterSports_main);
        Stage.Run(0.5f);
        for (int count = 1; count <= keepers.obstacles.Count; count++)
        {
            keepers.AddObstacle();
            Stage.Run(1.5f);
            Assert.Equal(count, OnIce());
            // Counts the ways that have an owner. Two keepers on one way would leave this number
            // below the count.
            Assert.Equal(count, keepers.pathManager!.paths.Count(static path => path.Owner != null));
        }

        Vector3 before = keepers.obstacles[0].Transform.Position;
        Assert.True(Happens(() => Vector3.Distance(before, keepers.obstacles[0].Transform.Position) > 0.5f, within: 8), "He doesn't glide.");
        keepers.ResetObstacles();
        Stage.Step();
        Assert.Equal(0, OnIce());

        // A keeper counts as on the ice while his body is held within the bounds, not because he
        // is visible.
        int OnIce() => keepers.obstacles.Count(static keeper => keeper.icePhysicsBody!.ConstrainedToBounds);
    }

    [Fact]
    public void Round_the_stage_lies_one_landscape()
    {
        StandsWhereRoadLed field = Open<StandsWhereRoadLed>(SceneName.PimsyOnAMotorbike_concert);
        // Fails with two landscapes, and with none as well.
        Assert.Single(field.horizons, static horizon => horizon.ActiveSelf);
    }

    [Fact]
    public void In_space_a_prize_is_never_long_in_coming()
    {
        AsteroidActivitySpawner space = Open<AsteroidActivitySpawner>(SceneName.BristleandBarkusSpace_main);
        string[] prizes = [.. space.spawnableEntities.Concat(space.forceSpawnCollectableEntities).Where(static kind => kind.containsCollectable)
            .Select(static kind => kind.item!.Name)];
        // Counts entities without a prize since the last one, across all rounds.
        int without = 0;
        for (int i = 0; i < 100; i++)
        {
            // A round may bring nothing; it then neither counts as a miss nor starts the count
            // anew.
            if (space.SpawnEntity() is { } entity)
            {
                // Compares beginnings of names, because a copy's name carries an ending after that
                // of its prefab.
                without = Array.Exists(prizes, ((Component)entity).SceneObject.Name.StartsWith) ? 0 : without + 1;
                // With a limit of 5, five misses in a row may pass, but the sixth entity has to
                // hold a prize.
                Assert.InRange(without, 0, space.numberToForceCollectableSpawn);
                // Taken away before the next round, so that a hundred of them don't pile up.
                space.DespawnEntity(entity);
            }
        }
    }

    [Fact]
    public void No_two_plants_of_a_kind_grow_one_after_the_other()
    {
        PlantVoiceMappingProvider garden = Open<PlantVoiceMappingProvider>(SceneName.BristleandBarkusSpace_main);
        PlantVoiceMapping[] plants = [.. Enumerable.Range(0, 12).Select(_ => garden.GetPlantMapping())];
        // Zip pairs each plant with its successor, the first with the second and so on, which
        // makes 11 pairs out of 12.
        Assert.All(plants.Zip(plants.Skip(1)), static pair => Assert.NotSame(pair.First, pair.Second));
        // Every kind has to turn up within the 12 draws, so this holds only for a garden of at
        // most 12 kinds.
        Assert.Equal(garden.growablePlantMappings.Count, plants.Distinct().Count());
    }

    [Fact]
    public void In_the_street_everybody_wears_a_mask_of_his_own()
    {
        MaskController masks = Open<MaskController>(SceneName.BravonautsTrickOrTreat_main);
        string[] names = [.. masks.maskPrefabs.Select(static mask => mask.Name)];
        // Of all that hangs on a head only masks count, found by the prefab's name once "(Clone)"
        // is gone.
        string[] worn = [.. masks.heads.SelectMany(head => head.headReference!.Children.Select(static part => part.SceneObject.Name.Replace("(Clone)", ""))
            .Where(names.Contains))];
        // With 5 heads and 3 masks, 3 are worn and two heads go without, rather than one mask
        // being worn twice.
        Assert.Equal(Math.Min(masks.heads.Count, names.Length), worn.Length);
        Assert.Equal(worn.Length, worn.Distinct().Count());
    }

    [Fact]
    public void Cups_look_after_the_finger()
    {
        CupFace cup = Open<CupFace>(SceneName.BravonautsTrickOrTreat_cups);
        Stage.Run(3);
        Transform pupil = cup.look!.GetAllInChildren<Transform>().First(static part => part.SceneObject.Name == "Pupil");
        // First near the right edge, then near the left, so a pupil that rests on one side can't
        // pass both.
        foreach (float side in (float[])[0.98f, 0.02f])
        {
            Finger.Down(Spot.Viewport(side, 0.5f)).Wait(0.6f).Up();
            Assert.Equal(side > 0.5f, pupil.LocalPosition.X > 0);
        }
    }

    [Fact]
    public void Of_a_smashed_pumpkin_only_mush_is_left()
    {
        SmashablePumpking pumpkin = Open<SmashablePumpking>(SceneName.BravonautsTrickOrTreat_cups);
        pumpkin.Reveal();
        Assert.Equal((true, false), (pumpkin.view!.ActiveSelf, pumpkin.smashedView!.ActiveSelf));
        pumpkin.Smash();
        Assert.Equal((false, true), (pumpkin.view.ActiveSelf, pumpkin.smashedView.ActiveSelf));
    }

    [Fact]
    public void Googly_eyes_look_at_the_child_and_where_they_go()
    {
        Stage.Scenes.Open(SceneName.ThuddSmash);
        SceneObject stone = Here.Create("Stone", new Vector3(0, 1, 0));
        GooglyEyes.AddTo(stone, default, 0.5f);
        Stage.Run(0.5f);
        GooglyEyes face = stone.GetInChildren<GooglyEyes>()!;
        Vector3 child = Here.Container.Require<Camera>("main").Transform.Position;
        // The face has to sit 0.5 in front of the stone's middle, towards the camera: with the
        // child 10 away, it is 9.5 away.
        Assert.Equal(Vector3.Distance(child, stone.Transform.Position) - 0.5f, Vector3.Distance(child, face.Transform.Position), 0.01f);
        Transform pupil = face.SceneObject.GetAllInChildren<Transform>().First(static part => part.SceneObject.Name == "Pupil");
        foreach (float way in (float[])[3, -3])
        {
            stone.Transform.MoveTo(stone.Transform.Position + new Vector3(way, 0, 0), 0.6f);
            // Looks after 0.4 s of a move of 0.6 s, while the stone is still under way; the second
            // run lets it arrive before it turns back.
            Stage.Run(0.4f);
            // The product is positive only if pupil and movement have the same sign.
            Assert.True(pupil.LocalPosition.X * way > 0);
            Stage.Run(0.4f);
        }
    }

    [Fact]
    public void A_touched_spring_crawls_back()
    {
        CrawlingSpring spring = Open<CrawlingSpring>(SceneName.ValorixTrainingDayTwo_ObstacleCourse);
        Assert.True(Way() > 0);
        Touch(spring);
        Assert.True(Way() < 0);

        // Lets 1.4 s pass at each call, so the first call sees the crawl before the touch and the
        // second the one after it.
        float Way()
        {
            float before = spring.Transform.Position.X;
            Stage.Run(1.4f);
            return spring.Transform.Position.X - before;
        }
    }
}
