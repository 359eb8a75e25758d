using Bravonauts.Casting;
using R3;

namespace Bravonauts.Slides;

/// <summary>While the slide is seen and nobody touches it, who waits at its top, or else somebody around it, asks the child to play.</summary>
public sealed class BigSlideTimeoutController : Component
{
    private const float SecondsOfLook = 2.5f;

    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>Carries the <see cref="IActorFilter"/> of those around the slide who may ask. Without it, everybody.</summary>
    public Component? optionalActorFilter;

    /// <summary>Seconds from one time to the next.</summary>
    public RandomValueDefinition timeOut = new() { value = 8, plus = 6 };
    public BehaviourDescriptor timeOutBeaviour = Can.Wave;

    /// <summary>Around the slide.</summary>
    [Required] public BoxCollider? area;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => snapPeg!.PeggedActors
        .CombineLatest(Every.Frame.Select(_ => mainCamera.Sees(area!.Bounds.Center)).DistinctUntilChanged(), Prompts).Switch()
        .Subscribe(Prompt).AddTo(this);

    private Observable<IActor?> Prompts(IActor? seated, bool isSeen)
    {
        Observable<IActor?> ticks = isSeen ? Ticks().Select(_ => seated ?? SomebodyAround()) : Observable.Empty<IActor?>();
        return seated?.GetActorComponent<ITouchInputComponent>() is { } touch ? ticks.Until(touch.OnPointerClick) : ticks;
    }

    private Observable<Unit> Ticks() => Cold.Defer(() => After.Seconds(timeOut.GetRandomValue())).Repeat();

    private IActor? SomebodyAround()
    {
        List<IActor> around = [.. castingService.AllActors.Where(actor =>
            area!.Bounds.Contains(actor.Place(AnchoringComponent.OwnAnchor)) && (optionalActorFilter as IActorFilter)?.IsAllowed(actor) != false)];
        return around.Count > 0 ? Rng.Pick(around) : null;
    }

    private void Prompt(IActor? actor)
    {
        if (actor != null)
        {
            actor.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(mainCamera.Transform, SecondsOfLook);
            timeOutBeaviour.Suggest(castingService, actor).Subscribe().AddTo(this);
        }
    }
}
