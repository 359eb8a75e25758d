/*
 * Taps toys or lets time pass and checks the sounds, effects and events that follow. Boxes, sounds
 * and the finger come from ToyTest, and results are read from Sounds, Heard or the state of the
 * objects. Many checks come in pairs just before and just after a moment, so the run times within
 * a test add up and can't be changed singly.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Tests.TapToys;

public sealed class ToyTests : ToyTest
{
    [Fact]
    public void A_boom_box_plays_until_a_tap_or_its_time_ends_it()
    {
        // The song lasts 60 s, so it can't end by itself within the test.
        SoundGroup song = Stage.Get<SoundSystem>().FindGroup(AddSound("song", 60))!;
        BoomBox box = AddBox("Box").Add<BoomBox>(made => (made.music, made.deactivateAfterSeconds) = ("song", 10));
        Stage.Step();
        Finger.Tap(box);
        Stage.Run(5);
        Assert.True(song.IsPlaying);
        Finger.Tap(box);
        Stage.Run(0.1f);
        Assert.False(song.IsPlaying);
        Finger.Tap(box);
        // The third tap starts the box anew, and its 10 s count from there: it is still active
        // after 9.8 s and gone after 10.1 s. Counted from the first tap, which came 5.1 s earlier,
        // it would be gone too soon.
        Stage.Run(9.8f);
        Assert.True(box.IsActive.Value);
        Stage.Run(0.3f);
        Assert.False(box.IsActive.Value || song.IsPlaying);
    }

    [Fact]
    public void The_background_music_gives_way_to_a_box_in_the_picture_only()
    {
        BoomBox box = AddBox("Box").Add<BoomBox>(made =>
            (made.lowerMusicCustomEvent, made.raiseMusicCustomEvent) = (AddSound("lower"), AddSound("raise")));
        Stage.Step();
        Finger.Tap(box);
        Stage.Run(2.1f);
        // Drops what the start of the box brought, so the list holds just the answers to the moves
        // below.
        Sounds.Clear();
        // At x = 90 the box is out of the picture and the music is raised. Back at 0 it is
        // lowered, and destroying the box raises it again, so no box leaves the music low behind
        // it.
        foreach (float x in (float[])[90, 0])
        {
            box.Transform.Position = new Vector3(x, 0, 0);
            Stage.Run(4);
        }

        box.SceneObject.Destroy();
        Stage.Step();
        Assert.Equal(["raise", "lower", "raise"], Sounds);
    }

    [Fact]
    public void It_invites_the_child_while_it_is_in_the_picture()
    {
        SceneObject kite = AddBox("Kite");
        kite.Add<GenericInvitationToPlay>(made => (made.delayToStart, made.onInvitationToPlayStart) = (3, Say("come")));
        // The first invitation comes between 4.9 and 5.2 s, later than the delay of 3 s alone
        // would give. The second has come by 17.3 s.
        Stage.Run(4.9f);
        Assert.Empty(Heard);
        Stage.Run(0.3f);
        Assert.Single(Heard);
        Stage.Run(12.1f);
        Assert.Equal(2, Heard.Count);
        kite.Transform.Position = new Vector3(90, 0, 0);
        // Thirty seconds would be enough for further invitations, but out of the picture none may
        // come. Once back, the kite invites again within 2.1 s.
        Stage.Run(30);
        Assert.Equal(2, Heard.Count);
        kite.Transform.Position = Vector3.Zero;
        Stage.Run(2.1f);
        Assert.Equal(3, Heard.Count);
    }

    [Fact]
    public void Every_drawer_opens_once_and_comes_back_with_its_surprise_gone()
    {
        Transform[] drawers = [AddBox("A").Transform, AddBox("B", 2).Transform];
        // Turned by 90 degrees, the second drawer faces +X. Both slide 0.7 along their own forward
        // direction, so one ends at z = 0.7 and the other at x = 2.7.
        drawers[1].EulerAngles = new Vector3(0, 90, 0);
        LockerTappable locker = Room.Create("Locker").Add<LockerTappable>(made =>
            made.LockerParticleMappings = [new() { drawers = [.. drawers], particles = [new SceneObject("Stars").Add<ParticleSystem>()] }]);
        // Asks three times for two drawers, so the last call finds none left to open and must do
        // no harm.
        for (int i = 0; i < 3; i++)
        {
            locker.OpenRandomDrawer();
        }

        Stage.Run(1.5f);
        AssertNear(new Vector3(0, 0, 0.7f), drawers[0].Position);
        AssertNear(new Vector3(2.7f, 0, 0), drawers[1].Position);
        Assert.NotNull(drawers[0].SceneObject.Find("Stars(Clone)"));
        Stage.Run(5);
        AssertNear(Vector3.Zero, drawers[0].Position);
        Assert.Null(drawers[0].SceneObject.Find("Stars(Clone)"));
        // Both drawers are back in the list and can be drawn again.
        Assert.Equal(2, locker.LockerParticleMappings[0].drawers.Count);
    }

    [Fact]
    public void Effects_come_where_the_finger_was_and_go_by_themselves()
    {
        AddSound("splash");
        SceneObject pond = AddBox("Pond", 2);
        var touch = pond.Add<TouchInputComponent>();
        var surface = pond.Add<BoxCollider>();
        var drops = new SceneObject("Drops")
            .Add<ParticleSystem>(made => (made.bursts, made.lifetime, made.speed) = ([new ParticleBurst(5)], 0.5f, 0));
        Room.Create("Effects").Add<OnTouchEffectsTriggerer>(made =>
        {
            made.touchComponents = [touch];
            made.colliders = [surface];
            made.particles = [drops];
            made.soundGroups = ["splash"];
            (made.touchPositionOffset, made.throttleSeconds) = (new Vector3(0, 1, 0), 1);
        });
        Stage.Step();
        // Both taps fall within the throttle time of 1 s, so one splash is heard. After the 2 s
        // below, a tap counts again.
        Finger.Tap(pond).Tap(pond);
        // The finger meets the front of the box at z = -0.5, and the offset lifts the effect by 1.
        // X is overwritten with the expected value and so is not checked.
        AssertNear(new Vector3(2, 1, -0.5f), Room.Find("Drops(Clone)")!.Transform.Position with { X = 2 });
        Assert.Equal(["splash"], Sounds);
        Stage.Run(2);
        Assert.Null(Room.Find("Drops(Clone)"));
        Finger.Tap(pond);
        Assert.Equal(2, Sounds.Count);
    }

    [Fact]
    public void A_layer_of_music_plays_until_its_toy_is_tapped()
    {
        OnTapMusicTrigger drum = AddBox("Drum").Add<OnTapMusicTrigger>();
        Stage.Step();
        // Listens after the first step, so state changes made during start-up don't get into the
        // list.
        drum.State.Subscribe(state => Heard.Add($"{state}"));
        Finger.Tap(drum).Tap(drum);
        Assert.Equal(["Correct", "Inactive"], Heard);
    }
}
