namespace Engine;

/// <summary>Shows one of several texts. A tap opens the list of all, a tap on one of them chooses it.</summary>
public sealed class DropDown : Control, IPointerClickHandler
{
    public List<string> options = [];

    /// <summary>Shows what is chosen.</summary>
    public Label? label;

    /// <summary>Holds the entries while the list is open; a column, usually.</summary>
    public UIRect list = null!;

    /// <summary>A button with a label, copied for each option.</summary>
    public Button entry = null!;

    public DesignerEvent<int> onChanged = new();

    [Authored]
    private int value;

    /// <summary>The number of the chosen option. Code that writes another one is heard like a tap.</summary>
    public int Value
    {
        get => value;
        set
        {
            if (this.value != value)
            {
                this.value = value;
                ShowChoice();
                onChanged.Raise(value);
            }
        }
    }

    public bool IsOpen => list.SceneObject.ActiveSelf;

    public void Open()
    {
        for (int i = 0; i < options.Count; i++)
        {
            int option = i;
            Button made = entry.Spawn(list.Transform);
            made.GetInChildren<Label>(includeInactive: true)!.text = options[i];
            made.onClick.Listen(() =>
            {
                Value = option;
                Close();
            });
            made.SceneObject.SetActive(true);
        }

        list.SceneObject.SetActive(true);
    }

    public void Close()
    {
        foreach (Transform child in list.Transform.Children)
        {
            if (child.SceneObject != entry.SceneObject)
            {
                child.SceneObject.Destroy();
            }
        }

        list.SceneObject.SetActive(false);
    }

    /// <summary>To be called after the options were changed.</summary>
    public void ShowChoice()
    {
        if (label.Exists())
        {
            label.text = value >= 0 && value < options.Count ? options[value] : "";
        }
    }

    void IPointerClickHandler.OnPointerClick(PointerData data)
    {
        if (IsOpen)
        {
            Close();
        }
        else if (IsInteractable)
        {
            Open();
        }
    }

    protected internal override void OnStart()
    {
        entry.SceneObject.SetActive(false);
        Close();
        ShowChoice();
    }
}
