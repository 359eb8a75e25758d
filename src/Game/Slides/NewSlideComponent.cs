using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Slides;

/// <summary>
/// A slide whose seat at the top is an activity on the same object. Who sits there slides when it or the slide is tapped,
/// the first one by itself, and bumps into those who stand at the bottom.
/// </summary>
public sealed class NewSlideComponent : Component
{
    private const float SecondsOfLook = 2;
    private const float SecondsBeforeSound = 0.25f;
    private const int MostBumped = 7;

    private static readonly AnimatorName Happy = "Happy";

    [Required] public SlideAnimation? slideAnimation;
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>A tap on it starts the slide too.</summary>
    public TouchInputComponent? slideInputComponent;

    /// <summary>An actor with one of these shows no joy.</summary>
    public List<Trait> cannotHaveAnyForHappyTraits = [];

    /// <summary>Gets those who are bumped into.</summary>
    public DominoeEffectActivity? dominoesEffectActivity;

    /// <summary>At the bottom: it says whom the slider reaches, and drives others away when it comes.</summary>
    public NavObstacle? obstacle;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who are moved by the amount below when they have come down.</summary>
    public Component? optionalActorReleaseChagePosFilterComponent;
    public Vector3 changePosAmmount = new(0, 0.2f, 0);
    public string slideDownSfx = "SlideDown";
    public string slideBump = "SlideDownBump";
    public string slideColide = "SlideDownDoink";

    /// <summary>The names above are sound groups, not events.</summary>
    public bool useSoundGroupsForAudio;
    public float invitationToPlayDelay = 0.75f;

    /// <summary>Otherwise everybody waits up there for a tap.</summary>
    public bool firstSlidesByItself = true;

    /// <summary>The share of the way after which it reaches those at the bottom.</summary>
    public float bumpMoment = 0.65f;

    private readonly SerialDisposable run = new();
    private readonly Hit[] hits = new Hit[MostBumped];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private ICompleteComposableActivity composableActivity = null!;
    private bool hasInvited;

    protected override void OnStart()
    {
        composableActivity = Get<ICompleteComposableActivity>()!;
        composableActivity.LostActor.Subscribe(_ => Leave()).AddTo(this);
        composableActivity.Actors.Subscribe(SitDown).AddTo(this);
    }

    protected override void OnDestroy() => run.Dispose();

    private void SitDown(IActor actor)
    {
        var seating = new CompositeDisposable();
        run.Disposable = seating;
        simpleBehaviours.ActivateBehaviours(actor, true);
        Disposable.Create(() => simpleBehaviours.ActivateBehaviours(actor, false)).AddTo(seating);
        Observable<Unit> onActor = Clicks(actor.GetActorComponent<ITouchInputComponent>());
        Observable<Unit> onSlide = Clicks(slideInputComponent);
        onActor.Merge(Invitation(actor)).Select(_ => onSlide).Merge(onSlide.Select(_ => onActor)).Take(1)
            .Subscribe(otherTaps => DoSlideSequence(actor, otherTaps, seating)).AddTo(seating);
    }

    private static Observable<Unit> Clicks(ITouchInputComponent? touch) => touch?.OnPointerClick.AsUnitObservable() ?? Observable.Empty<Unit>();

    /// <summary>Shows the child once what the slide is for.</summary>
    private Observable<Unit> Invitation(IActor actor)
    {
        if (hasInvited || !firstSlidesByItself)
        {
            return Observable.Empty<Unit>();
        }

        hasInvited = true;
        return Every.Frame.Where(_ => actor.IsSeenBy(mainCamera)).Take(1).Delay(invitationToPlayDelay);
    }

    /// <param name="actor">Who sits at the top.</param>
    /// <param name="otherTaps">On the slide if it was the actor who was tapped, and the other way round. Right after the first tap they
    /// keep it quiet.</param>
    /// <param name="seating">Ends when the actor leaves.</param>
    private void DoSlideSequence(IActor actor, Observable<Unit> otherTaps, CompositeDisposable seating)
    {
        if (!actor.HasAny(cannotHaveAnyForHappyTraits))
        {
            actor.GetActorComponent<IAnimatorComponent>()?.Animator.SetTrigger(Happy);
        }

        actor.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(mainCamera.Transform, SecondsOfLook);
        After.Seconds(SecondsBeforeSound).Until(otherTaps).Subscribe(_ => DoSlideSfx()).AddTo(seating);
        slideAnimation!.OnSlideUpdate.Where(update => update.Share >= bumpMoment).Take(1).Subscribe(_ => Bump(actor)).AddTo(seating);
        slideAnimation.OnSlideCompleted.Take(1).Subscribe(_ => Release(actor)).AddTo(seating);
        slideAnimation.SlideStart(actor);
    }

    private void DoSlideSfx() => PlaySound(slideDownSfx);

    private void Bump(IActor actor)
    {
        PlaySound(slideBump);
        if (BumpIntoActors(actor))
        {
            PlaySound(slideColide);
        }

        if (obstacle != null)
        {
            obstacle.Enabled = true;
            After.Frames(2).Subscribe(_ => obstacle.Enabled = false).AddTo(obstacle);
        }
    }

    private bool BumpIntoActors(IActor slider)
    {
        if (dominoesEffectActivity == null || obstacle == null)
        {
            return false;
        }

        Vector3 ahead = slider.GetActorComponent<IAnchoringComponent>()!.GetDirectionForward("hold", localSpace: true);
        int count = Stage.Get<PhysicsWorld>().CastAll(Solid.Sphere(obstacle.Transform.Position, obstacle.radius), ahead, hits, obstacle.radius);
        bool hasMetSomebody = false;
        foreach (Hit hit in hits.AsSpan(0, count))
        {
            if (hit.Collider!.Get<IActor>() is { } met && met != slider)
            {
                dominoesEffectActivity.Offer(met);
                hasMetSomebody = true;
            }
        }

        return hasMetSomebody;
    }

    private void Release(IActor actor)
    {
        if ((optionalActorReleaseChagePosFilterComponent as IActorFilter)?.IsAllowed(actor) == true)
        {
            actor.GetActorComponent<IAnchoringComponent>()?.SetPosition(actor.Place() + changePosAmmount, "base");
        }

        composableActivity.OfferToFree(actor);
    }

    private void Leave()
    {
        run.Disposable = null;
        slideAnimation!.Reset();
    }

    private void PlaySound(string name)
    {
        if (useSoundGroupsForAudio)
        {
            audioService.PlaySoundGroup(name, Transform.Position);
        }
        else
        {
            audioService.TriggerCustomEvent(name, Transform);
        }
    }
}
