/*
 * Plays the winter sports scene through a simulated finger and stepped time, and checks where
 * heroes, car, camera and snow end up. The constructor opens the scene, and the properties search
 * it anew at each read. Arrive waits for the opening to end. After it a ride goes through
 * CallToStation, Board, ArriveAtTop and Ski in that order, and each of them asserts its own leg.
 * AssertAllIsWell closes a ride by checking that nothing of it is left behind, so that the next
 * one can start.
 */
using Bravonauts.BrickBuilding;
using Bravonauts.Places.WinterSports;
using Bravonauts.Weather;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The bus, the mountain and the bricks, as a child plays them.</summary>
public sealed class MountainTests : PlaceTest
{
    /// <summary>
    /// Not readonly, because the first test opens the scene again and again; the properties below
    /// then search the latest one.
    /// </summary>
    private Scene scene;

    public MountainTests()
    {
        scene = Stage.Scenes.Open(SceneName.BravonautsWinterSports_main);
    }

    /// <summary>
    /// In the order in which the scene yields them, so Heroes[0] is whoever comes first and not a
    /// certain hero.
    /// </summary>
    private MonoActor[] Heroes => [.. scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero))];

    private SkiSlopeController Slope => scene.FindAll<SkiSlopeController>().Single();

    private Gondola Car => scene.FindAll<Gondola>().Single();

    private GondolaStationActivity Station => scene.FindAll<GondolaStationActivity>().Single();

    private BWS_IntroActivity Intro => scene.FindAll<BWS_IntroActivity>().Single();

    /// <summary>
    /// Follows the order of skierTraitMappings. Tests pair Doubles[0] with Kippo and Doubles[1]
    /// with Thudd, so reordering the mappings breaks them. A double whose mapping was removed is
    /// missing here too.
    /// </summary>
    private MonoActor[] Doubles => [.. Slope.skierTraitMappings.Select(static mapping => mapping.skierActor!)];

    private Vector3 Eye => scene.FindAll<Camera>()[0].Transform.Position;

    /// <summary>
    /// Judged by the height of the camera alone, not by where a hero is.
    /// </summary>
    private bool IsUpThere => Eye.Y > 30;

    /// <summary>How much white lies over the picture.</summary>
    private float Whiteness =>
        scene.FindAll<Image>().Where(static image => image.SceneObject.Name is "Clouds" or "Snow in the face")
            .Max(static image => image.color.A);

    [Fact]
    public void The_bus_lets_them_out_each_time_also_if_one_left_in_the_middle()
    {
        // Each moment cuts the opening short at another point, and the scene is opened anew after
        // it. The last opening comes after the run of 8 seconds, so what follows begins at time
        // zero of a fresh scene.
        foreach (float moment in (float[])[0.4f, 2.5f, 4, 5, 6.5f, 8])
        {
            Stage.Run(moment);
            scene = Stage.Scenes.Open(SceneName.BravonautsWinterSports_main);
        }

        // No time has run in this scene yet. Were somebody idle already, Arrive would have nothing
        // to wait for.
        Assert.DoesNotContain(Heroes, static hero => hero.Has(Traits.Idle));
        int leaving = 0;
        // Listens only to the bus of the last opening, so exactly one leave is expected, however
        // many were broken off before.
        Intro.onLeaveComplete.Listen(() => leaving++);
        Arrive();
        Assert.Equal(1, leaving);
        Assert.All(Heroes, static hero => Assert.InRange(hero.Place().Z, -4, 0));
        Assert.True(Intro.bus!.Transform.Position.X < -40);
        Assert.True(Intro.busDriver!.Has(Traits.Sitting));
        Assert.True(scene.FindAll<ActorActivityTracker>().Single().LastActiveHero.Value!.Actor.Has(Traits.Thudd));
    }

    [Fact]
    public void Whoever_was_carried_leaves_footprints_again()
    {
        Arrive();
        MonoActor hero = Heroes[0];
        // Filled by the subscription, which starts after the bus has gone. The first check
        // therefore needs the stream to hand over the hero's trail on subscribing. A later trail
        // of the same actor replaces the earlier one.
        Dictionary<IActor, TrailRenderer> trails = [];
        using IDisposable watching = scene.FindAll<FootstepController>().Single().AddedActorTrailsStream
            .Subscribe(added => trails[added.Actor] = added.Trail);
        Assert.True(trails[hero].isEmitting);
        // The finger stays down until Up, so the trail is looked at while he hangs in the air.
        Finger.Down(hero.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.6f), 0.4f);
        Assert.False(trails[hero].isEmitting);
        Finger.Up();
        Assert.True(Happens(() => trails[hero].isEmitting, within: 5));
    }

    [Fact]
    public void The_bus_leaves_also_when_somebody_vanishes_from_it()
    {
        // One hero goes after 3 seconds and another after 5, both before Arrive has waited for the
        // bus. Taking out two mappings from index 1 needs at least three in the list. Arrive then
        // asks only for the heroes who are left, and for the bus to drive off.
        Stage.Run(3);
        Heroes[0].DestroyIt();
        Stage.Run(2);
        Heroes[0].DestroyIt();
        Intro.actorMappings.RemoveRange(1, 2);
        Arrive();
    }

    [Fact]
    public void Every_hero_comes_up_and_down_the_mountain_twice()
    {
        Arrive();
        // Each of the three rides twice, with Thudd second and fourth, so that somebody else rides
        // after him both times.
        foreach (Trait who in (Trait[])[Traits.Kippo, Traits.Thudd, Traits.Zuvia, Traits.Thudd, Traits.Kippo, Traits.Zuvia])
        {
            MonoActor hero = GoUp(who);
            KnockOverObject[] trees =
                [.. Slope.mountainParent!.GetAllInChildren<KnockOverObject>().Where(static thing => thing.thuddTrait == Traits.Thudd)];
            // Trees that Thudd felled on one ride must stand again when the next hero is at the
            // top.
            Assert.DoesNotContain(trees, HasFallen);
            Ski(hero);
            // The two sides must agree: for Thudd at least 7 trees have to fall, for the others 6
            // at most may.
            Assert.Equal(who == Traits.Thudd, trees.Count(HasFallen) > 6);
        }
    }

    [Fact]
    public void Who_changes_his_mind_before_the_car_is_free_and_in_the_car_it_is_too_late()
    {
        Arrive();
        MonoActor hero = CallToStation(Traits.Kippo);
        // Only 0.4 seconds after the call he is pulled away again, before the car has taken him.
        Stage.Run(0.4f);
        Finger.Drag(hero, Spot.Viewport(0.8f, 0.12f), 0.5f);
        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 4));
        Stage.Run(3);
        // A call that was broken off must not keep the station occupied.
        Assert.True(Station.IsReadyToLoad.Value);

        Board(Traits.Kippo);
        Stage.Run(1);
        // Tries to get him out at five places: the drags end at 0.2 to 0.6 across the picture, the
        // taps climb from 0.1 to 0.7 of its height.
        for (int i = 0; i < 5; i++)
        {
            Finger.Drag(hero, Spot.Viewport(0.2f + i * 0.1f, 0.2f), 0.4f);
            Finger.Tap(Spot.Viewport(0.3f, 0.1f + i * 0.15f));
        }

        Assert.Same(hero, Car.HeldActor.Value);
        ArriveAtTop(hero);

        // He waits for as long as it takes.
        Stage.Run(20);
        Ski(hero);
    }

    [Fact]
    public void Whom_the_mountain_refuses_comes_back_and_the_picture_with_him()
    {
        Arrive();
        // Zuvia can still board, but no skier is mapped to her at the top.
        Slope.skierTraitMappings.RemoveAll(static mapping => mapping.trait == Traits.Zuvia);
        MonoActor hero = Board(Traits.Zuvia);
        // The white has to be seen rising first. A check for zero alone would already hold before
        // the clouds come.
        Assert.True(Happens(() => Whiteness > 0.9f, within: 9));
        Assert.True(Happens(() => Whiteness == 0, within: 4));
        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 15));
        AssertAllIsWell();
    }

    [Fact]
    public void A_short_ride_leaves_nothing_white()
    {
        Arrive();
        scene.FindAll<GondolaRideActivity>().Single().gondolaSpeed *= 2;
        MonoActor hero = Board(Traits.Kippo);
        ArriveAtTop(hero);
        // ArriveAtTop has seen the white go once; these 4 seconds show that it doesn't come back
        // at double speed.
        Stage.Run(4);
        Assert.Equal(0, Whiteness);
    }

    [Fact]
    public void Who_has_no_skis_is_at_the_foot_at_once()
    {
        Arrive();
        // Has to be the double of the hero who rides below, which rests on Kippo's mapping being
        // the first.
        Doubles[0].Get<Skis>()!.Destroy();
        MonoActor hero = GoUp(Traits.Kippo);
        Finger.Tap(hero);
        // Ski can't be used here, since it expects a double to be skiing first. The 8 seconds are
        // also far less than the time it grants a descent.
        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 8));
        AssertAllIsWell();
    }

    /// <summary>In the car, at the top, on skis.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Who_vanishes_on_the_way_keeps_neither_the_others_nor_the_picture(int where)
    {
        Arrive();
        MonoActor hero = Board(Traits.Zuvia);
        Stage.Run(4);
        // The cases build on one another: 0 vanishes 4 seconds after boarding, 1 waiting at the
        // top, 2 another 4 seconds after the tap that sends him down.
        if (where > 0)
        {
            ArriveAtTop(hero);
        }

        if (where > 1)
        {
            Finger.Tap(hero);
            Stage.Run(4);
        }

        hero.DestroyIt();
        Assert.True(Happens(() => !IsUpThere, within: 20));
        Assert.True(Happens(() => Heroes.All(static other => other.Has(Traits.Idle)), within: 10));
        AssertAllIsWell();
        // A whole ride by another hero shows that the car and the slope were given free.
        Ski(GoUp(Traits.Kippo));
    }

    [Fact]
    public void On_skis_each_touch_is_a_hop_and_a_finger_leads()
    {
        Arrive();
        MonoActor hero = GoUp(Traits.Thudd);
        Finger.Tap(hero);
        Skis skis = Doubles[1].Get<Skis>()!;
        Stage.Run(3);
        // He must be on the ground before the next touch, or being in the air would prove nothing
        // about it.
        Assert.True(Happens(() => !skis.IsInAir, within: 2));

        // A palm that rests at the edge takes nothing from the other fingers.
        new Finger(Stage, 5).Down(Spot.Viewport(0.02f, 0.05f));
        // The resting palm is a touch as well and may have made him hop, so he has to land again.
        Assert.True(Happens(() => !skis.IsInAir, within: 2));
        Finger.Down(Spot.Viewport(0.5f, 0.85f));
        Assert.True(skis.IsInAir);
        Stage.Run(2.5f);
        // The dot product keeps only the part of his way that runs along Piste.Aside. It is
        // measured before the finger is lifted, while it still leads him.
        float aside = Vector3.Dot(skis.Transform.Position - Piste.Top, Piste.Aside);
        Finger.Up();
        Assert.InRange(aside, 3.5f, 5.5f);
    }

    [Fact]
    public void Beside_the_piste_each_skier_is_greeted_by_a_sound_of_his_own()
    {
        Arrive();
        foreach (Trait who in (Trait[])[Traits.Thudd, Traits.Kippo])
        {
            // Tapped directly and not through Ski, which would return only after the descent, when
            // the sound has passed.
            Finger.Tap(GoUp(who));
            SkierSoundTriggersMapping own = Slope.soundTriggerMappings.Single(mapping => mapping.Skier.Has(who));
            SoundGroup sound = Stage.Get<SoundSystem>().FindGroup(own.soundTriggerObjects[0].Get<SoundGate>()!.soundGroup)!;
            Assert.True(Happens(() => sound.IsPlaying, within: 10));
            // Compares each gate with whether it belongs to his mapping: his own must be active,
            // those of the other skiers inactive.
            Assert.All(Slope.soundTriggerMappings,
                mapping => Assert.All(mapping.soundTriggerObjects, gate => Assert.Equal(mapping == own, gate.ActiveSelf)));
            // The next hero can be called only when all are down and idle again.
            Assert.True(Happens(() => Heroes.All(static hero => hero.Has(Traits.Idle)), within: 30));
        }
    }

    [Fact]
    public void Climbers_who_stayed_away_come_for_certain_and_wave_to_who_comes_by()
    {
        Arrive();
        MountainClimberActivity climbers = scene.FindAll<MountainClimberActivity>().Single();
        (climbers.defaultChanceToSpawn, climbers.chanceIncreaseOnFailure) = (0, 100);

        // Whatever the chance was, it is nothing after the first who came.
        climbers.StartClimbing();
        climbers.StartClimbing();
        climbers.ResetClimbers();
        Assert.Empty(Climbing());
        climbers.StartClimbing();
        Assert.InRange(Climbing().Length, 1, 2);

        MonoActor hero = GoUp(Traits.Kippo);
        Animator[] seen = [.. Climbing().Select(static climber => climber.Get<PrefabReferences>()!.Animator!)];
        // Without this, an empty list would fail only after the whole descent, and as if nobody
        // had waved.
        Assert.NotEmpty(seen);
        Finger.Tap(hero);
        // The wave may play on any layer of the animator, and one climber who waves is enough.
        Assert.True(Happens(() =>
            seen.Any(static animator => Enumerable.Range(0, animator.LayerCount).Any(layer => animator.CurrentState(layer).Name == "Wave")),
            within: 16));

        // Somebody counts as climbing when he is more than 1 away from the starting location.
        // Positions are read at each call.
        MonoActor[] Climbing() =>
            [.. climbers.actorCollisionMappings.Select(static mapping => mapping.climber!)
                .Where(climber => Vector3.Distance(climber.Transform.Position, climbers.actorStartingLocation!.Position) > 1)];
    }

    [Fact]
    public void Bricks_hop_off_the_castle_when_the_child_first_rests_there()
    {
        Arrive();
        BWS_BYO_InvitationToPlay invitation = scene.FindAll<BWS_BYO_InvitationToPlay>().Single();
        Stage.Run(8);
        Assert.All(invitation.bricks, static brick => Assert.True(brick.IsPeggedAndNotDragging.Value));
        // Taken from the first brick before they hop, and used as the measure for all of them
        // afterwards.
        float wall = invitation.bricks[0].Transform.Position.Z;
        // Walk adds 1.5 seconds of rest once the camera is left of maxX.
        Walk(toRight: false, () => Eye.X < invitation.maxX);
        Assert.True(Happens(() => invitation.bricks.TrueForAll(static brick => !brick.CurrentlyPegging), within: 4));
        Stage.Run(3);
        Assert.All(invitation.bricks, static brick => Assert.InRange(brick.Transform.Position.Y, -0.1f, 0.6f));
        Assert.All(invitation.bricks, brick => Assert.True(brick.Transform.Position.Z < wall - 2, "towards the child"));

        BuildYourOwnUIController row = scene.FindAll<BuildYourOwnUIController>().Single();
        // Counted before the tap, as the bricks from the castle may be in the list already.
        int before = row.byoController!.spawnedBricks.Count;
        Finger.Tap(row.scrollRect!.content.Transform.Children[0].SceneObject);
        Assert.Equal(before + 1, row.byoController.spawnedBricks.Count);
    }

    [Fact]
    public void Only_people_come_when_the_igloo_calls()
    {
        Arrive();
        LookAt(-10);
        SceneObject igloo = scene.Find("Igloo")!;
        BuildYourOwnBrick[] bricks = [.. scene.FindAll<BuildYourOwnBrick>()];
        for (int taps = 0; taps < 4; taps++)
        {
            Finger.Tap(igloo);
            Stage.Run(1);
        }

        Assert.DoesNotContain(bricks, brick => brick.Transform.IsBelow(igloo.Transform));
    }

    /// <summary>
    /// Compares the view with the object's own transform: the view tips or moves while the
    /// transform stays as the mark.
    /// </summary>
    private static bool HasFallen(KnockOverObject thing) => Vector3.Distance(thing.objectView!.Position, thing.Transform.Position) > 0.5f;

    /// <summary>
    /// Waits up to 15 seconds for idle heroes, then up to 6 for the bus to be beyond -40, and lets
    /// one more second pass. Tests that tap heroes need this first.
    /// </summary>
    private void Arrive()
    {
        Assert.True(Happens(() => Heroes.All(static hero => hero.Has(Traits.Idle)), within: 15));
        Assert.True(Happens(() => Intro.bus!.Transform.Position.X < -40, within: 6));
        Stage.Run(1);
    }

    private MonoActor GoUp(Trait who)
    {
        MonoActor hero = Board(who);
        ArriveAtTop(hero);
        return hero;
    }

    /// <summary>
    /// Returns at the moment the car holds the hero, with the ride still ahead.
    /// </summary>
    private MonoActor Board(Trait who)
    {
        MonoActor hero = CallToStation(who);
        Assert.True(Happens(() => Car.HeldActor.Value == (IActor)hero, within: 15));
        return hero;
    }

    /// <summary>
    /// The tap on the station names nobody, so the hero has to be tapped before it. He is looked
    /// for first, as only somebody in the picture can be tapped, and then the camera is led to the
    /// right until it is past 12.
    /// </summary>
    private MonoActor CallToStation(Trait who)
    {
        MonoActor hero = Heroes.Single(actor => actor.Has(who));
        if (!ScreenPlaces.TryFindTouchable(hero.SceneObject, out _))
        {
            Walk(toRight: hero.Place().X > Eye.X, () => ScreenPlaces.TryFindTouchable(hero.SceneObject, out _));
        }

        Finger.Tap(hero);
        Stage.Run(2.5f);
        Walk(toRight: true, () => Eye.X > 12);
        Finger.Tap(Station.SceneObject);
        return hero;
    }

    /// <summary>Taps on the ground at the picture's edge, until it is so.</summary>
    private void Walk(bool toRight, Func<bool> isThere)
    {
        // Asks before each tap, so nothing is tapped if it is so already. Twelve taps of up to 4
        // seconds each make 48 seconds at most; the answer of Happens is dropped because the loop
        // and the assertion ask again.
        for (int i = 0; i < 12 && !isThere(); i++)
        {
            Finger.Tap(Spot.Viewport(toRight ? 0.96f : 0.04f, 0.14f));
            Happens(isThere, within: 4);
        }

        Assert.True(isThere());
        Stage.Run(1.5f);
    }

    /// <summary>
    /// The car must have let go of him, the white must be gone and he must be touchable, since the
    /// next step is a tap on him.
    /// </summary>
    private void ArriveAtTop(MonoActor hero)
    {
        Assert.True(Happens(() => IsUpThere && Car.HeldActor.Value == null, within: 12));
        Assert.True(Happens(() => Whiteness == 0, within: 3));
        Assert.True(ScreenPlaces.TryFindTouchable(hero.SceneObject, out _));
    }

    /// <summary>
    /// Needs a hero who waits at the top. It is a double that skis in his place, so the trait is
    /// looked for among the doubles, and the hero himself is checked only at the foot, within 2 of
    /// the end point.
    /// </summary>
    private void Ski(MonoActor hero)
    {
        Finger.Tap(hero);
        Assert.True(Happens(() => Doubles.Any(static skier => skier.Has(Traits.Skiing)), within: 2));
        Assert.True(Happens(() => !IsUpThere, within: 22));
        Assert.True(Happens(() => Heroes.All(static other => other.Has(Traits.Idle)), within: 12));
        Assert.InRange(Vector3.Distance(hero.Place(), Slope.endPoint!.Position), 0, 2);
        AssertAllIsWell();
    }

    /// <summary>
    /// Gives 2 seconds for things to settle, then asks for a clear picture, an unblocked screen, a
    /// free station, no running scene event, the mapped doubles back at their hidden point and the
    /// heroes on the ground.
    /// </summary>
    private void AssertAllIsWell()
    {
        Stage.Run(2);
        Assert.Equal(0, Whiteness);
        Assert.False(Slope.screenBlocker!.ActiveSelf);
        Assert.True(Station.IsReadyToLoad.Value);
        Assert.Empty(scene.FindAll<SceneServices.SceneEventsController>().Single().ActiveEvents);
        Assert.All(Doubles, skier => Assert.InRange(Vector3.Distance(Slope.hiddenPoint!.Position, skier.Transform.Position), 0, 0.1f));
        Assert.All(Heroes, static hero => Assert.InRange(hero.Place().Y, -0.1f, 1));
    }
}
