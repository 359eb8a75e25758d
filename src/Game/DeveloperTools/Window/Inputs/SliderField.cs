/*
 * Keeps a slider and a nested text field on one value model. Both report through Enter, the slider
 * after rounding and converting its float to the model's type. ShowValue goes the other way: it
 * turns the value into a float for the slider and has the text redraw itself from the model.
 */
namespace Quillory.DebugWindow;

/// <summary>A number as a slider, with its text beside it.</summary>
public sealed class SliderField : BaseInputField
{
    [Required] public TextField textField = null!;
    [Required] public Slider sliderField = null!;

    public override bool IsUserEditing => textField.IsUserEditing;

    protected override bool TryBindValueModel()
    {
        if (ValueModel.TryGetModifier(out ISliderConfig? range))
        {
            (sliderField.lowest, sliderField.highest) = (range.Min, range.Max);
        }

        sliderField.takesWholeNumbers = ValueModel.ValueType == typeof(int) || ValueModel.ValueType == typeof(long);
        sliderField.onChanged.Listen(OnSliderChanged);
        textField.BindValueModel(ValueModel);
        textField.UserChangedValue.Listen(Enter);
        return true;
    }

    protected override void ShowValue(object? value)
    {
        if (ParseUtilities.TryParseNumericAsFloat(value, out float number))
        {
            sliderField.Value = number;
            textField.UpdateDisplayValue();
        }
        else
        {
            Log.Error($"Could not parse {value}[{value?.GetType().Name}] as float");
        }
    }

    private void OnSliderChanged(float number)
    {
        // Snaps to a multiple of the step; a step of 0 is skipped, as it would divide by zero.
        // With step 0.25, 0.6 gives 2.4, rounds to 2 and becomes 0.5.
        if (ValueModel.TryGetModifier(out INumberStep? steps) && steps.Step > 0)
        {
            number = (float)(Math.Round(number / steps.Step) * steps.Step);
        }

        if (ParseUtilities.TryParseFloatAsNumeric(number, ValueModel.ValueType, out object? value))
        {
            Enter(value);
        }
        else
        {
            Log.Error($"Could not convert from float to {ValueModel.ValueType}");
        }
    }
}
