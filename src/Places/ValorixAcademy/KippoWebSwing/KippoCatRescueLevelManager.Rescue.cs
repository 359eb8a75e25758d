/*
 * Takes a cat from its bubble to the ground and then up out of the picture. `AddLevelCat` calls
 * `Reach` for the first hero at the cat; from there either `Carry` brings it down in the hero's
 * arms or it jumps down by itself, and both ways meet in `Land`. `Land` lowers `wanted`, which
 * `PlayLevels` watches, and starts `FlyHome` without waiting for it. The hero's part hangs on the
 * hero's stay and the flight on the cat's, so each ends with its own stay.
 */
using Bravonauts.Areas;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What becomes of a cat from the moment when a hero reaches it until it flies home.</summary>
public sealed partial class KippoCatRescueLevelManager
{
    private const float SecondsUntilCheers = 0.2f;

    /// <summary>Behind it grow bushes and trees.</summary>
    private const float FarthestGround = 4;
    private const float BoardDepth = -3;
    private const float SecondsOfBoard = 2;
    private const float RiseHeight = 60;
    private const float SecondsOfRise = 4;

    /// <summary>Just past the lower right corner of the picture.</summary>
    private static readonly Vector2 BoardStart = new(1.1f, -0.1f);

    /// <summary>The heroes who reach it, one after the other.</summary>
    private Observable<IActor> ActorFound(Rescuable cat) =>
        cat.Area.ActorEntrances().Where(actor => persistentActorMappings.Exists(hero => hero.Actor == actor));

    /// <summary>
    /// Runs once for a cat, as `AddLevelCat` takes one entrance. The calling stops first, so that
    /// no wave starts while the cat is carried or jumps. If the hero can't be borrowed, the rescue
    /// counts all the same and the cat goes down alone.
    /// </summary>
    private void Reach(Rescuable cat, IActor hero)
    {
        cat.Help.Dispose();
        cat.Actor.RemoveTrait(Traits.Objective);
        cat.ForceField.Destroy();
        Particles.Bubbles.Spawn(cat.GetPosition() + Heart, Quaternion.Identity);
        After.Seconds(SecondsUntilCheers).Subscribe(_ => Cheer()).AddTo(this);
        if (Borrow(hero, UrgencyLevel.High) is { } rescuer)
        {
            Carry(cat, rescuer);
        }
        else
        {
            audioService.PlaySoundGroup(catRescueSoundGroup, cat.GetPosition());
            JumpDownStream(cat).Subscribe(_ => Land(cat)).AddTo(cat.Stay);
        }
    }

    private void Cheer()
    {
        sceneEventsController.OneShot(rescuedOneShotSceneEvent!);
        audioService.PlaySoundGroup(celebrationSoundGroup, Transform.Position);
        sceneEventsController.OneShot(confettiOneShotSceneEvent!);
    }

    private void Carry(Rescuable cat, Stay rescuer)
    {
        IActor hero = rescuer.Actor;
        hero.SwitchWalkingOff();
        // The cat is in the hero's hand before the hero jumps, so it comes along to the safe
        // ground.
        LetHold(hero, cat.Actor, "base", holdBehaviourDescriptor.Run<IHoldActorBehaviour>(hero).Behaviour);
        Vector3 safeGround = FallTargetCalculator.FindTopInBody(hero.GetActorComponent<IAnchoringComponent>()!, groundLayerMask, blockFallingLayerMask: 0)
            ?? FindSafeGround(hero.Place());
        audioService.PlaySoundGroup(catRescueSoundGroup, safeGround);
        Observable<Unit> rescue = jumpToBehaviourDescriptor.MoveTo(hero, safeGround)
            .SelectMany(_ => turnToBehaviourDescriptor.Turn(hero, mainCamera.Transform.Position))
            .SelectMany(_ => happyBehaviourDescriptor.Play(hero))
            .SelectMany(_ =>
            {
                // Let go before `JumpDownStream` runs, because that reads where the cat is now and
                // moves the cat itself. Done any earlier, the cat would be left behind by the
                // jump.
                hero.GetActorComponent<INewInventoryComponent>()?.RemoveActor(cat.Actor, this, free: false);
                return JumpDownStream(cat);
            })
            .Do(_ => Land(cat))
            .SelectMany(_ => happyBehaviourDescriptor.Play(hero));

        // Also when the level ends in the middle of it, and the cat with it.
        rescuer.FreeAfter(rescue);
    }

    /// <summary>Where there is none, right below.</summary>
    private Vector3 FindSafeGround(Vector3 place) => FallTargetCalculator.GetGroundTargetData(
        place,
        groundLayerMask,
        blockFallingLayerMask: 0,
        obstacleLayerMask,
        mainCamera,
        areaService,
        preferredFallAreaTraits: [],
        unpreferredFallAreaTraits: [],
        zStepDistance: 10,
        zStepsFromActor: 20,
        radius: 0.5f,
        maxWorldZ: FarthestGround)?.FallTarget ?? place with { Y = 0 };

    /// <summary>
    /// The target is worked out when this is called, not when the jump is subscribed to, so call it
    /// when the cat is where it shall jump from.
    /// </summary>
    private Observable<Unit> JumpDownStream(Rescuable cat)
    {
        Vector3 from = cat.GetPosition();
        return jumpToBehaviourDescriptor.MoveTo(cat.Actor,
            CatLandings.GetRescuableJumpToTarget(from, mainCamera, groundLayerMask, obstacleLayerMask) ?? FindSafeGround(from));
    }

    /// <summary>
    /// The level can be won here while the cat is still on its way home. With the default fade,
    /// `RemoveCats` comes about 2.5 seconds after the last wanted cat lands, sooner than the 2
    /// seconds of the board and 4 of the rise are over; the picture is covered by then.
    /// </summary>
    private void Land(Rescuable cat)
    {
        rescueCounterController!.FoundActor();
        sceneEventsController.OneShot(rescuedOneShotSceneEvent!);
        FlyHome(cat);

        // One more than the level asked for doesn't count for the next.
        wanted = Math.Max(0, wanted - 1);
    }

    private void FlyHome(Rescuable cat)
    {
        Transform body = ((MonoActor)cat.Actor).Transform;
        turnToBehaviourDescriptor.Turn(cat.Actor, mainCamera.Transform.Position)
            .SelectMany(_ => rescuableActorSignalBehaviourDescriptor.Play(cat.Actor))
            .SelectMany(_ => CallBoard(cat))
            .SelectMany(board => jumpToBehaviourDescriptor.MoveTo(cat.Actor, PegOf(board).ApproachPosition()).Select(_ => board))
            .SelectMany(board =>
            {
                // The board hangs on the cat and not the other way round, so moving the cat's body
                // lifts both.
                board.Transform.SetParent(body);
                return body.MoveTo(body.Position + new Vector3(0, RiseHeight, 0), SecondsOfRise).Ease(Ease.InSine).ToObservable();
            })
            .Subscribe(_ => cat.Actor.DestroyIt())
            .AddTo(cat.Stay);
    }

    private Observable<SceneObject> CallBoard(Rescuable cat)
    {
        // `ViewportToWorld` wants the distance from the camera, not a world Z: a camera at Z -13
        // gives 10 for a board at -3. The board then glides to the cat's X and Y but stays at that
        // depth.
        float depth = MathF.Abs(mainCamera.Transform.Position.Z - BoardDepth);
        SceneObject board = hoverboardPrefab!.Spawn(mainCamera.ViewportToWorld(new Vector3(BoardStart, depth)), Rotations.FromEuler(0, 180, 0));
        cat.Stay.Undo(board.Destroy);
        return board.Transform.MoveTo(cat.GetPosition() with { Z = BoardDepth }, SecondsOfBoard).Ease(Ease.OutSine).ToObservable().Select(_ => board);
    }

    private static ISnapPeg PegOf(SceneObject board) => board.GetInChildren<ISnapPeg>()!;
}
