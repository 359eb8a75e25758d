/*
 * The hero's next step follows from two things: what he holds and the levels of the parked car.
 * NextHeroAction reads both each time, so no plan is stored: an empty hand fetches a tool through
 * ToolFor, a useful tool is used, and a useless one goes back to its peg. Touching the car or a
 * sign enters the same walking methods with a chosen place or tool. Walks end in callbacks, and
 * those that move a tool check that it is still in his hand.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>The hero's work: he takes the tool that the car needs, uses it and puts it back.</content>
internal sealed partial class CarServiceActivityController
{
    private const string BusySong = "vo_Zbv_starbrave_dum_bam_busy_1";
    private const float SecondsBetweenSongs = 7;
    private const float SecondsOfWork = 3;
    private const float WashingDistance = 3;
    private const float BrushingDistance = 2;
    /// <summary>
    /// Above this the car is soapy enough, and the hose takes over from the brush.
    /// </summary>
    private const float EnoughSuds = 0.6f;

    private float lastTimeOfMelody;
    private int idlePromptAlternator = 1;

    private SceneObject? Held => Starbrave.ItemHoldPeg.AttachedObject.OrNull();

    private Vector3 Spot => carParkingSpotRef!.Position;

    public override void HandleHeroTap(Brickling character) => NextHeroAction(character);

    public override void NextHeroAction(Brickling character)
    {
        // In the air he can't begin a walk, so the call is dropped, not kept for later.
        if (character != Starbrave || character.IsInAir)
        {
            return;
        }

        lastActionTime = Time.Now;
        Car? car = CurrentlyParkedCar;
        if (Holds(waterHoseGun!))
        {
            SprayAround(car);
        }
        else if (Holds(brush!))
        {
            // Without a car the pattern fails and the brush goes back. At suds of exactly 0.6 a
            // brush in hand brushes on, while an empty hand would be sent for the hose.
            DoOrReturn(car is { SudsLevel: <= EnoughSuds }, () => GoAndBrushParkedCar(PickNewCarWashingPosition(BrushingDistance)));
        }
        else if (Holds(ChargerGun))
        {
            DoOrReturn(car is { ChargeLevel: < 1 }, GoAndChargeParkedCar);
        }
        else if (Held == null)
        {
            FindWork(car);
        }
    }

    public override void HandleHeroTimeOut(Brickling character)
    {
        if (character != Starbrave)
        {
            return;
        }

        // The shield needs an empty hand, so with a tool he goes straight on to asking for
        // attention.
        if (Starbrave is { HasShield: true, IsHoldingShield: false } && Held == null)
        {
            Starbrave.ProduceShield();
            Starbrave.ResetIdleTimeOut(-4);
            return;
        }

        Starbrave.TurnTo(Child.Position, () =>
        {
            Starbrave.LookingController.SetTemporaryObjectOfInterest(Child, SecondsOfGlance);
            Starbrave.Animator.SetTrigger(idlePromptAlternator == 1 ? "AttractAttention_1" : "Impatient_3");
            // Flips between 1 and -1, so that the two gestures take turns.
            idlePromptAlternator = -idlePromptAlternator;
        });
    }

    // The tools call these when they are tapped and nobody holds them.
    public void BrushTapped() => GoAndGrabItem(brush!);

    public void ChargerGunTapped() => GoAndGrabItem(ChargerGun);

    public void WaterHoseTapped() => GoAndGrabItem(waterHoseGun!);

    /// <summary>The sign of a tool was touched: "charge", "water" or "brush".</summary>
    public void StationPointerDown(string stationID)
    {
        ServiceTool? tool = stationID switch
        {
            "charge" => ChargerGun,
            "water" => waterHoseGun,
            "brush" => brush,
            _ => null,
        };
        if (tool == null || !IsFree(Starbrave))
        {
            return;
        }

        // The sign works as a switch: touched again while he holds its tool, it sends the tool
        // back.
        if (Holds(tool))
        {
            GoAndReturnProp();
        }
        else
        {
            GoAndGrabItem(tool);
        }
    }

    public void CarPointerDown(Car car, PointerData eventData)
    {
        if (car != CurrentlyParkedCar || !IsFree(Starbrave))
        {
            return;
        }

        // A touch without a hit point counts as the middle of the car.
        Vector3 touched = eventData.Hit is { Exists: true } hit ? hit.Point : car.Transform.Position;
        if (Held == null)
        {
            // With an empty hand a touch mostly just points at the right tool; only a gun left in
            // a full car is fetched.
            ShowWhatIsNeeded(car);
        }
        else if (Holds(waterHoseGun!))
        {
            GoAndWashParkedCar(AdjustCarWashingPosition(touched, WashingDistance));
        }
        else if (Holds(brush!))
        {
            GoAndBrushParkedCar(AdjustCarWashingPosition(touched, BrushingDistance));
            // He brushes all the same, but the hose wobbles to show what comes next.
            if (car.SudsLevel > EnoughSuds && !waterHoseGun!.IsDragged)
            {
                PromptWobbleItem(waterHoseGun);
            }
        }
        else if (Holds(ChargerGun))
        {
            // Here the car must be free of dirt and suds before he plugs in, whereas
            // NextHeroAction asks only about the charge.
            DoOrReturn(car is { DirtLevel: <= 0, SudsLevel: <= 0 }, GoAndChargeParkedCar);
        }
    }

    public void GoAndReturnProp()
    {
        // Only things with a peg of their own can be returned; anything else stays in his hand.
        if (Held is not { } item || item.Get<IPropWithDefaultSnapPeg>() is not { } tool)
        {
            return;
        }

        Starbrave.GoToDestination(tool.DefaultSnapPeg.Transform.Position, () =>
        {
            // During the walk the child may have taken the tool from him or given him another,
            // which must not be put on this peg.
            if (Held == item)
            {
                Starbrave.ReleseHeldItem();
                item.Get<DragAndConnectAgent>()!.AttachToPeg(tool.DefaultSnapPeg);
                Starbrave.TurnTo(Child.Position);
            }
        }, LongWay);
    }

    /// <summary>Who leaves for another corner needs his hands there, and the tool is needed here.</summary>
    protected override void OnUpdate()
    {
        // Things without a peg of their own stay with him, as they don't belong to the car
        // service.
        if (!IsHeroHere && Held?.Get<IPropWithDefaultSnapPeg>() != null)
        {
            Starbrave.ReleseHeldItem();
        }
    }

    /// <summary>
    /// At rest means hanging on its own peg; a tool lying about, held or plugged in does not count.
    /// </summary>
    private static bool IsResting(ServiceTool tool) => tool.DefaultSnapPeg.AttachedObject == tool.SceneObject;

    private bool Holds(ServiceTool tool) => Held == tool.SceneObject;

    private void DoOrReturn(bool isOfUse, Action work)
    {
        if (isOfUse)
        {
            work();
        }
        else
        {
            GoAndReturnProp();
        }
    }

    private void SprayAround(Car? car)
    {
        if (car == null)
        {
            // With no car to wash he sprays without a target, just for fun, and keeps the hose.
            Starbrave.SprayWater(null, 2);
        }
        else
        {
            DoOrReturn(car.DirtLevel != 0 || car.SudsLevel != 0, () => GoAndWashParkedCar(PickNewCarWashingPosition(WashingDistance)));
        }
    }

    private void FindWork(Car? car)
    {
        if (ToolFor(car) is { } tool)
        {
            GoAndGrabItem(tool);
        }
    }

    /// <summary>
    /// The first match wins. Dirt 0.4 with suds 0.2 gives the brush, with suds 0.7 the hose; with
    /// both at 0 and a charge of 0.3 it is the charger. A tool being dragged is passed over, so the
    /// next fitting one is taken. No car gives null.
    /// </summary>
    private ServiceTool? ToolFor(Car? car) => car switch
    {
        { DirtLevel: > 0, SudsLevel: < EnoughSuds } when !brush!.IsDragged => brush,
        { SudsLevel: > 0 } when !waterHoseGun!.IsDragged => waterHoseGun,
        { ChargeLevel: < 1 } when !ChargerGun.IsDragged => ChargerGun,
        _ => null,
    };

    private void ShowWhatIsNeeded(Car car)
    {
        // While the gun is in the port nothing else is pointed out. He takes it out only at a full
        // 1, and before that the touch changes nothing.
        if (car.IsCharging || car.FillHoleSnapPeg.AttachedObject == ChargerGun.SceneObject)
        {
            Log.Info($"ChargeLevel: {car.ChargeLevel}");
            if (car.ChargeLevel >= 1 && !ChargerGun.IsDragged)
            {
                GoAndGrabItem(ChargerGun);
            }

            return;
        }

        if (ToolFor(car) is not { } tool)
        {
            return;
        }

        PromptWobbleItem(tool);
        if (tool == ChargerGun)
        {
            car.DoChargingUIHint();
        }
    }

    private void GoAndGrabItem(ServiceTool tool) =>
        Starbrave.GoAndGrabItem(tool.SceneObject, () => Starbrave.TurnTo(Transform.Position - 5 * Vector3.UnitZ), 0.5f);

    private void GoAndWashParkedCar(Vector3 walkToPos)
    {
        // A charging car is not sprayed: the charger wobbles instead, to be taken out first.
        if (CurrentlyParkedCar is { IsCharging: true })
        {
            PromptWobbleItem(ChargerGun);
            return;
        }

        LetDriverWatch();
        Starbrave.GoToDestination(walkToPos, () => Starbrave.TurnTo(Spot, () => Starbrave.SprayWater(carParkingSpotRef, SecondsOfWork)), 0.5f);
    }

    private void GoAndBrushParkedCar(Vector3 walkToPos)
    {
        LetDriverWatch();
        Starbrave.GoToDestination(walkToPos, () =>
        {
            Sing();
            Starbrave.TurnTo(Spot, () => Starbrave.BrushCar(SecondsOfWork));
        }, 0.5f);
    }

    private void GoAndChargeParkedCar()
    {
        if (CurrentlyParkedCar is not { } car)
        {
            return;
        }

        LetDriverWatch();
        // Up of the port points out of the car. He stands 1.3 units out from it and half a unit
        // towards the child, with his feet on the ground.
        Transform hole = car.FillHoleSnapPeg.AttachParent;
        (Vector3 place, Vector3 outward) = (hole.Position, hole.Up);
        Starbrave.GoToDestination((place + 1.3f * outward - 0.5f * Vector3.UnitZ) with { Y = 0 }, () =>
        {
            // After the walk the gun may be gone from his hand or the car from the bay; plugging
            // in then would pull the gun from elsewhere or reach for the wrong car.
            if (!Holds(ChargerGun) || car != CurrentlyParkedCar)
            {
                return;
            }

            // His hand lets go before the port takes the gun, so that two pegs don't claim it. The
            // port then sets off the charging itself.
            Starbrave.ReleseHeldItem();
            ChargerGun.Get<DragAndConnectAgent>()!.AttachToPeg(car.FillHoleSnapPeg);
            Starbrave.DoAfter(0.5f, () => Starbrave.TurnTo(place + 5 * outward - 5 * Vector3.UnitZ, () =>
            {
                Starbrave.Animator.SetTrigger($"Impatient_{Rng.Range(1, 3)}");
                Starbrave.Transform.PlaySound("vo_Zbv_starbrave_dum_de_dum_idle_1");
            }));
        }, 0.5f);
    }

    private void LetDriverWatch() =>
        CurrentlyParkedCar?.DriverBrickling?.LookingController.SetTemporaryObjectOfInterest(Starbrave.HeadTransform, 5);

    private void Sing()
    {
        // He hums at most once in 7 seconds and not over himself. The time is noted only when the
        // song really starts, so a missing sound group costs no pause.
        if (Time.Now - lastTimeOfMelody > SecondsBetweenSongs && Stage.Get<SoundSystem>().FindGroup(BusySong) is { IsPlaying: false } song)
        {
            song.Play(Starbrave.Transform);
            lastTimeOfMelody = Time.Now;
        }
    }

    /// <summary>Somewhere around the parked car, on the child's side of it.</summary>
    private Vector3 PickNewCarWashingPosition(float radius) =>
        Spot + radius * Vector3.Transform(Vector3.UnitZ, Rotations.FromEuler(0, Rng.Range(100f, 260f), 0));

    /// <summary>Beside the parked car, where the finger is, but never behind it.</summary>
    private Vector3 AdjustCarWashingPosition(Vector3 rawPosition, float radius) =>
        Spot + radius * (new Vector3(rawPosition.X, 0, MathF.Min(rawPosition.Z, Spot.Z)) - Spot with { Y = 0 }).Normalized();

    private void PromptWobbleItem(ServiceTool item)
    {
        item.GetInParents<PromptWobble>()?.Wobble();
        // The tool wobbles in any case, but the hero glances at it only when idle, so that a hint
        // doesn't turn his head in the middle of work.
        if (IsFree(Starbrave) && Starbrave.IsIdle())
        {
            Starbrave.LookingController.SetTemporaryObjectOfInterest(item.Transform, SecondsOfGlance);
        }
    }
}
