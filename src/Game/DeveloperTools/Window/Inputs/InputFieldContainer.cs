using System.Collections;

namespace Quillory.DebugWindow;

/// <summary>Shows a value in the input that suits it, and tells what was entered.</summary>
public sealed class InputFieldContainer : Component
{
    [Required] public FieldUiFactory fieldFactory = null!;

    private IInputField inputField = null!;

    public DesignerEvent<object?> OnUserSet { get; } = new();

    public void BindModel(IValueModel? model)
    {
        if (model == null)
        {
            Log.Error($"Attempt to bind invalid model! ({this})");
            return;
        }

        inputField = fieldFactory.CreateInputFieldForValue(model, Get<UIRect>()!);
        inputField.BindValueModel(model);
        inputField.UserChangedValue.Listen(OnFieldUpdated);
        if (model.TryGetModifier(out IPeriodicUpdateConfig? update))
        {
            StartRoutine(Refresh(update.PeriodSeconds));
        }
    }

    /// <summary>Shows what the model holds afterwards: a value that was refused is gone again.</summary>
    private void OnFieldUpdated(object? value)
    {
        OnUserSet.Raise(value);
        inputField.UpdateDisplayValue();
    }

    private IEnumerator Refresh(float seconds)
    {
        while (true)
        {
            yield return Wait.RealSeconds(seconds);
            while (inputField.IsUserEditing)
            {
                yield return null;
            }

            inputField.UpdateDisplayValue();
        }
    }
}
