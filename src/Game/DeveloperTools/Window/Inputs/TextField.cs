/*
 * Shows a value as text and parses what is typed back into the value's type. Binding decides once
 * whether typing is possible, and only then listens for the end of an edit. Parsed text goes to
 * Enter, while text that fails is replaced by the model's value.
 */
namespace Quillory.DebugWindow;

public sealed class TextField : BaseInputField
{
    [Required] public InputField textInputField = null!;

    private bool canBeParsed;

    public override bool IsUserEditing => textInputField.HasFocus;

    protected override bool TryBindValueModel()
    {
        Type type = ValueModel.ValueType;
        textInputField.kind = type == typeof(int) || type == typeof(long) ? InputKind.WholeNumber
            : type == typeof(float) || type == typeof(double) ? InputKind.Number
            : InputKind.Text;
        // Other types, such as Color, can be shown but not typed: they become read-only, and
        // without IShowAsString a warning is logged.
        canBeParsed = textInputField.kind != InputKind.Text || type == typeof(string) || type == typeof(bool);
        if (!canBeParsed && !ValueModel.HasModifier<IShowAsString>())
        {
            Log.Warning($"Unhandled type {type.Name}");
        }

        textInputField.isReadOnly = ValueModel.IsReadOnly || !canBeParsed;
        if (!textInputField.isReadOnly)
        {
            textInputField.onEditEnd.Listen(UserUpdatedField);
        }

        return true;
    }

    protected override void ShowValue(object? value) => textInputField.Text = value?.ToString() ?? "";

    private void UserUpdatedField(string text)
    {
        if (ParseUtilities.TryParseType(text, ValueModel.ValueType, out object? value))
        {
            Enter(value);
            return;
        }

        Log.Error($"Cannot set {text} to type {ValueModel.ValueType.Name}");
        UpdateDisplayValue();
    }
}
