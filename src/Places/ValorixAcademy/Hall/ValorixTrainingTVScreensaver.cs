/*
 * Pulses the object's scale endlessly from the start and adds one full turn about Z for a click.
 * isAnimating is true while it turns, so clicks in that time are dropped.
 */
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A television that breathes in its sleep, and turns a somersault when it is touched.</summary>
public sealed class ValorixTrainingTVScreensaver : Component
{
    private const float Breath = 0.05f;

    [Required] public TouchInputComponent? touchInputComponent;

    public readonly ObservableValue<bool> isAnimating = new();

    protected override void OnStart()
    {
        new TweenSequence()
            .Wait(1)
            .Append(Transform.PunchScale(Transform.LocalScale * Breath, 1, vibrato: 3, elasticity: 0.4f).Ease(Ease.OutElastic))
            .Wait(1)
            .LoopForever(TweenLoop.Yoyo)
            .Target(this);
        touchInputComponent!.OnPointerClick.Where(_ => !isAnimating.Value).Subscribe(_ => Spin()).AddTo(this);
    }

    private void Spin()
    {
        isAnimating.Value = true;
        // Beyond360 is needed because the angle plus 360 is the same pose. With emitOnKill the
        // flag falls even if the tween is killed, or clicks would stay blocked.
        Transform.RotateTo(Transform.EulerAngles + new Vector3(0, 0, 360), 2, RotateMode.Beyond360).Ease(Ease.OutElastic)
            .ToObservable(emitOnKill: true).Take(1).Subscribe(_ => isAnimating.Value = false).AddTo(this);
    }
}
