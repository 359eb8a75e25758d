/*
 * Each test opens a scene through Open or OpenPlant, sets one toy going by touch, by moving it or
 * by its own trigger, and then checks positions, turns and sounds while game time runs on. Happens
 * waits for a state up to a deadline, while Stage.Run and TurnOf let a fixed time pass, so the
 * order of the checks is part of each test. The limits are ranges rather than exact values,
 * because the toys keep moving by themselves.
 */
using Bravonauts.Places.KippoVsSparkjaw;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>What flies, croaks, swims and turns in the town and before the power station.</summary>
public sealed class TownToysTests : CornerTest
{
    [Fact]
    public void Paper_geese_fly_to_the_right_behind_their_leader_and_a_touched_one_turns_a_somersault()
    {
        Open<PaperGoose>(SceneName.KippoVsSparkjaw, seconds: 1);
        // Sorted by place, so flock[0] is the leader whom the others are measured against.
        PaperGoose[] flock = [.. Here.FindAll<PaperGoose>().OrderBy(static goose => goose.place)];
        Assert.All(flock.Skip(1), goose => Assert.True(goose.Transform.Position.X < flock[0].Transform.Position.X - 0.8f));
        Assert.Equal(2, flock.Count(goose => goose.Transform.Position.Z > flock[0].Transform.Position.Z + 0.5f));
        (Transform near, Transform far) = (flock[0].SceneObject.Find("Near wing")!.Transform, flock[0].SceneObject.Find("Far wing")!.Transform);
        // The wings mirror each other, so one tip lies at -Z and the other at +Z. Five looks 0.07
        // s apart catch them at different heights of the beat.
        for (int look = 0; look < 5; look++)
        {
            Stage.Run(0.07f);
            Assert.Equal(near.ToWorldPoint(-Vector3.UnitZ).Y, far.ToWorldPoint(Vector3.UnitZ).Y, 0.1f);
        }

        Vector3 before = flock[1].Transform.Position;
        Touch(flock[1]);
        Assert.Equal(1, Heard("goose", flock[1].SceneObject));
        // One full turn is 360 degrees, with 30 to spare either way; the absolute value leaves the
        // direction open.
        Assert.InRange(MathF.Abs(TurnOf(flock[1].Transform, seconds: 1.5f)), 330, 390);
        Assert.InRange(flock[1].Transform.Position.X - before.X, 1, 4);
        Touch(flock[1]);
        Stage.Run(0.65f);
        Assert.True(flock[1].Transform.Position.Y < before.Y - 0.6f, "It doesn't drop.");
        // The neighbour was never touched and has to stay within 10 degrees, so a touch reaches
        // one goose only.
        Assert.Equal(0, TurnOf(flock[2].Transform, seconds: 1.2f), 10f);
    }

    [Fact]
    public void Frogs_croak_one_after_the_other_and_a_touched_one_dives()
    {
        FrogChoir choir = OpenPlant<FrogChoir>();
        HashSet<Frog> seen = [];
        // The condition also collects: each look adds whoever has a swollen throat and fails at
        // once if there are two. It is fulfilled when every frog has had a turn.
        Assert.True(Happens(() =>
        {
            Frog[] croaking = [.. choir.frogs.Where(static frog => frog.SceneObject.Find("Throat")!.Transform.LocalScale.X > 1.3f)];
            Assert.True(croaking.Length < 2, "They croak all at once.");
            seen.UnionWith(croaking);
            return seen.Count == choir.frogs.Count;
        }, within: 4));

        Frog diver = choir.frogs[0];
        Transform body = diver.SceneObject.Find("Body")!.Transform;
        // Taken before the touch, since the leap, the dive and the return are all measured from
        // here.
        Vector3 home = body.Position;
        Touch(diver);
        Assert.True(Happens(() => body.Position.Y > home.Y + 0.3f, within: 0.5f));
        Assert.True(Happens(() => body.Position.Y < home.Y - 0.4f, within: 0.6f));
        Assert.True(Happens(() => Heard("splash") > 0, within: 0.3f));
        Stage.Run(1.5f);
        Assert.True(body.Position.Y < home.Y - 0.4f, "It doesn't stay under water.");
        Assert.True(Happens(() => Vector3.Distance(body.Position, home) < 0.05f, within: 3));
    }

    [Fact]
    public void A_finger_gives_a_turbine_a_push_that_dies_away()
    {
        SpinsWhenTouched turbine = OpenPlant<SpinsWhenTouched>();
        // With this list emptied, the puzzle has no turbine in it to drive, and what is measured
        // comes from the push.
        Here.FindAll<SparkjawPipePuzzleController>().Single().turbines.Clear();
        Stage.Run(0.5f);
        float before = TurnOf(turbine.Transform, seconds: 0.5f);
        Touch(turbine);
        Assert.Equal(1, Heard("turbine_spins", turbine.SceneObject));
        float pushed = TurnOf(turbine.Transform, seconds: 0.5f);
        float later = TurnOf(turbine.Transform, seconds: 0.5f);
        // If it turned 40 before, the push must bring more than 190; from 200, the next half
        // second must lie between 30 and 140.
        Assert.True(pushed > before + 150 && later < pushed * 0.7f && later > 30, $"{before} {pushed} {later}");
    }

    [Fact]
    public void Where_the_boat_swims_through_a_pipe_one_sees_a_lump()
    {
        LumpUnderWay boat = OpenPlant<LumpUnderWay>();
        // The comparison with 15 binds more tightly than ==, so this demands that the lump is
        // shown exactly when the boat is 15 or more from the middle.
        Assert.False(boat.lump!.ActiveSelf == MathF.Abs(boat.Transform.Position.X) < 15);
        foreach ((float place, bool isInPipe) in ((float, bool)[])[(3, false), (24, true), (-24, true)])
        {
            boat.Transform.Position = boat.Transform.Position with { X = place };
            Stage.Step();
            Assert.Equal(isInPipe, boat.lump.ActiveSelf);
        }

        // The loop has left the boat at -24, inside the pipe, so the horn has to answer a touch
        // there too.
        Touch(boat);
        Assert.Equal(1, Heard("horn", boat.SceneObject));
    }

    [Fact]
    public void Who_wades_in_the_river_ducks_under_the_boat()
    {
        DucksUnderBoat wader = OpenPlant<DucksUnderBoat>();
        wader.Transform.Position = wader.boat!.Position + new Vector3(1, -0.6f, 0);
        float height = wader.Transform.Position.Y;
        Assert.True(Happens(() => wader.Transform.Position.Y < height - 1, within: 0.5f));
        Assert.True(Heard("sparkjaw", wader.SceneObject) > 0, "He says nothing to that.");
        // Only when the boat is well away may he come up again, back to the height he had before.
        wader.boat.Position += new Vector3(-9, 0, 0);
        Assert.True(Happens(() => MathF.Abs(wader.Transform.Position.Y - height) < 0.01f, within: 3));
    }

    [Fact]
    public void Beaten_he_falls_into_the_river_and_wades_off_to_the_left_with_threats()
    {
        SparkjawDefeatSequence end = OpenPlant<SparkjawDefeatSequence>();
        MonoActor villain = end.sparkjawActor!;
        bool isCharged = false;
        Here.FindAll<SparkjawPipePuzzleController>().Single().SparkjawEntranceFinishedStream.Subscribe(_ => isCharged = true).AddTo(end);
        // The end is triggered only after his entrance, because the force field and its hum must
        // be there before one can see them go.
        Assert.True(Happens(() => isCharged, within: 25));
        Assert.True(end.forcefield!.ActiveSelf && IsHumming("field_loop"));
        float high = villain.Place().Y;
        Hush();
        end.TriggerSequence();
        Stage.Run(0.5f);
        Assert.False(end.forcefield.ActiveSelf || IsHumming("field_loop"));
        // He has to land more than 2 lower and on the smaller Z side of the force field, not just
        // sink where he stood.
        Assert.True(Happens(() => villain.Place().Y < high - 2 && villain.Place().Z < end.forcefield.Transform.Position.Z, within: 2));
        Assert.True(Happens(() => Heard("splash_big") > 0, within: 1));
        Assert.True(Happens(() => Plays(villain, "Threaten"), within: 12));
        float before = villain.Place().X;
        Assert.True(Happens(() => villain.Place().X < before - 8, within: 6));
        // Below -0.8 his look is within about 37 degrees of straight left, so he doesn't wade off
        // backwards or sideways.
        Assert.True(villain.Transform.Forward.X < -0.8f);
    }

    private T OpenPlant<T>() where T : Component => Open<T>(SceneName.KippoVsSparkjaw_bossBattle, seconds: 1);
}
