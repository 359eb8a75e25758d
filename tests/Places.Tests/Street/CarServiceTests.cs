/*
 * Runs the car service from arrival to departure and checks that cars leave whatever happens in
 * between. MeetCar sends the hero to his place and waits for a parked car, and the tests go on
 * from there by tapping, dragging or calling the service's parts directly. WashAndCharge finishes
 * a car without the hero's work, for tests that are about something else, while TapHeroUntil lets
 * him do the work step by step. Hero, Service and what hangs on them are static lookups through
 * Instance, so they depend on the scene the constructor has opened.
 */
using Bravonauts.Places.Street;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>Cars come dirty or empty and leave happily, whatever the child does meanwhile, and the mechanic sleeps on.</summary>
public sealed class CarServiceTests : PlaceTest
{
    public CarServiceTests()
    {
        Stage.Scenes.Open("StarbraveHelpsOut");
        Stage.Run(0.5f);
    }

    private static Starbrave Hero => Starbrave.Instance!;

    private static CarServiceActivityController Service => CarServiceActivityController.Instance!;

    private static Civilian Mechanic => Service.MechanicBrickling;

    private static SleepyMechanic Sleeper => Mechanic.Get<SleepyMechanic>()!;

    [Fact]
    public void Three_cars_in_a_row_are_served_by_tapping_the_hero()
    {
        // No car is parked before the hero is at work, which is why MeetCar has to send him there.
        Assert.Null(Service.CurrentlyParkedCar);
        HashSet<(bool IsDirty, bool IsEmpty)> needs = [];
        for (int i = 0; i < 3; i++)
        {
            Car car = MeetCar();
            // Add returns false for a pair seen before. So the second car must need something
            // other than the first, while the third may repeat one of them.
            Assert.True(needs.Add((car.DirtLevel > 0, car.ChargeLevel < 0.5f)) || i == 2);
            // Each poll taps the hero once more and gives him four seconds. The car is done as
            // soon as it is no longer the parked one, whether the place is empty or taken by the
            // next.
            Assert.True(Happens(() => TapHeroUntil(() => car != Service.CurrentlyParkedCar), within: 150),
                $"{car.DirtLevel} {car.SudsLevel} {car.ChargeLevel}");
            Civilian driver = car.DriverBrickling!;
            Assert.True(Happens(() => driver.DragAndConnectAgent.AttachedPeg == car.DriverSitPeg, within: 15));
            Assert.True(Happens(() => !car.Exists() && !driver.Exists(), within: 20));
        }
    }

    [Fact]
    public void Whoever_comes_with_a_siren_is_heard_until_he_has_parked()
    {
        // Has to happen before the hero sets out, so that the car that comes is picked from those
        // with flashing lights.
        Service.carPrefabs = [.. Service.carPrefabs.Where(static car => car.GetInChildren<FlashingLights>() != null)];
        Hero.GoToDestination(ServicePlan.HerosPlace);
        bool wasHeard = false;
        Assert.True(Happens(
            () =>
            {
                // Remembered across polls, because the siren may already be silent by the time the
                // car is parked.
                wasHeard |= IsHeard();
                return wasHeard && Service.CurrentlyParkedCar != null;
            },
            within: 40));
        Assert.True(Happens(() => !IsHeard(), within: 2));
        // Switched on by hand in a parked car, the siren sounds again but has to end by itself.
        Service.CurrentlyParkedCar!.flashingLights!.TurnOn();
        Stage.Run(0.2f);
        Assert.True(IsHeard());
        Assert.True(Happens(() => !IsHeard(), within: 5));

        bool IsHeard() => Stage.Get<SoundSystem>().Playing.Any(static sound => sound.Clip.Name.Contains("siren", StringComparison.Ordinal));
    }

    [Fact]
    public void Water_stops_no_driver_on_his_way_to_his_car()
    {
        Car car = MeetCar();
        Civilian driver = car.DriverBrickling!;
        Stage.Run(5);
        // Sprays him directly, without hose or hero. The flag must be set at once and be gone four
        // seconds later.
        driver.Get<WaterSprayEventHandler>()!.HandleWaterSpray(driver.Transform.Position, 1);
        Assert.True(driver.Animator.GetBool("isBeingHitByWater"));
        Stage.Run(4);
        Assert.False(driver.Animator.GetBool("isBeingHitByWater"));

        WashAndCharge(car);
        Finger.Tap(driver.SceneObject);
        // The place is free the moment he is sent off, before he has even reached his seat.
        Assert.Null(Service.CurrentlyParkedCar);
        Assert.True(Happens(Rains, within: 15));
        Assert.True(Happens(() => !car.Exists(), within: 20));

        bool Rains()
        {
            // Runs with each poll, so he is hit by water all the way to the car and must get to
            // his seat nevertheless.
            driver.Get<WaterSprayEventHandler>()!.HandleWaterSpray(driver.Transform.Position, 1);
            return driver.DragAndConnectAgent.AttachedPeg == car.DriverSitPeg;
        }
    }

    [Fact]
    public void The_hero_takes_no_tool_along_and_finds_the_job_as_he_left_it()
    {
        Car car = MeetCar();

        // Whoever has just come asks him first.
        Stage.Run(6);
        Service.WaterHoseTapped();
        Assert.True(Happens(() => Hero.ItemHoldPeg.AttachedObject == Service.waterHoseGun!.SceneObject, within: 15));
        Hero.GoToDestination(StreetPlan.CatRescue.At(-4));
        // Wait for the hero to have left the service, since only then can it be asked whether he
        // put the hose away.
        Assert.True(Happens(() => Hero.CurrentActivity != Service, within: 20));
        Stage.Run(1);
        Assert.Null(Hero.ItemHoldPeg.AttachedObject);
        // The hose must be back on its own peg, not just out of his hand.
        Assert.Equal(Service.waterHoseGun!.DefaultSnapPeg.AttachedObject, Service.waterHoseGun.SceneObject);

        Stage.Run(300);
        // After five minutes away the same car is still parked, so neither it nor its driver gave
        // up.
        Assert.Equal(car, MeetCar());
        WashAndCharge(car);
        Finger.Tap(car.DriverBrickling!.SceneObject);
        Assert.True(Happens(() => !car.Exists(), within: 30));
    }

    [Fact]
    public void A_charger_that_is_pulled_out_and_in_charges_once()
    {
        Car car = MeetCar();
        // Nearly empty, so that charging cannot finish while the charger is pulled out and put
        // back.
        car.SetChargeLevel(0.05f);
        DragAndConnectAgent charger = Service.ChargerGun.Get<DragAndConnectAgent>()!;
        charger.AttachToPeg(car.FillHoleSnapPeg);
        Stage.Run(0.4f);
        Assert.True(Hums());
        charger.RemoveFromPeg();
        Assert.False(car.IsCharging);
        Assert.True(Happens(() => !Hums(), within: 1.5f));
        charger.AttachToPeg(car.FillHoleSnapPeg);
        float before = car.ChargeLevel;
        Stage.Run(2);
        // 0.3 in two seconds is 0.15 a second. Had the first charging gone on beside the second,
        // the gain would be about 0.6.
        Assert.Equal(0.3f, car.ChargeLevel - before, 0.02f);
        Assert.True(Happens(() => !car.IsCharging, within: 6));
        // Exactly 1: charging stops at full and does not run over.
        Assert.Equal(1, car.ChargeLevel);
        Assert.True(Happens(() => !Hums(), within: 1.5f));

        bool Hums() => Stage.Get<SoundSystem>().FindGroup("sfx_Zbv_car_charging")!.IsPlaying;
    }

    [Fact]
    public void Nothing_wakes_the_mechanic_for_long()
    {
        MeetCar();
        Assert.True(Sleeper.IsAsleep);
        Stage.Run(2);
        Finger.Tap(Sleeper.snoreBubble!.SceneObject);
        // He answers with a salute on animator layer 1 before he nods off again.
        Assert.True(Happens(() => Mechanic.Animator.CurrentState(1).Name == "Salute", within: 4));
        Assert.True(Happens(() => Sleeper.IsAsleep, within: 8));

        Mechanic.Get<WaterSprayEventHandler>()!.HandleWaterSpray(Mechanic.Transform.Position, 1);
        // Water wakes him at once, with no time passing between the splash and this check.
        Assert.False(Sleeper.IsAsleep);
        Assert.True(Happens(() => Sleeper.IsAsleep, within: 5));

        Finger.Drag(Mechanic.SceneObject, Spot.Viewport(0.8f, 0.3f));
        Assert.False(Sleeper.IsAsleep);
        Assert.True(Happens(() => Sleeper.IsAsleep, within: 20));
    }

    [Fact]
    public void Whatever_a_restless_child_does_the_next_car_comes()
    {
        // The fixed seed gives the same moves on each run, so a failure can be repeated.
        var dice = new Random(2);
        MeetCar();
        for (int round = 0; round < 3; round++)
        {
            for (int i = 0; i < 60; i++)
            {
                Fiddle(dice);
            }

            // Brings the hero back to work from wherever the sixty moves have left him, and takes
            // whichever car is parked then.
            Car car = MeetCar();
            Assert.True(Happens(() => TapHeroUntil(() => car != Service.CurrentlyParkedCar), within: 200),
                $"{car.DirtLevel} {car.SudsLevel} {car.ChargeLevel} {Hero.ItemHoldPeg.AttachedObject?.Name} {Hero.Transform.Position}");
            Assert.True(Happens(() => !car.Exists(), within: 60), $"{car.DriverBrickling!.Transform.Position}");
        }
    }

    private void Fiddle(Random dice)
    {
        // Put together anew for each move, because the parked car and its driver change. Both may
        // be missing, which leaves null in the list.
        SceneObject?[] things =
        [
            Hero.SceneObject, Mechanic.SceneObject, Service.brush!.SceneObject, Service.waterHoseGun!.SceneObject, Service.ChargerGun.SceneObject,
            Service.CurrentlyParkedCar?.SceneObject, Service.CurrentlyParkedCar?.DriverBrickling?.SceneObject, Sleeper.snoreBubble!.SceneObject,
        ];
        Spot Anywhere() => Spot.Viewport(dice.NextSingle(), dice.NextSingle());
        // Null or hidden things do not match the pattern, and a random point is used in their
        // place.
        Spot AnyThing() => things[dice.Next(things.Length)] is { ActiveInHierarchy: true } thing ? thing : Anywhere();
        // Of four equally likely numbers, 0 drags one thing to another, 1 drags a thing to some
        // point, and 2 and 3 both tap, so half of all moves are taps.
        switch (dice.Next(4))
        {
            case 0:
                Finger.Drag(AnyThing(), AnyThing(), dice.NextSingle() * 2);
                break;
            case 1:
                Finger.Drag(AnyThing(), Anywhere(), dice.NextSingle() * 2);
                break;
            default:
                Finger.Tap(AnyThing());
                break;
        }

        Finger.Wait(dice.NextSingle() * 2);
    }

    private Car MeetCar()
    {
        Hero.GoToDestination(ServicePlan.HerosPlace);
        // Both are needed: the hero may be at work while the car is still on its way. A car that
        // is already parked is returned as it is.
        Assert.True(Happens(() => Hero.CurrentActivity == Service && Service.CurrentlyParkedCar != null, within: 40));
        return Service.CurrentlyParkedCar!;
    }

    private bool TapHeroUntil(Func<bool> isDone)
    {
        // The four seconds pass before the question is asked, so the hero has had time to act on
        // this tap.
        Finger.Tap(Hero.SceneObject).Wait(4);
        return isDone();
    }

    private static void WashAndCharge(Car car)
    {
        car.SetChargeLevel(1);
        WaterSprayEventHandler water = car.Get<WaterSprayEventHandler>()!;
        // Suds count as well as dirt, since a car covered in foam is not finished. The limit of
        // 1000 splashes ends the loop if the water has no effect.
        for (int splashes = 0; splashes < 1000 && car.DirtLevel + car.SudsLevel > 0; splashes++)
        {
            water.HandleWaterSpray(car.CarCenterPointRef.Position, 1);
        }
    }
}
