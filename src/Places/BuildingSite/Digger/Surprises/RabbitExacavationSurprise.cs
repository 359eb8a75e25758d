using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>A rabbit that digs where nobody asked it to: it pops out of the hole, looks about, hops over the sand and digs itself in again.</summary>
public sealed class RabbitExacavationSurprise : Component
{
    private static readonly AnimatorName Rabbit = "Rabbit";

    [Required] public Transform? rabbit;

    /// <summary>Seconds of its show.</summary>
    public float rabbitDelay = RabbitShow.Seconds;
    [Required] public SceneEvent? requestEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private Animator animator = null!;

    public void PlaySniffSFX() => audioService.TriggerCustomEvent("Rabbit_Sniff", rabbit);

    public void PlayBounceSFX() => audioService.TriggerCustomEvent("Rabbit_Bounce", rabbit);

    public void Dig()
    {
        PlayBounceSFX();
        Particles.DustPuff.Spawn(rabbit!.Position with { Y = 0 }, Quaternion.Identity);
    }

    protected override void OnWake() => animator = Get<Animator>()!;

    protected override void OnStart() => sceneEventsController.WhenStarted(requestEvent).Subscribe(_ =>
    {
        animator.SetTrigger(Rabbit);
        After.Seconds(rabbitDelay).Subscribe(_ => sceneEventsController.EndEvent(requestEvent!)).AddTo(this);
    }).AddTo(this);
}
