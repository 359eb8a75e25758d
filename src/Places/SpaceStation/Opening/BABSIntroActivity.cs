/*
 * Plays the opening when the scene was entered from the menu, and otherwise goes straight to its
 * end state. OnStart takes in both actors and decides; Show then cuts through cameraMappings,
 * glides to the final view, sends the alien past and starts Arrive. GoOn closes both ways by
 * handing Bristle to the sleeping activity. Barkus' arrival runs on its own beside Show, so play
 * can begin before he has finished, and his Stay is freed at the end of that chain.
 */
using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Menus;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>How the camera stands for so many seconds.</summary>
[Authored]
public sealed class TransformDurationMapping
{
    public Transform? transform;
    public float duration;
}

/// <summary>
/// The opening: one sees the station in some views while Bristle sleeps, an alien strays past, and Barkus drifts in, salutes and
/// laughs. Nobody takes the two away meanwhile; at the end the bunk gets Bristle, who sleeps on. Who doesn't come from the menu
/// finds everything as it is afterwards.
/// </summary>
public sealed class BABSIntroActivity : BusyActivity
{
    /// <summary>From each view's left to its right.</summary>
    private const float Drift = 1;
    private const float SecondsBeforeArrival = 0.6f;
    private const float QuickDamping = 0.01f;
    private const float SoftDamping = 30;

    private static readonly Vector3 OutOfSight = new(200, 0, 0);

    [Required] public SmoothCameraDriver? cameraDriver;

    /// <summary>Carries the <see cref="ICameraTarget"/> that the opening moves.</summary>
    [Required] public Transform? cameraTargetTransform;
    [Required] public MonoActor? bristleActor;
    [Required] public MonoActor? barkusActor;

    /// <summary>Where Bristle sleeps on, until somebody startles him.</summary>
    [Required] public ComposablePeggedActivity? startleSleepingActivity;

    /// <summary>Starts when Barkus has landed.</summary>
    public DesignerEvent clockAnimation = new();
    [Required] public MonoSnapPeg? sleepingPeg;
    public BehaviourDescriptor sleepingBehaviourDescriptor = Can.Sleep;

    /// <summary>Barkus comes from the first to the second.</summary>
    [Required] public List<Transform> pathPositions = [];
    [Required] public Transform? landingPosition;

    /// <summary>Units per second.</summary>
    public float travellingSpeed = 5;
    [Required] public SceneObject? alienActor;
    [Required] public Transform? alienSpawnPosition;

    /// <summary>How far it strays to the side.</summary>
    public float alienPositionDelta;
    public float alienMovementTime = 3;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor laughBehaviourDescriptor = Can.Laugh;
    public BehaviourDescriptor salutBehaviourDescriptor = Can.Do(Emotions.Salute);
    public TransformDurationMapping[] cameraMappings = [];
    public TransformDurationMapping finalCameraMapping = new();
    public SoundData? introSoundData;
    public string mainMusicCustomEvent = "";
    [Required] public SpriteRenderer? blackFadeOverlay;
    public float fadeDuration = 0.35f;

    /// <summary>Is on as long as the opening runs.</summary>
    [Required] public SceneObject? blockerObject;

    public string mainMenuScene = UICONST.GetSceneName(SceneName.MainMenu);

    /// <summary>
    /// Set by GoOn, so OnDestroy can tell a cancelled opening from a finished one.
    /// </summary>
    private bool isOver;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        Stay bristle = TakeIn(bristleActor!);
        Stay barkus = TakeIn(barkusActor!);
        // Without the menu Barkus stands at his landing place at once, and Greet and GoOn do what
        // the show would have come to.
        if (!sceneLoadingService.ComesFrom(mainMenuScene))
        {
            Put(barkusActor!, landingPosition!.Position);
            barkus.Free();
            Greet();
            GoOn(bristle);
            return;
        }

        if (introSoundData != null)
        {
            audioService.PlaySoundData(introSoundData);
        }

        ICameraTarget view = cameraTargetTransform!.SceneObject.Get<ICameraTarget>()!;
        // Set before the view is added, so that the camera driver already has the quick value for
        // the first cut.
        cameraDriver!.SetPositionDamping(QuickDamping);
        director.AddNewCameraTarget(view);
        bristle.Activate(sleepingBehaviourDescriptor);
        sleepingPeg!.PegActor(bristleActor!, "base", matchRotation: true);
        // Stays off until the last step of Arrive, so that he doesn't walk about while he waits
        // out of sight.
        barkusActor!.SwitchWalkingOff();
        Put(barkusActor!, OutOfSight);
        StartRoutine(Show(view, bristle, barkus));
    }

    protected override void OnDestroy()
    {
        if (!isOver)
        {
            Log.Info("IntroAnimation was canceled.");
        }
    }

    private IEnumerator Show(ICameraTarget view, Stay bristle, Stay barkus)
    {
        // Changes of view happen under black: with a fade of 0.35 seconds, a view of 2.2 waits
        // 1.85 and then darkens. The last one isn't darkened, since the glide to the final view
        // starts from it.
        for (int i = 0; i < cameraMappings.Length; i++)
        {
            TransformDurationMapping shot = cameraMappings[i];
            blackFadeOverlay!.FadeTo(0, fadeDuration);
            LookFrom(shot);
            if (i == cameraMappings.Length - 1)
            {
                yield return Wait.Seconds(shot.duration);
                break;
            }

            yield return Wait.Seconds(MathF.Max(0, shot.duration - fadeDuration));
            yield return blackFadeOverlay!.FadeTo(1, fadeDuration);
        }

        // The last drift runs 0.2 seconds longer than its view and would pull at X against the
        // glide.
        cameraTargetTransform!.KillTweens();
        cameraTargetTransform!.MoveTo(finalCameraMapping.transform!.Position, finalCameraMapping.duration).Ease(Ease.InOutSine);
        cameraTargetTransform!.RotateTo(finalCameraMapping.transform!.Rotation, finalCameraMapping.duration).Ease(Ease.InOutSine);
        SceneObject alien = alienActor!.Spawn(alienSpawnPosition!.Position, alienActor!.Transform.Rotation);
        alien.Transform.MoveXTo(alienSpawnPosition!.Position.X + alienPositionDelta, alienMovementTime).Ease(Ease.Linear).OnComplete(alien.Destroy);
        // With a glide of 2.2 seconds Barkus sets out after 1.6, and the camera is handed over at
        // 2.1. A glide shorter than 0.6 gives no wait here.
        yield return Wait.Seconds(MathF.Max(0, finalCameraMapping.duration - SecondsBeforeArrival));
        Arrive(barkus);
        yield return Wait.Seconds(0.5f);
        cameraDriver!.SetPositionDamping(SoftDamping);
        director.RemoveCameraTarget(view);
        GoOn(bristle);
    }

    /// <summary>The child may play. The sleeper changes hands and never notices.</summary>
    private void GoOn(Stay bristle)
    {
        isOver = true;
        blockerObject!.SetActive(false);
        // The peg is emptied and Bristle freed before the same two go to the sleeping activity.
        sleepingPeg!.UnpegActor();
        bristle.Free();
        startleSleepingActivity!.Put(bristleActor!, sleepingPeg!);
    }

    private void Greet()
    {
        clockAnimation.Raise();
        audioService.TriggerCustomEvent(mainMusicCustomEvent, Transform);
    }

    /// <summary>Each view drifts a little.</summary>
    private void LookFrom(TransformDurationMapping shot)
    {
        const float longer = 0.2f;
        Transform eye = cameraTargetTransform!;
        eye.KillTweens();
        // Starts half a unit left of the view and ends half a unit right of it: at X 3, from 2.5
        // to 3.5. The extra 0.2 seconds keep the eye moving until the cut.
        eye.SetPositionAndRotation(shot.transform!.Position - new Vector3(Drift / 2, 0, 0), shot.transform!.Rotation);
        eye.MoveXTo(shot.transform!.Position.X + Drift / 2, shot.duration + longer).Ease(Ease.OutQuad);
    }

    /// <summary>
    /// Each step waits for the one before: flight, jump, salute, laugh. Clock and music start on
    /// landing, and after the laugh he may walk and be taken by others. The chain is tied to his
    /// Stay. pathPositions needs at least two points.
    /// </summary>
    private void Arrive(Stay barkus)
    {
        IActor actor = barkus.Actor;
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Put(actor, pathPositions[0].Position);
        anchoring.SetRotation(Rotations.FromEuler(0, 180, 0));
        anchoring.MoveAnchorTo(pathPositions[1].Position, travellingSpeed, Ease.OutQuad, true, AnchoringComponent.OwnAnchor,
            PathType.Linear, false).Take(1)
            .SelectMany(_ => jumpToBehaviourDescriptor.MoveTo(actor, landingPosition!.Position))
            .SelectMany(_ =>
            {
                Greet();
                return salutBehaviourDescriptor.Play(actor);
            })
            .SelectMany(_ => laughBehaviourDescriptor.Play(actor))
            .Subscribe(_ =>
            {
                actor.SwitchWalkingOn();
                barkus.Free();
            })
            .AddTo(barkus);
    }

    /// <summary>
    /// Goes through the anchoring component instead of the transform, as the flight in Arrive does.
    /// </summary>
    private static void Put(IActor actor, Vector3 place) =>
        actor.GetActorComponent<IAnchoringComponent>()!.SetPosition(place, AnchoringComponent.OwnAnchor);
}
