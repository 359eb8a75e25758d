/*
 * Plays the park's stalls, benches, cameras, balloons and greetings through real touches or direct
 * offers to an activity, then watches traits, positions and owners. xUnit makes a new instance for
 * each case, so the base constructor opens the park afresh and a test may change cooldowns or move
 * actors freely. Happens asks its condition again and again until it holds or the time is up, and
 * several tests use that to act anew at each asking. An actor's owner, as the casting service
 * tells it, shows which activity has him.
 */
using Bravonauts.Content.Shell;
using Bravonauts.Jigsaw;
using Bravonauts.Menus;
using Bravonauts.Older;
using Bravonauts.Photos;
using Bravonauts.Places.Park;

namespace Bravonauts.Places.Tests;

/// <summary>What one does in the park when nobody steals: stalls, balloons, benches, cameras and the billboard.</summary>
public sealed class ParkTests : ParkTest
{
    [Fact]
    public void Nobody_is_shut_in_between_the_bushes_at_the_left_end() =>
        Assert.True(Stage.Get<NavigationWorld>().FindPath(new Vector3(-25.7f, 0, 7.3f), new Vector3(-16, 0, 0), new NavPath()));

    /// <summary>Six wait in a row, each gets something, and the next six can come.</summary>
    [Theory]
    [InlineData("pizza")]
    [InlineData("balloons")]
    public void Stalls_serve_a_row_of_six_and_another(string stall)
    {
        // At most one raid meanwhile: it lets people run away and come back.
        Raid.cooldownSettings.minSceneResetCooldown = Raid.cooldownSettings.maxSceneResetCooldown = 999;
        // Stalls are told apart by place alone: sorted by X, the leftmost sells pizza and the next
        // one balloons. A stall that is moved past the other would swap the two cases.
        VendingStallActivity queue = Here.FindAll<VendingStallActivity>().OrderBy(static one => one.Transform.Position.X)
            .ElementAt(stall == "pizza" ? 0 : 1);
        // The list is filled once, so both rounds are about the same friends even if their traits
        // change in between.
        List<IActor> friends = [.. Casting.AllActors.Where(static actor => actor.Has(Traits.Civilian) && !actor.Has(Traits.Resident)).Take(6)];
        for (int round = 0; round < 2; round++)
        {
            HashSet<IActor> served = [];
            Assert.True(Happens(
                () =>
                {
                    // Whoever was seen with a ware stays in the set, so a friend who has lost or
                    // eaten it before the last one is served still counts.
                    served.UnionWith(friends.Where(static friend => friend.Held().Any(static held => held.Has(Traits.Ware))));
                    foreach (IActor friend in friends.Where(friend => !served.Contains(friend)))
                    {
                        // The offer is repeated at each asking to those still without a ware, as a
                        // friend may be refused or called away before his turn.
                        queue.Offer(friend);
                    }

                    return served.Count == friends.Count;
                },
                within: 400), $"Without anything: {string.Join(", ", friends.Where(friend => !served.Contains(friend)).Select(friend => $"{friend.Name} with {Casting.GetActorOwner(friend)} at {friend.Place()}, {string.Join(' ', Traits.All.Where(friend.Has).Select(static trait => trait.Name))}"))}");
            // Empties their hands for the second round, as a ware left over from the first would
            // count as served at once. ToList takes the things down before the first is destroyed,
            // so the list being walked cannot change.
            friends.SelectMany(static friend => friend.Held()).ToList().ForEach(static held => held.DestroyIt());
        }
    }

    [Fact]
    public void The_billboard_opens_a_jigsaw_and_the_park_is_there_again_afterwards()
    {
        // The billboard has to be near the middle of the picture before a finger can tap it. The
        // camera's place is taken only after that walk, so it can be compared once the jigsaw is
        // closed.
        LeadTo(ParkSet.Billboard);
        Vector3 before = Here.Container.Require<Camera>("main").Transform.Position;
        Finger.Tap(Here.Find("Jigsaw billboard")!).Wait(1.6f);
        JigsawController game = Here.FindAll<JigsawController>().Single();
        UiStateMachine states = Here.FindAll<UiStateMachine>().Single();
        Assert.Equal((JigsawController.PlayState.Opened, UIState.InGame_Jigsaw), (game.GetPlayState(), states.CurrentState));

        // A touch on the picture does what the button does.
        Finger.Tap(Here.Find("Cuts")!).Wait(1.5f);
        Assert.Equal(9, game.GetBoards().Count);
        Finger.Tap(Here.Find("Close the jigsaw")!).Wait(3);
        // Game and menu state are compared as a pair, so a closed jigsaw that leaves the menus in
        // jigsaw mode fails too.
        Assert.Equal((JigsawController.PlayState.NotStarted, UIState.InGame), (game.GetPlayState(), states.CurrentState));
        // A small tolerance of 0.2 allows for a camera that settles, but not for one that has
        // jumped elsewhere in the park.
        Assert.True(Vector3.Distance(before, Here.Container.Require<Camera>("main").Transform.Position) < 0.2f);
        Assert.True(Here.Find(WayHome.Name)!.ActiveSelf);
        Assert.True(Stage.Get<SoundSystem>().Bus("Background").IsPlaying, "The park has no music any more.");
    }

    [Fact]
    public void Who_has_dozed_off_on_a_bench_is_awake_once_a_finger_has_carried_him_away()
    {
        SceneObject bench = Here.FindAll<SleepActivityComponent>()[0].SceneObject;
        LookAt(bench.Transform.Position.X);
        MonoActor kippo = Actor("Kippo");
        // The offer goes straight to the bench's activity, without a tap. It only has to be
        // accepted here; falling asleep comes later, within 40 seconds.
        Assert.True(bench.Get<ComposablePeggedActivity>()!.Offer(kippo));
        Assert.True(Happens(() => kippo.Has(Traits.Sleeping), within: 40));
        // The finger goes low in the picture, at a height of 0.2, and three seconds pass before
        // the trait is looked at.
        Finger.Drag(kippo, Spot.Viewport(0.5f, 0.2f), 0.8f).Wait(3);
        Assert.False(kippo.Has(Traits.Sleeping));
    }

    [Fact]
    public void A_camera_that_was_carried_out_of_the_picture_is_back_on_its_stand()
    {
        CameraStandActivity stand = Here.FindAll<CameraStandActivity>()[0];
        LookAt(ParkSet.Billboard);
        // Sets the hero down by the billboard, with the picture already there, so that he has a
        // short way to the camera he is offered.
        Actor("Kippo").Transform.Position = new Vector3(ParkSet.Billboard, 0, -1);
        Assert.True(stand.Offer(Actor("Kippo")));
        Assert.True(Happens(() => Actor("Kippo").Holds(stand.cameraSource!), within: 8), Where());
        Actor("Kippo").Transform.Position = new Vector3(ParkSet.Globe, 0, -1);
        // Together the two lines bound the return: the peg must stay empty for four seconds after
        // the hero was moved to the globe, and be filled within the three that follow.
        Assert.False(Happens(() => stand.peg!.PeggedActors.Value != null, within: 4));
        Assert.True(Happens(() => stand.peg!.PeggedActors.Value != null, within: 3));
        // The camera must be on the stand instead of in his hand, not in both places.
        Assert.Empty(Actor("Kippo").Held());
    }

    [Fact]
    public void A_lost_camera_waits_until_nothing_else_lies_on_its_stand()
    {
        CameraStandActivity stand = Here.FindAll<CameraStandActivity>()[0];
        IActor camera = stand.cameraSource!;
        MonoActor balloon = Thing.Make(BalloonCart.Balloon(Color.White), Traits.Balloon).Spawn(default, Quaternion.Identity).Get<MonoActor>()!;
        // A spawned balloon is made known to the casting service before it is used as an actor on
        // the stand.
        Casting.RegisterActor(balloon);
        // The stand gives up the camera before it is moved away. Otherwise the later check that
        // the stand does not own it would mean nothing.
        Casting.Free(camera, stand);
        stand.cameraSource!.Transform.Position = new Vector3(ParkSet.Bandstand, 0, -1);
        Assert.True(stand.peg!.PegActor(balloon, "base", matchRotation: true));
        // Eight seconds is longer than the seven within which a carried-off camera must be back on
        // an empty stand, so it is the balloon that holds it up.
        Stage.Run(8);
        Assert.False(Casting.IsOwner(camera, stand));
        stand.peg.UnpegActor();
        // Compares with the very same camera, so another thing on the peg would not pass.
        Assert.True(Happens(() => stand.peg.PeggedActors.Value == camera, within: 6));
    }

    [Fact]
    public void A_bench_calls_whom_the_child_used_last_from_wherever_he_is()
    {
        MonoActor twirlo = Actor("Twirlo");
        // Twelve to the right of the lawn, while the picture is led to the lawn itself, so the
        // bench has to call him from a distance.
        twirlo.Transform.Position = new Vector3(ParkSet.Lawn + 12, 0, -1);
        // Marks Twirlo as the last one used without a touch, which might also have sent him
        // somewhere.
        Here.Container.Require<IActorActivityTracker>().SignalAsActive(twirlo);
        LookAt(ParkSet.Lawn);
        Finger.Tap(Here.FindAll<OnTapMoveToPegActivity>().First(static one => one.Transform.Position.X > ParkSet.Lawn).touchInput!);
        Assert.True(Happens(() => twirlo.Has(Traits.Sitting), within: 12));
    }

    [Fact]
    public void A_balloon_carries_a_stroller_up_until_he_lets_go_and_a_hero_until_a_finger_comes()
    {
        // Picks an idle civilian with empty hands, since someone busy or already carrying
        // something would blur what the balloon does.
        MonoActor stroller = Casting.AllActors.OfType<MonoActor>()
            .First(static friend => friend.Has(Traits.Civilian) && friend.Has(Traits.Idle)
                && !friend.Has(Traits.Resident) && !friend.Held().Any());
        GiveBalloon(stroller);
        GiveBalloon(Actor("Kippo"));
        Assert.True(Happens(() => stroller.Place().Y > 3 && Actor("Kippo").Place().Y > 3, within: 4), Where());
        // The stroller must be on the ground and empty-handed at the same moment, while the next
        // line asks that Kippo, given his balloon just after him, is still up.
        Assert.True(Happens(() => stroller.Place().Y < 0.1f && !stroller.Held().Any(), within: 14));
        Assert.True(Actor("Kippo").Place().Y > 3);
        // The two casts differ in urgency alone: High is refused and Normal accepted. The refused
        // one has to be asked first, because the accepted one is expected to change his owner.
        Assert.False(Casting.TryCast(Actor("Kippo"), IdleOf(Here), UrgencyLevel.High, allowPersistentBehaviours: true).Result);
        Assert.True(Casting.TryCast(Actor("Kippo"), IdleOf(Here), UrgencyLevel.Normal, allowPersistentBehaviours: true).Result);

        static IActivity IdleOf(Scene scene) => scene.FindAll<IdleActivity>().Single();
    }

    [Fact]
    public void Who_is_let_go_in_the_air_lands_before_he_eats()
    {
        MonoActor kippo = Actor("Kippo");
        // Released from his activity first, so that he is free to take the pizza.
        Casting.Free(kippo, Casting.GetActorOwner(kippo));
        Give(kippo, Thing.Make(Food.Pizza, Traits.Food, Traits.Pizza));
        // Lifted to 0.8 of the picture's height, let go, and tapped a tenth of a second later,
        // while he should still be falling.
        Finger.Drag(kippo, Spot.Viewport(0.5f, 0.8f), 0.6f).Wait(0.1f).Tap(kippo);
        Assert.True(Happens(() => kippo.Place().Y < 0.1f, within: 5));
        // The pizza still in hand once he is down shows that the tap in the air did not make him
        // eat before landing.
        Assert.NotEmpty(kippo.Held());
    }

    /// <summary>Who is dragged over the lawn walks, and hangs only where the finger is high.</summary>
    [Fact]
    public void People_run_after_the_finger_on_their_own_feet()
    {
        MonoActor kippo = Actor("Kippo");
        // The finger goes down and is not lifted until the last line, so both moves belong to one
        // drag: first low at 0.2, then high at 0.7.
        Finger.Down(kippo).MoveTo(Spot.Viewport(0.8f, 0.2f), 0.5f).Wait(1);
        Assert.True(kippo.Has(Traits.Dragged) && !kippo.Has(Traits.InAir) && kippo.Place().Y < 0.05f);
        // The last argument is a tolerance: at 0.8 he may be between 0.75 and 0.85 of the
        // picture's width.
        Assert.Equal(0.8f, Here.Container.Require<Camera>("main").WorldToViewport(kippo.Place()).X, 0.05f);
        Finger.MoveTo(Spot.Viewport(0.6f, 0.7f), 0.5f).Wait(0.3f);
        Assert.True(kippo.Has(Traits.InAir) && kippo.Place().Y > 0.5f);
        Finger.Up();
    }

    [Fact]
    public void Who_walks_or_strolls_takes_what_he_is_given()
    {
        SceneObject pizza = Thing.Make(Food.Pizza, Traits.Food, Traits.Pizza);
        MonoActor? walker = null;

        // Here and there a pigeon or a ladybird takes the touch.
        Assert.True(Array.Exists([0.35f, 0.66f, 0.97f], x =>
        {
            // The condition does the tapping. Exists stops at the first spot whose tap sets
            // somebody walking, so the further spots are touched only if the earlier ones failed.
            Finger.Tap(Spot.Viewport(x, 0.18f));
            return (walker = Here.FindAll<MonoActor>().Find(static actor => OwnerOf(actor) is WalkHeroesOnFloortTapActivity)) != null;
        }));
        Give(walker!, pizza);
        MonoActor? stroller = null;
        // A stroller is recognised by his owner, the director, and is kept in the variable in the
        // same step in which he is found.
        Assert.True(Happens(() => (stroller = Here.FindAll<MonoActor>().Find(static actor => OwnerOf(actor) is KippoHQDirector)) != null, within: 60));
        Give(stroller!, pizza);

        static IActivity OwnerOf(MonoActor actor) => actor.SceneObject.Scene!.Container.Require<ICastingService>().GetActorOwner(actor);
    }

    /// <summary>For other places: those who stand there wave in turn, and are free in turn. Whoever the child takes is free at once.</summary>
    [Fact]
    public void A_quiet_welcome_lets_go_of_everybody()
    {
        // The three stand two apart, at 3 and 1 to the left of the pizza stall and 1 to the right
        // of it.
        MonoActor[] guests = [.. new[] { People.Pip, People.Tilla, People.Momo }
            .Select((guest, i) => Here.AddGuest(guest, ParkSet.PizzaStall - 3 + i * 2, -3))];
        KippoFriendsIntroActivity welcome = Here.Create("Welcome")
            .Add<KippoFriendsIntroActivity>(it =>
                it.peggedActors = [.. guests.Select(static guest => new PeggedMonoActorVo { MonoActor = guest })]);
        Stage.Run(1);
        Assert.All(guests, guest => Assert.True(Casting.IsOwner(guest, welcome)));
        Finger.Drag(guests[1].SceneObject, Spot.Viewport(0.5f, 0.6f), 0.5f);
        // No time runs between the drag and this check, so the dragged guest must be free by the
        // end of the drag and not at his turn.
        Assert.False(Casting.IsOwner(guests[1], welcome));
        Stage.Run(2.2f);
        // The first guest is free while the third is still held, which shows that they are let go
        // one after the other. Four seconds later the third must be free as well.
        Assert.False(Casting.IsOwner(guests[0], welcome));
        Assert.True(Casting.IsOwner(guests[2], welcome));
        Stage.Run(4);
        Assert.False(Casting.IsOwner(guests[2], welcome));
    }

    [Fact]
    public void Who_taps_the_balloon_stall_calls_a_customer()
    {
        // The rightmost stall is the balloon stall, and the picture is led there before its touch
        // area is tapped.
        VendingStallActivity called = Here.FindAll<VendingStallActivity>().MaxBy(static one => one.Transform.Position.X)!;
        LookAt(called.Transform.Position.X);
        int before = Customers().Count();
        Finger.Tap(called.touchInput!.SceneObject);
        Assert.True(Happens(() => Customers().Count() > before, within: 1));

        // Counts afresh at each call whom the stall owns at that moment. The seller is left out,
        // so that he cannot pass for a customer.
        IEnumerable<IActor> Customers() => Casting.AllActors.Where(actor => actor.Has(Traits.Humanoid) && actor != called.seller && Casting.IsOwner(actor, called));
    }
}
