/*
 * Plays the asteroid game at the station's console through taps, as a child would, and leaves it
 * with the Escape key. Most tests go in with one helper and some go out with another; both check
 * the state of the scene on the way, so they are part of the test. Between them, targets in view
 * are tapped until the score, a catch or a burst shows what is wanted. One test looks at a planet
 * alone, to see which part a pointer hits.
 */
using Bravonauts.Places.SpaceStation;
using Bravonauts.Shooting;

namespace Bravonauts.Places.Tests;

/// <summary>The console as a child plays at it: in, asteroids and prizes, and out again, three times.</summary>
public sealed class AsteroidGameTests : PlaceTest
{
    private readonly Scene scene;

    public AsteroidGameTests()
    {
        scene = Stage.Scenes.Open(SceneName.BristleandBarkusSpace_main);
        Assert.True(Happens(() => Heroes.Any(static hero => hero.Has(Traits.Idle)), within: 15), "Barkus has come.");
    }

    private AsteroidStateController Game => scene.FindAll<AsteroidStateController>().Single();

    private int Score => scene.FindAll<ScoreboardController>().Single().GetScore();

    private IEnumerable<MonoActor> Heroes => scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero));

    /// <summary>
    /// Only those that are idle count, so a thing still on its way in isn't taken for caught.
    /// </summary>
    private IEnumerable<MonoActor> Catch =>
        scene.FindAll<MonoActor>().Where(static actor => actor.Has(StationTraits.FromSpace) && actor.Has(Traits.Idle));

    [Fact]
    public void Three_games_are_played_to_their_prizes()
    {
        for (int game = 1; game <= 3; game++)
        {
            Begin();
            // Earlier catches and visitors may still be there, so each game is measured against
            // the count at its start.
            int before = Catch.Count();
            int best = 0;
            bool isAnew = false;
            // The condition plays as well as looks: each time it is asked it taps once and lets
            // 0.2 seconds pass.
            Assert.True(Happens(
                () =>
                {
                    // A full board begins anew.
                    TapSomething();
                    // Compared before the best is raised. The score falls only when the board
                    // begins anew: after a best of 10 a score of 0 sets the flag, which then stays
                    // set.
                    isAnew |= Score < best;
                    best = Math.Max(best, Score);
                    return isAnew && Catch.Count() > before;
                },
                within: 240), $"Game {game}: {best} points, {Catch.Count()} things caught.");
            Leave();
            // A looping beam would go on sounding after the game if nobody stopped it.
            Assert.DoesNotContain(Stage.Get<SoundSystem>().Playing,
                static sound => sound.IsLoop && sound.Clip.Name.Contains("beam", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Whoever_taps_the_console_too_often_gets_one_game_and_pilots_need_their_hands()
    {
        MonoActor pilot = Heroes.First(static hero => hero.Has(Traits.Idle));
        // His hands are full on purpose: by the time the game runs he must have put the apple
        // away.
        GiveApple(pilot);
        for (int i = 0; i < 5; i++)
        {
            Finger.Tap(scene.Find("Console")!);
            Stage.Run(0.3f);
        }

        Assert.True(Happens(() => Game.IsPuzzleActive.Value, within: 10));
        Assert.Empty(pilot.Held());
        Leave();
        // Time for a second game to begin, had the extra taps been kept for later.
        Stage.Run(3);
        Assert.False(Game.IsPuzzleActive.Value);
    }

    [Fact]
    public void Who_taps_one_place_in_a_steady_rhythm_gets_on()
    {
        Begin();
        Assert.True(Happens(
            () =>
            {
                // The place never changes and no target is looked for, so points come only from
                // what passes there or from help in aiming.
                Finger.Tap(Spot.Viewport(0.5f, 0.6f));
                Stage.Run(0.4f);
                return Score >= 3;
            },
            within: 30), $"{Score} points.");
    }

    [Fact]
    public void Nothing_of_a_burst_stays_when_the_child_leaves_in_the_middle_of_it()
    {
        Begin();
        Assert.True(Happens(
            () =>
            {
                TapSomething();
                return scene.Find("Ring explosion(Clone)") != null;
            },
            within: 60));
        Leave();
        Assert.Null(scene.Find("Ring explosion(Clone)"));
    }

    [Fact]
    public void A_planet_can_be_touched_as_well_as_its_ring()
    {
        Begin();
        Vector3 place = new(0, 5, 16);
        PlanetObject planet = SpaceTemplates.Planet().Spawn(place, Quaternion.Identity).Get<PlanetObject>()!;
        // The second group of targets is switched off, so that only parts of the first can be hit.
        planet.targetDataGroups[1].targetDataMappings.ForEach(static part => part.target!.SceneObject.SetActive(false));
        Stage.Run(0.1f);
        // The first group has to hold exactly two parts, in this order: the one hit in the middle
        // and the one hit 2.1 units to the side.
        Assert.Equal(planet.targetDataGroups[0].targetDataMappings.Select(static part => part.target!.SceneObject), [Touched(0), Touched(2.1f)]);

        PlanetSpinner spinner = Touched(0)!.Get<PlanetSpinner>()!;
        Quaternion before = spinner.spinningTransform!.Rotation;
        spinner.SpinPlanet();
        Stage.Run(0.5f);
        Assert.True(Rotations.Angle(before, spinner.spinningTransform.Rotation) > 20, "It doesn't spin.");

        // Turns a point beside the planet's middle into a point on the screen and asks the
        // pointers what lies there, without a real tap.
        SceneObject? Touched(float aside) => Stage.Get<Pointers>()
            .Pick(scene.Container.Require<Camera>("main").WorldToScreen(place + aside * Vector3.UnitX).XY()).Object;
    }

    /// <summary>
    /// Returns only when the game runs, then waits two more seconds so that tests start with the
    /// game under way. The way home must be hidden meanwhile.
    /// </summary>
    private void Begin()
    {
        Finger.Tap(scene.Find("Console")!);
        Assert.True(Happens(() => Game.IsPuzzleActive.Value, within: 12), "All are at the console.");
        Assert.False(scene.Find(WayHome.Name)!.ActiveInHierarchy);
        Stage.Run(2);
    }

    /// <summary>
    /// Goes out and checks the order of things: the game is still active just after the key, then
    /// the heroes land, the way home is back and the score is 0.
    /// </summary>
    private void Leave()
    {
        // Pressed and let go, so that the key isn't held down for the next game.
        Stage.Get<Keyboard>().Report(Key.Escape, true);
        Stage.Get<Keyboard>().Report(Key.Escape, false);
        Stage.Run(0.1f);
        Assert.True(Game.IsPuzzleActive.Value, "Space stays open until the heroes have landed.");
        Assert.True(Happens(() => Heroes.All(static hero => hero.Has(Traits.Idle)), within: 6), "Both are free again.");
        Assert.True(scene.Find(WayHome.Name)!.ActiveInHierarchy);
        Assert.Equal(0, Score);
        Stage.Run(2);
        Assert.True(scene.FindAll<RollsUp>().Single().Transform.Position.Y < 0.01f, "The wall doesn't come back.");
    }

    /// <summary>Whatever is in the picture, one after the other.</summary>
    private void TapSomething()
    {
        Camera camera = scene.Container.Require<Camera>("main");
        // For something that can be shot, the first living part is the aim, or its own position if
        // none is left. Only places well inside the picture count, from 0.35 to 0.85 of its
        // height.
        Vector3[] seen = [.. scene.FindAll<Component>()
            .Where(static it => it is SpaceObject or AsteroidCollectable)
            .Select(static it => it is IShootableEntity rock
                ? rock.Targets.FirstOrDefault(static part => part.IsAlive.Value)?.Position ?? it.Transform.Position : it.Transform.Position)
            .Where(place => camera.WorldToViewport(place) is { X: > 0.05f and < 0.95f, Y: > 0.35f and < 0.85f })];
        if (seen.Length > 0)
        {
            // Picked at random, so the same target may come twice.
            Vector3 place = camera.WorldToViewport(Rng.Pick(seen));
            Finger.Tap(Spot.Viewport(place.X, place.Y));
        }

        // Time passes even when nothing was in view, so that something can come.
        Stage.Run(0.2f);
    }
}
