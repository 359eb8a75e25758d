/*
 * Plays the scenes of the satellite mission as routines: it arrives and is struck apart, rattles
 * once it is rebuilt, is mended with the spanner and drifts off. The steps are held together by
 * waits that run beside movements, animations and sounds, so a changed duration usually has to be
 * changed in its counterpart too. Pieces can't be dragged while they arrive and fall apart, are
 * freed at the end of the intro, and are locked again when the rebuilt satellite is shown. Shorter
 * routines such as Rattle and HoldOn are waited for, while StandAside and DriftAway run alongside.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <content>What is only watched: how it breaks, how it still doesn't work, and how it is mended.</content>
internal sealed partial class BrokenSatelliteDishActivityController
{
    /// <summary>
    /// Shared by satellite and asteroid. It must stay above 2, because the asteroid starts two
    /// seconds in and flies for the rest, 1.65 seconds.
    /// </summary>
    private const float SecondsToArrive = 3.65f;
    /// <summary>
    /// Both the length of the drift and the wait before dragging is allowed again.
    /// </summary>
    private const float SecondsToFallApart = 1.5f;
    private const float DriftSpeed = 0.7f;

    // As the mission sees them.
    private static readonly Vector3 Working = new(1.6f, -1.2f, 0);
    private static readonly Vector3 HerosPlace = new(-4.6f, -0.4f, 0);
    private static readonly Vector3 ComesFrom = new(9, -4, 3);
    private static readonly Vector3 AsteroidFrom = new(-9, 8, 4);
    private static readonly (Vector3 Place, Vector3 Turn) DishDrifts = (new(4.3f, 1.5f, 0), new(10, 180, 24));
    private static readonly (Vector3 Place, Vector3 Turn) RedDrifts = (new(-0.6f, 1.9f, 0), new(0, 180, -20));
    private static readonly (Vector3 Place, Vector3 Turn) GreyDrifts = (new(1.5f, -3, 0), new(0, 180, 12));

    [Required] public Asteroid? asteroid;

    /// <summary>In the middle of all that happens.</summary>
    [Required] public Transform? focusGamePlay;

    private IEnumerator PlayIntro()
    {
        CameraFocus(Hero.Transform, focusGamePlay!, SeenArea);
        greyBrick!.Transform.LocalPosition = ComesFrom;
        greyBrick.Transform.LocalEulerAngles = new Vector3(0, 180, 14);
        greyBrick.Transform.MoveLocalTo(Working, SecondsToArrive).Ease(Ease.OutQuad);
        greyBrick.Transform.RotateLocalTo(new Vector3(0, 180, 0), SecondsToArrive);
        pieces.ForEach(static piece => piece.CanDrag = false);
        // Red goes onto grey and the dish onto red. Only the grey brick is given a movement, so
        // the other two have to be joined to it to arrive as one satellite.
        redBrick!.TryConnectTo(greyBrick);
        dish!.TryConnectTo(redBrick);
        dish.PlayDishEffects();
        Hero.SayAfter(0.3f, "voltan_wow");
        // Not waited for: if the child holds on to him, the asteroid still comes on time.
        StartRoutine(StandAside());
        yield return Wait.Seconds(2);

        Hero.LookingController.SetTemporaryObjectOfInterest(dish.Transform);
        asteroid!.Transform.LocalPosition = AsteroidFrom;
        asteroid.SceneObject.SetActive(true);
        asteroid.SetAngularVelocity(new Vector3(200, 130, 0));
        // Ends at (1.2, 0.4, 0), just as the satellite comes to rest at Working, so FallApart
        // starts at the moment of the blow.
        asteroid.Transform.MoveLocalTo(Working + new Vector3(-0.4f, 1.6f, 0), SecondsToArrive - 2).Ease(Ease.Linear);
        yield return Wait.Seconds(SecondsToArrive - 2);

        FallApart();
        yield return Wait.Seconds(SecondsToFallApart);
        CameraFocus(Hero.Transform, focusGamePlay!);
        // Only now, with the drift over, so that a finger and the drift don't pull at the same
        // piece.
        pieces.ForEach(static piece => piece.CanDrag = true);
        dish.PlayBrokenEffects();
    }

    /// <summary>As soon as the child lets go of him he makes room.</summary>
    private IEnumerator StandAside()
    {
        while (Hero.IsDragged)
        {
            yield return null;
        }

        Hero.FlyToDestination(Transform.Position + HerosPlace);
    }

    private void FallApart()
    {
        Transform.Fire("satellite_break");
        dish!.StopPlayDishEffects();
        asteroid!.Explode(new Vector3(1, -0.6f, 0));
        Hero.Animator.SetTrigger("FreakOut");
        Hero.SayAfter(0.2f, "voltan_uhoh");
        VisualEffects.Instance?.ShakeCamera(0.2f, 1);
        // The last number is the count of turns handed to Drift; it differs for each piece, so
        // they don't tumble in step.
        FallOff(dish, DishDrifts, 3);
        FallOff(redBrick!, RedDrifts, 1);
        FallOff(greyBrick!, GreyDrifts, 2);
    }

    private void FallOff(SatellitePiece piece, (Vector3 Place, Vector3 Turn) end, int turns)
    {
        Drift(piece.ConnectivityAgent, end, SecondsToFallApart, turns);
        piece.Rotate(isLoose: true);
    }

    /// <summary>All together again: and it only rattles and puffs.</summary>
    private IEnumerator PlayMidIntro()
    {
        Hero.Say("voltan_yay");
        Hero.Animator.SetTrigger("Happy");
        pieces.ForEach(static piece => piece.CanDrag = false);
        Transform root = dish!.Root.Transform;
        // The root is moved so that the whole satellite comes along, whichever piece the child
        // built upon. It goes under the mission first, because Working is a place in the mission's
        // own space.
        root.SetParent(Transform);
        root.MoveLocalTo(Working, 2).Ease(Ease.OutQuad);
        root.RotateLocalTo(new Vector3(0, 180, 0), 2);
        Hero.FlyToDestination(Transform.ToWorldPoint(Working) + new Vector3(-3, 0.6f, 0));
        CameraFocus(Hero.Transform, focusGamePlay!);
        // As long as the move and the turn above, so the rattling starts from rest.
        yield return Wait.Seconds(2);

        yield return StartRoutine(Rattle());
        yield return Wait.Seconds(0.75f);

        Hero.Say("voltan_unsatisfied");
        Hero.Animator.SetTrigger("NegativeReaction");
        yield return Wait.Seconds(1);

        // Whoever is about to mend it needs no more telling.
        dish.StopPlayDishEffects();
        Hero.LookingController.SetTemporaryObjectOfInterest(cameraDemo!.Transform);
        Hero.Animator.SetTrigger("DrawSpanner");
        Hero.Transform.Fire("wrench_draw");
        // The spanner appears 0.45 seconds into the drawing animation; the other 1.55 fill up two
        // seconds before he turns to the dish.
        yield return Wait.Seconds(0.45f);
        Hero.ShowSpanner(true);
        yield return Wait.Seconds(1.55f);
        Hero.LookingController.SetTemporaryObjectOfInterest(dish.Transform);
    }

    /// <summary>Nobody has touched anything for a while.</summary>
    private IEnumerator PlayMidIntroTimeout()
    {
        yield return StartRoutine(Rattle());
        Hero.LookingController.SetTemporaryObjectOfInterest(dish!.Transform);
        yield return Wait.Seconds(0.5f);
        Hero.Say("voltan_unsatisfied");
    }

    private IEnumerator Rattle()
    {
        Transform root = dish!.Root.Transform;
        for (int i = 0; i < 2; i++)
        {
            Hero.LookingController.SetTemporaryObjectOfInterest(dish.Transform);
            dish.Transform.Fire("satellite_broken_shake");
            // Shaking the root moves all joined pieces. Two strong shakes of 21 degrees come
            // first, then a puff with a weaker one of 10.
            yield return root.ShakeRotation(new Vector3(0, 0, 21), 1);
            yield return Wait.Seconds(0.2f);
        }

        VisualEffects.Instance?.DoDustExplosion(dish.Transform.ToWorldPoint(new Vector3(0, 0.5f, 0.15f)), 5, 0.5f);
        dish.Transform.Fire("character_farts");
        yield return root.ShakeRotation(new Vector3(0, 0, 10), 0.25f);
    }

    private IEnumerator PlayOutro()
    {
        Hero.ShowSpanner(true);
        Hero.Say("voltan_busy_whistle");
        Hero.LookingController.SetTemporaryObjectOfInterest(dish!.Transform, 6);
        Hero.Animator.SetTrigger("WrenchWithSpanner");
        Hero.Transform.Fire("wrench_repair");
        // HoldOn takes the place of a plain wait here, as he would otherwise be free to float off
        // or grow idle during the repair.
        yield return StartRoutine(HoldOn(4.2f));

        Hero.Animator.SetTrigger("HitWithSpanner");
        yield return StartRoutine(HoldOn(0.45f));
        Hero.Transform.Fire("wrench_hit_satellite");
        yield return StartRoutine(HoldOn(1.05f));

        // Reached only after all three holds, 4.2 + 0.45 + 1.05 = 5.7 seconds; a scene stopped
        // before that leaves the satellite unrepaired.
        isRepaired = true;
        dish.StopPlayDishEffects();
        dish.PlayDishEffects();
        Hero.Animator.SetTrigger("HideSpanner");
        Hero.Transform.Fire("wrench_hide");

        // It drifts past behind him.
        StartRoutine(DriftAway());
        // One unit toward the viewer, which leaves room for the satellite to pass.
        Boots.SetDestination(Boots.Transform.Position - Vector3.UnitZ, forwardTiltMode: false);
        yield return Wait.Seconds(0.2f);

        SpaceExploreMasterController.Instance?.DoMissionEndCelebration();
        yield return Wait.Seconds(0.2f);

        // 0.4 seconds after the hiding animation was triggered, so that the spanner doesn't vanish
        // from his hand at its start.
        Hero.ShowSpanner(false);
        yield return Wait.Seconds(1.6f);

        Hero.Leave(this);
    }

    /// <summary>He stays at the dish, whoever else wants him, and keeps looking at it.</summary>
    private IEnumerator HoldOn(float seconds)
    {
        Vector3 place = dish!.Transform.Position + new Vector3(-1.25f, 0.2f, -0.1f);
        // The destination is given anew each frame, which overrides whatever else sent him
        // elsewhere. While he is dragged it is left out, but the time runs on, so a child holding
        // him can't stall the scene.
        for (float elapsed = 0; elapsed < seconds; elapsed += Time.Delta)
        {
            Hero.ResetIdleTimeOut();
            if (!Hero.IsDragged)
            {
                Boots.SetDestination(place, forwardTiltMode: false);
            }

            yield return null;
        }
    }

    /// <summary>
    /// Has no end of its own and goes on until the routine is stopped, so waiting for it would keep
    /// PlayOutro from ever reaching Leave.
    /// </summary>
    private IEnumerator DriftAway()
    {
        while (true)
        {
            // Moves the mission's own transform, and the satellite with it as its child: 0.7 units
            // left and 0.7 up each second, whatever the frame rate.
            Transform.Position += new Vector3(-1, 1, 0) * (DriftSpeed * Time.Delta);
            yield return null;
        }
    }
}
