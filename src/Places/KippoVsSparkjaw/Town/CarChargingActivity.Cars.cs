/*
 * Runs the endless round of cars: ServeCars picks a car and a driver, parks, lets the driver out,
 * waits for the charge, and gets him back in before the car leaves. It meets the rest of the class
 * in readyToCharge, which it sets to true once the car stands and which HandleCharging sets to
 * false when the battery is full. Cars and drivers are taken out of availableCars and
 * availableCast for their turn and put back at its end.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>One car after the other comes, and its driver gets out and in again.</summary>
public sealed partial class CarChargingActivity
{
    private const float SecondsBesideCar = 0.3f;

    private IEnumerator ServeCars()
    {
        while (true)
        {
            Car car = PrepareNextCar();
            IActor driver = car.Owner!;
            yield return CarPark(car);
            // This clears the car's owner until Board sets it again, so the driver has to be kept
            // in a local.
            RemoveActorFromCar(car);
            yield return Wait.ForFirst(jumpToBehaviour.MoveTo(driver, exitCarPoint!.Position));
            readyToCharge.Value = true;
            car.AllowVisitors(true);
            progress.OnNext(Unit.Default);
            // Not waited for, so the hose can already go in while the driver waves.
            StartRoutine(Greet(driver));
            // HandleCharging ends this at a charge of 15: after 15 seconds with the mill at 200
            // degrees a second, after 30 at 100.
            yield return Wait.Until(() => !readyToCharge.Value);
            Celebrate(car);
            yield return CallBack(driver, car);
            yield return Board(driver, car);
            yield return CarLeave(car);
            RemoveActorFromCar(car);
            MakeActorAvailable(driver);
            availableCars.Add(car);
        }
    }

    private Car PrepareNextCar()
    {
        // Both are back in their lists before the next pick, so one of each is enough, and the
        // same pair may come twice running.
        Car car = Rng.Pick(availableCars);
        IActor driver = Rng.Pick(availableCast);
        availableCars.Remove(car);
        availableCast.Remove(driver);
        driver.RemoveTrait(waitingTrait);
        car.CarTransform.SetPositionAndRotation(carOffscreenSpot!.Position, carOffscreenSpot.Rotation);
        SeatActorInCar(driver, car);
        // A charge left at 15 would end the new turn in its first charging frame.
        currentCharge.Value = 0;
        CurrentCar = car;
        return car;
    }

    private void SeatActorInCar(IActor driver, Car car)
    {
        car.SetOwner(driver);
        car.Seat.PegActor(driver, "base", matchRotation: true);
    }

    private void RemoveActorFromCar(Car car)
    {
        car.Seat.UnpegActor();
        car.SetOwner(null);
    }

    private void MakeActorAvailable(IActor driver)
    {
        driver.AddTrait(waitingTrait);
        driver.SwitchWalkingOff();
        driver.GetActorComponent<IAnchoringComponent>()!.SetPosition(carOffscreenSpot!.Position, "base");
        availableCast.Add(driver);
    }

    private IEnumerator CarPark(Car car)
    {
        car.Forward();
        yield return car.CarTransform.MoveAlong(Path(approachWaypoints), car.Speed).SpeedBased();
        Play("sfx_Zbv_kvs_electric_car_stops_batt_empty");
        car.Reverse();
        // Half speed, as in Car.Reverse, so that the wheels match the way.
        yield return Drive(car, reverseWaypoints, car.Speed * 0.5f, shareOfTurn: 1);
        car.Stop();
    }

    private IEnumerator CarLeave(Car car)
    {
        Play("sfx_Zbv_kvs_electric_car_start_rev");
        car.Forward();
        yield return Drive(car, leaveWaypoints, car.Speed, shareOfTurn: 0.5f);
        car.Stop();
        car.CarTransform.Position = carOffscreenSpot!.Position;
    }

    /// <summary>Follows the way, and meanwhile turns as its last point does.</summary>
    private static IEnumerator Drive(Car car, List<Transform> way, float speed, float shareOfTurn)
    {
        // Measured straight from first to last point, so the way must not be empty. 6 units at
        // speed 0.5 with a share of 1 give 12 seconds; at speed 1 with a share of 0.5 they give 3.
        float seconds = Vector3.Distance(way[0].Position, way[^1].Position) / speed * shareOfTurn;
        Tween turn = car.CarTransform.RotateTo(way[^1].Rotation, seconds);
        yield return car.CarTransform.MoveAlong(Path(way), speed).SpeedBased();
        yield return turn;
    }

    private static Vector3[] Path(List<Transform> way) => [.. way.Select(static point => point.Position)];

    private IEnumerator Greet(IActor driver)
    {
        yield return Wait.ForFirst(turnToBehaviour.Turn(driver, mainCamera.Transform.Position));
        yield return Wait.ForFirst(waveBehaviour.Play(driver));
        driver.SwitchWalkingOn();
        Free(driver);
    }

    /// <summary>
    /// Until the driver has time, and is at the wheel, beside the cars, or where the child doesn't see him: who plays far away before its
    /// eyes can't be put beside the car, and isn't to stand there waiting for that.
    /// </summary>
    private IEnumerator CallBack(IActor driver, Car car)
    {
        IActorFilter filter = driverBoardingFilter!.Get<IActorFilter>()!;
        bool isAtWheel;
        // Borrow is tried only when he is at the wheel or can come, so a driver playing far off in
        // full view isn't taken. If it fails, the next round asks again 0.75 seconds later.
        do
        {
            yield return Wait.Seconds(SecondsBetweenCalls);
            isAtWheel = car.Seat.PeggedActors.Value == driver;
        }
        while (!(isAtWheel || CanCome()) || Borrow(driver) == null);

        if (isAtWheel)
        {
            yield break;
        }

        if (!IsBesideCars(driver))
        {
            driver.SwitchWalkingOff();
            driver.GetActorComponent<IAnchoringComponent>()!.SetPosition(exitCarPoint!.Position, AnchoringComponent.OwnAnchor);
            yield return Wait.Seconds(SecondsBesideCar);
        }

        driver.SwitchWalkingOn();
        yield return Wait.ForFirst(goToBehaviour.GoTo(driver, exitCarPoint!.Position, radius: 1));

        bool CanCome() => filter.IsAllowed(driver) && (IsBesideCars(driver) || !TargetOnScreen(driver.Place(AnchoringComponent.OwnAnchor)));
    }

    private bool IsBesideCars(IActor driver)
    {
        Vector3 place = driver.Place(AnchoringComponent.OwnAnchor);
        // Without areas this is false, and a driver who isn't at the wheel is fetched only when
        // out of sight.
        return boardingAcceptableAreas.Exists(area => area.IsInsideArea(place));
    }

    private IEnumerator Board(IActor driver, Car car)
    {
        // The seat has to be cleared before the driver jumps to it.
        car.AllowVisitors(false);
        driver.SwitchWalkingOff();
        yield return Wait.ForFirst(jumpToBehaviour.MoveTo(driver, car.Seat.Transform.Position));
        SeatActorInCar(driver, car);
        Play("sfx_Zbv_kvs_charged_car_starting");
        yield return Wait.ForFirst(waveBehaviour.Play(driver));
    }
}
