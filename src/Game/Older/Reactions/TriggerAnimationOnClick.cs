using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A tap plays an animation of a set piece, unless somebody has switched that off. What can do without a pause and a switch takes
/// <see cref="TapToys.OnTapEvent"/>.
/// </summary>
public sealed class TriggerAnimationOnClick : Component
{
    [Required] public Animator? animator;
    public string trigger = "";

    /// <summary>Seconds in which further taps do nothing.</summary>
    public float interval = 2;

    /// <summary>Silent if empty.</summary>
    public string soundId = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    private bool isEnabled = true;

    public void SetEnabled(bool value) => isEnabled = value;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerClick
        .Where(_ => isEnabled)
        .ThrottleFirst(interval)
        .Subscribe(_ => Play())
        .AddTo(this);

    private void Play()
    {
        animator!.SetTrigger(trigger);
        if (soundId.Length > 0)
        {
            Log.Info($"{audioService}");
            Log.Info($"{Transform}");
            audioService.TriggerCustomEvent(soundId, Transform);
        }
    }
}
