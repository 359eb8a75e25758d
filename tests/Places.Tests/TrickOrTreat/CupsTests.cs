/*
 * Plays the cup game from the foyer: enter the room, wait for the shuffle, pick a cup and see what
 * comes of it. Begin brings a test to the moment when a pick counts, and GoTo changes scenes as if
 * coming from the current one. Whether the treat was won is read from the playthrough storage,
 * which outlives the single scenes. The last two tests check the shuffler's own arithmetic, its
 * sounds and its pairs.
 */
using Bravonauts.Places.TrickOrTreat;

namespace Bravonauts.Places.Tests;

/// <summary>Which cup hides the treat? Whoever follows it with the eyes is right, and whoever isn't tries again.</summary>
public sealed class CupsTests : PlaceTest
{
    public CupsTests()
    {
        Stage.Scenes.Open("MainMenu");
        Stage.Run(0.2f);
        GoTo("TOT_foyer");
    }

    /// <summary>
    /// Looked up anew each time, because each visit to the room has a new game.
    /// </summary>
    private CupsActivity Game => Here.FindAll<CupsActivity>().Single();

    private IKeyValueStorage Memory => Stage.Container.Require<IKeyValueStorage>(KeyValueStorageID.Playthru);

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_treat_is_found_however_often_one_guesses_wrong_and_a_child_carries_it_home(int wrongGuesses)
    {
        // The second round plays again after a win, so it shows that winning doesn't block the
        // game.
        for (int round = 0; round < 2; round++)
        {
            Begin();
            // Chosen before the first tap and kept as an array, so the guesses are settled in
            // advance. With 0 the loop is skipped.
            Cup[] wrong = [.. Game.cups.Where(cup => cup != Game.TreatCup).Take(wrongGuesses)];
            foreach (Cup cup in wrong)
            {
                Finger.Tap(cup.cupGo!);
                Assert.True(Happens(() => cup.pumpkin!.smashedView!.ActiveSelf, within: 15));
                // The next tap counts only when the game waits again and the child stands idle.
                Assert.True(Happens(() => Game.IsWaitingForPick && Game.actor!.Has(Traits.Idle), within: 8));
                // In the second round this also demands that the first win is no longer stored.
                Assert.False(Memory.Read(WonTreats.Key, out int early) && early == WonTreats.Cups);
            }

            Finger.Tap(Game.TreatCup!.cupGo!);
            Assert.True(Happens(() => Here.Name == "TOT_foyer", within: 25));
            MonoActor treat = Here.FindAll<MonoActor>().Single(actor => actor.Has(Traits.Candy));
            Assert.True(Happens(() => treat.Place().Y > 0.3f, within: 20));
        }
    }

    [Fact]
    public void The_treat_is_where_the_cup_went_that_covered_it()
    {
        for (int round = 0; round < 6; round++)
        {
            // Some of these swap an even number of times: after an odd one, even wrong cups end in the right places.
            Rng.Source.Seed(round);
            GoTo("TOT_cups");
            CupsActivity game = Game;
            Assert.True(Happens(() => game.cups.Exists(static cup => cup.treat!.ActiveSelf), within: 5));
            // Found while the treat still shows, since the cups look alike afterwards.
            Transform cover = game.cups.Find(static cup => cup.treat!.ActiveSelf)!.Transform;
            Assert.True(Happens(() => !game.cups.Exists(static cup => cup.treat!.ActiveSelf), within: 8));

            // In the end all are back in their own places, which nobody sees: they look alike.
            Vector3 seen = cover.Position;
            // Follows the cup step by step until it jumps by 1 or more or the game names the
            // treat's cup. A cup seen at 2 that is suddenly at 0 ends the loop with seen still at
            // 2, which is where the treat has to be.
            for (float end = Time.Now + 20; Time.Now < end && game.TreatCup == null && Vector3.Distance(seen, cover.Position) < 1;)
            {
                seen = cover.Position;
                Stage.Step();
            }

            Assert.True(Happens(() => game.TreatCup != null, within: 2));
            Assert.InRange(Vector3.Distance(seen, game.TreatCup!.Transform.Position), 0, 0.2f);
            GoTo("TOT_foyer");
        }
    }

    [Fact]
    public void A_cup_that_never_lands_keeps_nobody_from_the_next_one()
    {
        Begin();
        // With a cup's own collider standing in for the floor, a cup that falls can't land as
        // usual. The game must still become ready for the next pick.
        Game.floorCollider = Game.cups[0].cupGo!.Get<Collider>();

        // Who pulls at it means the same as who taps it.
        Finger.Drag(Game.cups.Find(cup => cup != Game.TreatCup)!.cupGo!, Spot.Viewport(0.5f, 0.9f), 0.4f);
        Assert.True(Happens(() => !Game.IsWaitingForPick, within: 1));
        Assert.True(Happens(() => Game.IsWaitingForPick, within: 20));
    }

    /// <summary>While the cups are mixed up, and on the way to one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_can_leave_without_the_treat(bool hasPicked)
    {
        if (hasPicked)
        {
            Begin();
            Finger.Tap(Game.cups[2].cupGo!);
        }
        else
        {
            GoTo("TOT_cups");
            Stage.Run(6);
        }

        Finger.Tap(Here.Find("Door to the foyer")!);
        Assert.True(Happens(() => Here.Name == "TOT_foyer", within: 8));
        // Passes both when nothing is stored and when something other than the cups is.
        Assert.False(Memory.Read(WonTreats.Key, out int won) && won == WonTreats.Cups);
    }

    [Fact]
    public void Who_is_in_a_finger_comes_to_the_cup_as_soon_as_it_lets_go()
    {
        Begin();
        // A second finger, because the first one is needed for the tap while this one holds the
        // child.
        var other = new Finger(Stage, 1);
        other.Down(Game.actor!.SceneObject).MoveTo(Spot.Viewport(0.3f, 0.7f), 0.5f);
        Assert.True(Game.actor.Has(Traits.Dragged));
        Finger.Tap(Game.cups[1].cupGo!);
        Stage.Run(2);
        // The pick must not pull the child out of the finger.
        Assert.True(Game.actor.Has(Traits.Dragged));
        other.Up();
        Assert.True(Happens(() => Game.cups[1].Transform.Position.Y > 1, within: 10));
    }

    [Theory]
    [InlineData(0.2f, "a")]
    [InlineData(0.6f, "b")]
    [InlineData(1.5f, "c")]
    public void Each_swap_has_the_sound_that_is_as_long_as_itself(float duration, string sound)
    {
        var shuffler = new CupsShuffler
        {
            durationToSound = [new() { shuffleSound = "a", idealDuration = 0.3f },
            new() { shuffleSound = "b", idealDuration = 0.6f }, new() { shuffleSound = "c", idealDuration = 0.9f }]
        };
        // The nearest ideal duration wins: 0.2 is 0.1 away from "a" and 0.4 from "b", and 1.5 lies
        // beyond them all and gets the longest.
        Assert.Equal(sound, shuffler.FindBestSound(duration));
    }

    [Fact]
    public void Swaps_are_between_two_and_never_begin_twice_with_the_same()
    {
        IReadOnlyList<(int A, int B)> pairs = CupsShuffler.CreateShufflePairs(200, 3);
        Assert.All(pairs, static pair => Assert.NotEqual(pair.A, pair.B));
        // Only the first of each pair is compared with the first of the next; the second may
        // repeat.
        Assert.All(pairs.Zip(pairs.Skip(1)), static two => Assert.NotEqual(two.First.A, two.Second.A));
        // Place 0 goes to 1 with the first swap and to 2 with the second, place 1 goes to 0 and
        // stays, and place 2 goes to 1.
        Assert.Equal([2, 0, 1], new[] { 0, 1, 2 }.Select(static place => CupsActivity.MapAfterShuffle(place, [(0, 1), (1, 2)])));
    }

    /// <summary>Plays until a tap on a cup counts.</summary>
    private void Begin()
    {
        GoTo("TOT_cups");
        Assert.True(Happens(() => Game.IsWaitingForPick, within: 20));
    }

    /// <summary>
    /// From the main menu there is no room to come from, so null is passed on.
    /// </summary>
    private void GoTo(string scene) => GoTo(scene, from: Here.Name == "MainMenu" ? null : Here.Name);
}
