using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>A peg to dance on, kept for one dancer from the moment it sets out.</summary>
[Authored]
public sealed class DanceSpot
{
    public MonoSnapPeg? snapPeg;

    public MonoSnapPeg SnapPeg => snapPeg!;

    public IActor? Owner { get; set; }

    public bool IsFree => Owner == null && SnapPeg.IsEmpty();
}

/// <summary>
/// The band room's disco. The boom box and the disco ball switch the music; while it plays, heroes come to dance.
/// When the last dancer is gone, the music stops.
/// </summary>
public sealed class DanceActivity : Component, IActivity
{
    private const float DegreesPerSecond = 33;
    private static readonly Vector3 BallUp = new(-2, 12, 3.6f);
    private static readonly Vector3 BallDown = new(-2, 6.5f, 3.6f);
    private static readonly Quaternion FacingChild = Rotations.FromEuler(0, 180, 0);

    public BehaviourDescriptor turnToDescriptor = new();
    public BehaviourDescriptor goToDescriptor = new();
    public SimpleBehavioursActivactor walkBehaviour = new();
    public BehaviourDescriptor jumpToDescriptor = new();
    public Trait? dancingTrait;
    public Trait? inAirTrait;

    /// <summary>Activities with it get a dancer only after it was set down.</summary>
    public Trait? goToTrait;
    public SceneObject? boombox;
    public SceneObject? discoBall;
    public ParticleSystem? musicNotes;
    public ParticleSystem? discoSparkles;

    /// <summary>Carries the <see cref="IActorFilter"/> that says who may dance.</summary>
    public SceneObject? traitBasedActorFilter;
    public List<DanceSpot> danceSpots = [];
    public SoundId? yaySoundId;

    private readonly Subject<bool> musicToggled = new();
    private IActorFilter actorFilter = null!;
    private bool musicActive;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Whether the music plays from now on, each time that it is switched.</summary>
    public Observable<bool> MusicToggled => musicToggled;

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours)
    {
        if (actor.GetTrait(inAirTrait!).Value)
        {
            return new CastingResponse(false, actor);
        }

        bool wantsItStanding = actor.GetTrait(dancingTrait!).Value && castingService.GetActivityTraits(scenlet).GetTrait(goToTrait!).Value;
        if (wantsItStanding)
        {
            FreeActor(actor);
            return new CastingResponse(false, actor);
        }

        LeaveSpot(actor);
        actor.RemoveTrait(dancingTrait!);
        return new CastingResponse(true, actor);
    }

    public void MusicToggle() => SwitchMusic(!musicActive);

    public void LerpDiscoBall(Vector3 targetPosition)
    {
        Transform ball = discoBall!.Transform;
        ball.KillTweens();
        ball.MoveLocalTo(targetPosition, 1.5f).Ease(Ease.OutBounce);
    }

    /// <summary>Sets a dancer down beside its spot and lets it go.</summary>
    public void FreeActor(IActor actor)
    {
        DanceSpot? spot = LeaveSpot(actor);
        if (actor.GetTrait(dancingTrait!).Value)
        {
            actor.RemoveTrait(dancingTrait!);
            IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
            anchoring.SetActorRotation(FacingChild);
            if (spot != null)
            {
                anchoring.SetPosition(spot.SnapPeg.UnpegLocationForActors, "default");
            }
        }

        castingService.Free(actor, this);
    }

    public bool TargetOnScreen(Vector3 position) => quillory.Utils.CheckInsideScreen(mainCamera, position);

    public Observable<Unit> TurnTo(IActor actor, Vector3 place) => turnToDescriptor.MoveTo(actor, place);

    public Observable<Unit> GoTo(IActor actor, Vector3 place) => goToDescriptor.GoTo(actor, place, radius: 1);

    public Observable<Unit> JumpTo(IActor actor, Vector3 place) => jumpToDescriptor.MoveTo(actor, place);

    protected override void OnWake() => actorFilter = traitBasedActorFilter!.Get<IActorFilter>()!;

    protected override void OnStart()
    {
        boombox!.Get<ITouchInputComponent>()!.OnPointerClick.Merge(discoBall!.Get<ITouchInputComponent>()!.OnPointerClick).Subscribe(_ => MusicToggle()).AddTo(this);
        musicToggled.Subscribe(Play).AddTo(this);
        Every.Seconds(1).Where(_ => musicActive).Select(_ => castingService.ActorsStream().Until(musicToggled)).Switch().Subscribe(Invite).AddTo(this);
        castingService.ActorsStream().SelectMany(actor => castingService.WhenOwnershipLost(actor, this).Until(actor.OnDestroyed)).Subscribe(_ => StopWhenEmpty()).AddTo(this);
        musicToggled.StartWith(false).Select(isOn => isOn ? Observable.Empty<Unit>() : Every.Seconds(8)).Switch().Subscribe(_ => Prompt()).AddTo(this);
    }

    protected override void OnUpdate() => discoBall!.Transform.Rotate(new Vector3(0, DegreesPerSecond * Time.Delta, 0));

    private void SwitchMusic(bool isOn)
    {
        musicActive = isOn;
        musicToggled.OnNext(isOn);
    }

    private void Play(bool isOn)
    {
        if (isOn)
        {
            musicNotes?.Play();
            discoSparkles?.Play();
            audioService.TriggerCustomEvent("GhettoBlasterMusic", Transform);
            LerpDiscoBall(BallDown);
            return;
        }

        castingService.GetActorsOwnedByActivity(this).ForEach(FreeActor);
        musicNotes?.Stop();
        discoSparkles?.Stop();
        audioService.TriggerCustomEvent("stop_GhettoBlasterMusic", Transform);
        LerpDiscoBall(BallUp);
    }

    private void StopWhenEmpty()
    {
        if (musicActive && castingService.GetActorsOwnedByActivity(this).Count == 0)
        {
            SwitchMusic(false);
        }
    }

    private void Invite(IActor actor)
    {
        if (!actorFilter.IsAllowed(actor) || castingService.IsOwner(actor, this) || FarthestSpot(actor) is not { } spot || Stay.TryBegin(castingService, actor, this) is not { } stay)
        {
            return;
        }

        spot.Owner = actor;
        stay.Undo(() => LeaveSpot(actor));
        GoDancing(stay, spot);
    }

    private DanceSpot? FarthestSpot(IActor actor) => danceSpots
        .Where(spot => spot.IsFree)
        .MaxBy(spot => Vector3.DistanceSquared(spot.SnapPeg.ApproachPosition(), actor.Place()));

    private void GoDancing(Stay stay, DanceSpot spot)
    {
        IActor actor = stay.Actor;
        Vector3 place = spot.SnapPeg.ApproachPosition();
        TurnTo(actor, place)
            .SelectMany(_ => Walk(actor, place))
            .SelectMany(_ => JumpOn(actor, place))
            .Subscribe(_ => Dance(actor, spot))
            .AddTo(stay);
    }

    private Observable<Unit> Walk(IActor actor, Vector3 place) => Cold.Defer(() =>
    {
        walkBehaviour.ActivateBehaviours(actor, true);
        return GoTo(actor, place).Do(onDispose: () => walkBehaviour.ActivateBehaviours(actor, false));
    });

    private Observable<Unit> JumpOn(IActor actor, Vector3 place)
    {
        Observable<Unit> turn = actor.GetActorComponent<IAnchoringComponent>()!.RotateToTarget(FacingChild, 0.55f, Ease.Linear);
        actor.GetActorComponent<IMovementComponent>()?.Disable(false);
        return Join.AllEnded([turn, JumpTo(actor, place)]);
    }

    private void Dance(IActor actor, DanceSpot spot)
    {
        spot.SnapPeg.PegActor(actor, "base", true);
        if (yaySoundId != null)
        {
            actor.GetActorComponent<ISoundComponent>()?.PlaySound(yaySoundId, null);
        }

        actor.AddTrait(dancingTrait!);
    }

    private DanceSpot? LeaveSpot(IActor actor)
    {
        DanceSpot? spot = danceSpots.Find(candidate => candidate.Owner == actor);
        if (spot != null)
        {
            spot.Owner = null;
            spot.SnapPeg.UnpegActor();
        }

        return spot;
    }

    private void Prompt()
    {
        Transform box = boombox!.Transform;
        if (!TargetOnScreen(box.Position))
        {
            return;
        }

        // It may be in mid-air for another reason, and is to land where it stood.
        box.CompleteTweens();
        audioService.TriggerCustomEvent("byo_ui_brick_prompt", Transform);
        box.PunchPosition(box.Up * 0.33f, 1, 5, 0.01f);
        box.ShakeRotation(new Vector3(10), 0.75f, 30);
    }
}
