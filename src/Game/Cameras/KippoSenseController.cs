/*
 * Chains timed steps into one stream: Begin sets the scene, time slows, a second camera travels
 * from the main camera's place to the hero, waits, travels back, and End restores everything. The
 * main camera's place and rotation, read at the start, are handed from step to step as the way
 * back. OnUpdate works beside the chain while canTrackMovement is set and draws the close-up
 * camera after a moving hero. Tweens and waits count real time, because the run itself changes
 * Time.Scale. OnWake must come first: it fetches the anchoring and the field of view that the
 * steps read.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>The hero senses danger: time slows down, the camera closes in on the hero, all else turns blue, and then it is over.</summary>
public sealed class KippoSenseController : Component
{
    private const string KippoMusicQue = "KippoSenseMusic";
    /// <summary>
    /// Share of the remaining gap closed per real second, so the pull weakens as the camera gets
    /// near.
    /// </summary>
    private const float PanSpeed = 4;
    private const float AboveMiddle = 0.55f;
    private const float BlueAlpha = 0.56f;

    [Required] public MonoActor? kippoActor;
    public float showDuration = 0.35f;
    public float hideDuration = 0.35f;
    public float middleDelay = 0.45f;
    public Ease showEasing = Ease.InElastic;
    public Ease hideEasing = Ease.OutBounce;

    /// <summary>Time runs a tenth faster than this.</summary>
    public float slowTimeScale = 0.45f;
    /// <summary>
    /// In real seconds, like the other durations. With the defaults a run takes 0.4 + 0.2 + 0.35 +
    /// 0.45 + 0.35 = 1.75 seconds.
    /// </summary>
    public float slowTimeDuration = 0.4f;
    public float delayAfterSlowedTime = 0.2f;
    [Required] public Camera? kippoSenseCamera;

    /// <summary>How near the camera comes.</summary>
    public float zOffsetFromKippo = 13;
    [Required] public Transform? maskTransform;
    public float maskTargetSizeRatio = 0.25f;
    [Required] public SceneObject? canvasGameObject;
    public ParticleSystem? kippoTingleParticle;
    public BehaviourDescriptor turnTo = Can.TurnTo;

    /// <summary>With one of these the hero does not turn to the child.</summary>
    public List<Trait> blockFaceCameraTraits = [];
    [Required] public SceneObject? blueBG;
    [Required] public Image? blueImage;

    /// <summary>How far behind the hero the blue lies.</summary>
    public float offset = 0.2f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IInGameCameraController cameraController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IAnchoringComponent kippoAnchoring = null!;
    private Transform? particleTransform;
    /// <summary>
    /// Kept from OnWake, since each run overwrites the camera's own value, starting from the main
    /// camera's.
    /// </summary>
    private float closeFieldOfView;
    /// <summary>
    /// On from Begin until just before the way out, where OnUpdate would pull against the tween
    /// that brings the camera back.
    /// </summary>
    private bool canTrackMovement;

    private Transform Eye => kippoSenseCamera!.Transform;

    /// <summary>At what height the camera looks at the hero, and how far aside.</summary>
    private Vector2 BeforeHero
    {
        get
        {
            // Half of the way from "base" up to "drag", plus AboveMiddle: with feet at 0 and
            // "drag" at 2 the height is 1 + 0.55 = 1.55.
            Vector3 feet = kippoAnchoring.GetPosition("base");
            return new Vector2(feet.X, feet.Y + (kippoAnchoring.GetPosition("drag").Y - feet.Y) * 0.5f + AboveMiddle);
        }
    }

    /// <summary>Runs from the first subscription on, and answers once when all is as before.</summary>
    public Observable<Unit> KippoSenseStream() => Cold.Defer(() =>
    {
        Vector3 place = mainCamera.Transform.Position;
        Quaternion rotation = mainCamera.Transform.Rotation;
        Begin();
        bool isOver = false;
        // The default of 0.45 gives a time scale of 0.495.
        return TweenTimeScale(slowTimeScale * 1.1f, slowTimeDuration, Ease.InQuad)
            .SelectMany(_ => After.RealSeconds(delayAfterSlowedTime))
            .SelectMany(_ => AnimateIn(place, rotation))
            .Do(_ => FaceCamera(place))
            .SelectMany(_ => After.RealSeconds(middleDelay))
            .Do(_ => canTrackMovement = false)
            .SelectMany(_ => AnimateOut(place, rotation))
            .Take(1)

            // Before the answer, or it would undo what comes next; but also if nobody waits for it: the child's picture must come back.
            .Do(_ => PutBack(), onDispose: PutBack);

        // A finished run comes here twice, with its answer and again when disposed. The flag
        // belongs to this one run, so the second call can't reset time and cameras under whatever
        // began in between.
        void PutBack()
        {
            if (!isOver)
            {
                isOver = true;
                End();
            }
        }
    }).Share();

    /// <summary>
    /// True means that nothing blocks the turn, so an empty list lets the hero turn.
    /// </summary>
    public bool CheckBlockingTraits() => !kippoActor!.HasAny(blockFaceCameraTraits);

    protected override void OnWake() =>
        (kippoAnchoring, closeFieldOfView) = (kippoActor!.GetActorComponent<IAnchoringComponent>()!, kippoSenseCamera!.fieldOfView);

    protected override void OnUpdate()
    {
        if (!canTrackMovement)
        {
            return;
        }

        // At 60 frames a second each frame covers 4/60, about a fifteenth, of what is left. The
        // gap has no depth: how near the camera comes is up to MoveCameraIn.
        var way = new Vector3(BeforeHero - Eye.Position.XY(), 0);
        Eye.Position += Vector3.Transform(way * Time.RealDelta * PanSpeed, Eye.Rotation);
        // The particles can be gone before the run is, and the field keeps its value between runs.
        if (particleTransform is { SceneObject.IsDestroyed: false })
        {
            particleTransform.Rotation = Rotations.Look(-Eye.Forward);
        }
    }

    private void Begin()
    {
        canTrackMovement = true;
        canvasGameObject!.SetActive(true);
        audioService.TriggerCustomEvent(KippoMusicQue, Transform);
        blueBG!.Transform.Position = kippoAnchoring.GetPosition("base") + new Vector3(0, 0, offset);
        // Transparent before it is switched on, or the blue of an interrupted run would flash up.
        blueImage!.color = blueImage.color.WithAlpha(0);
        blueBG.SetActive(true);
    }

    private void End()
    {
        // Time.Scale is shared by the whole game and outlives this component, so it is reset even
        // when the objects below can no longer be touched.
        Time.Scale = 1;
        canTrackMovement = false;
        if (IsDestroyed)
        {
            return;
        }

        maskTransform!.LocalScale = Vector3.One;
        mainCamera.SceneObject.SetActive(true);
        kippoSenseCamera!.SceneObject.SetActive(false);
        cameraController.ResumeCameraMovement();
        canvasGameObject!.SetActive(false);
        blueBG!.SetActive(false);
    }

    /// <summary>
    /// Ends with its slowest part. The particles start after three quarters of the way, 0.2625
    /// seconds by default, and the hero's look goes to the camera only once all parts have ended.
    /// </summary>
    private Observable<Unit> AnimateIn(Vector3 mainCamPos, Quaternion mainCamRot) => Join.AllEnded(
    [
        ScaleMask(maskTargetSizeRatio, showDuration, showEasing),
        MoveCameraIn(mainCamPos, mainCamRot),
        After.RealSeconds(showDuration * 0.75f).Do(_ => ParticleEmmission()),
        Done(blueImage!.FadeTo(BlueAlpha, showDuration).Ease(Ease.InSine)),
    ]).Do(_ => kippoActor!.GetActorComponent<IUltimateLookingController>()
        ?.SetTemporaryObjectOfInterest(Eye, showDuration + hideDuration + middleDelay));

    /// <summary>
    /// The blue is gone after half the time, while camera, mask and time scale take all of it.
    /// </summary>
    private Observable<Unit> AnimateOut(Vector3 mainCamPos, Quaternion mainCamRot) => Join.AllEnded(
    [
        ScaleMask(1, hideDuration, hideEasing),
        Done(Eye.RotateTo(mainCamRot, hideDuration).Ease(hideEasing)),
        Done(Eye.MoveTo(mainCamPos, hideDuration).Ease(hideEasing)),
        Widen(mainCamera.fieldOfView, hideDuration, hideEasing),
        TweenTimeScale(1, hideDuration, Ease.OutQuad),
        Done(blueImage!.FadeTo(0, hideDuration * 0.5f).Ease(Ease.InSine)),
    ]);

    private Observable<Unit> MoveCameraIn(Vector3 mainCamPos, Quaternion mainCamRot)
    {
        // Place and field of view are copied before the switch, so the close-up starts from the
        // main camera's picture instead of where the last run left it.
        Eye.SetPositionAndRotation(mainCamPos, mainCamRot);
        kippoSenseCamera!.fieldOfView = mainCamera.fieldOfView;
        float depth = kippoAnchoring.GetPosition("base").Z;
        // Goes to zOffsetFromKippo before the hero, but covers at least a fifth of the distance.
        // With the hero at z 0 and the camera at −20 it stops at −13; from −10 it stops at −8, as
        // 13 would lead backward.
        float goal = depth - MathF.Min(zOffsetFromKippo, 0.8f * (depth - mainCamPos.Z));
        cameraController.PauseCameraMovement();
        kippoSenseCamera.SceneObject.SetActive(true);
        mainCamera.SceneObject.SetActive(false);

        // Straight to the hero: whoever stands far aside would otherwise be reached after a look at nothing.
        return Join.AllEnded([
            Done(Eye.RotateTo(Rotations.FromEuler(2, 0, 0), showDuration).Ease(showEasing)),
            Done(Eye.MoveTo(new Vector3(BeforeHero, goal), showDuration).Ease(showEasing)),
            Widen(closeFieldOfView, showDuration, showEasing),
        ]);
    }

    /// <summary>Narrow windows look wider than the close-up does.</summary>
    private Observable<Unit> Widen(float fieldOfView, float duration, Ease easing) =>
        Done(Tweens.Value(() => kippoSenseCamera!.fieldOfView, value => kippoSenseCamera!.fieldOfView = value, fieldOfView, duration).Ease(easing));

    private Observable<Unit> ScaleMask(float targetScale, float duration, Ease easing) =>
        Done(maskTransform!.ScaleTo(targetScale, duration).Ease(easing));

    private void ParticleEmmission()
    {
        // Without particles or a neck joint this step does nothing and the run goes on.
        if (kippoTingleParticle != null && kippoActor!.Get<PrefabReferences>()?.NeckJointTransform is { } neck)
        {
            ParticleSystem tingle = kippoTingleParticle.Spawn(neck, static made => made.usesRealTime = true);
            tingle.Transform.LocalPosition = new Vector3(0, 0.4f, 0);
            tingle.Play();
            particleTransform = tingle.Transform;
        }
    }

    private void FaceCamera(Vector3 mainCamPos)
    {
        // The turn is aimed at the main camera's place, not at the close-up camera. It has its own
        // subscription, so the run doesn't wait for it, and a failure ends in an empty stream
        // instead of breaking the run.
        if (CheckBlockingTraits() && kippoActor!.IsSeenBy(mainCamera, "base") && turnTo.Run<IMoveToBehaviour>(kippoActor!).Behaviour is { } turn)
        {
            // Whoever has the hero may have better plans.
            kippoActor!.SuggestBehaviour(castingService, turn, mainCamPos).Catch(Observable.Empty<bool>()).Subscribe().AddTo(this);
        }
    }

    /// <summary>
    /// Starts from whatever scale is current, so it serves for slowing down as well as for the
    /// return to 1.
    /// </summary>
    private static Observable<Unit> TweenTimeScale(float endValue, float duration, Ease ease) =>
        Done(Tweens.Value(static () => Time.Scale, static value => Time.Scale = value, endValue, duration).Ease(ease));

    /// <summary>All of it runs in real time, or it would slow itself down.</summary>
    private static Observable<Unit> Done<T>(T tween) where T : Tween =>
        tween.Clock(TweenClock.Real).ToObservable(emitOnKill: true).AsUnitObservable();
}
