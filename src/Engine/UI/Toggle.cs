namespace Engine;

/// <summary>A switch with a mark that shows its state.</summary>
public sealed class Toggle : Control, IPointerClickHandler
{
    /// <summary>Seen while the switch is on.</summary>
    public Graphic? mark;

    public DesignerEvent<bool> onChanged = new();

    [Authored]
    private bool value;

    /// <summary>Code that writes another value is heard like a tap.</summary>
    public bool Value
    {
        get => value;
        set
        {
            if (this.value != value)
            {
                this.value = value;
                ShowMark();
                onChanged.Raise(value);
            }
        }
    }

    void IPointerClickHandler.OnPointerClick(PointerData data)
    {
        if (IsInteractable)
        {
            Value = !Value;
        }
    }

    protected internal override void OnEnable() => ShowMark();

    private void ShowMark()
    {
        if (mark.Exists())
        {
            mark.Enabled = value;
        }
    }
}
