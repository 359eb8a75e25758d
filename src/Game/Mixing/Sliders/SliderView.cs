using R3;

namespace Bravonauts.Mixing;

public interface ISliderView
{
    Observable<float> CurrentValue { get; }

    float MinValue { get; }

    float MaxValue { get; }
}

public static class SliderViewExtensions
{
    /// <summary>0 at the lower end of the slider, 1 at the upper one.</summary>
    public static Observable<float> NormalizedCurrentValue(this ISliderView sliderView) =>
        sliderView.CurrentValue.Select(value => (value - sliderView.MinValue) / (sliderView.MaxValue - sliderView.MinValue));
}

/// <summary>A slider on a canvas. It has no value until it is first moved.</summary>
public sealed class CanvasSliderView : Component, ISliderView
{
    [Required] public Slider? slider;

    private readonly ObservableValue<float> currentValue = ObservableValue<float>.Unset();

    public Observable<float> CurrentValue => currentValue;

    public float MinValue => slider!.lowest;

    public float MaxValue => slider!.highest;

    protected override void OnWake() => slider!.onChanged.Listen(currentValue.Set).AddTo(this);
}

/// <summary>Lets a slider set a property's base value.</summary>
public sealed class SliderMixerPropertyEffector : Component
{
    [Required] public MixerPropertyId? propertyId;
    public float minValue = 0.5f;
    public float maxValue = 2;
    [Required] public SceneObject? sliderViewObject;
    [Required] public SceneObject? mixerControllerObject;

    protected override void OnStart()
    {
        if (mixerControllerObject!.FindMixerProperty(propertyId!) is { } property)
        {
            sliderViewObject!.Get<ISliderView>()!.NormalizedCurrentValue()
                .Subscribe(share => property.SetBaseValue(Scalars.Lerp(minValue, maxValue, share))).AddTo(this);
        }
    }
}
