/*
 * Plays the brick stall by finger and checks its levels, its idle state and what becomes of heroes
 * who are dragged or tapped. The constructor opens the scene and keeps its one activity, from
 * which the tests read the current level and round, the stations and the bricks. PlayRound clears
 * the present bricks and returns only when new ones are there, so a test that ends with it proves
 * that the stall still works after all that was done before.
 */
using Bravonauts.Places.Funfair;

namespace Bravonauts.Places.Tests;

/// <summary>Whoever taps bricks sees them fall, whoever taps anything else has fun too, and everybody gets on.</summary>
public sealed class TargetPracticeTests : PlaceTest
{
    private readonly TargetPracticeActivity game;

    public TargetPracticeTests()
    {
        Stage.Scenes.Open(SceneName.FunfairCapefolkTargetPractice);
        game = Here.FindAll<TargetPracticeActivity>().Single();
    }

    private TargetPracticeStarUI Stars => Here.FindAll<TargetPracticeStarUI>().Single();

    [Fact]
    public void A_finger_plays_ten_levels_and_the_last_round_comes_again()
    {
        int stars = 0;
        for (int level = 0; level < TargetPracticeLevels.Count; level++)
        {
            for (int round = 0; round < 3; round++)
            {
                Assert.Equal((level, round), game.Current);
                // The star index follows the round, so it must fall back to 0 when a new level
                // begins.
                Assert.Equal(round, Stars.StarIndex);
                PlayRound(seconds: 90);
                stars++;
            }
        }

        // Three rounds in each level make 30 only with ten levels, so this also fixes
        // TargetPracticeLevels.Count.
        Assert.Equal(30, stars);
        // PlayRound has already seen new bricks by now, yet Current stays at level 9, round 2: the
        // last round is repeated.
        Assert.Equal((TargetPracticeLevels.Count - 1, 2), game.Current);
    }

    [Fact]
    public void Bricks_wait_for_the_child()
    {
        Stage.Run(60);
        Assert.Equal((0, 0), game.Current);
        Assert.All(game.shootingStations, static station => Assert.False(station.IsFacingTarget));

        // By then every duck has turned round, and still follows its beak.
        Assert.All(Here.FindAll<RubberDuck>(), duck =>
        {
            float before = duck.Transform.Position.X;
            Stage.Step();
            // Step and scale must have the same sign: a move of -0.02 at scale -1 gives 0.02 and
            // passes, while a duck that stands still gives 0 and fails.
            Assert.True((duck.Transform.Position.X - before) * duck.Transform.LocalScale.X > 0);
        });
        PlayRound(seconds: 90);
    }

    [Fact]
    public void Heroes_who_are_put_into_one_another_stand_side_by_side()
    {
        Stage.Run(3);
        MonoActor[] heroes = [.. game.shootingStations.Select(static station => station.actor!)];
        foreach (MonoActor hero in (MonoActor[])[heroes[0], heroes[2]])
        {
            Finger.Drag(hero.SceneObject, heroes[1].SceneObject);
            Stage.Run(3);
        }

        // Sorted, because it doesn't matter who ends up beside whom, only that neighbours are more
        // than 0.8 apart.
        float[] places = [.. heroes.Select(static hero => hero.Place().X).Order()];
        Assert.True(places[1] - places[0] > 0.8f && places[2] - places[1] > 0.8f, string.Join(' ', places));
    }

    [Fact]
    public void Whoever_is_squirted_gargles_the_tune_on_and_heroes_come_back_to_the_line()
    {
        GarglesTune tune = Here.FindAll<GarglesTune>().Single();
        Stage.Run(3);
        // Taps go round the first three stations, 7 s apart, and stop at two bars or after 20
        // taps.
        for (int i = 0; i < 20 && tune.Bars < 2; i++)
        {
            Finger.Tap(game.shootingStations[i % 3].actor!.SceneObject);
            Stage.Run(7);
        }

        Assert.True(tune.Bars >= 2, $"{tune.Bars}");
        PlayRound(seconds: 60);
    }

    [Fact]
    public void A_hero_who_was_carried_off_shoots_from_where_he_is()
    {
        Stage.Run(3);
        MonoActor hero = game.shootingStations[0].actor!;
        // With the other stations gone, only this hero is left to shoot the round at the end.
        game.shootingStations = [game.shootingStations[0]];
        Finger.Drag(hero.SceneObject, Spot.Viewport(0.75f, 0.35f));
        Assert.True(Happens(() => hero.Holds(game.shootingStations[0].watergun!) && hero.Place().X > 1, within: 5));
        PlayRound(seconds: 60);
    }

    [Fact]
    public void A_hero_who_is_tapped_while_he_falls_lands()
    {
        Stage.Run(3);
        foreach (MonoActor hero in game.shootingStations.Select(static station => station.actor!))
        {
            // Six waits from 0 to 0.5 s put the tap at different moments after the hero is let go.
            for (float wait = 0; wait < 0.6f; wait += 0.1f)
            {
                Finger.Drag(hero.SceneObject, Spot.Viewport(0.5f, 0.9f));
                Stage.Run(wait);
                Finger.Tap(hero.SceneObject);
                Assert.True(Happens(() => hero.Place().Y < 0.1f, within: 5), $"{hero.Name} hangs at {hero.Place()} since {wait} s.");
                Stage.Run(1);
            }
        }
    }

    [Fact]
    public void A_water_gun_begins_on_its_peg()
    {
        StartPegged gun = Here.FindAll<StartPegged>().Single();
        Stage.Run(3);
        Assert.Same(gun.Get<IActor>(), gun.startingPeg!.PeggedActors.Value);
        Assert.True(Vector3.Distance(gun.startingPeg.Transform.Position, gun.Get<IActor>()!.Place("hold")) < 0.01f);
    }

    /// <summary>Until the next bricks come.</summary>
    private void PlayRound(float seconds)
    {
        Assert.True(Happens(() => game.CurrentTargets.Count > 0, within: 5));
        for (float end = Time.Now + seconds; Time.Now < end && game.CurrentTargets.Count > 0;)
        {
            // A brick at height 5 or above is left alone until it has come lower. Only the first
            // of the list is tapped, at most once every half second.
            if (game.CurrentTargets[0].Transform.Position.Y < 5)
            {
                Finger.Tap(game.CurrentTargets[0].SceneObject);
            }

            Stage.Run(0.5f);
        }

        // Tells the two ways out of the loop apart: bricks left over mean that the time ran out.
        Assert.True(game.CurrentTargets.Count == 0, $"{game.CurrentTargets.Count} bricks are left in {game.Current}.");
        Assert.True(Happens(() => game.CurrentTargets.Count > 0, within: 30), $"Nothing comes after {game.Current}.");
    }
}
