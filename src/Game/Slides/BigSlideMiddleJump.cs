using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Slides;

/// <summary>Now and then a slider takes off half-way and flies the rest.</summary>
public sealed class BigSlideMiddleJump : BusyActivity
{
    /// <summary>Carries the <see cref="IActorFilter"/> of those who may jump. Without it, everybody.</summary>
    public Component? actorFilderComponent;

    /// <summary>The share of the way after which it takes off.</summary>
    public float castMomemnt = 0.5f;
    public float chance = 0.5f;
    [Required] public SlideAnimation? bigSlideAnimation;

    /// <summary>On which the slider sits.</summary>
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>Of an object that shows where the jumper is and where it looks.</summary>
    [Required] public PathMotion? jumpPath;
    public TrailRenderer? trail;
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public string sfx = "sfx_Thudd_Slide_Jump";

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        ShowTrail(false);
        bigSlideAnimation!.OnSlideReset.StartWith(Unit.Default)
            .Select(_ => bigSlideAnimation.OnSlideUpdate.Where(update => update.Share >= castMomemnt).Take(1)).Switch()
            .Subscribe(_ => TryJump()).AddTo(this);
    }

    private void TryJump()
    {
        if (snapPeg!.PeggedActors.Value is { } jumper
            && Rng.Value <= chance
            && (actorFilderComponent as IActorFilter)?.IsAllowed(jumper) != false
            && Borrow(jumper) is { } stay)
        {
            stay.Activate(simpleBehaviours);
            audioService.TriggerCustomEvent(sfx, Transform);
            Jump(stay);
        }
    }

    private void Jump(Stay stay)
    {
        IAnchoringComponent anchoring = stay.Actor.GetActorComponent<IAnchoringComponent>()!;
        System.Numerics.Quaternion rotation = anchoring.GetRotation(AnchoringComponent.OwnAnchor);
        Transform place = jumpPath!.Transform;
        ShowTrail(true);
        stay.Undo(() =>
        {
            ShowTrail(false);
            anchoring.SetActorRotation(rotation);
            jumpPath.Rewind();
        });
        jumpPath.Updates.Subscribe(_ =>
        {
            anchoring.SetPosition(place.Position, AnchoringComponent.OwnAnchor);
            anchoring.SetActorForwardDirection(place.Forward);
        }).AddTo(stay);
        stay.FreeAfter(jumpPath.Completed);
        jumpPath.Play();
    }

    private void ShowTrail(bool isShown)
    {
        if (trail != null)
        {
            trail.isEmitting = isShown;
        }
    }
}
