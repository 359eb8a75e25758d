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
public sealed class BirdSongPodiumActivity : Activity, IBirdSongConductor, IReactiveConditional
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
    public Trait? draggedTrait = Traits.Dragged;
    public Trait? heroTrait = Traits.Hero;
    public string anchorName = "base";
    public string positionCheckAnchor = "base";
    public List<Trait> actorMustHaveTraits = [Traits.Humanoid];
    public List<Trait> actorCannotHaveTraits = [];
    [Required] public MonoSnapPeg? snapPeg;
    public Snapping snapping = Snapping.WhenMeant;
    public SimpleBehavioursActivactor simplePeggedBehavioursActivator = new();

    private const float PulseScale = 1.2f;
    private const float SecondsOfPulse = 1;
    private const float SecondsOfTurn = 15;
    private const float SecondsBetweenLooks = 2;
    private const float LeastSecondsToInvitation = 8.5f;
    private const float MostSecondsToInvitation = 10.5f;

    private readonly Subject<IActor> seated = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    private IActorFilter actorFilter = null!;
    private ICameraTarget cameraTarget = null!;
    private Vector3 originalScale;

    /// <summary>On its way onto the podium or off it.</summary>
    private Stay? jump;

    public ReadOnlyObservableValue<bool> HasConductor => field ??= snapPeg!.PeggedActors.Select(static actor => actor != null).ToValue(this);

    ReadOnlyObservableValue<bool> IReactiveConditional.IsMet => HasConductor;

    private IActor? Conductor => snapPeg!.PeggedActors.Value;

    public Observable<Unit> FailureAction() => Play(heroFailureBehaviourDescriptor);

    public Observable<Unit> CommenceSequence()
    {
        if (Conductor is { } conductor)
        {
            audioService.PlaySoundGroup(ncWhistle, conductor.Place(AnchoringComponent.OwnAnchor));
        }

        return Play(commenceSequenceBehaviourDescriptor!);
    }

    /// <summary>Only the child takes the conductor away.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => actor != Conductor;

    protected override void OnStart()
    {
        actorFilter = actorFilterObj!.Get<IActorFilter>()!;
        cameraTarget = cameraTargetObject!.Get<ICameraTarget>()!;
        originalScale = podiumPulse!.LocalScale;
        podiumTouchInput!.OnPointerClick.Subscribe(_ => Answer()).AddTo(this);
        actorSourceObj.OrNull()?.Get<IActorSource>()!.Actors.Where(_ => Conductor == null).Subscribe(actor => TryCall(actor)).AddTo(this);
        CastingService.ActorsStream().Where(actor => actor.HasAll(actorMustHaveTraits) && !actor.HasAny(actorCannotHaveTraits)).Subscribe(WatchDrags).AddTo(this);
        new DraggedActorToBeUnpegged(seated, [snapPeg!], zPlane, mainCamera, snapping).Pulls.Subscribe(pull => PullOff(pull.Actor, pull.Pointer)).AddTo(this);
        simonSaysControllerObj!.Get<ISimonSaysController>()!.CelebrationStream.Subscribe(_ => Celebrate()).AddTo(this);
        HasConductor.Subscribe(Show).AddTo(this);
        Every.Seconds(SecondsBetweenLooks).Select(_ => Utils.CheckInsideScreen(mainCamera, podiumPosition!.Position))
            .CombineLatest(HasConductor, static (isSeen, isTaken) => isSeen && !isTaken)
            .DistinctUntilChanged()
            .Select(static invites => invites ? Every.Seconds(Rng.Range(LeastSecondsToInvitation, MostSecondsToInvitation)) : Observable.Empty<Unit>())
            .Switch().Subscribe(_ => Invite()).AddTo(this);
    }

    private void Answer()
    {
        if (jump is { IsOver: false })
        {
            return;
        }

        if (Conductor is { } conductor)
        {
            jump = JumpTo(conductor, leaveActivityPosition!, stay => stay.Free());
        }
        else
        {
            _ = CastingService.AllActors.Where(actor => !Has(actor) && actorFilter.IsAllowed(actor))
                .ForErrand(actorActivityTracker.LastActiveActor(), heroTrait, podiumPosition!.Position)
                .Any(TryCall);
        }
    }

    private bool TryCall(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        // Whom the child puts there meanwhile has the place.
        snapPeg!.PeggedActors.Where(other => other != null && other != actor).Take(1).Subscribe(_ => stay.Free()).AddTo(stay);
        jump = JumpTo(actor, podiumPosition!, _ => StandUp(stay, "base"));
        return true;
    }

    /// <summary>A part of the actor's stay, until it lands.</summary>
    private Stay JumpTo(IActor actor, Transform place, Action<Stay> land)
    {
        Stay way = CastingService.BeginStay(actor, this);
        actor.GetActorComponent<IMovementComponent>()?.Disable(false);
        jumpToBehaviourDescriptor.MoveTo(actor, place.Position).Subscribe(_ =>
        {
            land(way);
            way.Dispose();
        }).AddTo(way);
        return way;
    }

    private void StandUp(Stay stay, string anchor)
    {
        if (!snapPeg!.PegActor(stay.Actor, anchor, matchRotation: true))
        {
            stay.Free();
            return;
        }

        stay.Undo(snapPeg.UnpegActor);
        stay.Activate(simplePeggedBehavioursActivator);
        seated.OnNext(stay.Actor);
    }

    private void WatchDrags(IActor actor) => actor.PegsMeant([snapPeg!], snapping, draggedTrait, mainCamera, zPlane, positionCheckAnchor).Subscribe(_ =>
    {
        if (Borrow(actor) is { } stay)
        {
            StandUp(stay, anchorName);
        }
    }).AddTo(this);

    private void PullOff(IActor actor, PointerData pointer)
    {
        if (Has(actor))
        {
            snapPeg!.UnpegActor();
            mainCamera.DropOff(pointer, zPlane, actor.GetActorComponent<IAnchoringComponent>()!, positionCheckAnchor);
            Free(actor);
        }
    }

    private void Celebrate()
    {
        if (Conductor is { } conductor)
        {
            Play(somersaultBehaviourDescriptor!).SelectMany(_ => Play(celebrateBehaviourDescriptor)).WhileOwned(CastingService, conductor, this).Subscribe().AddTo(this);
        }
    }

    private Observable<Unit> Play(BehaviourDescriptor move) => Conductor is { } conductor ? move.Play(conductor) : Observable.Return(Unit.Default);

    private void Show(bool hasConductor)
    {
        Transform pulse = podiumPulse!;
        podiumPulseSprite!.Enabled = hasConductor;
        pulse.KillTweens();
        if (hasConductor)
        {
            pulse.ScaleTo(originalScale * PulseScale, SecondsOfPulse).Ease(Ease.InOutSine).LoopForever(TweenLoop.Yoyo);
            pulse.RotateTo(new Vector3(0, 360, 0), SecondsOfTurn, RotateMode.Beyond360).Relative().Ease(Ease.Linear).LoopForever();
            cameraTargetDirector.AddNewCameraTarget(cameraTarget);
        }
        else
        {
            pulse.LocalScale = originalScale;
            cameraTargetDirector.RemoveCameraTarget(cameraTarget);
        }
    }

    private void Invite()
    {
        audioService.PlaySoundGroup(podiumWobblePrompt, podiumPosition!.Position);
        podiumWobble.Raise();
    }
}
