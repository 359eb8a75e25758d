/*
 * Maps a value's type and modifiers to one of four input prefabs and spawns it under the given
 * parent; binding the model is left to the caller.
 */
namespace Quillory.DebugWindow;

/// <summary>Chooses the input for a value.</summary>
public sealed class FieldUiFactory : DataAsset
{
    [Required] public TextField textFieldPrefab = null!;
    [Required] public SliderField sliderFieldPrefab = null!;
    [Required] public ToggleField toggleFieldPrefab = null!;
    [Required] public ColorField colorFieldPrefab = null!;

    public IInputField CreateInputFieldForValue(IValueModel model, UIRect parent) => ChooseFor(model).Spawn(parent.Transform);

    private BaseInputField ChooseFor(IValueModel model)
    {
        // Checked first, so IShowAsString wins over the rest: a bool with it gets the text field,
        // not the toggle.
        if (model.ValueType == typeof(string) || model.HasModifier<IShowAsString>())
        {
            return textFieldPrefab;
        }

        if (model.ValueType == typeof(bool))
        {
            return toggleFieldPrefab;
        }

        if (model.ValueType == typeof(Color))
        {
            return colorFieldPrefab;
        }

        return model.HasModifier<ISliderConfig>() ? sliderFieldPrefab : textFieldPrefab;
    }
}
