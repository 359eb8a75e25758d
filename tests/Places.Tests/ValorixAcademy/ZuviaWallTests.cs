/*
 * Plays the pose wall from its first tap to the next round and checks phase, pose, platforms and
 * audience on the way. BeginWall waits for a phase in which something can be started and taps what
 * starts it; PlayWall builds on it, chooses a fitting or a wrong pose, commits and waits until the
 * game rests again. The tests share the game field, which the constructor fills with a freshly
 * opened scene. A new phase in the game has to be fitted into these two helpers, as they name the
 * phases they wait for.
 */
using Bravonauts.Places.ValorixAcademy;
using R3;
using static Bravonauts.Places.ValorixAcademy.HoleInTheWallActivity;

namespace Bravonauts.Places.Tests;

/// <summary>A finger plays the pose wall by taps alone.</summary>
public sealed class ZuviaWallTests : PlaceTest
{
    private HoleInTheWallActivity game;

    public ZuviaWallTests()
    {
        game = Open();
        Stage.Run(1);
    }

    private int WallsLeft => game.counter!.IconSlots.Count(static icon => icon.wallIcon!.Enabled);

    [Fact]
    public void A_finger_passes_every_wall_until_all_ten_platforms_have_risen_and_then_once_more()
    {
        // A round with n poses has n + 1 walls and raises n + 4 platforms: 3 poses mean 4 walls
        // and 7 platforms, 6 poses mean 7 walls and all 10. The second 6 shows that play goes on
        // when no pose is left to add.
        foreach (int poses in (int[])[3, 4, 5, 6, 6])
        {
            Assert.Equal(poses, game.PosesInRound);
            for (int wall = 0; wall <= poses; wall++)
            {
                Assert.Equal(wall, game.Place);
                Assert.Equal(poses + 1 - wall, WallsLeft);

                // Now and then a wrong one first: the wall just comes again.
                if (wall == poses / 2)
                {
                    // Neither the place nor the number of walls left may change after a failure.
                    PlayWall(fits: false);
                    Assert.Equal(wall, game.Place);
                    Assert.Equal(poses + 1 - wall, WallsLeft);
                }

                PlayWall(fits: true);
            }

            Assert.True(Happens(() => game.Now.Value == Phase.Finale, within: 8));
            Assert.True(Happens(() => game.Now.Value == Phase.RoundResetting, within: 40), $"The feast after {poses} poses has no end.");
            Assert.All(game.platforms.Take(poses + 4), static platform => Assert.Equal(0, platform.PlatformObj.Position.Y, 0.01f));
            Assert.True(Happens(() => game.Now.Value == Phase.WaitingForRound, within: 20), $"After {poses} poses there was no new round.");
        }
    }

    [Fact]
    public void The_animal_that_watches_sits_still_in_its_cart()
    {
        // The carts are moved along first, and then the watcher must travel on by more than 0.3
        // without its walking animation running.
        Here.FindAll<RailCart>().ForEach(static cart => cart.distance += 3);
        IAnimatorComponent animal = game.Watcher!.GetActorComponent<IAnimatorComponent>()!;
        float start = game.Watcher.Place().Z;
        // Happens returns false only after the whole two seconds, which are also the time in which
        // the cart has to roll for the next check.
        Assert.False(Happens(() => animal.GetFloat("walkSpeed") > 0, within: 2), "It runs on the spot.");
        Assert.True(game.Watcher.Place().Z > start + 0.3f);
    }

    [Theory]
    [InlineData(true, "Cheer")]
    [InlineData(false, "Amazed")]
    public void The_audience_sees_how_it_ends(bool fits, string move)
    {
        HashSet<string> moves = [];
        // Collects the state of each guest at the end of every frame, so even a short wrong move
        // would turn up as an extra name. Leaving the block ends the collecting.
        using (Stage.On(FramePhase.EndOfFrame, () => moves.UnionWith(Here.FindAll<Audience>().Select(static guest => guest.animator!.CurrentState(1).Name.ToString()))))
        {
            PlayWall(fits);
        }

        Assert.Equal(["Idle", move], moves);
    }

    [Fact]
    public void Hasty_fingers_change_the_pose_at_most_five_times_a_second_and_never_push_her_off()
    {
        // The first platform stands in the middle of everything, where many a wrong place is right.
        PlayWall(fits: true);
        BeginWall();
        int before = game.Pose.Value;
        // Skip(1) in the next line drops the present value, which a reactive property sends on
        // subscribing and which is no change.
        int changes = 0;
        using IDisposable counting = game.Pose.Skip(1).Subscribe(_ => changes++);
        for (int i = 0; i < 20; i++)
        {
            Finger.Tap(game.poseTouchComponenet!);
        }

        Assert.InRange(changes, 4, 10);
        // Each counted change must be exactly one step round the circle: from pose 2 of 3, five
        // changes end at 7 % 3 = 1.
        Assert.Equal((before + changes) % game.PosesInRound, game.Pose.Value);
        Stage.Run(1.2f);
        // One wall has been passed, so her place is the second platform, and she has to stand
        // exactly there.
        Assert.Equal(game.platforms[1].JumpToLocation.Position, game.bendyHero!.Transform.Position);
    }

    [Fact]
    public void One_door_leads_here_from_the_hall_and_another_one_back_also_in_the_middle_of_a_wall()
    {
        Stage.Scenes.Open(SceneName.ValorixAcademy_main);
        Stage.Run(1);
        Finger.Tap(Here.Find("Door to the poses")!);
        Assert.True(Happens(() => Here.FindAll<HoleInTheWallActivity>().Count == 1, within: 10));
        Stage.Run(2);
        // Begins a wall and waits a second, so that the door is tapped in the middle of it.
        Finger.Tap(Here.FindAll<HoleInTheWallActivity>().Single().initialTouchInputComponent!).Wait(1);
        Finger.Tap(Here.Find("Door to the hall")!);
        Assert.True(Happens(() => Here.Name == "VA_main", within: 10));
    }

    [Fact]
    public void A_game_that_begins_with_all_poses_keeps_its_start_near_the_next_platform()
    {
        game = Open();
        // Set right after opening, before any time has run in this scene, so that the first round
        // already begins with six poses.
        game.startingNumberOfPoses = 6;
        for (int round = 0; round < 2; round++)
        {
            for (int wall = 0; wall <= 6; wall++)
            {
                Assert.Equal(wall, game.Place);
                PlayWall(fits: true);
            }

            Assert.True(Happens(() => game.Now.Value == Phase.WaitingForRound, within: 60));
            Assert.Equal(-5, game.platforms[0].PlatformObj.Position.Z);
        }
    }

    private HoleInTheWallActivity Open() => Stage.Scenes.Open(SceneName.ValorixAcademy_ZuviaWall).FindAll<HoleInTheWallActivity>().Single();

    private void BeginWall()
    {
        // A round and a wall are begun by touching different things, so the phase decides below
        // which one the finger taps.
        Assert.True(Happens(() => game.Now.Value is Phase.WaitingForRound or Phase.WaitingForWall, within: 20),
            $"Nothing to begin: {game.Now.Value}.");
        Stage.Run(0.5f);
        Finger.Tap(game.Now.Value == Phase.WaitingForRound ? game.initialTouchInputComponent! : game.switchToPoseActorTouchComponent!);
        Assert.Equal(Phase.Posing, game.Now.Value);
        // PlayWall relies on this: the pose at the start is never the wanted one, so committing
        // without a tap is sure to fail.
        Assert.NotEqual(game.WantedPose, game.Pose.Value);
    }

    private void PlayWall(bool fits)
    {
        BeginWall();
        // Skipped for a wrong pose. The pauses of a quarter of a second keep the taps slow enough
        // for each to change the pose.
        for (int taps = 0; taps < 20 && fits && game.Pose.Value != game.WantedPose; taps++)
        {
            Finger.Tap(game.poseTouchComponenet!).Wait(0.25f);
        }

        Finger.Tap(game.commitButton!);
        Assert.True(Happens(() => game.Now.Value != Phase.Posing, within: 12));
        // The first phase after posing tells the outcome; it has to be read before the wait below
        // lets it pass.
        Assert.Equal(fits ? Phase.Passing : Phase.Failing, game.Now.Value);
        Assert.True(Happens(() => game.Now.Value is Phase.WaitingForWall or Phase.Finale, within: 20), $"Stuck in {game.Now.Value}.");
    }
}
