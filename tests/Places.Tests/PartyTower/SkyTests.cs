/*
 * Flies Hummera through the balloon scene with taps and drags and checks balloons, winds, the
 * bubble, sound, settings and the endless sky. The constructor returns only when the opening is
 * over and IsFree holds, so a test may steer her at once. IsFree is the common signal: it turns
 * false while something other than the flying activity owns her, such as a wind or a celebration,
 * and true when she can be steered again. Tests that need an undisturbed sky call Clear before
 * they place anything, and Seen turns places in the world into spots for the finger.
 */
using Bravonauts.Activities;
using Bravonauts.App;
using Bravonauts.Backdrops;
using Bravonauts.Behaviours;
using Bravonauts.Flights;
using Bravonauts.Places.PartyTower;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The balloon hunt: a finger leads Hummera through a sky without end, and the wind does with her what it likes.</summary>
public sealed class SkyTests : PlaceTest
{
    private readonly Scene sky;
    private readonly Camera camera;
    private readonly ICastingService casting;

    public SkyTests()
    {
        sky = Stage.Scenes.Open(SceneName.PintorAndHummera_balloon);
        Stage.Step();
        camera = sky.Container.Require<Camera>("main");
        casting = sky.Container.Require<ICastingService>();
        // Without this wait the first taps would fall into the opening, when she does not yet
        // belong to the flying activity.
        Assert.True(Happens(() => IsFree, within: 10), "The opening does not end.");
    }

    private MonoActor Hummera => sky.FindAll<MonoActor>().Single();

    /// <summary>
    /// Two things must hold: her owner is a composable activity, and that activity contains the
    /// flying action. Another owner, or none, counts as not free.
    /// </summary>
    private bool IsFree => casting.GetActorOwner(Hummera) is ComposableActivity host && host.Get<InfinityFlyingActivityAction>() != null;

    /// <summary>
    /// Reads the stored count of balloons. Minus one stands for nothing stored, so it cannot be
    /// mistaken for a stored 0.
    /// </summary>
    private int Remembered =>
        Stage.Container.Require<IKeyValueStorage>(KeyValueStorageID.Playthru).Read(TowerMemory.Balloons, out int caught) ? caught : -1;

    [Fact]
    public void When_nobody_touches_anything_something_in_the_picture_calls_every_now_and_then()
    {
        int calls = 0;
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Where(static sound => sound.Clip.Name.StartsWith("prompt", StringComparison.Ordinal))
            .Subscribe(sound =>
            {
                calls++;
                // Checked at the moment the sound starts, because the caller may have left the
                // picture by the end of the 70 s.
                Assert.True(camera.Sees(sound.Origin!.Position));
            });
        Stage.Run(70);
        // Three or four calls in 70 s mean one about every 20 s: at exactly that pace they come at
        // 20, 40 and 60.
        Assert.InRange(calls, 3, 4);
    }

    [Fact]
    public void Three_caught_balloons_are_celebrated_and_the_next_batch_begins()
    {
        UICollectionSystemHummeraBalloon row = sky.FindAll<UICollectionSystemHummeraBalloon>().Single();
        // Six balloons make two batches of three. The stored count runs on while the icons start
        // over: with four caught the pair must be (4, 1).
        for (int caught = 0; caught < 6; caught++)
        {
            Assert.Equal((caught, caught % 3), (Remembered, row.Icons.Count(static icon => icon.IsEnabled)));
            Assert.True(Happens(() => Chase(caught), within: 60), $"Balloon {caught + 1} is never caught.");
            if (caught % 3 == 2)
            {
                // The third balloon of a batch takes her out of the player's hands. The next chase
                // may start only when she is free and the row is empty again, or the count of
                // icons above would not fit.
                Stage.Run(1);
                Assert.False(IsFree);
                Assert.True(Happens(() => IsFree && row.Icons.All(static icon => !icon.IsEnabled), within: 8));
            }
        }
    }

    [Fact]
    public void She_greets_whoever_taps_her_and_follows_a_finger_that_takes_hold_of_her()
    {
        Clear();
        Stage.Run(2);
        var greetings = 0;
        using IDisposable hearing =
            Stage.Get<SoundSystem>().Started.Where(sound => sound.Clip.Name.StartsWith("hummera", StringComparison.Ordinal))
                .Subscribe(_ => greetings++);
        // Taken before the tap and used twice: the tap may move her by less than 0.5, while the
        // drag, which aims 4 to the right of it, must bring her more than 2 along.
        Vector3 place = Hummera.Transform.Position;
        Finger.Tap(Seen(Hummera.Place("drag")));
        Stage.Run(1.5f);
        Assert.True(greetings > 0 && Vector3.Distance(place, Hummera.Transform.Position) < 0.5f);

        Finger.Drag(Seen(Hummera.Place("drag")), Seen(place + new Vector3(4, 0, 0)), seconds: 1);
        Assert.True(Hummera.Transform.Position.X > place.X + 2);
    }

    /// <summary>Whatever it is, she comes out of it at the other end, upright and free.</summary>
    [Theory]
    [InlineData("Whirlwind")]
    [InlineData("Tunnel")]
    [InlineData("Stream")]
    [InlineData("Loop")]
    public void The_wind_takes_her_along_and_lets_her_go(string kind)
    {
        Clear();
        SceneObject wind = kind switch
        {
            "Whirlwind" => Winds.MakeWhirlwind(),
            "Tunnel" => Winds.MakeTunnel(rise: 1),
            "Stream" => Winds.MakeStream(),
            _ => Winds.MakeLoop(),
        };
        // The tunnel is placed 13 away instead of 6. The tap below goes 6 to the right of her in
        // either case, so it lies at the wind itself or on the way to the tunnel.
        Vector3 place = Hummera.Transform.Position + new Vector3(kind == "Tunnel" ? 13 : 6, 0, 0);
        SceneObject made = Objects.InstantiateToSystem(wind, place, Quaternion.Identity, null);
        // Kept relative to the wind, not to the world, because a jump of the sky may shift both
        // before the last comparison.
        Vector3 start = Hummera.Transform.Position - place;
        Stage.Run(0.2f);
        Finger.Tap(Seen(Hummera.Transform.Position + new Vector3(6, 0, 0)));
        // Losing the flying activity is the sign that the wind has caught her.
        Assert.True(Happens(() => !IsFree, within: 3), "She is not taken.");
        Stage.Run(1);

        // A jump of the sky in the middle of it changes nothing for her.
        Vector3 beside = Hummera.Transform.Position - made.Transform.Position;
        // Sets off the jump by hand, so that it surely falls into the ride. Her offset from the
        // wind may then change by less than 0.5, which fails if only one of the two is moved.
        sky.FindAll<InfiniteBackgroundController>().Single().OnLimitsPassed.OnNext(new Vector3(-20, 0, 0));
        Stage.Step();
        Assert.True(Vector3.Distance(beside, Hummera.Transform.Position - made.Transform.Position) < 0.5f);
        Assert.True(Happens(() => IsFree, within: 12), "She is never let go.");
        Stage.Run(1.5f);
        Assert.Null(Hummera.Transform.Parent);
        // The dot product is 1 when she is exactly upright; 0.9 allows a tilt of about 26 degrees.
        Assert.InRange(Vector3.Dot(Hummera.Transform.Up, Vector3.UnitY), 0.9f, 1.01f);
        Assert.True(Vector3.Distance(start, Hummera.Transform.Position - made.Transform.Position) > 3);
        Assert.InRange(camera.WorldToViewport(Hummera.Transform.Position).X, 0, 1);
    }

    [Fact]
    public void Stars_go_with_the_head_of_whom_a_whirlwind_has_thrown_out()
    {
        Clear();
        Objects.InstantiateToSystem(Winds.MakeWhirlwind(), Hummera.Transform.Position + new Vector3(6, 0, 0), Quaternion.Identity, null);
        Stage.Run(0.2f);
        Finger.Tap(Seen(Hummera.Transform.Position + new Vector3(6, 0, 0)));
        Assert.True(Happens(() => sky.Find("Dizzy stars(Clone)") != null, within: 12));
        Stage.Run(1);
        // Looked up again after a second of movement, so stars left behind where they first
        // appeared would fail.
        Assert.InRange(Vector3.Distance(sky.Find("Dizzy stars(Clone)")!.Transform.Position, Hummera.Place("drag")), 0, 0.3f);
    }

    /// <summary>
    /// The margin of a tenth on each side keeps a balloon at the very edge of the picture from
    /// counting.
    /// </summary>
    [Fact]
    public void There_is_a_balloon_to_catch_as_soon_as_she_can_fly() => Assert.Contains(
        sky.FindAll<HummeraBalloonCollectable>(),
        balloon => camera.WorldToViewport(balloon.Transform.Position) is { X: > 0.1f and < 0.9f, Y: > 0.1f and < 0.9f });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bubble_stays_around_her_until_it_is_tapped_often_enough(bool isCelebratedFirst)
    {
        Clear();
        Objects.InstantiateToSystem(Winds.MakeBubble(), Hummera.Transform.Position + new Vector3(4, 0, 0), Quaternion.Identity, null);
        Stage.Run(0.2f);
        // Read before she meets the bubble, because the checks below tell its presence by this
        // limit being halved.
        float speed = Flight.MaxSpeed;
        Finger.Tap(Seen(Hummera.Transform.Position + new Vector3(4, 0, 0)));
        Assert.True(Happens(() => Flight.MaxSpeed < speed, within: 5));
        Assert.True(Happens(() => IsFree, within: 2));
        if (isCelebratedFirst)
        {
            // Starts a celebration by hand while she is in the bubble. She is taken and given
            // back, and the slower speed checked below must outlast that.
            sky.FindAll<UICollectionSystemHummeraBalloon>().Single().OnReset.OnNext(Unit.Default);
            Assert.True(Happens(() => !IsFree, within: 2));
            Assert.True(Happens(() => IsFree, within: 8));
        }

        Stage.Run(1);
        for (int tap = 0; tap < 4; tap++)
        {
            // Checked before each tap, so the first three must change nothing and only the fourth
            // sets her free. A limit of 6 would read 3, 3, 3, 3 and then 6.
            Assert.Equal(speed / 2, Flight.MaxSpeed);
            Finger.Tap(Seen(Hummera.Place("drag") - new Vector3(0, 0.8f, 0)));
            Stage.Run(0.5f);
        }

        Assert.Equal(speed, Flight.MaxSpeed);
        Stage.Run(0.2f);
        Assert.DoesNotContain(sky.FindAll<FixRotation>(), bubble => bubble.Transform.IsBelow(Hummera.Transform));
    }

    [Fact]
    public void Her_wings_are_heard_the_better_the_faster_she_flies_and_never_drown_the_rest()
    {
        Clear();
        AudioSource wings = sky.FindAll<HummeraSoundController>().Single().flyingAudio!;
        float speed = 0;
        using IDisposable watching = Flight.VelocityStream.Subscribe(velocity => speed = velocity.Length());
        Stage.Run(3);
        Assert.InRange(wings.Volume, 0, 0.05f);
        Finger.Down(Spot.Viewport(0.97f, 0.5f)).Wait(2.5f);
        // The volume grows in proportion to speed and reaches 0.35 at the limit: half the speed
        // gives 0.175. The range on the next line therefore also demands that she flies at no less
        // than about 57 percent of it.
        Assert.Equal(0.35f * speed / Flight.MaxSpeed, wings.Volume, 0.02f);
        Assert.InRange(wings.Volume, 0.2f, 0.36f);
        Finger.Up();
        Assert.True(Happens(() => wings.Volume < 0.05f, within: 5));
    }

    [Fact]
    public void Grown_ups_tune_her_flight_with_sliders()
    {
        // In place of those that all heroes have in common.
        FlySettingsSo settings = new();
        // Inactive objects are included because the panel is looked up before the console command,
        // and the settings are exchanged before it too, so that the panel starts with these.
        HummeraBalloonFlyingSettingsUI panel = sky.FindAll<HummeraBalloonFlyingSettingsUI>(includeInactive: true).Single();
        panel.testSettings = settings;
        ConsoleView.Execute("flight");
        Stage.Step();
        Assert.Equal("6", panel.speedValue!.text);
        Finger.Tap(panel.speedSlider!).Tap(panel.turnSmoothingSlider!);
        Assert.Equal(("10", "0.50"), (panel.speedValue.text, panel.turnSmoothingValue!.text));
        // The sliders must change the settings and not just the texts. Rounding allows for a tap
        // that does not hit the value exactly.
        Assert.Equal((10, 0.5f), (MathF.Round(settings.flySettings.followSpeed), MathF.Round(settings.flySettings.turnSmoothing, 2)));
    }

    [Fact]
    public void Whoever_flies_on_and_on_never_leaves_the_sky_and_the_camera_goes_along()
    {
        InfiniteBackgroundController background = sky.FindAll<InfiniteBackgroundController>().Single();
        int jumps = 0;
        background.OnLimitsPassed.Subscribe(_ => jumps++);
        for (float end = Time.Now + 60; Time.Now < end;)
        {
            // Aims from the middle of the camera, not from her, always 7 to the right and 3 down,
            // so she keeps flying the same way until the sky has to jump.
            Finger.Tap(Seen(camera.Transform.Position with { Z = 0 } + new Vector3(7, -3, 0)));
            Stage.Run(0.4f);
            Vector3 place = Hummera.Transform.Position;
            // Half the size of the background is its edge, as the sky lies around zero; 1 more is
            // allowed for the flight before a jump.
            Assert.InRange(MathF.Abs(place.X), 0, background.Size.X / 2 + 1);
            Assert.InRange(MathF.Abs(place.Y), 0, background.Size.Y / 2 + 1);
            Assert.True(Vector2.Distance(place.XY(), camera.Transform.Position.XY()) < 9,
                $"{place} is not where the camera is: {camera.Transform.Position}.");
        }

        Assert.InRange(jumps, 1, 12);
        // A lower and an upper bound: the sky must neither run empty on a long flight nor gather
        // more and more objects.
        Assert.InRange(Objects.Objects.Count, 3, 40);
    }

    private IInfinityBackgroundObjectsController Objects => sky.Container.Require<IInfinityBackgroundObjectsController>();

    private IInfiniteFlyingComponent Flight => Hummera.GetActorComponent<IInfiniteFlyingComponent>()!;

    private bool FliesTo(SceneObject wind)
    {
        if (IsFree && Time.Frame % 20 == 0)
        {
            Finger.Tap(Seen(wind.Transform.Position));
        }

        return IsFree;
    }

    /// <summary>
    /// Depends on where the camera is now, so a spot has to be worked out right before the finger
    /// uses it.
    /// </summary>
    private Spot Seen(Vector3 place) => camera.WorldToScreen(place).XY();

    /// <summary>Taps where the nearest balloon is, again and again, as a child does. Answers whether one more is caught.</summary>
    private bool Chase(int caught)
    {
        // Runs as the condition of a wait, so the frame count limits it to one tap in 30 frames.
        // Balloons whose first view is switched off are passed over, and with none left MinBy
        // gives null and there is no tap.
        if (IsFree && Time.Frame % 30 == 0
            && sky.FindAll<HummeraBalloonCollectable>().Where(balloon => balloon.balloonView[0].Enabled)
            .MinBy(balloon => Vector3.Distance(balloon.Transform.Position, Hummera.Transform.Position)) is { } nearest)
        {
            Vector3 way = nearest.Transform.Position - Hummera.Transform.Position;
            // Taps at most 4 away from her: a balloon at distance 10 is approached by a spot 4
            // along the way, one at distance 2 is tapped itself.
            Finger.Tap(Seen(Hummera.Transform.Position + way.Normalized() * MathF.Min(way.Length(), 4)));
        }

        return Remembered > caught;
    }

    /// <summary>Also of paper planes: one that happens to pass would take the tap.</summary>
    private void Clear()
    {
        // The spawner goes before the objects, and the manual spawn points are emptied as well, so
        // that neither fills the sky again. The short run at the end lets the removal take effect
        // before a test places its own things.
        sky.FindAll<PHPTFlyingObjectSpawner>().ForEach(static planes => planes.SceneObject.Destroy());
        foreach (Transform thing in Objects.Objects)
        {
            thing.SceneObject.Destroy();
        }

        Objects.ManualSpawnPoints.Clear();
        Stage.Run(0.2f);
    }
}
