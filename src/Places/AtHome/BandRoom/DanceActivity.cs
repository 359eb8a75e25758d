/*
 * Runs the disco as a circle of events around musicToggled. A touch flips musicActive and
 * publishes it; Play then starts or stops sound, particles and ball. While music plays, actors are
 * invited each second: Invite reserves a DanceSpot, borrows the actor and sends it through
 * turning, walking and jumping to Dance. Losing an actor leads to StopWhenEmpty, which may switch
 * the music off, and switching off frees whoever is left. DanceSpot.Owner and musicActive are the
 * state that these steps share.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>A peg to dance on, kept for one dancer from the moment it sets out.</summary>
[Authored]
public sealed class DanceSpot
{
    [Required] public MonoSnapPeg? snapPeg;

    public MonoSnapPeg SnapPeg => snapPeg!;

    public IActor? Owner { get; set; }

    /// <summary>
    /// An empty peg is not enough: it stays empty while the owner is still on its way.
    /// </summary>
    public bool IsFree => Owner == null && SnapPeg.IsEmpty();
}

/// <summary>
/// The band room's disco. The boom box and the disco ball switch the music; while it plays, heroes come to dance.
/// When the last dancer is gone, the music stops.
/// </summary>
public sealed class DanceActivity : Activity
{
    private const float DegreesPerSecond = 33;
    /// <summary>
    /// The same place at which BandRoomSet creates the ball; otherwise it would not return to where
    /// it began.
    /// </summary>
    private static readonly Vector3 BallUp = new(-2, 12, 3.6f);
    private static readonly Vector3 BallDown = new(-2, 6.5f, 3.6f);
    private static readonly Quaternion FacingChild = Rotations.FromEuler(0, 180, 0);

    public BehaviourDescriptor turnToDescriptor = Can.TurnTo;
    public BehaviourDescriptor goToDescriptor = Can.GoTo;
    public SimpleBehavioursActivactor walkBehaviour = new();
    public BehaviourDescriptor jumpToDescriptor = Can.JumpTo;
    public Trait? dancingTrait = Traits.Dancing;
    public Trait? inAirTrait = Traits.InAir;

    /// <summary>Activities with it get a dancer only after it was set down.</summary>
    public Trait? goToTrait = Traits.GoTo;
    [Required] public SceneObject? boombox;
    [Required] public SceneObject? discoBall;
    public ParticleSystem? musicNotes;
    public ParticleSystem? discoSparkles;

    /// <summary>Carries the <see cref="IActorFilter"/> that says who may dance.</summary>
    [Required] public SceneObject? traitBasedActorFilter;
    [Required] public List<DanceSpot> danceSpots = [];
    public SoundId? yaySoundId = SoundIds.Yay;

    private readonly Subject<bool> musicToggled = new();
    private IActorFilter actorFilter = null!;
    private bool musicActive;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Whether the music plays from now on, each time that it is switched.</summary>
    public Observable<bool> MusicToggled => musicToggled;

    protected override PersistentBehavioursHelper? Keeps => null;

    public void MusicToggle() => SwitchMusic(!musicActive);

    public void LerpDiscoBall(Vector3 targetPosition)
    {
        Transform ball = discoBall!.Transform;
        // A quick second touch comes while the ball still moves. Without this, two tweens would
        // pull it to different heights.
        ball.KillTweens();
        ball.MoveLocalTo(targetPosition, 1.5f).Ease(Ease.OutBounce);
    }

    /// <summary>Sets a dancer down beside its spot and lets it go.</summary>
    public void FreeActor(IActor actor)
    {
        // Null if the actor has no spot. The stay's undo step calls LeaveSpot as well; whichever
        // comes second finds no owner and does nothing.
        DanceSpot? spot = LeaveSpot(actor);
        // Somebody still on the way has no dancing trait yet and is let go where it is, without
        // being moved or turned.
        if (actor.Has(dancingTrait))
        {
            IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
            anchoring.SetActorRotation(FacingChild);
            if (spot != null)
            {
                anchoring.SetPosition(spot.SnapPeg.UnpegLocationForActors, "default");
            }
        }

        Free(actor);
    }

    public bool TargetOnScreen(Vector3 position) => mainCamera.Sees(position);

    public Observable<Unit> TurnTo(IActor actor, Vector3 place) => turnToDescriptor.Turn(actor, place);

    public Observable<Unit> GoTo(IActor actor, Vector3 place) => goToDescriptor.GoTo(actor, place, radius: 1);

    public Observable<Unit> JumpTo(IActor actor, Vector3 place) => jumpToDescriptor.MoveTo(actor, place);

    /// <summary>Whoever wants to send a dancer somewhere gets it only after it was set down.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        if (actor.Has(inAirTrait))
        {
            return false;
        }

        // Three cases: a dancer wanted by an activity with goToTrait is set down and freed, yet
        // this request is refused; a dancer wanted by any other is given up as it is; so is
        // somebody who is still walking here.
        bool wantsItStanding = actor.Has(dancingTrait) && CastingService.GetActivityTraits(asker).Has(goToTrait);
        if (wantsItStanding)
        {
            FreeActor(actor);
        }

        return !wantsItStanding;
    }

    protected override void OnWake() => actorFilter = traitBasedActorFilter!.Get<IActorFilter>()!;

    protected override void OnStart()
    {
        boombox!.Get<ITouchInputComponent>()!.OnPointerClick.Merge(discoBall!.Get<ITouchInputComponent>()!.OnPointerClick)
            .Subscribe(_ => MusicToggle()).AddTo(this);
        // A Subject repeats nothing to late subscribers, so a switch before OnStart would set
        // musicActive without reaching Play.
        musicToggled.Subscribe(Play).AddTo(this);
        // Each tick asks for the actors anew, so that one who was refused or found no free spot
        // gets another chance. Switch drops the previous tick's stream, and Until ends the current
        // one as soon as the music is switched.
        Every.Seconds(1).Where(_ => musicActive).Select(_ => CastingService.ActorsStream().Until(musicToggled)).Switch()
            .Subscribe(Invite).AddTo(this);
        CastingService.ActorsStream().SelectMany(actor => CastingService.WhenOwnershipLost(actor, this).Until(actor.OnDestroyed))
            .Subscribe(_ => StopWhenEmpty()).AddTo(this);
        // StartWith lets the prompts begin before the first touch. Music replaces the timer with
        // an empty stream, and switching off starts a new one.
        musicToggled.StartWith(false).Select(isOn => isOn ? Observable.Empty<Unit>() : Every.Seconds(8)).Switch()
            .Subscribe(_ => Prompt()).AddTo(this);
    }

    /// <summary>
    /// Turns even while the ball waits out of view; once round takes about 11 seconds (360 / 33).
    /// </summary>
    protected override void OnUpdate() => discoBall!.Transform.Rotate(new Vector3(0, DegreesPerSecond * Time.Delta, 0));

    private void SwitchMusic(bool isOn)
    {
        // Set before publishing: Play(false) frees the dancers, each loss calls StopWhenEmpty, and
        // that must find the music off already or it would switch again.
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

        CastingService.GetActorsOwnedByActivity(this).ForEach(FreeActor);
        musicNotes?.Stop();
        discoSparkles?.Stop();
        audioService.TriggerCustomEvent("stop_GhettoBlasterMusic", Transform);
        LerpDiscoBall(BallUp);
    }

    private void StopWhenEmpty()
    {
        // Called only when an actor is lost, so music to which nobody has come yet plays on.
        if (musicActive && CastingService.GetActorsOwnedByActivity(this).Count == 0)
        {
            SwitchMusic(false);
        }
    }

    private void Invite(IActor actor)
    {
        // The order matters: Borrow takes hold of the actor, so it comes last, after the filter
        // and the search for a spot, which only look.
        if (!actorFilter.IsAllowed(actor) || FarthestSpot(actor) is not { } spot || Borrow(actor) is not { } stay)
        {
            return;
        }

        // Reserved before the first step, so that the next actor invited gets another spot. The
        // undo step gives it back however the stay ends, even halfway there.
        spot.Owner = actor;
        stay.Undo(() => LeaveSpot(actor));
        GoDancing(stay, spot);
    }

    /// <summary>
    /// Squared distances give the same order as real ones. With no free spot MaxBy returns null,
    /// and Invite gives up.
    /// </summary>
    private DanceSpot? FarthestSpot(IActor actor) => danceSpots
        .Where(spot => spot.IsFree)
        .MaxBy(spot => Vector3.DistanceSquared(spot.SnapPeg.ApproachPosition(), actor.Place()));

    private void GoDancing(Stay stay, DanceSpot spot)
    {
        IActor actor = stay.Actor;
        Vector3 place = spot.SnapPeg.ApproachPosition();
        // Each step starts when the one before reports. The chain belongs to the stay: if that
        // ends early, the remaining steps do not happen and Dance is not reached.
        TurnTo(actor, place)
            .SelectMany(_ => Walk(actor, place))
            .SelectMany(_ => JumpOn(actor, place))
            .Subscribe(_ => Dance(stay, spot))
            .AddTo(stay);
    }

    /// <summary>
    /// Deferred, so that the walking behaviours are switched on only when the walk begins.
    /// Switching them off hangs on disposal and therefore also happens when the walk is broken off.
    /// </summary>
    private Observable<Unit> Walk(IActor actor, Vector3 place) => Cold.Defer(() =>
    {
        walkBehaviour.ActivateBehaviours(actor, true);
        return GoTo(actor, place).Do(onDispose: () => walkBehaviour.ActivateBehaviours(actor, false));
    });

    private Observable<Unit> JumpOn(IActor actor, Vector3 place)
    {
        // Turns to the child during the jump; AllEnded waits for both, so nobody is pegged while
        // still turning.
        Observable<Unit> turn = actor.GetActorComponent<IAnchoringComponent>()!.RotateToTarget(FacingChild, 0.55f, Ease.Linear);
        actor.SwitchWalkingOff();
        return Join.AllEnded([turn, JumpTo(actor, place)]);
    }

    private void Dance(Stay stay, DanceSpot spot)
    {
        IActor actor = stay.Actor;
        spot.SnapPeg.PegActor(actor, "base", true);
        if (yaySoundId != null)
        {
            actor.GetActorComponent<ISoundComponent>()?.PlaySound(yaySoundId, null);
        }

        // Marked only once pegged: FreeActor and GivesUp tell dancers from those on their way by
        // this trait, and the filter for the instruments passes over whoever has it.
        stay.Mark(dancingTrait);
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
        // Out of view a prompt would be of no use; the timer goes on and tries again 8 seconds
        // later.
        if (!TargetOnScreen(box.Position))
        {
            return;
        }

        // It may be in mid-air for another reason, and is to land where it stood.
        box.CompleteTweens();
        audioService.PlayPrompt(box);
        box.PunchPosition(box.Up * 0.33f, 1, 5, 0.01f);
        box.ShakeRotation(new Vector3(10), 0.75f, 30);
    }
}
