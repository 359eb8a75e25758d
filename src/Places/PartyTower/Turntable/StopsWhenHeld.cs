using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// A finger that only rests on the record brings it to a stop, and the music runs down with it. Let go, both come up to speed again.
/// </summary>
internal sealed class StopsWhenHeld : Component
{
    private const float SecondsToStop = 0.9f;
    private const float SecondsToStart = 0.4f;

    [Required] public TouchInputComponent? record;

    /// <summary>Carries the mixer.</summary>
    [Required] public SceneObject? mixer;
    [Required] public MixerPropertyId? speed;

    /// <summary>Where hands work. A finger that turns the record comes later, and goes before this one.</summary>
    [Required] public MixerModifierChannelId? hands;

    private readonly ObservableValue<float> heldSpeed = new();
    private UpdatableMixerModifier brake = null!;
    private Tween? change;

    protected override void OnStart()
    {
        IMixerProperty property = mixer!.FindMixerProperty(speed!)!;
        brake = new UpdatableMixerModifier(heldSpeed);
        record!.OnPointerDown.Subscribe(_ => Brake(property)).AddTo(this);
        record.OnPointerUp.Subscribe(finger => Release(property, hasTurned: finger.IsDragging)).AddTo(this);
    }

    private void Brake(IMixerProperty property)
    {
        change?.Kill();
        heldSpeed.Value = property.CurrentValue.Value;
        property.AddModifier(brake, hands!);
        change = GlideTo(0, SecondsToStop);
    }

    private void Release(IMixerProperty property, bool hasTurned)
    {
        change?.Kill();
        if (hasTurned)
        {
            property.RemoveModifier(brake);
            return;
        }

        change = GlideTo(property.BaseValue.Value, SecondsToStart).OnComplete(() => property.RemoveModifier(brake));
    }

    private Tween<float> GlideTo(float goal, float seconds) =>
        this.Tween(static held => held.heldSpeed.Value, static (held, value) => held.heldSpeed.Value = value, goal, seconds);
}
