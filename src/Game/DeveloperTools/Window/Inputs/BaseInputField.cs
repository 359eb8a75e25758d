namespace Quillory.DebugWindow;

public interface IInputField
{
    /// <summary>Tells what the developer entered.</summary>
    DesignerEvent<object?> UserChangedValue { get; }

    bool IsUserEditing { get; }

    void BindValueModel(IValueModel valueModel);

    void UpdateDisplayValue();
}

/// <summary>Controls are heard when code sets them, too; an input tells only what the developer did.</summary>
public abstract class BaseInputField : Component, IInputField
{
    private bool isShowing;

    public DesignerEvent<object?> UserChangedValue { get; private set; } = new();

    public virtual bool IsUserEditing => false;

    protected IValueModel ValueModel { get; private set; } = null!;

    public void BindValueModel(IValueModel valueModel)
    {
        UserChangedValue = new DesignerEvent<object?>();
        ValueModel = valueModel;
        if (TryBindValueModel())
        {
            UpdateDisplayValue();
        }
        else
        {
            Log.Error($"Failed to bind {valueModel.ValueType.Name} to {GetType().Name}");
        }
    }

    public void UpdateDisplayValue()
    {
        isShowing = true;
        try
        {
            ShowValue(ValueModel.GetValue());
        }
        finally
        {
            isShowing = false;
        }
    }

    protected abstract bool TryBindValueModel();

    protected abstract void ShowValue(object? value);

    /// <summary>What a read-only value was changed to is shown as it was.</summary>
    protected void Enter(object? value)
    {
        if (isShowing)
        {
            return;
        }

        if (ValueModel.IsReadOnly)
        {
            UpdateDisplayValue();
            return;
        }

        UserChangedValue.Raise(value);
    }
}
