using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Content.Shell;
using Bravonauts.Hands;
using Bravonauts.Jigsaw;
using Bravonauts.Menus;
using Bravonauts.Older;
using Bravonauts.Photos;
using Bravonauts.Places.Park;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Cacklor comes, steals, and is pulled down, whatever the child taps; stalls are served out; and there is a life besides.</summary>
public sealed class ParkTests : PlaceTest
{
    private readonly string[] heroes = ["Kippo", "Twirlo", "Driftwing"];
    private readonly Scene park;
    private readonly ICastingService casting;
    private int rescues;
    private IActor? loot;

    public ParkTests()
    {
        park = Stage.Scenes.Open(SceneName.KippoHq);
        Stage.Run(5);
        casting = park.Container.Require<ICastingService>();
        Raid.Finished.Subscribe(_ => rescues++);
        Raid.DroppedPropStream.Subscribe(thing => loot = thing);
        CacklorActivityCooldownSettings waits = Raid.cooldownSettings;
        (waits.minSceneResetCooldown, waits.maxSceneResetCooldown, waits.minDefeatedCooldown, waits.maxDefeatedCooldown) = (3, 6, 3, 6);
    }

    private CacklorActivity Raid => park.FindAll<CacklorActivity>().Single();

    private HoverBoard Board => park.FindAll<HoverBoard>(includeInactive: true).Single();

    private MonoActor Cacklor => Raid.cacklor!;

    public static TheoryData<string> Ways => ["hero", "villain", "board"];

    [Fact]
    public void Nobody_is_shut_in_between_the_bushes_at_the_left_end() =>
        Assert.True(Stage.Get<NavigationWorld>().FindPath(new Vector3(-25.7f, 0, 7.3f), new Vector3(-16, 0, 0), new NavPath()));

    /// <summary>By whatever is tapped, and no sooner.</summary>
    [Theory]
    [MemberData(nameof(Ways))]
    public void Raids_end_well_and_another_can_begin(string tapped)
    {
        for (int raid = 0; raid < 3; raid++)
        {
            // Meanwhile the picture may have gone along with a hero.
            LeadTo(ParkSet.PizzaStall);
            if (raid == 0)
            {
                TakeFrom(Raid.pizzaCounterPeg!);
            }
            else
            {
                LeadTo(ParkSet.PizzaStall);
            }

            Assert.True(Happens(() => Raid.IsCacklorFightable.Value, within: 150), $"Raid {raid} does not begin.");
            Assert.False(Happens(() => !Raid.IsCacklorFightable.Value, within: raid == 0 ? 200 : 5), "Nobody has fought.");
            Fight(tapped);
            Assert.True(Happens(() => !Raid.IsActivityRunning.Value, within: 40), $"He does not leave after raid {raid}.");
            Assert.Equal(raid + 1, rescues);
            Assert.True(Happens(() => !loot!.Exists() || !((Component)loot).SceneObject.ActiveInHierarchy, within: 15), $"Nobody eats the pizza of raid {raid}.");
            Assert.True(Happens(() => heroes.All(hero => !casting.IsOwner(Actor(hero), Raid)), within: 12));
        }
    }

    /// <summary>Only a new look at the stall brings him back sooner than his rest ends.</summary>
    [Fact]
    public void Who_was_beaten_stays_away_for_longer()
    {
        var active = new ObservableValue<bool>();
        var looksAt = new LooksAt();
        CameraTarget stall = looksAt.Seen.Value = Raid.pizzaStallCamTarget!;
        int raids = 0;
        new CacklorActivityCooldown(
            active,
            new CacklorActivityCooldownSettings { minSceneResetCooldown = 2, maxSceneResetCooldown = 2, minDefeatedCooldown = 10, maxDefeatedCooldown = 10 },
            new CacklorActivityCooldownRefs(looksAt, stall, Raid.pizzaCounterPeg!, Traits.Pizza, Traits.Served)).ActivateCacklorStream.Subscribe(_ => raids++);
        Stage.Run(3);
        Assert.Equal(0, raids);
        Raid.pizzaCounterPeg!.PeggedActors.Value!.DestroyIt();
        active.Value = true;
        Stage.Run(1);
        active.Value = false;
        Stage.Run(9.5f);
        Assert.Equal(1, raids);
        Stage.Run(1);
        Assert.Equal(2, raids);
        looksAt.Seen.Value = Raid.balloonStallCamTarget;
        Stage.Run(3);
        looksAt.Seen.Value = stall;
        Stage.Run(2.1f);
        Assert.Equal(3, raids);
    }

    [Fact]
    public void In_a_fight_a_hero_may_sit_until_the_child_taps()
    {
        Assert.True(Raid.navBlockers!.ActiveSelf);
        TakeFrom(Raid.pizzaCounterPeg!);
        Assert.True(Happens(() => Raid.CastedHeroes.Count() == heroes.Length, within: 20));
        Assert.False(Raid.navBlockers.ActiveSelf);
        ComposablePeggedActivity bench = park.FindAll<SleepActivityComponent>()[0].Get<ComposablePeggedActivity>()!;
        MonoActor tired = Actor("Driftwing");
        bench.Put(tired, bench.snapPegs.First(static seat => seat.IsEmpty()));
        Stage.Run(2);
        Assert.True(casting.IsOwner(tired, bench));
        Finger.Tap(Cacklor.SceneObject);
        Assert.True(casting.IsOwner(tired, Raid));
    }

    [Fact]
    public void The_board_flees_from_fingers_only_under_its_rider_and_a_new_flight_ends_the_last()
    {
        HoverBoard board = Board;
        board.SceneObject.SetActive(true);
        board.Transform.Position = new Vector3(ParkSet.PizzaStall, 2.5f, 0);
        Vector2 beside = park.Container.Require<Camera>("main").WorldToScreen(board.Transform.Position + new Vector3(-1, 1, 0)).XY();
        board.OnPointerDown(new PointerData(0) { Position = beside });
        Assert.Equal(Vector3.Zero, board.Velocity);

        // Nor where there is no fight: it would be lost.
        board.Dodge(board.EvaluateDodgeDir(beside));
        Assert.Equal(Vector3.Zero, board.Velocity);

        List<string> arrived = [];
        board.FlyPath(park.Point(new Vector3(ParkSet.PizzaStall + 3, 2, 0)), () => arrived.Add("by curve"));
        Stage.Run(0.2f);
        board.FlyTo(new Vector3(ParkSet.PizzaStall - 2, 2, 0), () => arrived.Add("straight"));
        Stage.Run(3);
        Assert.Equal(["straight"], arrived);
    }

    /// <summary>Everybody is bald for a moment, and has his own hair again in the end, however often the globe is spun.</summary>
    [Fact]
    public void Hair_comes_back_to_its_head()
    {
        Dictionary<Transform, Transform> heads = park.FindAll<PrefabReferences>().Select(static one => one.FaceAnchor?.SceneObject.Find("Hair")?.Transform).OfType<Transform>().ToDictionary(static hair => hair, static hair => hair.Parent!);
        int most = 0;
        for (int i = 0; i < 8; i++)
        {
            Finger.Tap(park.Find("Globe")!).Wait(0.6f);
            most = Math.Max(most, heads.Count(static owner => owner.Key.Parent != owner.Value));
        }

        Stage.Run(7);
        Assert.True(most >= 2);
        Assert.All(heads, static owner => Assert.True(owner.Key.Parent == owner.Value && owner.Key.LocalPosition.Length() < 0.01f));
    }

    /// <summary>Six wait in a row, each gets something, and the next six can come.</summary>
    [Theory]
    [InlineData("pizza")]
    [InlineData("balloons")]
    public void Stalls_serve_a_row_of_six_and_another(string stall)
    {
        // At most one raid meanwhile: it lets people run away and come back.
        Raid.cooldownSettings.minSceneResetCooldown = Raid.cooldownSettings.maxSceneResetCooldown = 999;
        VendingStallActivity queue = park.FindAll<VendingStallActivity>().OrderBy(static one => one.Transform.Position.X).ElementAt(stall == "pizza" ? 0 : 1);
        List<IActor> friends = [.. casting.AllActors.Where(static actor => actor.Has(Traits.Civilian) && !actor.Has(Traits.Resident)).Take(6)];
        for (int round = 0; round < 2; round++)
        {
            HashSet<IActor> served = [];
            Assert.True(Happens(
                () =>
                {
                    served.UnionWith(friends.Where(static friend => friend.Held().Any(static held => held.Has(Traits.Ware))));
                    foreach (IActor friend in friends.Where(friend => !served.Contains(friend)))
                    {
                        queue.Offer(friend);
                    }

                    return served.Count == friends.Count;
                },
                within: 400), $"Without anything: {string.Join(", ", friends.Where(friend => !served.Contains(friend)).Select(friend => $"{friend.Name} with {casting.GetActorOwner(friend)} at {friend.Place()}, {string.Join(' ', Traits.All.Where(friend.Has).Select(static trait => trait.Name))}"))}");
            friends.SelectMany(static friend => friend.Held()).ToList().ForEach(static held => held.DestroyIt());
        }
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void Balloons_are_stolen_too_and_a_hero_pulls_them_down(string tapped)
    {
        LeadTo(ParkSet.BalloonStall);

        // He only knows of what the child has seen there.
        Raid.balloonCounterPeg!.PeggedActors.Value?.DestroyIt();
        Assert.True(Happens(() => Raid.balloonCounterPeg.PeggedActors.Value != null, within: 8));
        Stage.Run(1);
        TakeFrom(Raid.balloonCounterPeg);
        Assert.True(Happens(() => Raid.IsCacklorFightable.Value, within: 20));
        Fight(tapped);

        // Whoever pulled him down lets go of the lines.
        Assert.True(Happens(Board.SnapPeg.IsEmpty, within: 10));
        Assert.DoesNotContain(park.FindAll<WebThreadProjectile>(), static line => line.lineRenderer!.Enabled);
        Assert.True(Happens(() => heroes.Any(hero => Actor(hero).Held().Any(static held => held.Has(Traits.Balloon))), within: 20));

        // However far that carries them, the picture stays with him who leaves.
        Actor("Kippo").Transform.Position += new Vector3(6, 0, 0);
        Stage.Run(2);
        Assert.True(Raid.IsCacklorActive.Value && park.Container.Require<Camera>("main").Sees(Cacklor.Place()));
    }

    [Fact]
    public void Photos_make_room_for_a_raid()
    {
        RenderTexturePhotoDisplay album = park.FindAll<RenderTexturePhotoDisplay>().Single();
        bool IsShowing() => album.availableDisplays.Any(static photo => photo.root!.SceneObject.ActiveInHierarchy);
        IActor pizza = Raid.pizzaCounterPeg!.PeggedActors.Value!;
        album.ShowOne(default);
        Stage.Run(0.7f);
        Assert.True(IsShowing());
        pizza.DestroyIt();
        Assert.True(Happens(() => Raid.IsActivityRunning.Value, within: 20));
        Assert.False(IsShowing());
    }

    [Fact]
    public void The_billboard_opens_a_jigsaw_and_the_park_is_there_again_afterwards()
    {
        LeadTo(ParkSet.Billboard);
        Vector3 before = park.Container.Require<Camera>("main").Transform.Position;
        Finger.Tap(park.Find("Jigsaw billboard")!).Wait(1.6f);
        JigsawController game = park.FindAll<JigsawController>().Single();
        UiStateMachine states = park.FindAll<UiStateMachine>().Single();
        Assert.Equal((JigsawController.PlayState.Opened, UIState.InGame_Jigsaw), (game.GetPlayState(), states.CurrentState));

        // A touch on the picture does what the button does.
        Finger.Tap(park.Find("Cuts")!).Wait(1.5f);
        Assert.Equal(9, game.GetBoards().Count);
        Finger.Tap(park.Find("Close the jigsaw")!).Wait(3);
        Assert.Equal((JigsawController.PlayState.NotStarted, UIState.InGame), (game.GetPlayState(), states.CurrentState));
        Assert.True(Vector3.Distance(before, park.Container.Require<Camera>("main").Transform.Position) < 0.2f);
        Assert.True(park.Find(WayHome.Name)!.ActiveSelf);
    }

    [Fact]
    public void A_camera_that_was_carried_out_of_the_picture_is_back_on_its_stand()
    {
        CameraStandActivity stand = park.FindAll<CameraStandActivity>()[0];
        LookAt(ParkSet.Billboard);
        Actor("Kippo").Transform.Position = new Vector3(ParkSet.Billboard, 0, -1);
        Assert.True(stand.Offer(Actor("Kippo")));
        Assert.True(Happens(() => Actor("Kippo").Holds(stand.cameraSource!), within: 8), Where());
        Actor("Kippo").Transform.Position = new Vector3(ParkSet.Globe, 0, -1);
        Assert.False(Happens(() => stand.peg!.PeggedActors.Value != null, within: 4));
        Assert.True(Happens(() => stand.peg!.PeggedActors.Value != null, within: 3));
        Assert.Empty(Actor("Kippo").Held());
    }

    [Fact]
    public void A_lost_camera_waits_until_nothing_else_lies_on_its_stand()
    {
        CameraStandActivity stand = park.FindAll<CameraStandActivity>()[0];
        IActor camera = stand.cameraSource!;
        MonoActor balloon = Thing.Make(BalloonCart.Balloon(Color.White), Traits.Balloon).Spawn(default, Quaternion.Identity).Get<MonoActor>()!;
        casting.RegisterActor(balloon);
        casting.Free(camera, stand);
        stand.cameraSource!.Transform.Position = new Vector3(ParkSet.Bandstand, 0, -1);
        Assert.True(stand.peg!.PegActor(balloon, "base", matchRotation: true));
        Stage.Run(8);
        Assert.False(casting.IsOwner(camera, stand));
        stand.peg.UnpegActor();
        Assert.True(Happens(() => stand.peg.PeggedActors.Value == camera, within: 6));
    }

    [Fact]
    public void A_bench_calls_whom_the_child_used_last_from_wherever_he_is()
    {
        MonoActor twirlo = Actor("Twirlo");
        twirlo.Transform.Position = new Vector3(ParkSet.Lawn + 12, 0, -1);
        park.Container.Require<IActorActivityTracker>().SignalAsActive(twirlo);
        LookAt(ParkSet.Lawn);
        Finger.Tap(park.FindAll<OnTapMoveToPegActivity>().First(static one => one.Transform.Position.X > ParkSet.Lawn).touchInput!);
        Assert.True(Happens(() => twirlo.Has(Traits.Sitting), within: 12));
    }

    [Fact]
    public void A_balloon_carries_a_stroller_up_until_he_lets_go_and_a_hero_until_a_finger_comes()
    {
        MonoActor stroller = casting.AllActors.OfType<MonoActor>().First(static friend => friend.Has(Traits.Civilian) && friend.Has(Traits.Idle) && !friend.Has(Traits.Resident) && !friend.Held().Any());
        GiveBalloon(stroller);
        GiveBalloon(Actor("Kippo"));
        Assert.True(Happens(() => stroller.Place().Y > 3 && Actor("Kippo").Place().Y > 3, within: 4), Where());
        Assert.True(Happens(() => stroller.Place().Y < 0.1f && !stroller.Held().Any(), within: 14));
        Assert.True(Actor("Kippo").Place().Y > 3);
        Assert.False(casting.TryCast(Actor("Kippo"), IdleOf(park), UrgencyLevel.High, allowPersistentBehaviours: true).Result);
        Assert.True(casting.TryCast(Actor("Kippo"), IdleOf(park), UrgencyLevel.Normal, allowPersistentBehaviours: true).Result);

        static IActivity IdleOf(Scene scene) => scene.FindAll<IdleActivity>().Single();
    }

    [Fact]
    public void Heroes_who_all_float_come_down_for_a_raid()
    {
        foreach (string hero in heroes)
        {
            GiveBalloon(Actor(hero));
        }

        Assert.True(Happens(() => heroes.All(hero => Actor(hero).Place().Y > 2), within: 6), Where());
        Raid.pizzaCounterPeg!.PeggedActors.Value!.DestroyIt();
        Assert.True(Happens(() => Raid.IsCacklorFightable.Value, within: 30));
        Assert.True(Happens(() => Raid.CastedHeroes.Count() == heroes.Length, within: 8), Where());
        Fight("villain");
    }

    /// <summary>Who is dragged over the lawn walks, and hangs only where the finger is high.</summary>
    [Fact]
    public void People_run_after_the_finger_on_their_own_feet()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Down(kippo).MoveTo(Spot.Viewport(0.8f, 0.2f), 0.5f).Wait(1);
        Assert.True(kippo.Has(Traits.Dragged) && !kippo.Has(Traits.InAir) && kippo.Place().Y < 0.05f);
        Assert.Equal(0.8f, park.Container.Require<Camera>("main").WorldToViewport(kippo.Place()).X, 0.05f);
        Finger.MoveTo(Spot.Viewport(0.6f, 0.7f), 0.5f).Wait(0.3f);
        Assert.True(kippo.Has(Traits.InAir) && kippo.Place().Y > 0.5f);
        Finger.Up();
    }

    /// <summary>Heroes stand round a thing that has come down, and go when it is gone.</summary>
    [Fact]
    public void Heroes_gather_around_what_lies_there()
    {
        MonoActor ball = park.AddBall(Toys.StarBall, ParkSet.PizzaStall, -2);
        casting.RegisterActor(ball);
        SceneObject gathering = park.Create("Gathering");
        gathering.Add<TraitBasedActorSource>(it => it.mustHaveTraits = [Traits.Hero]);
        HeroesGatherAroundCacklorPropActivity activity = gathering.Add<HeroesGatherAroundCacklorPropActivity>();

        // Who helps himself at a stall in the picture calls the villain.
        LookAt(ParkSet.Globe);
        Stage.Run(1);
        activity.OnPropLanded(ball);
        Assert.True(Happens(() => heroes.All(hero => casting.IsOwner(Actor(hero), activity) && Vector3.Distance(Actor(hero).Place(), ball.Place()) < 1.9f), within: 15), Where());
        ball.DestroyIt();
        Stage.Run(0.2f);
        Assert.All(heroes, hero => Assert.False(casting.IsOwner(Actor(hero), activity)));
    }

    /// <summary>For other places: those who stand there wave in turn, and are free in turn. Whoever the child takes is free at once.</summary>
    [Fact]
    public void A_quiet_welcome_lets_go_of_everybody()
    {
        MonoActor[] guests = [.. new[] { People.Pip, People.Tilla, People.Momo }.Select((guest, i) => park.AddGuest(guest, ParkSet.PizzaStall - 3 + i * 2, -3))];
        KippoFriendsIntroActivity welcome = park.Create("Welcome").Add<KippoFriendsIntroActivity>(it => it.peggedActors = [.. guests.Select(static guest => new PeggedMonoActorVo { MonoActor = guest })]);
        Stage.Run(1);
        Assert.All(guests, guest => Assert.True(casting.IsOwner(guest, welcome)));
        Finger.Drag(guests[1].SceneObject, Spot.Viewport(0.5f, 0.6f), 0.5f);
        Assert.False(casting.IsOwner(guests[1], welcome));
        Stage.Run(2.2f);
        Assert.False(casting.IsOwner(guests[0], welcome));
        Assert.True(casting.IsOwner(guests[2], welcome));
        Stage.Run(4);
        Assert.False(casting.IsOwner(guests[2], welcome));
    }

    /// <summary>For those who want to know why.</summary>
    private string Where() => string.Join("; ", heroes.Append("Passerby1").Select(name => $"{name} with {casting.GetActorOwner(Actor(name))} at {Actor(name).Place()}, {string.Join(' ', Traits.All.Where(Actor(name).Has).Select(static trait => trait.Name))}"));

    private void Fight(string tapped)
    {
        for (int taps = 0; Raid.IsCacklorFightable.Value; taps++)
        {
            Assert.True(taps < 90, $"It goes on for ever: {Where()}.");
            Finger.Tap(tapped == "hero" ? Actor(heroes[taps % 3]).SceneObject : tapped == "villain" ? Cacklor.SceneObject : Board.SceneObject);
            Stage.Run(1);
        }
    }

    private void GiveBalloon(MonoActor friend)
    {
        MonoActor balloon = Thing.Make(BalloonCart.Balloon(Color.White), Traits.Balloon).Spawn(friend.Transform.Position, Quaternion.Identity).Get<MonoActor>()!;
        casting.RegisterActor(balloon);
        casting.Free(friend, casting.GetActorOwner(friend));
        Assert.True(friend.Get<NewActorInventoryActivity>()!.OfferActorPegging(balloon, "hold", Can.HoldRight.Run<IHoldActorBehaviour>(friend).Behaviour!));
    }

    private MonoActor Actor(string name) => park.FindAll<MonoActor>().First(actor => actor.SceneObject.Name.StartsWith(name, StringComparison.Ordinal));

    /// <summary>The picture goes along with the hero.</summary>
    private void LeadTo(float x)
    {
        Camera camera = park.Container.Require<Camera>("main");
        float goal = 1;
        for (int drags = 0; drags < 20 && MathF.Abs(goal - 0.5f) > 0.1f; drags++)
        {
            goal = camera.WorldToViewport(new Vector3(x, 0, 0)).X;
            Finger.Drag(Actor("Kippo").SceneObject, Spot.Viewport(Math.Clamp(goal, 0.06f, 0.94f), 0.4f), 1).Wait(3);
        }

        Assert.InRange(goal, 0.4f, 0.6f);
    }

    private void TakeFrom(MonoSnapPeg counter)
    {
        IActor thing = counter.PeggedActors.Value!;
        Finger.Drag(((Component)thing).SceneObject, Actor("Kippo").SceneObject, seconds: 0.8f);
    }

    private sealed class LooksAt : IInGameCameraController
    {
        public ObservableValue<CameraTarget?> Seen { get; } = new();

        public ReadOnlyObservableValue<CameraTarget?> CurrentCameraTarget => Seen;

        public void PauseCameraMovement() { }

        public void ResumeCameraMovement() { }

        public void SetNewCameraSettingsGroup(int newIndex) { }

        public void TeleportToTarget(int index) { }
    }
}
