/*
 * Plays the scenes of the shuttle rescue as routines that time movement, voices and camera by
 * waiting. PlayIntro brings the ship in, lets the asteroid hit it and then hands the drifting
 * pieces to the child. Once all is repaired, PlayMidOutro ends with the coughing engine and sets
 * canPushSpaceShuttle; the coughing is played again as a reminder when the hero times out.
 * PlayOutro then has Push move the whole mission, and pushingSpeed carries the speed over to the
 * departure.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <content>What is only watched: the hit, the engine that coughs, and how the hero pushes.</content>
internal sealed partial class AstronautRescueActivity
{
    /// <summary>
    /// The waits in PlayIntro before FallApart add up to this: 0.3 + 0.5 + 1.2 + 1 = 3. Change them
    /// together, or the crash comes before or after the ship's arrival.
    /// </summary>
    private const float SecondsToArrive = 3;
    private const float SecondsToDrift = 3;
    private const float PushingSeconds = 3;
    private const float PushingWay = 25;
    private const float SecondsToFollowPush = 0.12f;

    private static readonly string[] Cries = ["character_shocked", "character_startled", "character_dizzy"];

    // As the mission sees them.
    private static readonly Vector3 ComesFrom = new(-13, -3.4f, 5);
    private static readonly Vector3 Arrives = new(0.4f, -0.4f, 0.9f);
    private static readonly Vector3 AsteroidFrom = new(9, 9, 4);
    private static readonly Vector3 HerosPlace = new(-5, 0.6f, 0);
    private static readonly Vector3 Straight = new(0, 102, 0);
    private static readonly Vector3 Damaged = new(0, 112, 9);
    private static readonly (Vector3 Place, Vector3 Turn) DoorDrifts = (new(-1.9f, 1.75f, 0), new(24, 30, -26));
    private static readonly (Vector3 Place, Vector3 Turn) PilotDrifts = (new(4.4f, 1.2f, 0), new(0, 190, -14));
    /// <summary>
    /// Indexed like fires, so there must be an entry for each flame.
    /// </summary>
    private static readonly (Vector3 Place, Vector3 Turn)[] FlamesDrift = [(new(-2.5f, -3, 0), new(0, 0, 40)), (new(3.1f, -2.9f, 0), new(0, 0, -30))];

    [Required] public Asteroid? asteroid;

    /// <summary>In the middle of all that happens.</summary>
    [Required] public Transform? midPosition;

    private float pushingSpeed;

    private Astronaut Pilot => astronaut.Astronaut;

    private IEnumerator PlayIntro()
    {
        CameraFocus(Hero.Transform, midPosition!, SeenArea);
        // The places and turns below are local to the mission, so the ship has to hang under it
        // first.
        Ship.SetParent(Transform);
        Ship.LocalPosition = ComesFrom;
        Ship.LocalEulerAngles = Straight + new Vector3(0, -30, 0);
        Pilot.AttachToPeg(Shuttle.AstronautSnapPeg);
        Pilot.SetHelmetActive(false);
        Pilot.LookingController.SetObjectOfInterestIndefinitely(cameraDemo!.Transform);
        astronaut.SitInsideSpaceShuttle();
        for (int i = 0; i < fires.Count; i++)
        {
            fires[i].ConnectivityAgent.AttachToPeg(Shuttle.FireSnapPegs[i]);
        }

        // Nobody may pull at the pieces while tweens move them; they are released when the drift
        // is over.
        pieces.ForEach(static piece => piece.CanDrag = false);
        Shuttle.SpaceShip.TurnEngineOn();
        Ship.MoveLocalTo(Arrives, SecondsToArrive).Ease(Ease.Linear);
        Ship.RotateLocalTo(Straight, SecondsToArrive).Ease(Ease.InElastic);
        // Runs beside the intro, so a child who still holds the hero doesn't delay the ship.
        StartRoutine(StandAside());
        yield return Wait.Seconds(0.3f);

        Pilot.Say("character_yoohoo");
        yield return Wait.Seconds(0.5f);

        Hero.Animator.SetTrigger("Wave");
        Hero.Say("voltan_hi");
        // Placed before it is shown, so it isn't seen for a moment where it was last.
        asteroid!.Transform.LocalPosition = AsteroidFrom;
        asteroid.SceneObject.SetActive(true);
        asteroid.SetAngularVelocity(new Vector3(160, 170, 0));
        // It starts 0.8 seconds after the ship, so it gets 0.8 less and both arrive together after
        // 3 seconds.
        asteroid.Transform.MoveLocalTo(Arrives + new Vector3(1, 1.5f, 0), SecondsToArrive - 0.8f).Ease(Ease.Linear);
        yield return Wait.Seconds(1.2f);

        Pilot.Say("character_uh_oh");
        Pilot.LookingController.SetTemporaryObjectOfInterest(asteroid.Transform);
        yield return Wait.Seconds(1);

        FallApart();
        // The drift is waited out in two halves. After the first 1.5 seconds the pilot counts as
        // outside, just when FallApart ends his falling animation.
        yield return Wait.Seconds(SecondsToDrift / 2);

        astronaut.PutOutsideSpaceShuttle();
        yield return Wait.Seconds(SecondsToDrift / 2);

        CameraFocus(Hero.Transform, midPosition!);
        pieces.ForEach(static piece => piece.CanDrag = true);
        // By now the ship's turn of 2 seconds and its punch of 1 second are over, so it is at rest
        // when these values are set.
        Shuttle.InitDraggValues();
        astronaut.Idle();
    }

    /// <summary>As soon as the child lets go of him he makes room.</summary>
    private IEnumerator StandAside()
    {
        while (Hero.IsDragged)
        {
            yield return null;
        }

        Hero.FlyToDestination(Transform.Position + HerosPlace, () => Hero.LookingController.SetTemporaryObjectOfInterest(Ship));
    }

    private void FallApart()
    {
        asteroid!.Transform.Fire("shuttle_crash");
        asteroid.Explode(new Vector3(-1, -0.6f, 0));
        Hero.Animator.SetTrigger("FreakOut");
        Hero.SayAfter(0.1f, "voltan_shocked");
        Hero.LookingController.SetTemporaryObjectOfInterest(Pilot.HeadTransform);
        VisualEffects.Instance?.ShakeCamera(0.25f, 1);
        Shuttle.SpaceShip.TurnEngineOff();
        Ship.RotateLocalTo(Damaged, 2).Ease(Ease.OutBack);
        Ship.PunchPosition(new Vector3(-0.3f, -0.5f, 0), 1);

        Transform.Fire("shuttle_eject_crew");
        Pilot.Say(Rng.Pick(Cries));
        Pilot.SetHelmetActive(true);
        Pilot.SetSitting(false);
        Pilot.Animator.SetBool("isFalling", true);
        After(SecondsToDrift / 2, () => Pilot.Animator.SetBool("isFalling", false));
        Drift(astronaut.ConnectivityAgent, PilotDrifts, SecondsToDrift, 2);

        SnapPeg place = Shuttle.LoseDoor();
        brokenDoor!.SceneObject.SetActive(true);
        // Works out the pose that the loose roof would have on the peg, without attaching it. So
        // it appears where the ship's own roof was, and drifts off from there.
        brokenDoor.ConnectivityAgent.EvaluateAttachedPositionAndRotation(place, out Vector3 position, out Quaternion rotation);
        brokenDoor.Transform.SetPositionAndRotation(position, rotation);
        Drift(brokenDoor.ConnectivityAgent, DoorDrifts, SecondsToDrift, 1);
        for (int i = 0; i < fires.Count; i++)
        {
            Drift(fires[i].ConnectivityAgent, FlamesDrift[i], SecondsToDrift, 1 + i);
        }
    }

    /// <summary>Everything is back in its place. The pilot starts the engine: it coughs, and is silent.</summary>
    private IEnumerator PlayMidOutro()
    {
        LetHeroPutDown();
        astronaut.ConnectivityAgent.CanDrag = false;
        Hero.FlyToDestination(Transform.Position + HerosPlace);
        CameraFocus(Hero.Transform, midPosition!);
        Shuttle.SpaceShip.CloseDoor();
        After(0.6f, () => Pilot.SetHelmetActive(false));
        Ship.RotateLocalTo(Straight, 1.5f);
        Hero.LookingController.SetTemporaryObjectOfInterest(Ship);
        Pilot.LookingController.SetObjectOfInterestIndefinitely(cameraDemo!.Transform);
        Pilot.Say("character_celebrate_short");
        yield return Wait.Seconds(2);

        // Waits until the coughing is over. Only then does a tap on the hero mean pushing, and a
        // time-out start the reminder.
        yield return StartRoutine(PlayTimeOutMidOutro());
        canPushSpaceShuttle = true;
    }

    /// <summary>He has understood, and comes to push.</summary>
    private void StopReminder()
    {
        // Null if he is tapped before the first time-out. A stopped routine doesn't reach its own
        // end, so the shaking and the engine are ended here by hand.
        reminder?.Stop();
        Ship.KillTweens();
        Shuttle.SpaceShip.TurnEngineOff();
    }

    private IEnumerator PlayTimeOutMidOutro()
    {
        fires.ForEach(static fire => fire.SceneObject.SetActive(false));
        Shuttle.SpaceShip.TurnEngineOn();
        Ship.Fire("shuttle_engine_boost");
        yield return Wait.Seconds(2);

        Hero.LookingController.SetTemporaryObjectOfInterest(Ship);
        Ship.Fire("shuttle_engine_break");
        Pilot.Say("character_uh_oh");
        Array.ForEach(Shuttle.FireSnapPegs, static peg => VisualEffects.Instance?.DoDustExplosion(peg.Transform.Position, 5, 1));
        // Yields until the shaking is over, so the engine falls silent after it.
        yield return Ship.ShakeRotation(new Vector3(0, 0, 10), 1);

        Shuttle.SpaceShip.TurnEngineOff();
        Pilot.Animator.SetTrigger("NegativeReaction");
        Pilot.Say("character_uh_oh");
        Hero.LookingController.SetTemporaryObjectOfInterest(cameraDemo!.Transform);
        yield return Wait.Seconds(0.2f);

        Hero.Say("voltan_uhoh");
        Hero.Animator.SetTrigger("NegativeReaction");
        yield return Wait.Seconds(0.6f);
    }

    private IEnumerator PlayOutro()
    {
        CameraFocus(Hero.Transform, Ship);
        // Off while Push moves the mission through the world. LetGo turns it on again and also
        // takes back IsKinematic and the pushing animation, so these belong together.
        EndlessSpaceGenerator.Instance?.Enabled = false;
        Hero.Animator.SetBool("isPushingSpaceShuttle", true);
        Boots.IsKinematic = true;
        Shuttle.SpaceShip.TurnEngineOn();
        Ship.Fire("shuttle_engine_boost");
        Ship.RotateLocalTo(new Vector3(0, 90, 0), 2).Ease(Ease.Linear);
        Hero.Say("voltan_effort");
        Pilot.Say("character_cheer");
        yield return StartRoutine(Push());

        LetGo();
        CameraFocus(Hero.Transform, Hero.Transform);
        Hero.Say("voltan_yay");
        Hero.WaveAt(Ship);
        Pilot.Say("character_triumph_long");
        // Push leaves the speed of its last frame here, so the ship flies on without a jolt.
        StartRoutine(Departure.FlyAway(Shuttle.SpaceShip, Transform, pushingSpeed));
        yield return Wait.Seconds(1.5f);

        SpaceExploreMasterController.Instance?.DoMissionEndCelebration();
        Hero.Leave(this);
    }

    /// <summary>He takes a run-up.</summary>
    private IEnumerator Push()
    {
        float pushed = 0;
        // Begins with one frame already elapsed, so the first step moves something, and stops
        // before the full time, a little short of the 25 units.
        for (float elapsed = Time.Delta; elapsed < PushingSeconds; elapsed += Time.Delta)
        {
            Hero.ResetIdleTimeOut();
            // The curve gives the whole way so far, and what is already pushed is taken off. At
            // 0.2 with 4 units done, the step is 25 * 0.2 - 4 = 1, which in a frame of 0.02
            // seconds is a speed of 50. Back.In first dips below zero, so early steps go
            // backwards: that is the run-up.
            float step = PushingWay * quillory.Easing.Back.In(elapsed / PushingSeconds) - pushed;
            pushed += step;
            pushingSpeed = step / Time.Delta;
            cameraDemo!.OverrideSmoothingThisFrame(SecondsToFollowPush);
            // Moves the mission with the ship in it. HoldPoint is read after this, so he follows
            // the ship's new place and not that of the last frame.
            Transform.Position += new Vector3(step, 0, 0);
            // X is taken over exactly, so he doesn't lag behind the ship; Y and Z close in softly,
            // by 0.4 of the gap in a frame of 0.02 seconds. The cap at 1 keeps a slow frame from
            // overshooting.
            Boots.Transform.Position =
                Vector3.Lerp(Boots.Transform.Position, Shuttle.HoldPoint, MathF.Min(1, Time.Delta * 20)) with { X = Shuttle.HoldPoint.X };
            // Set anew each frame, 5 units ahead of the moving ship, so he doesn't arrive while he
            // pushes.
            Boots.SetDestination(Shuttle.HoldPoint + new Vector3(5, 0, 0), forwardTiltMode: false);
            yield return null;
        }
    }

    private void LetGo()
    {
        Boots.IsKinematic = false;
        Boots.SetCurrentSpeed(0);
        // His own place becomes the destination, or he would still head for the point ahead of the
        // ship.
        Boots.SetDestination(Boots.Transform.Position, forwardTiltMode: false);
        Hero.Animator.SetBool("isPushingSpaceShuttle", false);
        EndlessSpaceGenerator.Instance?.Enabled = true;
    }
}
