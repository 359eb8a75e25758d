/*
 * Tries out the charging station and the windmill in the town with taps, drags and scene events. A
 * hero plugs the hose into the current car, taps on the rotor fill it, and its driver comes back.
 * Charged cars draw Sparkjaw, who breaks the mill until it is mended. Other tests arrive from the
 * menu to see the storm. The constructor looks up the activities once, and the tests that call
 * ComeFrom ask Town again instead of using these fields.
 */
using Bravonauts.Places.KippoVsSparkjaw;
using Bravonauts.Sounds;
using Bravonauts.Weather;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The left corner of the town: cars, a hose that goes from hand to hand, and a windmill that somebody is after.</summary>
public sealed class ChargingTests : TownTest
{
    private readonly CarChargingActivity charging;
    private readonly Windmill mill;
    private readonly ICastingService casting;

    public ChargingTests()
    {
        charging = Town.FindAll<CarChargingActivity>().Single();
        mill = Town.FindAll<Windmill>().Single();
        casting = Town.Container.Require<ICastingService>();
    }

    private MonoActor Hose => Actor("Charge hose");

    private MonoActor Sparkjaw => Town.FindAll<BrokenWindmillActivity>().Single().sparkjawActor!;

    private ISceneEventsController Events => Town.Container.Require<ISceneEventsController>();

    private Camera Camera => Town.Container.Require<Camera>("main");

    /// <summary>
    /// Belongs to whichever car stands there at the moment, and needs one to be there.
    /// </summary>
    private ISnapPeg Port => charging.CurrentCar!.ChargingPort;

    /// <summary>
    /// Home means on its own peg. An empty peg or another actor on it doesn't count.
    /// </summary>
    private bool IsHoseHome => Town.FindAll<AttachChargeHose>().Single().chargingHosePeg!.PeggedActors.Value == (IActor)Hose;

    [Fact]
    public void Five_heroes_charge_five_cars_and_every_driver_comes_back()
    {
        string[] heroes = ["Kippo", "Driftwing", "Twirlo", "Zuvia", "Voltan"];
        for (int i = 0; i < heroes.Length; i++)
        {
            Assert.True(Happens(() => charging.ReadyToCharge.Value, within: 40), $"Car {i + 1} is not there.");
            MonoActor hero = Actor(heroes[i]);
            Bring(hero);
            // Somebody who has just been set down here may still be busy with something else, and
            // the tap is meant for an idle hero.
            Assert.True(Happens(() => hero.Has(Traits.Idle), within: 10), "There may be a raid next door.");
            Finger.Tap(hero);
            Assert.True(Happens(() => Hose.Has(Traits.Pegged), within: 12), $"{hero.Name} has no hose.");
            Stage.Run(0.3f);
            Finger.Tap(charging.CurrentCar!.CarTransform.SceneObject);
            Assert.True(Happens(() => charging.Charging.Value, within: 12), $"{hero.Name} didn't plug it in.");
            // The first of the cast whom the activity doesn't own is taken for the driver. He is
            // remembered now, because at the end the car has to belong to this very actor again.
            IActor driver = Drivers().First(actor => !casting.IsOwner(actor, charging));
            // Just the third car is interrupted halfway. Its round must end like the others.
            if (i == 2)
            {
                PullHoseOut();
            }

            SpinUntilFull();
            Assert.True(IsHoseHome);
            bool comesOnFoot = false;
            // Each look does two things. It notes whether the driver was on the ground near the
            // exit point, and it ends the wait once the car is his. The |= keeps a single true,
            // although he has left that spot by the time he owns the car.
            Assert.True(Happens(() =>
            {
                comesOnFoot |= driver.Place().Y < 0.1f && Vector3.Distance(driver.Place(), charging.exitCarPoint!.Position) < 1.3f;
                return charging.CurrentCar!.Owner == driver;
            }, within: 30), "The driver doesn't come back.");
            Assert.True(comesOnFoot, "He leaps into his car from afar.");
            Assert.True(Happens(() => hero.Has(Traits.Idle), within: 5), $"{hero.Name} is still busy.");
        }
    }

    [Fact]
    public void A_driver_who_gets_out_stands_beside_his_car_and_looks_at_the_child()
    {
        IActor? driver = null;
        // Out of the car means not sitting and within 0.3 of the exit point. The assignment inside
        // the condition keeps the driver for the two checks that follow.
        Assert.True(Happens(() => (driver = Drivers().FirstOrDefault(actor => !actor.Has(Traits.Sitting)
            && Vector3.Distance(actor.Place(), charging.exitCarPoint!.Position) < 0.3f)) != null, within: 20));
        // The child looks from the side of negative z. A forward of -0.6 or less is a turn of at
        // most some 53 degrees away from it.
        Assert.True(Happens(() => ((MonoActor)driver!).Transform.Forward.Z < -0.6f, within: 0.5f));
        Assert.True(driver!.Place().X < charging.CurrentCar!.CarTransform.Position.X);
    }

    [Fact]
    public void Sparkjaw_breaks_the_windmill_and_heroes_mend_it_and_once_more()
    {
        // Made once before the first round, so that both rounds are measured against the same
        // untouched town and leftovers of the first can't pass as normal in the second.
        BeforeTouch before = new(Town);
        for (int round = 0; round < 2; round++)
        {
            BrokenWindmillActivity story = Town.FindAll<BrokenWindmillActivity>().Single();
            CallSparkjaw();

            Assert.True(Happens(() => mill.IsBroken, within: 8));
            Assert.True(Happens(() => !story.Value.Value, within: 0.1f));
            Assert.True(Happens(() => !Sparkjaw.IsSeenBy(Camera), within: 12), "He doesn't leave.");
            Stage.Run(2);
            if (round == 0)
            {
                // The sails have to rise by more than 0.2 from where they lie now, by themselves,
                // before anybody taps them.
                float ground = mill.RotorActor.Place().Y;
                Assert.True(Happens(() => mill.RotorActor.Place().Y > ground + 0.2f, within: 10), "Nobody would look at the sails.");
                Stage.Run(1);
                Finger.Tap(mill.RotorActor);
            }
            else
            {
                // The second round puts the sails back by hand, while the first only taps them.
                // Both ways have to end with the rotor on its peg.
                Finger.Drag(mill.RotorActor, mill.rotorSnapPeg!.SceneObject, 1);
            }

            Assert.True(Happens(() => !mill.rotorSnapPeg!.IsEmpty(), within: 8), "The sails don't come back.");
            // Ends early when the mill is whole. If twelve taps aren't enough, the health check
            // below fails and tells how far it got.
            for (int taps = 0; taps < 12 && mill.IsBroken; taps++)
            {
                Finger.Tap(mill.RotorActor);
                Stage.Run(1);
            }

            Assert.True(Happens(() => mill.Health.Value == 3, within: 6), $"Its health is {mill.Health.Value}.");
            Assert.True(Happens(() => mill.Value.Value > 10, within: 6));
            Assert.True(Happens(() =>
                Town.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero)).All(hero => hero.Has(Traits.Idle)), within: 6));
            Assert.Equal([], before.WhatStays(8));
        }
    }

    [Fact]
    public void Who_comes_from_the_menu_sees_the_storm_and_who_leaves_it_can_come_again()
    {
        ComeFrom(SceneName.MainMenu);
        Assert.True(Town.Find("Storm clouds")!.ActiveInHierarchy);
        Stage.Run(2);
        // The storm is left after two seconds and entered again. The second visit has to have its
        // intro running and has to see it end.
        ComeFrom(SceneName.MainMenu);
        Vector3 kippo = Actor("Kippo").Place();
        SceneEvent intro = Town.FindAll<KVS_IntroActivity>().Single().introSceneEvent!;
        Assert.Contains(intro, Events.ActiveEvents);
        Assert.True(Happens(() => !Events.ActiveEvents.Contains(intro), within: 16));
        Vector3 seen = Town.Container.Require<Camera>("main").Transform.Position;
        Stage.Run(1);
        Assert.False(Town.FindAll<Thunderstorm>().Single().villain!.SceneObject.ActiveInHierarchy, "He still stands on the mill.");
        // The comparer lets the camera be up to 0.2 away from the view at -7.5, so it needn't hit
        // it exactly.
        Assert.Equal(PlaySetViews.Place(-7.5f), seen, static (a, b) => Vector3.Distance(a, b) < 0.2f);

        // He doesn't follow a picture that is shown for a moment only.
        Assert.InRange(Vector3.Distance(kippo, Actor("Kippo").Place()), 0, 3);

        ComeFrom(SceneName.KippoVsSparkjaw_bossBattle);
        Assert.False(Town.Find("Storm clouds")!.ActiveInHierarchy);
    }

    [Fact]
    public void Whoever_doesnt_arrive_is_free_and_the_hose_comes_home_from_afar()
    {
        Assert.True(Happens(() => charging.ReadyToCharge.Value, within: 20));
        MonoActor kippo = Actor("Kippo");
        Finger.Tap(kippo);
        Stage.Run(0.4f);
        Assert.False(kippo.Has(Traits.Idle));
        // His walk is broken off before he has the hose. That must free him just as an errand that
        // is done would.
        kippo.GetActorComponent<IMovementComponent>()!.Stop();
        Assert.True(Happens(() => kippo.Has(Traits.Idle), within: 1));
        Assert.True(IsHoseHome);

        // The same tap has to work again, so the broken errand must not have locked the station.
        Finger.Tap(kippo);
        Assert.True(Happens(() => Hose.Has(Traits.Pegged), within: 12));

        // While he takes it, the hose swings before him.
        Stage.Run(0.6f);
        // Held at the right edge of the picture, he is carried away from the station with the hose
        // in his hand. When he is let go there, the hose has to be back on its peg within two
        // seconds and his hand has to be free.
        Finger.Down(kippo).MoveTo(Spot.Viewport(0.985f, 0.45f), 0.5f).Wait(3.5f).Up();
        Assert.True(Happens(() => IsHoseHome, within: 2));
        Assert.False(kippo.Has(Traits.HoldingItem));
    }

    [Fact]
    public void Whoever_tries_the_drivers_seat_makes_room_for_the_driver()
    {
        Assert.True(Happens(() => charging.ReadyToCharge.Value, within: 20));
        Stage.Run(4);
        Car car = charging.CurrentCar!;
        MonoActor kippo = Actor("Kippo");
        // He takes the seat before the car is charged, so the driver finds it occupied when he
        // comes back.
        Finger.Drag(kippo, car.Seat.SceneObject, 0.8f);
        Assert.True(Happens(() => car.Seat.PeggedActors.Value == (IActor)kippo, within: 1));
        Finger.Drag(Hose, car.ChargingPort.SceneObject, 0.8f);
        SpinUntilFull();
        // The owner is checked for null too: an empty seat and a car without an owner would be
        // equal as well.
        Assert.True(Happens(() => car.Seat.PeggedActors.Value == car.Owner && car.Owner != null, within: 10));
        Assert.True(Happens(() => kippo.Has(Traits.Idle), within: 2));
    }

    [Fact]
    public void The_hum_of_the_current_ends_also_when_the_corner_has_been_muted()
    {
        Assert.True(Happens(() => charging.ReadyToCharge.Value, within: 20));
        Finger.Drag(Hose, charging.CurrentCar!.ChargingPort.SceneObject, 0.8f);
        Assert.True(Happens(IsHumming, within: 1));
        // The order matters: the mute begins while the current still hums, and only then is the
        // hose pulled out. The end of the loop thus falls into a corner that is already mute.
        Events.StartEvent(charging.soundMuteSceneEvent!);
        Finger.Drag(Hose, Spot.Viewport(0.3f, 0.25f), 0.5f);
        Stage.Run(0.5f);
        Assert.False(IsHumming());

        // Where there is no list of sources at all, the comparison with true makes it silence.
        bool IsHumming() => Town.Container.Require<IAudioService>().GetSoundGroupAudioSources("sfx_Zbv_kvs_car_charging_electric_loop")
            ?.Any(source => source.IsPlaying) == true;
    }

    [Fact]
    public void Heroes_whom_the_child_pats_leave_the_mill_to_it()
    {
        CallSparkjaw();
        Assert.True(Happens(() => mill.IsBroken && !Sparkjaw.IsSeenBy(Camera), within: 20));
        MonoActor hero = Town.FindAll<MonoActor>().First(actor => actor.Has(Traits.Hero) && actor.IsSeenBy(Camera));
        for (int taps = 0; taps < 8; taps++)
        {
            // Eight taps with five seconds each keep the heroes company for about 40 seconds. In
            // that time nobody may mend anything, so the health stays at 0.
            Finger.Tap(hero).Wait(5);
        }

        Assert.Equal(0, mill.Health.Value);
    }

    [Fact]
    public void Sparkjaw_comes_once_at_a_time_and_who_still_mends_the_whole_mill_is_celebrated_too()
    {
        BrokenWindmillActivity story = Town.FindAll<BrokenWindmillActivity>().Single();
        List<ISceneEvent> told = [];
        // Listening has to begin before the first car is told, or his appearance could be missed.
        // The subscription ends with the story.
        Events.OneShotEvents.Subscribe(told.Add).AddTo(story);
        // Twelve cars are told without a moment of stage time between them. However many of them
        // would call him, he may appear just once.
        for (int cars = 0; cars < 12; cars++)
        {
            Events.OneShot(charging.onCarChargedSceneEvent!);
        }

        Assert.True(Happens(() => mill.IsBroken && !Sparkjaw.IsSeenBy(Camera), within: 20));
        // Gives a second visit time to show itself before the appearances are counted.
        Stage.Run(6);
        Assert.Single(told, story.onSparkjawAppear);
        Finger.Drag(mill.RotorActor, mill.rotorSnapPeg!.SceneObject, 1);
        Assert.True(Happens(() => !mill.rotorSnapPeg.IsEmpty(), within: 2));
        for (int taps = 0; taps < 60 && mill.IsBroken; taps++)
        {
            Finger.Tap(mill.RotorActor);
            Stage.Run(0.5f);
        }

        // Whoever is still at work gets time to finish. The health must stop at 3 all the same,
        // and more than one confetti event has to be told.
        Stage.Run(4);
        Assert.Equal(3, mill.Health.Value);
        Assert.True(told.Count(moment => moment == story.confettiSceneEvent) > 1);
    }

    [Fact]
    public void A_finger_can_carry_Sparkjaw_off_and_he_vanishes_from_where_it_puts_him_down()
    {
        CallSparkjaw();

        Assert.True(Happens(() => mill.IsBroken, within: 8));
        Finger.Down(Sparkjaw).MoveTo(Spot.Viewport(0.25f, 0.3f), 0.5f);
        Assert.True(Sparkjaw.Has(Traits.Dragged));
        // His own exit would fall into these seconds. It has to wait for the finger, and only
        // after Up may he vanish.
        Stage.Run(8);
        Assert.True(Sparkjaw.Has(Traits.Dragged), "He was taken out of the finger.");
        Finger.Up();
        Assert.True(Happens(() => !Sparkjaw.IsSeenBy(Camera), within: 12), "He stays for good.");

        // And he can come again.
        Assert.True(Town.FindAll<BrokenWindmillActivity>().Single().sparkjawTeleportPoint!.IsEmpty());
    }

    /// <summary>
    /// No walkable ground may be found within 0.8 of the middle of the mill.
    /// </summary>
    [Fact]
    public void Nobody_walks_through_the_windmill() =>
        Assert.False(Stage.Get<NavigationWorld>().TryFindNearest(mill.Transform.Position, 0.8f, out _));

    [Fact]
    public void Nobody_is_run_over()
    {
        MonoActor kippo = Actor("Kippo");
        // He is set on the near road before a car is ready there. By the time one is, he must have
        // got out of its way, to a z between -3 and -1.
        kippo.GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(-8, 0, TownSet.NearRoad), "base");
        Assert.True(Happens(() => charging.ReadyToCharge.Value, within: 20));
        Assert.InRange(kippo.Place().Z, -3, -1);
        Assert.True(Happens(() => kippo.Has(Traits.Idle), within: 2));
    }

    [Fact]
    public void The_child_gets_its_camera_also_when_the_storm_breaks_off()
    {
        ComeFrom(SceneName.MainMenu);
        Stage.Run(1);
        // Stopped from outside after one second, the storm can't reach its own end. The events
        // that it began have to be ended nevertheless, or the camera would stay with them.
        Town.FindAll<Thunderstorm>().Single().StopAllRoutines();
        Assert.True(Happens(() => Events.ActiveEvents.Count == 0, within: 25));
    }

    /// <summary>The car keeps what it has got, and the child puts the hose back itself.</summary>
    private void PullHoseOut()
    {
        // Expects the hose in the current car and a running charge, and leaves both like that
        // again, so that SpinUntilFull can go on from there.
        SpriteRenderer bar = Town.FindAll<ChargingBubble>().Single().chargeProgressBar!;
        float atFirst = bar.DrawnSize.X;
        Stage.Run(2);
        Assert.True(bar.DrawnSize.X > atFirst, "Nobody sees that the car charges.");
        Assert.True(Hums());
        Finger.Drag(Hose, Spot.Viewport(0.3f, 0.25f), 0.5f);
        // Read right after the pull. One second later it has to be the very same number: without
        // the hose the charge neither grows nor leaks.
        float charge = charging.CurrentCharge.Value;
        Stage.Run(1);
        Assert.True(charge > 0.1f);
        Assert.True(Port.IsEmpty());
        Assert.False(Hums());
        Assert.Equal(charge, charging.CurrentCharge.Value);
        Finger.Drag(Hose, charging.CurrentCar!.ChargingPort.SceneObject, 0.8f);
        Assert.True(Happens(() => charging.Charging.Value, within: 5));

        bool Hums() => Stage.Get<SoundSystem>().FindGroup("sfx_Zbv_kvs_car_charging_electric_loop")!.IsPlaying;
    }

    /// <summary>
    /// Taps on the rotor drive the charge. The loop ends when the car no longer counts as ready to
    /// be charged, or after 80 taps with half a second each. If the limit comes first, the check of
    /// the full charge fails.
    /// </summary>
    private void SpinUntilFull()
    {
        for (int i = 0; i < 80 && charging.ReadyToCharge.Value; i++)
        {
            Finger.Tap(mill.RotorActor);
            Stage.Run(0.5f);
        }

        Assert.Equal(CarChargingActivity.FullCharge, charging.CurrentCharge.Value);
    }

    private IEnumerable<IActor> Drivers() => charging.castList;

    /// <summary>
    /// Goes by the beginning of the name, so "Twirlo" finds "Twirlo_Character". The first match is
    /// taken, and no match throws.
    /// </summary>
    private MonoActor Actor(string name) =>
        Town.FindAll<MonoActor>().First(actor => actor.SceneObject.Name.StartsWith(name, StringComparison.Ordinal));

    /// <summary>Those who were elsewhere come to the station.</summary>
    private void Bring(MonoActor hero)
    {
        // Set down directly and not by the finger, so the picture stays where it is.
        hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(-10.4f, 0, -1.8f), "base");
        Stage.Run(0.5f);
    }

    /// <summary>Now and then he puts up with one more car.</summary>
    private void CallSparkjaw()
    {
        // Tells of one charged car after another and looks out for him for up to five seconds
        // after each. A wait that runs out is no failure, since the next car is another chance.
        // Only the check after the loop decides.
        for (int cars = 0; cars < 12 && !Sparkjaw.IsSeenBy(Camera); cars++)
        {
            Events.OneShot(charging.onCarChargedSceneEvent!);
            Happens(() => Sparkjaw.IsSeenBy(Camera), within: 5);
        }

        Assert.True(Sparkjaw.IsSeenBy(Camera), "He doesn't come.");
    }
}
