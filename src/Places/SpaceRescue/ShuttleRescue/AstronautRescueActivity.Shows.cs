using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <content>What is only watched: the hit, the engine that coughs, and how the hero pushes.</content>
internal sealed partial class AstronautRescueActivity
{
    private const float SecondsToArrive = 3;
    private const float SecondsToDrift = 3;
    private const float PushingAcceleration = 4.5f;
    private const float PushingSeconds = 3.4f;

    private static readonly string[] Cries = ["character_shocked", "character_startled", "character_dizzy"];

    // As the mission sees them.
    private static readonly Vector3 ComesFrom = new(-13, -3.4f, 5);
    private static readonly Vector3 Arrives = new(0.4f, -0.4f, 0.9f);
    private static readonly Vector3 AsteroidFrom = new(9, 9, 4);
    private static readonly Vector3 HerosPlace = new(-5, 0.6f, 0);
    private static readonly Vector3 Straight = new(0, 102, 0);
    private static readonly Vector3 Damaged = new(0, 112, 9);
    private static readonly (Vector3 Place, Vector3 Turn) DoorDrifts = (new(-1.9f, 2.2f, 0), new(24, 30, -26));
    private static readonly (Vector3 Place, Vector3 Turn) PilotDrifts = (new(4.4f, 1.2f, 0), new(0, 190, -14));
    private static readonly (Vector3 Place, Vector3 Turn)[] FlamesDrift = [(new(-2.5f, -3, 0), new(0, 0, 40)), (new(3.1f, -2.9f, 0), new(0, 0, -30))];

    [Required] public Asteroid? asteroid;

    /// <summary>In the middle of all that happens.</summary>
    [Required] public Transform? midPosition;

    private float pushingSpeed;

    /// <summary>Right behind its engine.</summary>
    private Vector3 HoldPoint => Ship.ToWorldPoint(new Vector3(0, 0.1f, -2.35f)) with { Z = 0 };

    private IEnumerator Intro()
    {
        CameraFocus(midPosition!, midPosition!);
        Ship.SetParent(Transform);
        Ship.LocalPosition = ComesFrom;
        Ship.LocalEulerAngles = Straight + new Vector3(0, -30, 0);
        astronaut.AttachToPeg(astronautSnapPeg!);
        astronaut.SetHelmetActive(false);
        Pose(astronaut, "isSitting");
        for (int i = 0; i < flames.Count; i++)
        {
            flames[i].AttachToPeg(flamePegs[i]);
        }

        pieces.ForEach(static piece => piece.CanDrag = false);
        spaceShip!.TurnEngineOn();
        Ship.MoveLocalTo(Arrives, SecondsToArrive).Ease(Ease.OutQuad);
        Ship.RotateLocalTo(Straight, SecondsToArrive);
        StartRoutine(StandAside());
        yield return Wait.Seconds(0.3f);

        astronaut.Say("character_yoohoo");
        yield return Wait.Seconds(0.6f);

        Hero.WaveAt(Ship);
        Hero.Say("voltan_hi");
        asteroid!.Transform.LocalPosition = AsteroidFrom;
        asteroid.SceneObject.SetActive(true);
        asteroid.SetAngularVelocity(new Vector3(160, 170, 0));
        asteroid.Transform.MoveLocalTo(Arrives + new Vector3(1, 1.5f, 0), SecondsToArrive - 0.9f).Ease(Ease.Linear);
        yield return Wait.Seconds(1.1f);

        astronaut.Say("character_uh_oh");
        astronaut.LookingController.SetTemporaryObjectOfInterest(asteroid.Transform);
        yield return Wait.Seconds(1);

        FallApart();
        yield return Wait.Seconds(SecondsToDrift / 2);

        Pose(astronaut, "isFloatingInSpace");
        yield return Wait.Seconds(SecondsToDrift / 2);

        CameraFocus(Hero.Transform, midPosition!);
        pieces.ForEach(static piece => piece.CanDrag = true);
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
        VisualEffects.Instance?.ShakeCamera(0.25f, 1);
        spaceShip!.TurnEngineOff();
        Ship.RotateLocalTo(Damaged, 2).Ease(Ease.OutBack);
        Ship.PunchPosition(new Vector3(-0.3f, -0.5f, 0), 1);

        Transform.Fire("shuttle_eject_crew");
        astronaut.Say(Rng.Pick(Cries));
        astronaut.SetHelmetActive(true);
        astronaut.SetSitting(false);
        astronaut.Animator.SetBool("isFalling", true);
        After(SecondsToDrift / 2, () => astronaut.Animator.SetBool("isFalling", false));
        Drift(astronaut.DragAndConnectAgent, PilotDrifts, 2);

        OwnDoor.SetActive(false);
        brokenDoor!.SceneObject.SetActive(true);
        brokenDoor.Transform.SetPositionAndRotation(OwnDoor.Transform.Position, OwnDoor.Transform.Rotation);
        Drift(brokenDoor, DoorDrifts, 1);
        for (int i = 0; i < flames.Count; i++)
        {
            Drift(flames[i], FlamesDrift[i], 1 + i);
        }
    }

    private void Drift(DragAndConnectAgent piece, (Vector3 Place, Vector3 Turn) end, int turns)
    {
        if (piece.AttachedPeg.Exists())
        {
            piece.RemoveFromPeg();
        }

        piece.Transform.SetParent(Transform);
        piece.Transform.MoveLocalTo(end.Place, SecondsToDrift).Ease(Ease.OutQuad);
        StartRoutine(Tumble(piece.Transform, Rotations.FromEuler(end.Turn), SecondsToDrift, turns));
    }

    /// <summary>Everything is back in its place. The pilot starts the engine: it coughs, and is silent.</summary>
    private IEnumerator FailToStart()
    {
        Hero.ReleseHeldItem();
        astronaut.DragAndConnectAgent.CanDrag = false;
        Hero.FlyToDestination(Transform.Position + HerosPlace);
        CameraFocus(Hero.Transform, midPosition!);
        Pose(astronaut, "isSitting");
        spaceShip!.CloseDoor();
        After(0.6f, () => astronaut.SetHelmetActive(false));
        Ship.RotateLocalTo(Straight, 1.5f);
        Hero.LookingController.SetTemporaryObjectOfInterest(Ship);
        astronaut.Say("character_celebrate_short");
        yield return Wait.Seconds(2);

        yield return StartRoutine(Cough());
        canPushSpaceShuttle = true;
    }

    /// <summary>Nobody has touched anything for a while.</summary>
    private IEnumerator FailAgain()
    {
        canPushSpaceShuttle = false;
        yield return StartRoutine(Cough());
        canPushSpaceShuttle = true;
    }

    private IEnumerator Cough()
    {
        flames.ForEach(static flame => flame.SceneObject.SetActive(false));
        spaceShip!.TurnEngineOn();
        Ship.Fire("shuttle_engine_boost");
        yield return Wait.Seconds(1.4f);

        Hero.LookingController.SetTemporaryObjectOfInterest(Ship);
        Ship.Fire("shuttle_engine_break");
        astronaut.Say("character_uh_oh");
        flamePegs.ForEach(static peg => VisualEffects.Instance?.DoDustExplosion(peg.Transform.Position, 5, 1));
        yield return Ship.ShakeRotation(new Vector3(0, 0, 10), 1);

        spaceShip.TurnEngineOff();
        astronaut.Animator.SetTrigger("NegativeReaction");
        yield return Wait.Seconds(0.2f);

        Hero.Say("voltan_uhoh");
        Hero.Animator.SetTrigger("NegativeReaction");
        yield return Wait.Seconds(0.6f);
    }

    private IEnumerator PushAway()
    {
        CameraFocus(Hero.Transform, Ship);
        EndlessSpaceGenerator.Instance?.Enabled = false;
        Hero.Animator.SetBool("isPushingSpaceShuttle", true);
        Boots.IsKinematic = true;
        pushingSpeed = 0;
        Hero.Say("voltan_effort");
        Ship.RotateLocalTo(new Vector3(0, 90, 0), 1);
        yield return StartRoutine(Push(1.2f, acceleration: 0.5f));

        spaceShip!.TurnEngineOn();
        Ship.Fire("shuttle_engine_boost");
        astronaut.Say("character_cheer");
        yield return StartRoutine(Push(PushingSeconds, PushingAcceleration));

        LetGo();
        Hero.Say("voltan_yay");
        Hero.WaveAt(Ship);
        astronaut.Say("character_triumph_long");
        StartRoutine(Departure.FlyAway(spaceShip, Transform, pushingSpeed));
        yield return Wait.Seconds(1.5f);

        SpaceExploreMasterController.Instance?.DoMissionEndCelebration();
        Hero.Leave(this);
    }

    private IEnumerator Push(float seconds, float acceleration)
    {
        for (float elapsed = 0; elapsed < seconds; elapsed += Time.Delta)
        {
            Hero.ResetIdleTimeOut();
            pushingSpeed += acceleration * Time.Delta;
            Transform.Position += new Vector3(pushingSpeed * Time.Delta, 0, 0);
            Boots.Transform.Position = Vector3.Lerp(Boots.Transform.Position, HoldPoint, MathF.Min(1, Time.Delta * 20)) with { X = HoldPoint.X };
            Boots.SetDestination(HoldPoint + new Vector3(5, 0, 0), forwardTiltMode: false);
            yield return null;
        }
    }

    private void LetGo()
    {
        Boots.IsKinematic = false;
        Boots.SetCurrentSpeed(0);
        Boots.SetDestination(Boots.Transform.Position, forwardTiltMode: false);
        Hero.Animator.SetBool("isPushingSpaceShuttle", false);
        EndlessSpaceGenerator.Instance?.Enabled = true;
    }
}
