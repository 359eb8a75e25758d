using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Fades until nothing is left, not even the shadow, and is heard each time: for as long as it is switched on, or for a moment.
/// <see cref="InvisibilityBehaviour"/> dissolves instead, and leaves the shadow.
/// </summary>
public sealed class TransparencyBehaviour : Component, ISimpleBehaviour, IPlayOnceBehaviour
{
    /// <summary>Asks for this one, also where somebody can dissolve too.</summary>
    public static readonly BehaviourDescriptor FadeAway = new()
    {
        mustHaves = [new() { Name = nameof(StandardBehaviourTags.Transparency) }],
        cannotHaves = [new() { Name = nameof(StandardBehaviourTags.Invisibility) }],
    };

    private const float Duration = 0.35f;

    /// <summary>Just see-through, so that all of the fade is drawn in one way.</summary>
    private const float Opaque = 0.998f;

    /// <summary>Seconds of a short one.</summary>
    public float burstInvisibilityDuration = 2.5f;

    /// <summary>Takes the place of each material meanwhile, with its picture.</summary>
    [Required] public Material? material;

    private readonly ObservableValue<bool> isActive = new();
    private readonly Subject<Unit> endOfBurst = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private SeeThroughBody? body;
    private bool isVisible = true;
    private bool isFading;

    /// <summary>From 0, when he has faded, to 1.</summary>
    private float visibility = 1;

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.Transparency };

    public ReadOnlyObservableValue<bool> IsActive => isActive;

    private SeeThroughBody Body => body ??= new SeeThroughBody(Get<PrefabReferences>()!, material!);

    public bool Activate()
    {
        isActive.Value = true;
        Fade(toVisible: false);
        return true;
    }

    public void Stop()
    {
        Fade(toVisible: true);
        isActive.Value = false;
    }

    Observable<Unit> IPlayOnceBehaviour.Activate() => Cold.Defer(() =>
    {
        if (isActive.Value)
        {
            return Observable.Return(Unit.Default);
        }

        endOfBurst.OnNext(Unit.Default);
        Fade(toVisible: false);
        return After.Seconds(burstInvisibilityDuration).Until(endOfBurst).Do(onDispose: () => Fade(toVisible: true));
    });

    protected override void OnUpdate()
    {
        if (!isFading)
        {
            return;
        }

        visibility = Math.Clamp(visibility + (isVisible ? Time.Delta : -Time.Delta) / Duration, 0, 1);
        Show();
        isFading = visibility != (isVisible ? 1 : 0);
        if (!isFading && isVisible)
        {
            Body.WearOwn();
        }
    }

    private void Show() => Body.Show(Opaque * visibility);

    /// <summary>From the beginning, however much is seen of him now.</summary>
    private void Fade(bool toVisible)
    {
        if (!this.Exists())
        {
            return;
        }

        audioService.TriggerCustomEvent(InvisibilityBehaviour.KippoTwirloInvisible, Transform);
        visibility = toVisible ? 0 : 1;
        Body.WearSeeThrough();
        Show();
        Body.CastShadow(toVisible);
        if (toVisible)
        {
            Get<IActorShadowComponent>()?.Enable();
        }
        else
        {
            Get<IActorShadowComponent>()?.Disable();
        }

        (isVisible, isFading) = (toVisible, true);
    }
}

/// <summary>Gives it to an actor.</summary>
public sealed class TransparencyAdder : BehaviourAdder
{
    public required Material material;

    public override void AddActorBehaviour(IActor actor, Container diContainer)
    {
        TransparencyBehaviour fading = ((Component)actor).SceneObject.Add<TransparencyBehaviour>(it => it.material = material);
        actor.AddBehaviour<ISimpleBehaviour>(fading);
        actor.AddBehaviour<IPlayOnceBehaviour>(fading);
    }
}
