/*
 * Touches the small toys around the robots and measures what they do over short stretches of time.
 * Positions and angles are compared before and after a run of the stage, and sounds are counted
 * with TimesHeard, which tells what has come since it was last asked. Where the moment of a sound
 * matters, a condition that is never true lets Happens sample the whole span. The toys are opened
 * through the base class, except for the board, which needs a hero beside it.
 */
using Bravonauts.Places.RobotTraining;

namespace Bravonauts.Places.Tests;

/// <summary>What rolls, ticks and huddles between the robots.</summary>
public sealed class RobotToysTests : CornerTest
{
    [Fact]
    public void Cogs_roll_the_way_they_go_and_a_touched_one_rolls_back_faster()
    {
        RollingCogs cogs = Open<RollingCogs>(SceneName.ValorixTrainingDayTwo_main, seconds: 1);
        foreach (Transform cog in cogs.cogs)
        {
            // With 0.05 before and -0.12 after the touch, the product is negative, so the cog has
            // turned back, and 0.12 is more than twice 0.05.
            float before = Roll(cog);
            Touch(cog.SceneObject.Get<TouchInputComponent>()!);
            float after = Roll(cog);
            Assert.True(before * after < 0 && MathF.Abs(after) > MathF.Abs(before) * 2, $"{before} {after}");
            Assert.Equal(1, TimesHeard("cog_hops", cog));
        }

        // The cogs are watched for the full 25 seconds: none may leave the stretch from way.X to
        // way.Y by more than 0.2.
        Assert.False(Happens(() => cogs.cogs.Exists(cog => cog.LocalPosition.X < cogs.way.X - 0.2f || cog.LocalPosition.X > cogs.way.Y + 0.2f), within: 25));

        float Roll(Transform cog)
        {
            (float place, float angle) = (cog.Position.X, cog.LocalEulerAngles.Z);
            Stage.Run(0.1f);
            float way = cog.Position.X - place;
            // A cog that doesn't slip covers its angle in radians times its radius, and its height
            // above the ground serves as the radius. At a height of 0.5, a way of 0.1 asks for
            // -0.2 radians.
            Assert.Equal(-way, float.DegreesToRadians(Rotations.DeltaAngle(angle, cog.LocalEulerAngles.Z)) * cog.LocalPosition.Y, 0.01f);
            return way;
        }
    }

    [Fact]
    public void The_key_is_turned_to_the_right_and_runs_down_ever_slower_the_other_way()
    {
        WindingKey key = Open<WindingKey>(SceneName.ValorixTrainingDayTwo_main, seconds: 1);
        Touch(key);
        Assert.Equal(1, TimesHeard("key_wind", key));
        // A negative angle is the turn to the right; running down later gives positive ones.
        Assert.True(Turn(0.3f) < -60);
        Stage.Run(0.2f);
        List<float> ticks = [];
        // Always answering false keeps this going for the whole 4 seconds, and each tick is noted
        // with its time.
        Happens(() =>
        {
            if (TimesHeard("key_tick", key) > 0)
            {
                ticks.Add(Time.Now);
            }

            return false;
        }, within: 4);
        Assert.InRange(ticks.Count, 5, 20);
        // The last pause is longer than the first, so the key slows down; after that it must stand
        // perfectly still.
        Assert.True(ticks[^1] - ticks[^2] > ticks[1] - ticks[0]);
        Assert.Equal(0, Turn(1));
        Touch(key);
        Stage.Run(0.5f);
        Assert.True(Turn(0.6f) > 10);

        float Turn(float seconds)
        {
            float before = key.wings!.LocalEulerAngles.Z;
            Stage.Run(seconds);
            return Rotations.DeltaAngle(before, key.wings!.LocalEulerAngles.Z);
        }
    }

    [Fact]
    public void Who_knocks_is_answered_in_the_same_rhythm_with_one_knock_more()
    {
        KnocksBack boots = Open<KnocksBack>(SceneName.ValorixTrainingDayTwo_Bots, seconds: 1);
        // Asked once to clear the count, so that sounds from opening the scene aren't taken for
        // knocks.
        TimesHeard("", boots);
        // The last pause is zero because the knocks are counted right after the third, before the
        // answer can begin.
        foreach (float pause in (float[])[0.2f, 0.6f, 0])
        {
            Touch(boots);
            Stage.Run(pause);
        }

        Assert.Equal(3, TimesHeard("", boots));
        List<float> answer = [];
        Happens(() =>
        {
            // Adds the present time once per sound, so two knocks heard together still count as
            // two.
            answer.AddRange(Enumerable.Repeat(Time.Now, TimesHeard("", boots)));
            return false;
        }, within: 4);
        Assert.Equal(4, answer.Count);
        // The pauses of 0.2 and 0.6 come back in order, and the additional fourth knock repeats
        // the last one.
        Assert.Equal(0.2f, answer[1] - answer[0], 0.05f);
        Assert.Equal(0.6f, answer[2] - answer[1], 0.05f);
        Assert.Equal(0.6f, answer[3] - answer[2], 0.05f);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void A_touched_board_trots_a_little_way_after_the_childs_hero(int side)
    {
        Stage.Scenes.Open(SceneName.ValorixTrainingDayTwo_ObstacleCourse);
        Stage.Run(1.5f);
        Finger.Tap(Here.Find("Choice of a hero")!).Wait(4);
        BucksWhenTouched board = Here.FindAll<BucksWhenTouched>()[0];
        MonoActor hero = Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Hero));
        float home = board.Transform.Position.X;
        Here.Container.Require<IActorActivityTracker>().SignalAsActive(hero);
        // The hero is put 4 units to one side, so that the board has a clear direction to follow.
        hero.Transform.Position = board.Transform.Position + new Vector3(side * 4, 0, 0);
        Touch(board);
        Stage.Run(0.25f);
        Assert.True(board.Transform.Position.Y > 0.2f);
        Stage.Run(0.4f);
        // Multiplying by side makes one range fit both cases: a move of -1.2 to the left becomes
        // 1.2.
        Assert.InRange((board.Transform.Position.X - home) * side, 0.5f, 2);
    }
}
