/*
 * Flies the sleigh along splines, once for Santa's arrival and again for each delivery. Both
 * coroutines call Fly every frame until the ride is over or Santa has left his seat, and both
 * finish in EndFlight, which gives him back to the child and to his work. The arrival also moves
 * the camera from the team to the workshop and brings in the heroes. A delivery interrupts its
 * ride for a climb out of the picture, where the presents are discarded. HoldSantaOnSeat and
 * EndFlight set and clear the shared flight state.
 */
using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <content>The sleigh flies: at the very beginning, when Santa comes from far away, and whenever it is full.</content>
internal sealed partial class SantasWorkshopActivityController
{
    private const float TripSpeed = 7.5f;
    private const float ArrivalSpeed = 6;
    private const float FlyPastAfter = 35;
    private const float FlyPastAfterArrival = 7;

    /// <summary>Then all presents are where they belong.</summary>
    private const float DeliversAt = 0.75f;

    /// <summary>From here on one hears it coming.</summary>
    private const float Approach = 10;
    /// <summary>
    /// Height in units at the top of the climb, where the presents are discarded.
    /// </summary>
    private const float OutOfSight = 50;
    private const float SecondsOfClimb = 2.5f;

    /// <summary>Units upward for each one ahead that the team looks.</summary>
    private const float SteepestClimb = 0.6f;
    /// <summary>
    /// Gallop value at top speed; Fly scales it down, so half the speed gives 1.
    /// </summary>
    private const float FullGallop = 2;
    private const float BelowTeam = 0.4f;

    public BezierNode[] sleighFlightTrajectory = [];
    public BezierNode[] sleighIntroTrajectory = [];

    /// <summary>Seconds that Santa stays away with the presents.</summary>
    public float teaPartyPhaseLength = 10;
    [Required] public CameraFocusPoint? introFocusPoint;
    /// <summary>
    /// Assigned by WinterFunScene once the areas are built. While it is empty, SetSignsTouchable
    /// does nothing.
    /// </summary>
    public NavSign[] navSigns = [];

    private BezierSpline sleighTrajectorySpline = new();
    private BezierSpline sleighIntroTrajectorySpline = new();
    private bool isDoingSleighTrip;

    /// <summary>He throws up his arms for once.</summary>
    private float letsGoOfReinsUntil;

    public bool IsDoingSleighTrip => isDoingSleighTrip;

    /// <summary>
    /// Both flight loops depend on this: as soon as he sits elsewhere or nowhere, the flight ends.
    /// </summary>
    private bool IsSantaOnSeat => Santa.ConnectivityAgent.AttachedPeg == sleigh!.SitPeg;

    private void DoSleighTrip()
    {
        StartRoutine(DoSleighTripCoroutine());
        // Goes over a copy of the keys, because the loop writes to the same collection.
        foreach (Character character in characterAndDistancePenalties.Keys.ToArray())
        {
            characterAndDistancePenalties[character] = 0;
        }
    }

    private IEnumerator DoSleighTripCoroutine()
    {
        HoldSantaOnSeat();
        Santa.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
        Santa.HoHoHoAt(mainCam.Transform);
        reindeer!.SetRedNoseActive(true);
        for (int i = 0; i < heroCharacters.Count; i++)
        {
            Character hero = heroCharacters[i];
            // The heroes wave one after another, at 0.35, 0.55 and 0.75 seconds for three of them.
            // The local variable gives each delayed call its own hero.
            hero.DoAfter(0.35f + 0.2f * i, () => hero.WaveAt(Santa.HeadTransform), interruptAICoroutine: false);
        }

        yield return Wait.Seconds(1);
        Santa.Animator.SetTrigger("LooseBallance");
        sleigh!.SleighBodyAnimator.SetTrigger("PunchUp");
        Transform.PlaySound("sfx_Zbv_reindeer_sleigh_takeOff");
        Transform.PlaySound("sfx_Zbv_reindeer_hooves_movement_slow ");
        sleigh.PlayJingleBellsLoop();
        var flight = new SleighRide(sleighTrajectorySpline, 0, TripSpeed);
        bool hasPassed = false;
        bool hasDelivered = false;
        bool isNear = false;
        while (!flight.IsOver && IsSantaOnSeat)
        {
            Fly(flight, sleighTrajectorySpline);
            if (flight.Travelled > FlyPastAfter && !hasPassed)
            {
                hasPassed = true;
                Transform.PlaySound("sfx_Zbv_santa_sleigh_fly_past");
            }

            if (flight.Travelled > DeliversAt * flight.Length && !hasDelivered)
            {
                hasDelivered = true;
                // The ride stands still meanwhile, since only Fly advances it. Deliver ends at the
                // very point where it began, so the flight goes on without a gap. On a way of 100
                // units this happens just after 75.
                yield return Deliver(way: sleighTrajectorySpline.GetRay(flight.Travelled));
            }

            isNear = SoundApproach(flight, isNear);
            yield return null;
        }

        EndFlight();
    }

    /// <summary>They come from far away, and the picture with them.</summary>
    private IEnumerator SantaFlyThroughIntroCoroutine()
    {
        isDoingSleighTrip = true;
        // He must be on the seat before the loop below, or it would end without a single pass.
        Santa.AttachToPeg(sleigh!.SitPeg);
        HoldSantaOnSeat();
        Santa.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 5);
        // Reindeer.OnStart hides the nose. Lit a frame later, it is not put out again if that
        // start falls into this frame.
        StartRoutine(Utils.DoNextFrame(() => reindeer!.SetRedNoseActive(true)));
        var flight = new SleighRide(sleighIntroTrajectorySpline, ArrivalSpeed, ArrivalSpeed);
        sleigh.PlayJingleBellsLoop();
        sleigh.DoSparkles();
        // Puts the sleigh at the start of its way first, so that FollowTeam and ResetCamera below
        // begin with the picture at the team.
        Fly(flight, sleighTrajectorySpline);
        sleigh.AlignHarnessAndDeerImmediately();
        FollowTeam();
        introFocusPoint!.Transform.SetParent(null);
        DynamicCamera camera = dynamicCamera!;
        camera.SetOverrideFocusPoint(introFocusPoint);
        camera.SetTargetTransform(introFocusPoint.Transform);
        camera.SetClampingBetweenFocusPoints(false);
        camera.ResetCamera();
        SetSignsTouchable(false);
        bool hasPassed = false;
        bool isNear = false;
        while (!flight.IsOver && IsSantaOnSeat)
        {
            // Waits first, because the ride has already been moved once in this frame.
            yield return null;
            Fly(flight, sleighTrajectorySpline);
            FollowTeam();
            if (flight.Travelled > FlyPastAfterArrival && !hasPassed)
            {
                hasPassed = true;
                Santa.Transform.PlaySound("sfx_Zbv_santa_sleigh_fly_past");
                Santa.Animator.SetTrigger("Happy");
                // Fly sets the driving pose anew each frame, so it needs this time limit to leave
                // his arms free for a second.
                letsGoOfReinsUntil = Time.Now + 1;
            }

            if (SoundApproach(flight, isNear) && !isNear)
            {
                isNear = true;
                ShowWorkshop();
            }
        }

        // A flight that ended before the approach still has to hand over the camera and the
        // heroes, or the picture would stay with the intro.
        if (!isNear)
        {
            ShowWorkshop();
        }

        SetSignsTouchable(true);
        camera.SetFocusChangeEventsTriggerActive(true);
        camera.SetClampingBetweenFocusPoints(true);
        // ShowWorkshop has aimed the camera at Santa, who is a Character. TakeCamera gives way to
        // any character, so the target must move off him before a hero can take over.
        camera.SetTargetTransform(Transform);
        EndFlight();
        After(6, SpawnNewPresentsLoop);
        After(6, () => TakeCamera(Starbrave.Instance!));
        Welcome(Voltan.Instance!, arriveFloorMark_Voltan!, 0);
        Welcome(Thudd.Instance!, arriveFloorMark_Thudd!, 2);
    }

    private void FollowTeam()
    {
        Vector3 place = sleigh!.deerTransform!.Position - BelowTeam * Vector3.UnitY;
        // Follows the team, but never sinks below 2.6: a deer at height 10 gives 9.6, one at 2.5
        // gives 2.6 instead of 2.1.
        introFocusPoint!.Transform.SetPositionAndRotation(place with { Y = MathF.Max(2.6f, place.Y) }, Rotations.FromEuler(8, 0, 0));
    }

    /// <summary>From the team to the place where it lands. The heroes belong there from now on.</summary>
    private void ShowWorkshop()
    {
        DynamicCamera camera = dynamicCamera!;
        camera.SetFocusChangeEventsTriggerActive(false);
        // Focus events are off only for this frame, so that the jump from the intro picture to the
        // workshop does not raise them.
        StartRoutine(Utils.DoNextFrame(() => camera.SetFocusChangeEventsTriggerActive(true)));
        camera.DisableFocusPointOverriding();
        camera.SetTargetTransform(Santa.Transform);
        foreach (Character hero in (Character[])[Starbrave.Instance!, Thudd.Instance!, Voltan.Instance!])
        {
            hero.ChangeCurrentActivity(this);
        }
    }

    /// <summary>
    /// After the delay the hero walks to the mark; looking, waving and taking the camera wait for
    /// the arrival, and the turn to the viewer for 2 seconds more.
    /// </summary>
    private void Welcome(Character hero, Transform place, float delay) => hero.DoAfter(delay, () => hero.GoToDestination(place.Position, () =>
    {
        Santa.LookingController.SetTemporaryObjectOfInterest(hero.HeadTransform, 2.5f);
        hero.WaveAt(Santa.HeadTransform);
        TakeCamera(hero);
        hero.DoAfter(2, () => hero.TurnTo(Eye), interruptAICoroutine: false);
    }));

    /// <summary>Unless it follows somebody already. Whom a finger leads right now, it leads on.</summary>
    private void TakeCamera(Character hero)
    {
        if (dynamicCamera!.TargetTransform?.SceneObject.Get<Character>() == null)
        {
            floor!.SetActiveBrickling(Stage.Get<Pointers>().IsAnyHeld ? floor.ActiveBrickling! : hero);
        }
    }

    private void SetSignsTouchable(bool b)
    {
        foreach (NavSign sign in navSigns)
        {
            sign.InputHandler.Enabled = b;
        }
    }

    /// <summary>Out of reach of fingers, until he has landed.</summary>
    private void HoldSantaOnSeat()
    {
        isDoingSleighTrip = true;
        Santa.InputHandler.Enabled = false;
        Santa.IsInAir = true;
        Santa.ResetIdleTimeOut();
    }

    private void Fly(SleighRide flight, BezierSpline overshoot)
    {
        // Repeated each frame, so that anything that frees Santa during the flight is undone by
        // the next one.
        HoldSantaOnSeat();
        Ray way = flight.Move(Time.Delta);
        sleigh!.Transform.SetPositionAndRotation(way.Origin, Rotations.Look(way.Direction));
        sleigh.UpdateHarnessAndDeerTargetRotations(flight.Travelled, flight.Way, overshoot);
        sleigh.SetGallop(flight.Speed / flight.TopSpeed * FullGallop);
        Santa.Animator.SetBool("isDrivingCar", Time.Now >= letsGoOfReinsUntil);
        Santa.Animator.SetBool("isBentFwd", flight.IsBraking);
    }

    private bool SoundApproach(SleighRide flight, bool isNear)
    {
        // Returns the new state for the caller to keep. Once true it stays true, so the sounds
        // start a single time: on a way of 60 units, just after 50.
        if (isNear || flight.Length - flight.Travelled >= Approach)
        {
            return isNear;
        }

        Transform.PlaySound("sfx_Zbv_reindeer_hooves_movement_fast");
        Transform.PlaySound("sfx_Zbv_sleigh_movement");
        return true;
    }

    /// <summary>Somebody in another corner may see him there, so he climbs out of the picture and comes down into it again.</summary>
    private IEnumerator Deliver(Ray way)
    {
        yield return Climb(way, from: 0, to: 1);
        // Only now, high above the picture, may the presents vanish. What he holds is released
        // first, as it is not on a peg of the loading area.
        if (Santa.HeldPresent is { } held)
        {
            Santa.ReleseHeldItem();
            DiscardPresent(held);
        }

        // Works on a copy, so that discarding may change allPresents during the loop.
        foreach (Present present in allPresents.Where(present => sleighLoadingArea!.IsLoadingAreaPeg(present.Peg)).ToArray())
        {
            DiscardPresent(present);
        }

        yield return null;
        sleighLoadingArea!.UpdatePegs();
        // Both climbs count as part of his absence. Of 10 seconds they take 5, which leaves 5 to
        // wait here; with 5 or less there is no wait.
        for (float elapsed = SecondsOfClimb * 2; elapsed < teaPartyPhaseLength; elapsed += Time.Delta)
        {
            Santa.ResetIdleTimeOut();
            yield return null;
        }

        // Starts as far before the leaving point as the first climb ended beyond it. That leap
        // happens at full height, out of sight.
        yield return Climb(way, from: -1, to: 0);
    }

    /// <param name="from">In shares of the whole climb: before the place where he leaves his way he comes down, behind it he goes up.</param>
    private IEnumerator Climb(Ray way, float from, float to)
    {
        for (float elapsed = 0; elapsed < SecondsOfClimb; elapsed += Time.Delta)
        {
            float share = float.Lerp(from, to, elapsed / SecondsOfClimb);
            // At full share he is 18.75 units ahead and 50 up; at half, 9.375 ahead and 12.5 up.
            // Squaring makes the path level at share 0, where it joins the spline, and gives
            // height for negative shares too.
            Vector3 place = way.Origin + way.Direction * (TripSpeed * SecondsOfClimb * share) + Vector3.UnitY * (OutOfSight * share * share);
            // Negative shares point the team downward. The tilt reaches its limit at a share of
            // 0.3 either way.
            Vector3 ahead = way.Direction + Vector3.UnitY * Math.Clamp(share * 2, -SteepestClimb, SteepestClimb);
            sleigh!.Transform.SetPositionAndRotation(place, Rotations.Look(ahead));
            Santa.ResetIdleTimeOut();
            yield return null;
        }
    }

    private void EndFlight()
    {
        reindeer!.SetRedNoseActive(false);
        sleigh!.StopSparkles();
        sleigh.StopJingleBellsLoop();
        sleigh.SetGallop(0);
        sleigh.SleighBodyAnimator.SetTrigger("PunchDown");
        Santa.Animator.SetTrigger("LooseBallance");
        Santa.Animator.SetBool("isDrivingCar", false);
        Santa.Animator.SetBool("isBentFwd", false);
        // Undoes what HoldSantaOnSeat set, so no call to Fly may follow for this ride.
        Santa.IsInAir = false;
        Santa.InputHandler.Enabled = true;
        isDoingSleighTrip = false;
        Santa.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 4);
        // His work resumes 3 seconds after landing: 1.5 until the greeting and 1.5 after it.
        Santa.DoAfter(1.5f, () =>
        {
            Santa.HoHoHoAt(mainCam.Transform);
            Santa.DoAfter(1.5f, NextSantasAction);
        });
    }
}
