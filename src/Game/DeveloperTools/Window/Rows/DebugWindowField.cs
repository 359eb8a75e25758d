/*
 * Joins a row's label and input to one member: what the user enters goes to SetValue, and the
 * container then asks ValueModel again, so the row shows what the member holds afterwards.
 */
namespace Quillory.DebugWindow;

/// <summary>The row of a field or property: its name and an input.</summary>
public sealed class DebugWindowField : Component
{
    [Required] public Label label = null!;
    [Required] public InputFieldContainer inputField = null!;

    public void BindModel(IFieldInstance fieldInstance)
    {
        label.text = fieldInstance.MemberDescriptor.GetUserFacingName();
        inputField.BindModel(new ValueModel(fieldInstance));
        inputField.OnUserSet.Listen(fieldInstance.SetValue);
    }

    private sealed class ValueModel(IFieldInstance member) : IValueModel
    {
        public bool IsReadOnly => member.FieldDescriptor.IsReadOnly;

        public Type ValueType => member.FieldDescriptor.ValueType;

        public IReadOnlyList<IDebugModifier> Modifiers => member.FieldDescriptor.Modifiers;

        /// <summary>
        /// Asks the member on each call; a stored value would go stale.
        /// </summary>
        public object? GetValue() => MemberInstanceUtilities.GetValue(member);
    }
}
