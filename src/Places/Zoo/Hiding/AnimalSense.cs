/*
 * Answers the scene event for a stirring animal: the hero is asked to turn to the camera, and when
 * that emits, a sparkle and a sound come from his lantern anchor.
 */
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>When something stirs somewhere, the hero feels it: he looks at the child, and his lantern hums.</summary>
public sealed class AnimalSense : Component
{
    private const float SecondsBetweenFeelings = 3;
    private const string Lantern = "drag";

    /// <summary>A template that ends by itself.</summary>
    [Required] public ParticleSystem? senseEffect;
    [Required] public MonoActor? hero;
    public BehaviourDescriptor turnToDescriptor = Can.TurnTo;
    [Required] public SceneEvent? signalSceneEvent;
    public string soundGroup = "sfx_nc_sense";

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// The first signal passes and those in the next 3 seconds are dropped: of signals at 0, 2 and
    /// 4 seconds, the ones at 0 and 4 are felt.
    /// </summary>
    protected override void OnStart() => sceneEventsController.When(signalSceneEvent)
        .ThrottleFirst(SecondsBetweenFeelings)
        .SelectMany(_ => turnToDescriptor.SuggestMoveTo(castingService, hero!, mainCamera.Transform.Position))
        .Subscribe(_ => Feel())
        .AddTo(this);

    private void Feel()
    {
        IAnchoringComponent anchoring = ((IActor)hero!).GetActorComponent<IAnchoringComponent>()!;
        ParticleSystem effect = senseEffect!.Spawn(anchoring.GetPosition(Lantern), Quaternion.Identity);
        // Spawning only sets the starting position; as a child of the anchor the effect goes along
        // when the hero moves.
        anchoring.SetChild(effect.Transform, Lantern);
        effect.Play();
        hero!.Transform.PlaySound(soundGroup);
    }
}
