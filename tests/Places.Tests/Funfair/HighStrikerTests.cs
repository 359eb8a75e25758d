/*
 * Plays the high striker by finger and checks who strikes, how hard, whether the bell sounds and
 * whether mallet, puck and players come back to rest. The constructor opens the scene, lets the
 * subscriptions fill blows and rings, and waits for quiet, so a test begins at an idle machine.
 * Tests then start a turn through Play or a direct tap and poll with Happens until a condition
 * holds or its time runs out. Both records only grow, so a test that checks one particular turn
 * clears them first.
 */
using Bravonauts.Places.Funfair;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>A finger chooses who strikes.</summary>
public sealed class HighStrikerTests : PlaceTest
{
    private readonly List<StrengthTier> blows = [];
    private int rings;

    public HighStrikerTests()
    {
        GoTo("jollop_highStriker", from: null);
        Game.Blows.Subscribe(blows.Add);
        Stage.Get<SoundSystem>().Started.Subscribe(sound => rings += sound.Clip.Name.Contains("striker_bell") ? 1 : 0);

        // So that nobody begins by himself.
        Finger.Tap(Spot.Viewport(0.5f, 0.97f));
        Assert.True(Happens(() => !Game.IsBusy && Heroes.All(static hero => hero.Has(Traits.Idle)), within: 15));
        // Blows struck while the scene settled are dropped here, so a test may count from zero.
        // rings keeps its value.
        blows.Clear();
    }

    private StrikeActivity Game => Here.FindAll<StrikeActivity>().Single();

    private SleepyPuck Puck => Here.FindAll<SleepyPuck>().Single();

    private IEnumerable<MonoActor> Heroes => Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero));

    private bool IsMalletAtRest => Game.malletRestSnapPeg!.PeggedActors.Value == (IActor)Game.malletActor!;

    [Fact]
    public void Every_hero_rings_the_bell_and_comes_back_twice()
    {
        for (int round = 0; round < 2; round++)
        {
            // The array fixes who takes part before the first turn; the lazy query would test the
            // Hero trait again between turns.
            foreach (MonoActor hero in Heroes.ToArray())
            {
                // Read before the turn begins, so that the later distance is measured from where
                // the hero waited beforehand.
                Vector3 home = Game.castPositionHelper.GetActorWaitPos(hero)!.Value;
                rings = 0;
                blows.Clear();
                Play(hero);
                Assert.True(Happens(() => rings > 0, within: 15), $"{hero.Name} did not ring in round {round}.");
                // Comparing the whole list also proves that the turn gave exactly one blow: a
                // second one would fail even with the right strength.
                Assert.Equal([hero.Has(Traits.Thudd) ? StrengthTier.Strongest : StrengthTier.Strong], blows);

                // Somebody else may stand there meanwhile.
                Assert.True(Happens(() => hero.Has(Traits.Idle) && Vector3.Distance(hero.Place(), home) < 1.5f, within: 20),
                    $"{hero.Name} is at {hero.Place()}.");
            }
        }
    }

    [Fact]
    public void Who_only_watches_soon_leaves_the_machine_in_sight()
    {
        MonoActor visitor = Here.FindAll<MonoActor>().First(static actor => actor.Name.StartsWith("Tilla", StringComparison.Ordinal));
        Finger.Drag(visitor.SceneObject, Spot.Viewport(0.5f, 0.35f), 0.8f);
        Assert.True(Happens(() => visitor.Has(Traits.Idle) && MathF.Abs(visitor.Place().X) < 0.3f, within: 3),
            $"{visitor.Name} is at {visitor.Place()}.");
        // Either side will do, as only the distance from the middle counts: from within 0.3 of it
        // to beyond 0.9.
        Assert.True(Happens(() => MathF.Abs(visitor.Place().X) > 0.9f, within: 8), $"{visitor.Name} is still at {visitor.Place()}.");
    }

    [Fact]
    public void A_tap_during_somebodys_turn_calls_nobody()
    {
        MonoActor[] heroes = [.. Heroes];
        Play(heroes[0]);
        Stage.Run(1);
        Finger.Tap(heroes[1]);
        Assert.True(Happens(() => !Game.IsBusy, within: 25));
        // The game is watched for three more seconds, because a tap that was merely put off would
        // make it busy again after the first turn.
        Assert.False(Happens(() => Game.IsBusy, within: 3));
        Assert.Single(blows);
    }

    [Fact]
    public void The_mallet_is_too_heavy_for_all_others_and_the_puck_yawns_after_a_child()
    {
        Action allIsAsBefore = NoteHowItIs(Game.malletActor!.SceneObject);
        foreach (MonoActor civilian in Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Civilian)).ToArray())
        {
            blows.Clear();
            Play(civilian);
            Assert.True(Happens(() => civilian.Holds(Game.malletActor!), within: 10));
            Assert.True(Happens(() => blows.Count > 0, within: 10), $"{civilian.Name} did not hit the plate.");
            Assert.Equal([civilian.Has(Traits.Child) ? StrengthTier.Weak : StrengthTier.Medium], blows);
            // The two results are compared, so a child must send the puck to sleep within 1.5 s,
            // while for anybody else the full 1.5 s must pass with the puck awake.
            Assert.Equal(civilian.Has(Traits.Child), Happens(() => Puck.IsAsleep, within: 1.5f));
            Assert.True(Happens(() => IsMalletAtRest && !Game.IsBusy, within: 10));
        }

        // Nothing resets rings in this test, so zero covers the turns of all civilians together.
        Assert.Equal(0, rings);
        allIsAsBefore();
    }

    [Fact]
    public void A_finger_strikes_softest_of_all_and_calls_somebody_stronger()
    {
        float rest = Puck.Transform.Position.Y;
        for (int i = 0; i < 2; i++)
        {
            Finger.Tap(Puck);
            Assert.True(Happens(() => Puck.IsAsleep && Puck.Transform.Position.Y > rest + 0.3f, within: 1));
            // blows is not cleared between the passes, so the count must reach 1 in the first and
            // 2 in the second.
            Assert.True(Happens(() => blows.Count == i + 1, within: 20));
            Assert.True(Happens(() => !Game.IsBusy && !Puck.IsAsleep && MathF.Abs(Puck.Transform.Position.Y - rest) < 0.01f, within: 25));

            // It bounces, and whoever struck no longer stands before it.
            Stage.Run(1);
            Assert.True(Happens(() => Heroes.All(hero => MathF.Abs(hero.Place().X - Puck.Transform.Position.X) > 1), within: 10));
        }
    }

    /// <summary>With the mallet in the hand, on the line, in mid-leap and with a long arm.</summary>
    [Fact]
    public void Who_is_pulled_away_is_free_afterwards_and_the_next_one_has_a_turn()
    {
        MonoActor[] all = [.. Heroes, Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Child))];
        foreach (MonoActor actor in all)
        {
            // Each actor is pulled away four times, after about 1.6, 3.0, 4.4 and 5.8 s, to catch
            // different moments of a turn. Play in the next pass then shows that the machine takes
            // a new player.
            for (float seconds = 1.6f; seconds < 6; seconds += 1.4f)
            {
                Play(actor);
                Stage.Run(seconds);
                Finger.Down(actor.SceneObject).MoveTo(Spot.Viewport(0.3f, 0.6f), 0.4f).Up();
                Assert.True(Happens(() => !Game.IsBusy && IsMalletAtRest && actor.Has(Traits.Idle) && actor.Place().Y < 0.3f, within: 25),
                    $"{actor.Name} after {seconds} s: {actor.TraitInfo} at {actor.Place()}.");
            }
        }
    }

    [Fact]
    public void Who_sits_on_the_bench_jumps_up_when_the_bell_rings()
    {
        // Chosen before the turn, since the Sitting trait that finds this actor is the very one
        // that must disappear.
        MonoActor sitter = Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Sitting));
        Play(Heroes.First());
        Assert.True(Happens(() => !sitter.Has(Traits.Sitting), within: 15));
        Assert.True(Happens(() => sitter.Has(Traits.Idle) && sitter.Place().Y < 0.1f, within: 15), sitter.TraitInfo);
    }

    [Fact]
    public void A_tap_on_the_mallet_calls_somebody_who_needs_it()
    {
        Finger.Tap(Game.malletActor!);
        Assert.True(Happens(() => !IsMalletAtRest, within: 10));
        Assert.True(Happens(() => IsMalletAtRest, within: 15));
        // Heroes strike Strong or Strongest, so this relies on the order of StrengthTier to rule
        // out a blow of hero strength.
        Assert.All(blows, static blow => Assert.True(blow < StrengthTier.Strong));
    }

    /// <summary>
    /// Waits for the running turn to end, because a tap during it would start nothing. The game
    /// must then be busy as soon as the tap returns, which tells a refused tap from a slow turn.
    /// </summary>
    private void Play(MonoActor striker)
    {
        Assert.True(Happens(() => !Game.IsBusy, within: 30));
        Finger.Tap(striker.SceneObject);
        Assert.True(Game.IsBusy, $"{striker.Name} does not begin: {striker.TraitInfo}");
    }
}
