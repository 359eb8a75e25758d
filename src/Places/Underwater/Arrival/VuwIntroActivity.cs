/*
 * Runs the dive as one timed chain. OnStart borrows Voltan and calls Begin, which notes the
 * weights of the camera, changes the fly settings and collects its subscriptions in running. Head
 * moves the hidden point, and each late frame sends him after it. End closes the chain and puts
 * settings and view back through Restore. Whether running is disposed tells OnDestroy if that has
 * happened, and it is also half of the answer of IsUnderWay.
 */
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>
/// Voltan dives in with a splash, drifts to a middle, an upper and a lower place, flies a stunt and waves. Until then nobody gets him.
/// He chases a hidden point that goes ahead of him.
/// </summary>
internal sealed class VuwIntroActivity : BusyActivity
{
    [Required] public MonoActor? voltan;

    /// <summary>Of the hero. He falls and gives way to nothing meanwhile.</summary>
    [Required] public FlySettingsSo? voltanSettings;
    [Required] public FollowFlyingActorCameraTarget? camTarget;
    [Required] public Transform? destinationTarget;
    public Trait? flyingTrait = Traits.Flying;
    [Required] public Transform? upPos;
    [Required] public Transform? midPos;
    [Required] public Transform? downPos;
    [Required] public Transform? upLookAt;
    [Required] public Transform? midLookAt;
    [Required] public Transform? downLookAt;
    public BehaviourDescriptor flyFXBehaviourDescriptor = Can.Do("FlightShow");
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public float zoomWeight = 1;
    public float lookAheadWeight = 1;
    public float lookAheadSmoothing = 1;
    [Required] public PathTweenSettingsSo? stunt;
    public float stuntSpeed = 5;
    public float moveToMidDuration = 5;
    public float moveUpDuration = 5;
    public float moveDownDuration = 5;
    public Ease moveToMidEase = Ease.Linear;
    public Ease moveUpEase = Ease.Linear;
    public Ease moveDownEase = Ease.Linear;
    public float startMusicDelay = 2;
    public float splashDelay = 2;
    /// <summary>
    /// Counts from Begin, like the two above; the delays below count from the start of the step
    /// before.
    /// </summary>
    public float moveToMidDelay = 3;
    public float moveUpDelay = 3;
    public float moveDownDelay = 3;
    public float stuntDelay = 1;
    public float waveDelay = 1;
    public float endDelay = 8;

    /// <summary>Afterwards, above the surface.</summary>
    public float usualGravity = 0.3f;
    public SoundMapSo? introMusic;
    public SoundMapSo? splashSound;

    [Inject]
    private readonly IAudioService audioService = null!;

    private readonly CompositeDisposable running = [];
    private IFlyComponent flight = null!;
    private (float Zoom, float Weight, float Smoothing) ownView;

    /// <summary>From when the child comes until he is there for it.</summary>
    public bool IsUnderWay => SceneObject.ActiveInHierarchy && !running.IsDisposed;

    private MonoActor Voltan => voltan!;

    protected override void OnStart()
    {
        running.AddTo(this);
        // If he can't be borrowed yet, it tries once more after 0.1 seconds and then begins in
        // either case.
        if (Borrow(Voltan) != null)
        {
            Begin();
            return;
        }

        After.Seconds(0.1f).Subscribe(_ =>
        {
            Borrow(Voltan);
            Begin();
        }).AddTo(running);
    }

    /// <summary>Whoever leaves in the middle must not leave the shared settings as they are now.</summary>
    protected override void OnDestroy()
    {
        if (!running.IsDisposed)
        {
            Restore();
        }
    }

    private void Begin()
    {
        flight = Voltan.GetActorComponent<IFlyComponent>()!;
        ILookAtComponent eyes = Voltan.GetActorComponent<ILookAtComponent>()!;
        Voltan.AddTrait(flyingTrait!);
        // To be read before the chain calls SetWeights, since Restore gives back these values.
        ownView = (camTarget!.ZoomWeight, camTarget.LookAheadWeight, camTarget.LookAheadSmoothing);
        if (flyFXBehaviourDescriptor.Run<ISimpleBehaviour>(Voltan).Behaviour is { } show)
        {
            show.Activate();
            PersistentBehaviours.AddBehaviour(Voltan, this, show);
        }

        voltanSettings!.FlySettings.ToggleCollisions(false);
        voltanSettings.FlySettings.SetGravity(0);
        // The point is moved by a tween, so its place has to be passed on again in each frame; a
        // destination set once would soon be out of date.
        Every.LateFrame.Subscribe(_ => flight.SetDestination(destinationTarget!.Position, static _ => { })).AddTo(running);
        After.Seconds(startMusicDelay).Where(_ => introMusic != null)
            .Subscribe(_ => audioService.TriggerCustomEvent(introMusic!.CustomEvent, Transform)).AddTo(running);
        After.Seconds(splashDelay).Where(_ => splashSound != null)
            .Subscribe(_ => audioService.PlaySoundGroup(splashSound!.SoundGroup, Voltan.Transform.Position)).AddTo(running);

        // The eyes are one step ahead of the body: they look to the middle before he sets out, and
        // up as soon as he heads for the middle.
        eyes.SetTarget(midLookAt!.Position);
        // Each further delay begins together with the step before, not when its movement is over,
        // so a delay shorter than that movement cuts it off. With the numbers of ArrivalKit he
        // heads for the middle at 0.6 seconds, up at 2.3, down at 3.4, flies the stunt at 5.8,
        // waves at 7.3 and is free at 8.5.
        After.Seconds(moveToMidDelay).Do(_ =>
            {
                Head(midPos!, moveToMidDuration, moveToMidEase);
                eyes.SetTarget(upLookAt!.Position);
            })
            .SelectMany(_ => After.Seconds(moveUpDelay)).Do(_ =>
            {
                camTarget.SetWeights(zoomWeight, lookAheadWeight, lookAheadSmoothing);
                Head(upPos!, moveUpDuration, moveUpEase);
                eyes.SetTarget(downLookAt!.Position);
            })
            .SelectMany(_ => After.Seconds(moveDownDelay)).Do(_ => Head(downPos!, moveDownDuration, moveDownEase))
            .SelectMany(_ => After.Seconds(stuntDelay))
            .Do(_ => flight.PathTweenToWithSmoothEnd(stunt!.settings, stunt.settings.pathEndDrift, stuntSpeed).Subscribe().AddTo(running))
            .SelectMany(_ => After.Seconds(waveDelay)).Do(_ => waveBehaviourDescriptor.Play(Voltan).Subscribe().AddTo(running))
            .SelectMany(_ => After.Seconds(endDelay)).Subscribe(_ => End()).AddTo(running);
    }

    private void Head(Transform place, float seconds, Ease ease)
    {
        Transform target = destinationTarget!;
        // Otherwise a former move that isn't over would go on pulling at the same point.
        target.KillTweens();
        target.MoveTo(place.Position, seconds).Ease(ease);
    }

    private void End()
    {
        // Comes first, so that no late frame sends him off again after Cancel, and so that
        // OnDestroy doesn't restore a second time.
        running.Dispose();
        Restore();
        flight.Cancel();
        destinationTarget!.KillTweens();
        Voltan.GetActorComponent<ILookAtComponent>()!.LookAround();
        Voltan.RemoveTrait(flyingTrait!);
        // Comes last, so that whoever borrows him next finds settings and traits in order.
        Free(Voltan);
    }

    /// <summary>
    /// Only the view returns to what Begin noted. Gravity goes to usualGravity and collisions go
    /// on, whatever they were before.
    /// </summary>
    private void Restore()
    {
        voltanSettings!.FlySettings.SetGravity(usualGravity);
        voltanSettings.FlySettings.ToggleCollisions(true);
        camTarget!.SetWeights(ownView.Zoom, ownView.Weight, ownView.Smoothing);
    }
}
