/*
 * A driver's visit runs from DriverExitCar, through the greeting and the waiting, to
 * GoAndEnterCar, which hands the car over to drive away. The walks and turns are chained
 * callbacks, so the parked car may have changed by the time a step begins; steps that depend on it
 * ask again. NextCivilianAction is the crossing where taps, splashes and the joy over a finished
 * car meet, and it alone decides between leaving and waiting. Alongside, a coroutine has the
 * driver ask for service, paced by lastActionTime, which the hero's actions also set.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>The drivers: they get out, greet the mechanic, wait, ask for work to go on, and leave happily.</content>
internal sealed partial class CarServiceActivityController
{
    private const float SecondsBetweenPrompts = 8;
    private const float BesideSeat = 2;
    private const float LongWay = 5;

    /// <summary>
    /// Set by accepted actions of hero and driver and by the prompting coroutine. Prompts after the
    /// first wait until it is SecondsBetweenPrompts old, so a busy child is not nagged.
    /// </summary>
    private float lastActionTime;

    /// <summary>Somebody was tapped or put down, or the driver thinks that his car is ready.</summary>
    public override void NextCivilianAction(Brickling character)
    {
        if (character == MechanicBrickling)
        {
            HandleMechanic();
            return;
        }

        if (CurrentlyParkedCar is not { } car || character != car.DriverBrickling || !IsFree(character))
        {
            return;
        }

        lastActionTime = Time.Now;
        if (IsReady(car))
        {
            GoAndEnterCar();
            return;
        }

        // The car still needs work, so he goes back to his waiting place and waves at the child.
        character.GoToDestination(safeSpotRef_Civilian!.Position, () => character.TurnTo(Child.Position, () =>
        {
            character.LookingController.SetTemporaryObjectOfInterest(Child, SecondsOfGlance);
            character.WaveAt(Child);
        }), LongWay);
    }

    /// <summary>
    /// A trace of suds up to 0.1 is forgiven, but dirt is not: with dirt at 0.01 he stays, however
    /// full the charge.
    /// </summary>
    private static bool IsReady(Car car) =>
        !car.IsCharging && car.ChargeLevel >= EnoughCharge && car.DirtLevel <= 0 && car.SudsLevel <= 0.1f;

    private bool IsDriver(Civilian driver) => CurrentlyParkedCar is { } car && car.DriverBrickling == driver;

    private void DriverExitCar()
    {
        if (CurrentlyParkedCar?.DriverBrickling is not { } driver)
        {
            return;
        }

        // He has to be off the peg before he jumps, or the seat would still hold him. The
        // prompting starts at once, but its own first pause leaves time for the greeting.
        driver.HandleActivityChange(this);
        driver.DragAndConnectAgent.RemoveFromPeg();
        driver.JumpTo(Beside(driver.Transform), () => Greet(driver), 0.5f);
        StartRoutine(BricklingPromptToActionCoroutine());
    }

    /// <summary>
    /// Two units to the left of the seat, on the ground. Getting out and getting in share this
    /// spot.
    /// </summary>
    private static Vector3 Beside(Transform seat) => (seat.Position - BesideSeat * seat.Right) with { Y = 0 };

    /// <summary>The driver says hello to the mechanic, who sleeps on, and the hero tries to wake him.</summary>
    private void Greet(Civilian driver)
    {
        if (!IsDriver(driver))
        {
            return;
        }

        if (IsHeroHere)
        {
            Starbrave.TurnTo(driver.Transform.Position);
            Starbrave.LookingController.SetTemporaryObjectOfInterest(driver.HeadTransform, SecondsOfGlance);
        }

        Transform mechanic = MechanicBrickling.HeadTransform;
        driver.GoToDestination(safeSpotRef_Civilian!.Position, WhileDriver(() => driver.TurnTo(mechanic.Position, WhileDriver(() =>
        {
            driver.LookingController.SetTemporaryObjectOfInterest(mechanic, SecondsOfGlance);
            driver.WaveAt(mechanic);
            if (IsHeroHere)
            {
                Starbrave.DoAfter(1, MechanicTapped);
            }
        }))), LongWay);

        // Wraps a step so that the check happens when the step is due, not when the chain is
        // built. If the driver has already set off for home, the rest of the greeting is dropped.
        Action WhileDriver(Action step) => () =>
        {
            if (IsDriver(driver))
            {
                step();
            }
        };
    }

    /// <summary>Jumps for joy, and a moment later looks whether he can leave.</summary>
    private void CarReadyDriverHappy()
    {
        if (CurrentlyParkedCar is { DriverBrickling: { } driver } car)
        {
            driver.TurnTo(car.Transform.Position, () =>
            {
                driver.Celebrate();
                // Going through NextCivilianAction checks the car anew: if it became dirty during
                // the two seconds, he goes back to waiting instead of leaving.
                driver.DoAfter(2, () => NextCivilianAction(driver));
            });
        }
    }

    private void GoAndEnterCar()
    {
        if (CurrentlyParkedCar is not { DriverBrickling: { } driver } car)
        {
            return;
        }

        // Emptying the bay first means he no longer counts as its driver, so taps, water and
        // prompts can't call him back. From here on the callbacks must use the local car.
        currentlyParkedCar = null;
        driver.DragAndConnectAgent.Enabled = false;
        driver.GoToDestination(Beside(car.DriverSitPeg.Transform), () => driver.JumpOnPeg(car.DriverSitPeg, () => CarDriveAway(car)), LongWay);
    }

    /// <summary>As long as nobody takes a tool, the driver is a little impatient and a tool asks to be used.</summary>
    private IEnumerator BricklingPromptToActionCoroutine()
    {
        // The car is remembered so that this coroutine ends when its own car has left or another
        // has taken the bay, rather than prompting for the next one.
        Car? car = CurrentlyParkedCar;
        yield return Wait.Seconds(SecondsBetweenPrompts);
        while (car.Exists() && car == CurrentlyParkedCar)
        {
            if (IsResting(brush!) && IsResting(waterHoseGun!) && IsResting(ChargerGun))
            {
                AskForService(car);
            }

            // An action at second 20 holds the next round back until 28. The time is then set to
            // 28, so without further action the following pause lasts until 36. That the car has
            // left is noticed only after the pause.
            while (Time.Now - lastActionTime < SecondsBetweenPrompts)
            {
                yield return null;
            }

            lastActionTime = Time.Now;
            yield return null;
        }
    }

    private void AskForService(Car car)
    {
        Civilian driver = car.DriverBrickling!;
        driver.TurnTo(Child.Position, () =>
        {
            driver.LookingController.SetTemporaryObjectOfInterest(Child, SecondsOfGlance);
            driver.Animator.SetTrigger($"Impatient_{Rng.Range(1, 4)}");
            // The first match wins, so the order is brush, rinse, charge. Dirt 0.5 with suds 0.1
            // asks for the brush, with suds 0.4 for the hose. The limits are looser than in
            // ToolFor: at a charge of 0.95 nothing is asked for, though the hero would still fetch
            // the charger.
            ServiceTool? tool = car switch
            {
                { DirtLevel: > 0, SudsLevel: < 0.3f } => brush,
                { SudsLevel: > 0 } => waterHoseGun,
                { ChargeLevel: < 0.9f } => ChargerGun,
                _ => null,
            };
            // Turning took time, so the tool may have been taken since the coroutine looked.
            if (IsHeroHere && tool != null && IsResting(tool))
            {
                PromptWobbleItem(tool);
            }
        });
    }

    private void HandleWaterSprayedOnCustormer(Civilian civilian)
    {
        // On his way back to the car nothing stops him, or he would never leave.
        if (IsDriver(civilian) && IsFree(civilian))
        {
            civilian.Get<GetsWet>()!.Splash(() => NextCivilianAction(civilian));
        }
    }
}
