/*
 * Lets the user fill in arguments and invoke a method with them. Each parameter gets a
 * ParameterValueModel that holds its current argument. Inputs write to these models, and the
 * button collects their values at the moment of the click.
 */
using System.Reflection;

namespace Quillory.DebugWindow;

/// <summary>The row of a method: inputs for its first parameters, and a button that calls it.</summary>
public sealed class DebugWindowMethod : Component
{
    private const int MaxArguments = 3;

    [Required] public Label memberLabel = null!;
    [Required] public Button button = null!;
    [Required] public InputFieldContainer inputFieldTemplate = null!;
    [Required] public UIRect fieldContainer = null!;

    public void BindModel(IMethodInstance methodInstance)
    {
        memberLabel.text = methodInstance.MemberDescriptor.GetUserFacingName();
        // An array, so that inputs and button share the same models; a lazy query would make new
        // ones at each pass and lose what was entered.
        ParameterValueModel[] parameters =
            [.. methodInstance.MethodDescriptor.GetParameters().Select(static parameter => new ParameterValueModel(parameter))];
        // Parameters past the third get no input but are still passed, with their starting values:
        // five parameters give three inputs and five arguments.
        foreach (ParameterValueModel parameter in parameters.Take(MaxArguments))
        {
            InputFieldContainer input = inputFieldTemplate.Spawn(fieldContainer.Transform);
            input.BindModel(parameter);
            input.OnUserSet.Listen(value => parameter.Value = value);
        }

        button.onClick.Listen(() => methodInstance.Invoke([.. parameters.Select(static parameter => parameter.Value)]));
    }

    private sealed class ParameterValueModel(ParameterInfo parameter) : IValueModel
    {
        public bool IsReadOnly => false;

        public Type ValueType => parameter.ParameterType;

        public IReadOnlyList<IDebugModifier> Modifiers => [];

        /// <summary>
        /// Starts with the declared default, else with a made instance for value types and null for
        /// reference types.
        /// </summary>
        public object? Value { get; set; } = parameter.HasDefaultValue ? parameter.DefaultValue
            : parameter.ParameterType.IsValueType ? OwnTypes.Make(parameter.ParameterType)
            : null;

        public object? GetValue() => Value;
    }
}
