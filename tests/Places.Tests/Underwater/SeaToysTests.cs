/*
 * Checks the sea's smaller things one at a time: submarine, duck, jellyfish, caves, fish and
 * Voltan's own splashes. Most tests begin with OpenSea, which opens the scene around one
 * component, removes the mission activator and lets two seconds pass. They then touch or move
 * something and poll with Happens; a condition that returns false throughout serves as a sampler
 * for the whole time given. PutVoltan and LookAtHeight set up hero and camera without a finger.
 */
using Bravonauts.Cameras;
using Bravonauts.Missions;
using Bravonauts.Places.Underwater;

namespace Bravonauts.Places.Tests;

/// <summary>What sails, floats and drifts in the sea while nobody needs help.</summary>
public sealed class SeaToysTests : CornerTest
{
    private static readonly Vector3 BelowWaves = new(0, SeaSurface.Height - 3, 0);

    private MonoActor Voltan => Heroes.Single(static actor => actor.Has(Traits.Voltan));

    [Fact]
    public void The_submarines_propeller_turns_only_while_it_sails()
    {
        SubmarinePropellerController engine = OpenSea<SubmarinePropellerController>();
        Assert.True(MathF.Abs(TurnOf(engine.propeller!, seconds: 0.5f)) > 90);
        Assert.True(IsHumming("sea_sub_loop") && engine.bubbleStreams[0].Count > 0);
        Here.FindAll<SubmarinePatrolController>().Single().StopPatrol();
        // The propeller runs down rather than stopping at once, so the turn is measured only after
        // three seconds.
        Stage.Run(3);
        Assert.Equal(0, TurnOf(engine.propeller!, seconds: 0.5f), 0.1f);
        Assert.Equal((false, 0), (IsHumming("sea_sub_loop"), engine.bubbleStreams[0].Count));
    }

    [Fact]
    public void A_poked_submarine_coughs_steam_and_its_driver_laughs()
    {
        SubmarineAnimationController engine = OpenSea<SubmarineAnimationController>();
        MonoActor driver = Here.FindAll<MonoActor>().Single(static actor => actor.Has(SeaTraits.SubmarineDriver));
        // No steam beforehand, so what is counted below comes from the touch.
        Assert.Equal(0, engine.smokeParticle!.Count);
        Touch(engine);
        Assert.True(Happens(() => engine.smokeParticle.Count > 4, within: 0.5f));
        Assert.Equal(1, Heard("sea_sub_coughs", engine.SceneObject));
        Assert.True(Happens(() => Plays(driver, "Laugh"), within: 3));
    }

    [Fact]
    public void Whichever_way_it_sails_one_sees_its_drivers_face()
    {
        SubmarinePatrolController patrol = OpenSea<SubmarinePatrolController>();
        MonoActor driver = Here.FindAll<MonoActor>().Single(static actor => actor.Has(SeaTraits.SubmarineDriver));
        patrol.speed = 8;
        HashSet<bool> ways = [];
        Assert.True(Happens(() =>
        {
            float before = patrol.submarine!.Position.X;
            // The condition itself moves the stage on by one step, so that the positions before
            // and after it give the true direction of travel, whatever way the model points.
            Stage.Step();
            // Skips the turns, in which the submarine points towards or away from the child and
            // the driver may be seen from any side.
            if (MathF.Abs(patrol.submarine.Forward.X) > 0.9f)
            {
                ways.Add(patrol.submarine.Position.X > before);
                Assert.True(driver.Transform.Forward.Z < -0.5f, $"{driver.Transform.Forward}");
            }

            // The set holds true for sailing right and false for sailing left, so two entries mean
            // that the face was checked both ways.
            return ways.Count == 2;
        }, within: 20));
    }

    [Fact]
    public void The_duck_rides_on_the_waves_and_quacks()
    {
        FloatsOnWaves duck = OpenSea<FloatsOnWaves>();
        PutVoltan(BelowWaves);
        // The camera goes up to the surface by hand, since Voltan has been put three units below
        // it.
        LookAtHeight(SeaSurface.Height - 1);
        List<float> heights = [];
        Happens(() =>
        {
            heights.Add(duck.Transform.Position.Y);
            return false;
        }, within: 4);
        // The lower bound proves that the duck bobs, the upper one that it doesn't leap. The
        // average then ties it to the surface, as a duck could also bob at the wrong height.
        Assert.InRange(heights.Max() - heights.Min(), 0.1f, 1.5f);
        Assert.InRange(heights.Average(), SeaSurface.Height - 0.7f, SeaSurface.Height + 0.5f);
        Touch(duck);
        Assert.Equal(1, Heard("quack", duck.SceneObject));
    }

    [Fact]
    public void Who_leaps_out_of_the_water_splashes_and_then_lies_on_it_with_his_face_to_the_right()
    {
        OpenSea<BreaksSurface>();
        PutVoltan(BelowWaves);
        Assert.Equal(0, Heard("splash"));
        // Goes from three below the surface to two above it in one move; crossing the surface is
        // what makes the splash.
        PutVoltan(BelowWaves with { Y = SeaSurface.Height + 2 });
        Assert.True(Heard("splash") > 0);
        // Comes after the first splash has been checked, so that the next check is for the one he
        // makes when he falls back.
        Hush();
        Assert.True(Happens(() => Heard("splash") > 0 && Voltan.Place().Y < SeaSurface.Height, within: 3));
        Assert.True(Happens(() => Voltan.Has(Traits.Reclining), within: 6));
        Assert.True(Voltan.Transform.Forward.X > 0.8f, $"{Voltan.Transform.Forward}");
    }

    [Fact]
    public void Jellyfish_are_wide_when_they_are_flat_and_make_room_for_a_whale()
    {
        Pulses jelly = OpenSea<Pulses>();
        Vector3 size = jelly.Transform.LocalScale;
        int opposite = 0;
        float way = 0;
        Vector3 place = jelly.Transform.Position;
        Happens(() =>
        {
            Vector3 now = jelly.Transform.LocalScale;
            // Adds 1 when width and height change in opposite ways, takes 1 off when they change
            // alike, and adds 0 when either stands still. If X goes from 1 to 1.02 and Y from 1 to
            // 0.98, the product is 0.02 * 0.02, so the sign is 1.
            opposite += MathF.Sign((now.X - size.X) * (size.Y - now.Y));
            // Sums the path step by step; start and end alone would hide a drift to and fro.
            way += Vector3.Distance(place, jelly.Transform.Position);
            (size, place) = (now, jelly.Transform.Position);
            return false;
        }, within: 3);
        Assert.True(opposite > 150, $"{opposite}");
        Assert.InRange(way, 1.5f, 3);

        TakesRoom whale = Here.FindAll<LostBabyWhaleMission>().Single().motherWhaleActor!.Get<TakesRoom>()!;
        Vector3 home = jelly.Transform.Position;
        whale.SceneObject.SetActive(true);
        // Subtracting middle puts the whale's middle, not her origin, one unit left of the
        // jellyfish, which must therefore give way to the right.
        whale.Transform.Position = home - whale.middle - new Vector3(1, 0, 0);
        Stage.Run(3);
        Assert.True(jelly.Transform.Position.X > home.X + 0.6f, $"{home} {jelly.Transform.Position}");
        whale.SceneObject.SetActive(false);
        Stage.Run(4);
        // The tolerance is wide because the jellyfish goes on drifting by itself.
        Assert.Equal(home.X, jelly.Transform.Position.X, 0.7f);
    }

    [Fact]
    public void It_is_dark_in_a_cave_and_weeds_grow_before_it_once_he_has_left()
    {
        Caves caves = OpenSea<Caves>();
        // The middle of the cave's area, but at depth 0, where Voltan swims.
        Vector3 inside = caves.caveAreas[0].Center with { Z = 0 };
        Assert.False(caves.night!.darknessCamera!.Enabled);
        PutVoltan(inside);
        Stage.Run(1);
        Assert.True(caves.night.darknessCamera.Enabled);
        // Closed while he is still inside: the weeds must wait, and the check after 2.5 seconds
        // shows that they do.
        caves.Close();
        Stage.Run(2.5f);
        Assert.DoesNotContain(caves.caveBlocker, static weeds => weeds.SceneObject.ActiveSelf);
        PutVoltan(new Vector3(0, 4, 0));
        Assert.True(Happens(() => !caves.night.darknessCamera.Enabled, within: 3));
        Assert.True(Happens(() => caves.caveBlocker.TrueForAll(static weeds => weeds.Transform.LocalScale.Y > 0.9f), within: 3));
        caves.Open();
        Stage.Run(1.5f);
        Assert.DoesNotContain(caves.caveBlocker, static weeds => weeds.SceneObject.ActiveSelf);
    }

    [Fact]
    public void Fish_stroll_about_in_the_picture()
    {
        OpenSea<LeadsShoal>();
        MonoActor[] fish = [.. Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Fish))];
        HashSet<bool> sides = [];
        for (int look = 0; look < 17; look++)
        {
            Stage.Run(1);
            // The mean of all positions, seen through the camera: the shoal as a whole must stay
            // in the picture, single fish may leave it.
            Vector3 middle = Eye.WorldToViewport(fish.Aggregate(Vector3.Zero, static (sum, one) => sum + one.Place()) / fish.Length);
            sides.Add(middle.X > 0.5f);
            Assert.InRange(middle.X, 0.1f, 0.9f);
            Assert.InRange(middle.Y, 0.2f, 0.9f);
        }

        // Both halves of the picture were visited, so a shoal that hovers in one place fails.
        Assert.Equal(2, sides.Count);
    }

    [Fact]
    public void Who_dives_in_splashes_shows_a_loop_and_waves_to_the_child()
    {
        // Enters by GoTo instead of OpenSea, because the arrival is what is tested and OpenSea
        // would let its first two seconds go by. The waits below build on one another: each begins
        // when the one before has come true.
        GoTo("vuw_main", "MainMenu");
        Assert.Equal(0, Heard("splash_big"));
        Assert.True(Happens(() => Heard("splash_big") > 0 && Heard("sea_arrives") == 1, within: 2));
        Assert.True(Happens(() => Voltan.Place().Y < 8, within: 9));
        Assert.True(Happens(() => Plays(Voltan, "Wave"), within: 6));
        Assert.True(Happens(() => FacesChild(Voltan), within: 3));
    }

    private T OpenSea<T>() where T : Component
    {
        T toy = Open<T>(SceneName.VoltanUnderWater);
        Here.FindAll<VUW_GlobalMissionActivator>().Single().SceneObject.Destroy();
        Stage.Run(2);
        return toy;
    }

    private void PutVoltan(Vector3 place)
    {
        Voltan.Transform.Position = place;
        // Setting the position alone is not enough: the fly component keeps a starting position of
        // its own, which has to follow.
        Voltan.GetActorComponent<IFlyComponent>()!.ResetStartingPosition();
        Stage.Run(0.1f);
    }

    private void LookAtHeight(float height) =>
        Here.Container.Require<ICameraDriver>().TeleportTo(Eye.Transform.Position with { Y = height });
}
