/*
 * Plays through the villain's raids on the stalls of the park, from theft to rescue. A test
 * empties a counter peg, by TakeFrom or by destroying what hangs there, and waits until
 * IsCacklorFightable is true; Fight then taps until it is false again, and IsActivityRunning tells
 * when he has left. The constructor listens to the raid from the start, so rescues and loot are
 * filled by its streams while the stage runs. Casting tells who owns a hero at the moment, which
 * is how the tests see whether the raid has taken or released him.
 */
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Hands;
using Bravonauts.Jigsaw;
using Bravonauts.Older;
using Bravonauts.Photos;
using Bravonauts.Places.Park;
using Bravonauts.Tests.Cameras;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Cacklor comes, steals, and is pulled down, whatever the child taps.</summary>
public sealed class ParkRaidTests : ParkTest
{
    private int rescues;
    /// <summary>
    /// Null until something is dropped for the first time; after that it keeps the latest thing,
    /// even when that has been destroyed.
    /// </summary>
    private IActor? loot;

    public ParkRaidTests()
    {
        Raid.Finished.Subscribe(_ => rescues++);
        Raid.DroppedPropStream.Subscribe(thing => loot = thing);
    }

    public static TheoryData<string> Ways => ["heroes", "villain", "board"];

    /// <summary>
    /// The board can be inactive, so the search includes inactive objects. Looked up anew at each
    /// use.
    /// </summary>
    private HoverBoard Board => Here.FindAll<HoverBoard>(includeInactive: true).Single();

    private MonoActor Cacklor => Raid.cacklor!;

    /// <summary>By whatever is tapped, and no sooner.</summary>
    [Theory]
    [MemberData(nameof(Ways))]
    public void Raids_end_well_and_another_can_begin(string tapped)
    {
        for (int raid = 0; raid < 3; raid++)
        {
            // Meanwhile the picture may have gone along with a hero.
            LeadTo(ParkSet.PizzaStall);
            // Only the first raid is called by a theft. The two after it have to come by
            // themselves within the 150 seconds below.
            if (raid == 0)
            {
                TakeFrom(Raid.pizzaCounterPeg!);
            }

            Assert.True(Happens(() => Raid.IsCacklorFightable.Value, within: 150), $"Raid {raid} does not begin.");
            // Expects the wait to run out: without a tap the fight must not end. The long wait of
            // 200 seconds is done once, and 5 seconds do for the later raids.
            Assert.False(Happens(() => !Raid.IsCacklorFightable.Value, within: raid == 0 ? 200 : 5), "Nobody has fought.");
            Fight(tapped);
            Assert.True(Happens(() => !Raid.IsActivityRunning.Value, within: 40), $"He does not leave after raid {raid}.");
            // Counts exactly one rescue for each raid, so a finish that is reported twice fails as
            // well.
            Assert.Equal(raid + 1, rescues);
            // Eaten may mean destroyed or merely hidden. Exists comes first, so that the scene
            // object of a destroyed thing isn't asked for.
            Assert.True(Happens(() => !loot!.Exists() || !((Component)loot).SceneObject.ActiveInHierarchy, within: 15),
                $"Nobody eats the pizza of raid {raid}.");
            Assert.True(Happens(() => Heroes.All(hero => !Casting.IsOwner(Actor(hero), Raid)), within: 12));
        }
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void Balloons_are_stolen_too_and_a_hero_pulls_them_down(string tapped)
    {
        LeadTo(ParkSet.BalloonStall);

        // He only knows of what the child has seen there.
        Raid.balloonCounterPeg!.PeggedActors.Value?.DestroyIt();
        // The peg must be filled again before TakeFrom, which needs something hanging there.
        Assert.True(Happens(() => Raid.balloonCounterPeg.PeggedActors.Value != null, within: 8));
        Stage.Run(1);
        TakeFrom(Raid.balloonCounterPeg);
        Assert.True(Happens(() => Raid.IsCacklorFightable.Value, within: 20));
        Fight(tapped);

        // Whoever pulled him down lets go of the lines.
        Assert.True(Happens(Board.SnapPeg.IsEmpty, within: 10));
        Assert.DoesNotContain(Here.FindAll<WebThreadProjectile>(), static line => line.lineRenderer!.Enabled);
        // The stolen balloon is saved only when some hero has one in his hand.
        Assert.True(Happens(() => Heroes.Any(hero => Actor(hero).Held().Any(static held => held.Has(Traits.Balloon))), within: 20));
    }

    /// <summary>Only a new look at the stall brings him back sooner than his rest ends.</summary>
    [Fact]
    public void Who_was_beaten_stays_away_for_longer()
    {
        var active = new ObservableValue<bool>();
        OlderCamera camera = Here.Create("Camera").Add<OlderCamera>();
        CameraTarget stall = camera.Seen.Value = Raid.pizzaStallCamTarget!;
        int raids = 0;
        // Least and greatest are equal in both pairs, which leaves nothing to chance: 2 seconds
        // after a new look at the stall, 10 after a defeat.
        new CacklorActivityCooldown(
            active,
            new CacklorActivityCooldownSettings
            {
                minSceneResetCooldown = 2,
                maxSceneResetCooldown = 2,
                minDefeatedCooldown = 10,
                maxDefeatedCooldown = 10
            },
            new CacklorActivityCooldownRefs(camera, stall, Raid.pizzaCounterPeg!, Traits.Pizza,
                Traits.Served)).ActivateCacklorStream.Subscribe(_ => raids++);
        // Longer than the 2 seconds of the short rest, yet no raid comes while the pizza is still
        // on its peg.
        Stage.Run(3);
        Assert.Equal(0, raids);
        Raid.pizzaCounterPeg!.PeggedActors.Value!.DestroyIt();
        active.Value = true;
        Stage.Run(1);
        active.Value = false;
        // Together with the next run this brackets the long rest: 9.5 seconds after the raid has
        // ended there is still one call, and after 10.5 there are two.
        Stage.Run(9.5f);
        Assert.Equal(1, raids);
        Stage.Run(1);
        Assert.Equal(2, raids);
        // Looking away and back again starts the short rest, so the third call comes about 5
        // seconds after the look away instead of 10 after a defeat.
        camera.Seen.Value = Raid.balloonStallCamTarget;
        Stage.Run(3);
        camera.Seen.Value = stall;
        Stage.Run(2.1f);
        Assert.Equal(3, raids);
    }

    [Fact]
    public void In_a_fight_a_hero_may_sit_until_the_child_taps()
    {
        Assert.True(Raid.navBlockers!.ActiveSelf);
        TakeFrom(Raid.pizzaCounterPeg!);
        Assert.True(Happens(() => Raid.CastedHeroes.Count() == Heroes.Length, within: 20));
        // The blockers stand in calm times and are gone once the heroes are cast for the raid.
        Assert.False(Raid.navBlockers.ActiveSelf);
        ComposablePeggedActivity bench = Here.FindAll<SleepActivityComponent>()[0].Get<ComposablePeggedActivity>()!;
        MonoActor tired = Actor("Driftwing");
        bench.Put(tired, bench.snapPegs.First(static seat => seat.IsEmpty()));
        Stage.Run(2);
        // The bench has taken him out of the raid and may keep him for now; the tap on the villain
        // below is what hands him back.
        Assert.True(Casting.IsOwner(tired, bench));
        Finger.Tap(Cacklor.SceneObject);
        Assert.True(Casting.IsOwner(tired, Raid));
    }

    /// <summary>Whenever that is: people are frightened once a second.</summary>
    [Fact]
    public void Who_is_afraid_does_not_stay_in_the_air_where_a_finger_has_let_him_go()
    {
        TakeFrom(Raid.pizzaCounterPeg!);
        Assert.True(Happens(() => Raid.IsCacklorFightable.Value, within: 30));
        Camera camera = Here.Container.Require<Camera>("main");
        // Wants somebody well inside the picture, between 20 and 80 percent of its width, so that
        // the finger can reach him.
        MonoActor afraid = Here.FindAll<MonoActor>()
            .First(actor => actor.Has(Traits.Civilian) && !actor.Has(Traits.Resident) && camera.WorldToViewport(actor.Place()).X is > 0.2f and < 0.8f);
        for (int drop = 0; drop < 10; drop++)
        {
            Finger.Drag(afraid, Spot.Viewport(0.5f, 0.6f), 0.5f);
            Assert.True(Happens(() => afraid.Place().Y < 0.05f, within: 2), $"Drop {drop} ends at {afraid.Place()}.");
            // The odd pause shifts each drop against the beat of the fright, so that ten drops
            // meet it at different moments.
            Stage.Run(0.11f);
        }
    }

    [Fact]
    public void Heroes_who_all_float_come_down_for_a_raid()
    {
        foreach (string hero in Heroes)
        {
            GiveBalloon(Actor(hero));
        }

        // Makes sure that they really float before the raid begins; otherwise coming down would
        // prove nothing.
        Assert.True(Happens(() => Heroes.All(hero => Actor(hero).Place().Y > 2), within: 6), Where());
        // An empty peg is enough to call the villain, so no finger has to carry the pizza to a
        // hero who is in the air.
        Raid.pizzaCounterPeg!.PeggedActors.Value!.DestroyIt();
        Assert.True(Happens(() => Raid.IsCacklorFightable.Value, within: 30));
        Assert.True(Happens(() => Raid.CastedHeroes.Count() == Heroes.Length, within: 8), Where());
        Fight("villain");
    }

    [Fact]
    public void Who_fights_has_empty_hands_and_nothing_is_lost_for_the_child()
    {
        CameraStandActivity stand = Here.FindAll<CameraStandActivity>()[0];
        // Whoever owns him now has to let go first, so that his hands are free for the pizza.
        Casting.Free(Actor("Kippo"), Casting.GetActorOwner(Actor("Kippo")));
        Give(Actor("Kippo"), Thing.Make(Food.Pizza, Traits.Food, Traits.Pizza));
        IActor slice = Actor("Kippo").Held().Single();
        GiveBalloon(Actor("Twirlo"));
        IActor balloon = Actor("Twirlo").Held().Single();
        Casting.Free(Actor("Driftwing"), Casting.GetActorOwner(Actor("Driftwing")));
        // Puts the camera of the stand into his hand by the same offer that a hero gets for any
        // other thing to hold.
        Assert.True(Actor("Driftwing").Get<NewActorInventoryActivity>()!.OfferActorPegging(stand.cameraSource!, "hold",
            Can.HoldRight.Run<IHoldActorBehaviour>(Actor("Driftwing")).Behaviour!));

        Raid.pizzaCounterPeg!.PeggedActors.Value!.DestroyIt();
        Assert.True(Happens(() => Raid.CastedHeroes.Count() == Heroes.Length, within: 30), Where());
        // Empty hands alone don't tell where the things went, so each is followed: the camera is
        // back on its stand, the slice is gone, and the balloon is either gone or has risen above
        // 1.5.
        Assert.All(Heroes, hero => Assert.Empty(Actor(hero).Held()));
        Assert.Same(stand.cameraSource, stand.peg!.PeggedActors.Value);
        Assert.False(slice.Exists());
        Assert.True(!balloon.Exists() || balloon.Place().Y > 1.5f);
    }

    [Fact]
    public void Who_cheers_after_a_raid_takes_what_he_is_given_and_still_fetches_the_loot()
    {
        TakeFrom(Raid.pizzaCounterPeg!);
        Assert.True(Happens(() => Raid.IsCacklorFightable.Value, within: 30));
        Fight("villain");
        Assert.True(Happens(() => Heroes.All(hero => Casting.IsOwner(Actor(hero), Raid.recoverPropActivitySource!)), within: 10), Where());
        // Nothing dropped yet: this is the moment between the end of the fight and the fall of the
        // loot, when the heroes already belong to the recovery.
        Assert.Null(loot);
        // Fills the hands of all three just before they are needed for the loot, which must still
        // fall and be eaten.
        Array.ForEach(Heroes, hero => Give(Actor(hero), Thing.Make(Food.Pizza, Traits.Food, Traits.Pizza)));
        Assert.True(Happens(() => loot != null, within: 10));
        Assert.True(Happens(() => !loot!.Exists() || !((Component)loot).SceneObject.ActiveInHierarchy, within: 15), Where());
    }

    [Fact]
    public void A_dog_in_the_arms_of_a_hero_is_set_down_for_a_raid()
    {
        MonoActor dog = Actor("Dog");
        Casting.Free(Actor("Kippo"), Casting.GetActorOwner(Actor("Kippo")));
        Assert.True(Actor("Kippo").Get<NewActorInventoryActivity>()!.OfferActorPegging(dog, "hold",
            Can.HoldRight.Run<IHoldActorBehaviour>(Actor("Kippo")).Behaviour!));

        Raid.pizzaCounterPeg!.PeggedActors.Value!.DestroyIt();
        Assert.True(Happens(() => Raid.CastedHeroes.Count() == Heroes.Length, within: 30), Where());
        Assert.Empty(Actor("Kippo").Held());
        Stage.Run(2);
        Assert.True(dog.Exists());
        // Near zero means that the dog stands on the ground and wasn't left hanging at the height
        // of the arms.
        Assert.Equal(0, dog.Place().Y, 0.1f);
    }

    [Fact]
    public void Fingers_go_on_when_a_raid_begins_and_only_the_jigsaw_waits()
    {
        MonoActor held = Actor("Twirlo");
        // The finger stays down until Up is called below, so the drag spans the whole change of
        // cameras.
        Finger.Down(held.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.6f), 0.5f);
        Raid.pizzaCounterPeg!.PeggedActors.Value!.DestroyIt();
        Camera calm = Here.Container.Require<Camera>("main");
        // The main camera is switched off while another picture is shown, and must be back within
        // 5 seconds.
        Assert.True(Happens(() => !calm.SceneObject.ActiveInHierarchy, within: 20), "Somebody senses danger");
        Assert.True(Happens(() => calm.SceneObject.ActiveInHierarchy, within: 5));
        Assert.True(held.Has(Traits.Dragged));
        Finger.Up();

        Assert.True(Happens(() => Raid.IsCacklorFightable.Value, within: 20));
        LookAt(ParkSet.Billboard);
        SceneObject billboard = Here.FindAll<Park.JigsawBillboard>().Single().SceneObject;
        JigsawController jigsaw = Here.FindAll<JigsawController>().Single();
        Finger.Tap(billboard).Wait(1);
        // The tap during the raid does nothing. The same tap opens the jigsaw after the raid,
        // which shows that it does hit the billboard.
        Assert.Equal(JigsawController.PlayState.NotStarted, jigsaw.GetPlayState());
        Fight("villain");
        Assert.True(Happens(() => !Raid.IsActivityRunning.Value, within: 40));
        Finger.Tap(billboard).Wait(1);
        Assert.Equal(JigsawController.PlayState.Opened, jigsaw.GetPlayState());
    }

    [Fact]
    public void Photos_make_room_for_a_raid()
    {
        RenderTexturePhotoDisplay album = Here.FindAll<RenderTexturePhotoDisplay>().Single();
        bool IsShowing() => album.availableDisplays.Any(static photo => photo.root!.SceneObject.ActiveInHierarchy);
        IActor pizza = Raid.pizzaCounterPeg!.PeggedActors.Value!;
        album.ShowOne(default);
        // Gives the photo time to appear, so that its absence later is due to the raid.
        Stage.Run(0.7f);
        Assert.True(IsShowing());
        pizza.DestroyIt();
        Assert.True(Happens(() => Raid.IsActivityRunning.Value, within: 20));
        Assert.False(IsShowing());
    }

    [Fact]
    public void The_board_flees_from_fingers_only_under_its_rider_and_a_new_flight_ends_the_last()
    {
        HoverBoard board = Board;
        board.SceneObject.SetActive(true);
        board.Transform.Position = new Vector3(ParkSet.PizzaStall, 2.5f, 0);
        // A point one to the left of the board and one above it, turned into screen coordinates as
        // a pointer would report them.
        Vector2 beside = Here.Container.Require<Camera>("main").WorldToScreen(board.Transform.Position + new Vector3(-1, 1, 0)).XY();
        board.OnPointerDown(new PointerData(0) { Position = beside });
        Assert.Equal(Vector3.Zero, board.Velocity);

        // Nor where there is no fight: it would be lost.
        board.Dodge(board.EvaluateDodgeDir(beside));
        Assert.Equal(Vector3.Zero, board.Velocity);

        List<string> arrived = [];
        board.FlyPath(Here.Point(new Vector3(ParkSet.PizzaStall + 3, 2, 0)), () => arrived.Add("by curve"));
        Stage.Run(0.2f);
        // Replaces a flight that is only 0.2 seconds old. The 3 seconds after it leave time for
        // the first callback, which must not come any more.
        board.FlyTo(new Vector3(ParkSet.PizzaStall - 2, 2, 0), () => arrived.Add("straight"));
        Stage.Run(3);
        Assert.Equal(["straight"], arrived);
    }

    /// <summary>Heroes stand round a thing that has come down, and go when it is gone.</summary>
    [Fact]
    public void Heroes_gather_around_what_lies_there()
    {
        MonoActor ball = Here.AddBall(Toys.StarBall, ParkSet.PizzaStall, -2);
        // The casting service has to know the ball as an actor before the heroes are sent to it.
        Casting.RegisterActor(ball);
        SceneObject gathering = Here.Create("Gathering");
        // Limits those who can be cast for the gathering to heroes.
        gathering.Add<TraitBasedActorSource>(it => it.mustHaveTraits = [Traits.Hero]);
        HeroesGatherAroundCacklorPropActivity activity = gathering.Add<HeroesGatherAroundCacklorPropActivity>();

        // Who helps himself at a stall in the picture calls the villain.
        LookAt(ParkSet.Globe);
        Stage.Run(1);
        activity.OnPropLanded(ball);
        Assert.True(Happens(() =>
            Heroes.All(hero => Casting.IsOwner(Actor(hero), activity) && Vector3.Distance(Actor(hero).Place(), ball.Place()) < 1.9f),
            within: 15), Where());
        ball.DestroyIt();
        Stage.Run(0.2f);
        Assert.All(Heroes, hero => Assert.False(Casting.IsOwner(Actor(hero), activity)));
    }

    /// <summary>
    /// Taps once a second for as long as the villain can be fought. If he can't be yet, it returns
    /// at once without a tap, so callers wait for IsCacklorFightable first.
    /// </summary>
    private void Fight(string tapped)
    {
        for (int taps = 0; Raid.IsCacklorFightable.Value; taps++)
        {
            // Ends a fight that nobody wins after 90 taps, with a message instead of an endless
            // loop.
            Assert.True(taps < 90, $"It goes on for ever: {Where()}.");
            // Heroes take turns by the remainder: taps 0, 1, 2, 3 reach heroes 0, 1, 2, 0. Any
            // word other than the two named means the board.
            Finger.Tap(tapped switch
            {
                "heroes" => Actor(Heroes[taps % 3]).SceneObject,
                "villain" => Cacklor.SceneObject,
                _ => Board.SceneObject,
            });
            Stage.Run(1);
        }
    }

    /// <summary>
    /// Steals as a child does, by dragging the thing from the counter to Kippo. Something must hang
    /// there when it is called.
    /// </summary>
    private void TakeFrom(MonoSnapPeg counter)
    {
        IActor thing = counter.PeggedActors.Value!;
        Finger.Drag(((Component)thing).SceneObject, Actor("Kippo").SceneObject, seconds: 0.8f);
    }
}
