using R3;

namespace Bravonauts.Mixing;

/// <summary>While a finger holds the record, its speed decides about a property: how fast the music plays.</summary>
public sealed class TurntableMixerPropertyEffector : Component
{
    [Required] public MixerPropertyId? propertyId;
    [Required] public MixerModifierChannelId? modifierChannelId;
    public float minValue = 0.5f;
    public float maxValue = 1.5f;

    /// <summary>The degrees of one move that make the value 1.</summary>
    public float valueScalar = 5;
    [Required] public SceneObject? mixerControllerObject;
    [Required] public SceneObject? turntableViewObject;

    private readonly ObservableValue<float> overrideValue = new();

    protected override void OnStart()
    {
        if (mixerControllerObject!.FindMixerProperty(propertyId!) is not { } property)
        {
            return;
        }

        ITurntableView turntable = turntableViewObject!.Get<ITurntableView>()!;
        var modifier = new UpdatableMixerModifier(overrideValue);
        turntable.DragRotationDelta
            .Subscribe(degrees => overrideValue.Value = Math.Clamp(degrees / valueScalar, minValue, maxValue)).AddTo(this);
        turntable.IsDragging.Subscribe(isHeld =>
        {
            if (!isHeld)
            {
                property.RemoveModifier(modifier);
                return;
            }

            // It goes on as fast as it was, or the first touch would be a jump.
            overrideValue.Value = property.CurrentValue.Value;
            property.AddModifier(modifier, modifierChannelId!);
        }).AddTo(this);
    }
}
