/*
 * Lets an actor on a podium lead the birds, and shows the child whether the place is taken.
 * HasConductor follows the snap peg, and from it come the ring, the camera target, the invitations
 * and, through IBirdSongConductor, the choice of game in BirdSongActivity. The overrides answer
 * who may come and how they move, while the inherited code runs the stay itself. News of a
 * finished melody comes back through ISimonSaysController and makes the conductor celebrate.
 * OnStart has to look up the filter, the camera target and the ring's scale before it subscribes
 * the handlers that use them.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Music;

/// <summary>
/// Whoever stands here conducts the birds. The child drags somebody onto it, or taps it: then one comes, and at the next tap
/// leaves again.
/// </summary>
public sealed class BirdSongPodiumActivity : PodiumActivity, IBirdSongConductor, IReactiveConditional
{
    /// <summary>Carries the <see cref="ISimonSaysController"/>.</summary>
    [Required] public SceneObject? simonSaysControllerObj;

    /// <summary>Carries an <see cref="IActorSource"/>. Whom it offers comes by itself.</summary>
    public SceneObject? actorSourceObj;

    /// <summary>Carries the <see cref="IActorFilter"/> of those whom a tap can call.</summary>
    [Required] public SceneObject? actorFilterObj;
    [Required] public Transform? leaveActivityPosition;

    /// <summary>Carries the <see cref="ICameraTarget"/> for as long as somebody conducts.</summary>
    [Required] public SceneObject? cameraTargetObject;
    [Required] public TouchInputComponent? podiumTouchInput;

    /// <summary>A ring that shows where the music is made.</summary>
    [Required] public Transform? podiumPulse;
    [Required] public Renderer? podiumPulseSprite;
    [Required] public Transform? podiumPosition;
    public DesignerEvent podiumWobble = new();

    /// <summary>The sign to begin.</summary>
    public string ncWhistle = "";
    public string podiumWobblePrompt = "";
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    [Required] public BehaviourDescriptor? somersaultBehaviourDescriptor;
    public BehaviourDescriptor heroFailureBehaviourDescriptor = Can.NegativeReaction;
    [Required] public BehaviourDescriptor? commenceSequenceBehaviourDescriptor;
    public List<Trait> actorMustHaveTraits = [Traits.Humanoid];
    public List<Trait> actorCannotHaveTraits = [];
    public SimpleBehavioursActivactor simplePeggedBehavioursActivator = new();

    /// <summary>
    /// A factor on originalScale, not a size: a ring of scale 2 swells to 2.4.
    /// </summary>
    private const float PulseScale = 1.2f;
    private const float SecondsOfPulse = 1;
    private const float SecondsOfTurn = 15;
    private const float SecondsBetweenLooks = 2;
    private const float LeastSecondsToInvitation = 8.5f;
    private const float MostSecondsToInvitation = 10.5f;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    private IActorFilter actorFilter = null!;
    private ICameraTarget cameraTarget = null!;
    private Vector3 originalScale;

    /// <summary>
    /// Made at the first read and then shared, so BirdSongActivity can ask for it in its own
    /// OnStart, whichever of the two starts first. The snap peg must be set by then.
    /// </summary>
    public ReadOnlyObservableValue<bool> HasConductor => field ??= snapPeg!.PeggedActors.Select(static actor => actor != null).ToValue(this);

    ReadOnlyObservableValue<bool> IReactiveConditional.IsMet => HasConductor;

    public Observable<Unit> FailureAction() => Play(heroFailureBehaviourDescriptor);

    /// <summary>
    /// The whistle sounds as soon as this is called, not when the result is subscribed to.
    /// SimonSays therefore calls it inside SelectMany, after its first delay.
    /// </summary>
    public Observable<Unit> CommenceSequence()
    {
        if (ActorOnPodium is { } conductor)
        {
            audioService.PlaySoundGroup(ncWhistle, conductor.Place(AnchoringComponent.OwnAnchor));
        }

        return Play(commenceSequenceBehaviourDescriptor!);
    }

    /// <summary>Only the child takes the conductor away.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => actor != ActorOnPodium;

    /// <summary>
    /// Traits decide about a dragged actor, but the filter object decides about a called one, so
    /// the two ways can admit different actors.
    /// </summary>
    protected override bool MayBeDragged(IActor actor) => actor.HasAll(actorMustHaveTraits) && !actor.HasAny(actorCannotHaveTraits);

    protected override bool MayBeCalled(IActor actor) => actorFilter.IsAllowed(actor);

    /// <summary>All of them. Whoever lands first conducts.</summary>
    protected override void Call(List<IActor> candidates) => candidates.ForEach(actor => TryCall(actor));

    protected override Observable<Unit> Come(Stay way) => JumpTo(way.Actor, podiumPosition!);

    protected override Observable<Unit> Leave(Stay way) => JumpTo(way.Actor, leaveActivityPosition!);

    protected override void Perform(Stay stay) => stay.Activate(simplePeggedBehavioursActivator);

    protected override void OnStart()
    {
        base.OnStart();
        actorFilter = actorFilterObj!.Get<IActorFilter>()!;
        cameraTarget = cameraTargetObject!.Get<ICameraTarget>()!;
        // Show swells the ring from this scale and returns to it, so it has to be read before
        // HasConductor is subscribed below.
        originalScale = podiumPulse!.LocalScale;
        podiumTouchInput!.OnPointerClick.Subscribe(_ => Answer()).AddTo(this);
        // Without a source object the whole chain is skipped. Whether the podium is free is
        // checked at each offer, and an actor offered while somebody stands there is passed over,
        // not queued.
        actorSourceObj.OrNull()?.Get<IActorSource>()!.Actors.Where(_ => ActorOnPodium == null).Subscribe(actor => TryCall(actor)).AddTo(this);
        simonSaysControllerObj!.Get<ISimonSaysController>()!.CelebrationStream.Subscribe(_ => Celebrate()).AddTo(this);
        HasConductor.Subscribe(Show).AddTo(this);
        // A change of conductor counts at once, but a change of view only at the next look, up to
        // 2 seconds later. DistinctUntilChanged holds back looks with the same answer, so they do
        // not reach the invitation timer, whose wait of 8.5 to 10.5 seconds is longer than the
        // time between looks.
        Every.Seconds(SecondsBetweenLooks).Select(_ => MainCamera.Sees(podiumPosition!.Position))
            .CombineLatest(HasConductor, static (isSeen, isTaken) => isSeen && !isTaken)
            .DistinctUntilChanged()
            .While(static () => Every.Seconds(Rng.Range(LeastSecondsToInvitation, MostSecondsToInvitation))).Subscribe(_ => Invite()).AddTo(this);
    }

    private Observable<Unit> JumpTo(IActor actor, Transform place)
    {
        actor.SwitchWalkingOff();
        return jumpToBehaviourDescriptor.MoveTo(actor, place.Position);
    }

    private void Celebrate()
    {
        if (ActorOnPodium is { } conductor)
        {
            // The cheer begins when the somersault reports its end. Play looks up the conductor
            // anew for each move, so the second one is left out if the podium is empty by then.
            Play(somersaultBehaviourDescriptor!).SelectMany(_ => Play(celebrateBehaviourDescriptor))
                .WhileOwned(CastingService, conductor, this).Subscribe().AddTo(this);
        }
    }

    /// <summary>
    /// An empty podium yields one value at once, not an empty stream. SimonSays chains its next
    /// step with SelectMany, which needs a value to go on, so the melody continues even when nobody
    /// is there to act.
    /// </summary>
    private Observable<Unit> Play(BehaviourDescriptor move) => ActorOnPodium is { } conductor ? move.Play(conductor) : Observable.Return(Unit.Default);

    private void Show(bool hasConductor)
    {
        Transform pulse = podiumPulse!;
        podiumPulseSprite!.Enabled = hasConductor;
        // Both tweens loop forever. Left running, they would overwrite the scale set below or pile
        // up with the new ones.
        pulse.KillTweens();
        if (hasConductor)
        {
            pulse.ScaleTo(originalScale * PulseScale, SecondsOfPulse).Ease(Ease.InOutSine).LoopForever(TweenLoop.Yoyo);
            // Linear and relative, so one round passes into the next without a jolt: 360 degrees
            // in 15 seconds, or 24 a second.
            pulse.RotateTo(new Vector3(0, 360, 0), SecondsOfTurn, RotateMode.Beyond360).Relative().Ease(Ease.Linear).LoopForever();
            cameraTargetDirector.AddNewCameraTarget(cameraTarget);
        }
        else
        {
            // Only the scale is reset. The ring is hidden and keeps its angle, from which the next
            // relative turn goes on.
            pulse.LocalScale = originalScale;
            cameraTargetDirector.RemoveCameraTarget(cameraTarget);
        }
    }

    private void Invite()
    {
        audioService.PlaySoundGroup(podiumWobblePrompt, Transform, follow: false);
        podiumWobble.Raise();
    }
}
