using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>Calls the child by a sound again and again, as long as something is seen and nobody has tapped it.</summary>
public class SimpleTimeout : Component
{
    private const string PromptTag = "byo_ui_brick_prompt";

    /// <summary>In seconds.</summary>
    public float interval = 8;

    /// <summary>What has to be seen.</summary>
    [Required] public Renderer? renderer;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart() => Every.Seconds(interval).Until(Get<ITouchInputComponent>()!.OnPointerClick)
        .Where(_ => renderer!.IsSeen)
        .Subscribe(_ => Animate())
        .AddTo(this);

    protected virtual void Animate() => audioService.TriggerCustomEvent(PromptTag, Transform);
}

/// <summary>It also throbs, and does so whenever it is asked to.</summary>
public sealed class ScaleTimeout : SimpleTimeout, ITriggerableEffect
{
    public Vector3 punch;
    public float duration;
    public float elasticity = 1;
    public int vibrato = 10;
    public Ease easing = Ease.OutQuad;

    public void TriggerEffect() => Animate();

    protected override void Animate()
    {
        base.Animate();
        Transform.PunchScale(punch, duration, vibrato, elasticity).Ease(easing);
    }
}
