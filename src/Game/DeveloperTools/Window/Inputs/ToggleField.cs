/*
 * Shows a bool as a toggle and hands each switch to Enter; binding a model of another type is
 * refused with an error.
 */
namespace Quillory.DebugWindow;

public sealed class ToggleField : BaseInputField
{
    [Required] public Toggle toggleField = null!;

    protected override bool TryBindValueModel()
    {
        if (ValueModel.ValueType != typeof(bool))
        {
            Log.Error($"Type {ValueModel.ValueType.Name} is not compatible with ToggleField");
            return false;
        }

        toggleField.onChanged.Listen(isOn => Enter(isOn));
        return true;
    }

    /// <summary>
    /// Null shows as off.
    /// </summary>
    protected override void ShowValue(object? value) => toggleField.Value = value is true;
}
