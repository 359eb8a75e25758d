/*
 * Builds the robot from its parts and lets it shoot at brick walls. Builder swaps one part per
 * slot, and the attach points of neighbouring parts show whether they fit. Way leads to the bricks
 * and back, and its Structures tell which wall has been built. Blast and the wall tests take their
 * bricks from Bricks, which leaves out those already on their way out.
 */
using Bravonauts.BrickBuilding;
using Bravonauts.Places.RobotTraining;

namespace Bravonauts.Places.Tests;

/// <summary>The robot: built in every way, and let loose on bricks.</summary>
public sealed class HangarTests : PlaceTest
{
    /// <summary>
    /// From the ground up: neighbours in this list are the parts whose attach points must meet.
    /// </summary>
    private static readonly string[] Slots = ["boots", "body", "arms", "head"];

    private readonly Scene scene;

    public HangarTests()
    {
        scene = Stage.Scenes.Open(SceneName.ValorixTrainingDayTwo_Bots);
        Stage.Run(3);
    }

    private BotBuilder Builder => scene.FindAll<BotBuilder>().Single();

    private VTDTBotController Way => scene.FindAll<VTDTBotController>().Single();

    private IActor Pilot => scene.FindAll<VTDTActorInRobotActivity>().Single().Actor!;

    [Fact]
    public void Every_robot_stands_with_its_pilot_inside()
    {
        int[] counts = [.. Slots.Select(slot => Builder.prefabMappers.Single(mapper => mapper.partId == slot).prefabs.Count)];
        // Visits all combinations by turning a slot when the ones below it have gone round. With
        // counts of 2 and 3 for boots and body, the boots change for each robot, the body when
        // robot is a multiple of 2 and the arms at multiples of 6. At robot 0 all slots turn once,
        // which shifts the start but skips no combination.
        for (int robot = 0; robot < counts.Aggregate((a, b) => a * b); robot++)
        {
            // Like the wheels of a counter.
            for (int slot = 0, step = 1; slot < Slots.Length && robot % step == 0; step *= counts[slot++])
            {
                Builder.CycleThroughPart(Slots[slot]);
            }

            Stage.Step();
            for (int i = 1; i < Slots.Length; i++)
            {
                Vector3 below = Builder.GetCurrentPart(Slots[i - 1])!.GetAttachPoint("top")!.Position;
                Assert.True(Vector3.Distance(below, Builder.GetCurrentPart(Slots[i])!.GetAttachPoint("bottom")!.Position) < 0.01f);
            }

            Assert.True(Vector3.Distance(Pilot.Place(), Builder.GetCurrentPart("body")!.GetAttachPoint("cockpit")!.Position) < 0.3f);
        }
    }

    [Fact]
    public void A_slot_for_which_nothing_was_made_is_no_hindrance()
    {
        // The slot without prefabs stands first, so a builder that stopped at it would not get as
        // far as the boots.
        List<PrefabTraitMapper> slots = [new() { partId = "wheels" }, .. Builder.prefabMappers];
        BotBuilder other = scene.Create("Another robot")
            .Add<BotBuilder>(it => (it.botParent, it.groundRoot, it.prefabMappers) = (scene.Point(default), scene.Point(default), slots));
        Stage.Run(0.1f);
        other.CycleThroughPart("boots");
        Assert.Equal(other.GetCurrentPart("boots")!.GetAttachPoint("top")!.Position,
            other.GetCurrentPart("body")!.GetAttachPoint("bottom")!.Position);
    }

    [Fact]
    public void Who_takes_one_brick_out_of_the_wall_loosens_all_above_it()
    {
        Way.MoveToBuildAndPlay();
        Assert.True(Happens(() => Way.Structures[0].IsBuilt.Value, within: 5));
        BuildYourOwnBrick below = Bricks().First(static brick => brick.ChildrenBricks.Count > 0);
        // Copied before the brick is destroyed, so that the bricks above it can still be checked
        // afterwards.
        BuildYourOwnBrick[] above = [.. below.ChildrenBricks];
        scene.FindAll<BAPDestroyer>().Single().DestroyBrick(below);
        Stage.Run(0.1f);
        Assert.DoesNotContain(below, Bricks());
        Assert.All(above, static brick => Assert.False(brick.CurrentlyPegging));
    }

    [Fact]
    public void Every_robot_blasts_what_was_built_and_the_next_one_comes()
    {
        for (int body = 0; body < 3; body++)
        {
            Finger.Tap(scene.Find("Lever to the bricks")!);
            Assert.True(Happens(() => Way.Structures.Any(static it => it.IsBuilt.Value), within: 5), "Something was built.");
            Stage.Run(1);
            Blast();
            Finger.Tap(scene.Find("Call for new bricks")!);
            Assert.True(Happens(() => Way.Structures[1].IsBuilt.Value, within: 5), "The next one stands.");
            Blast();
            Stage.Get<Keyboard>().Report(Key.Escape, true);
            Stage.Get<Keyboard>().Report(Key.Escape, false);
            Stage.Run(5);
            Assert.False(Way.InBuildAndPlay.Value);
            Assert.Empty(Bricks());
            // Changed after Escape has led back out and the bricks are gone, so the next round
            // starts with the next body.
            Builder.CycleThroughPart("body");
        }
    }

    [Fact]
    public void What_is_left_of_the_wall_is_the_childs_until_it_calls_for_a_new_one()
    {
        Finger.Tap(scene.Find("Lever to the bricks")!);
        Assert.True(Happens(() => Way.Structures[0].IsBuilt.Value, within: 5));
        Stage.Run(1);
        // Ends as soon as no brick is pegged any more, or after 40 shots.
        for (int shot = 0; shot < 40 && Bricks().FirstOrDefault(static brick => brick.CurrentlyPegging) is { } left; shot++)
        {
            Finger.Tap(left.SceneObject);
            Stage.Run(1);
        }

        Stage.Run(14);
        // Even with the wall shot loose, 14 must pass without a new one; the call below is what
        // brings it.
        Assert.True(Way.Structures[0].IsBuilt.Value && !Way.Structures[1].IsBuilt.Value);
        Finger.Tap(scene.Find("Call for new bricks")!);
        Assert.True(Happens(() => Way.Structures[1].IsBuilt.Value, within: 14));
    }

    [Fact]
    public void Scattered_nuts_huddle_together_again()
    {
        SceneObject huddle = scene.Find("Huddling nuts")!;
        float close = Spread();
        Finger.Tap(huddle);
        Stage.Run(0.8f);
        Assert.True(Spread() > close * 2);
        Stage.Run(3);
        Assert.Equal(close, Spread(), 0.01f);

        // The distance of the farthest nut from the middle, so a single stray is enough to keep
        // the huddle from counting as closed.
        float Spread() => huddle.GetAllInChildren<MeshRenderer>().Max(nut => Vector3.Distance(nut.Transform.Position, huddle.Transform.Position));
    }

    private BuildYourOwnBrick[] Bricks() =>
        [.. scene.FindAll<BuildYourOwnController>().Single().spawnedBricks.Where(static brick => !brick.IsLeaving)];

    private void Blast()
    {
        BuildYourOwnBrick[] before = Bricks();
        Vector3[] places = [.. before.Select(static brick => brick.CentralPosition)];
        for (int i = 0; i < 3; i++)
        {
            // Picks bricks 0, 2 and 4, wrapped round by their number: out of three bricks these
            // would be 0, 2 and 1.
            Finger.Tap(before[i * 2 % before.Length].SceneObject);
            Stage.Run(1.2f);
        }

        // IsDestroyed comes first, so a destroyed brick counts without its position being read.
        // Brick i belongs to places[i], since both arrays come from the same snapshot. More than
        // half must have gone: for 7 bricks, 7 / 2 is 3, so at least 4.
        int moved = before.Where((brick, i) => brick.IsDestroyed || Vector3.Distance(brick.CentralPosition, places[i]) > 0.3f).Count();
        Assert.True(moved > before.Length / 2, $"{moved} of {before.Length} bricks flew.");
    }
}
