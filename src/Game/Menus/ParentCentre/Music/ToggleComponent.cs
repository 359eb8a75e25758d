using R3;

namespace Bravonauts.Menus;

/// <summary>A switch: a slider that only knows 0 and 1, and that a tap on its knob sends to the other side.</summary>
public sealed class ToggleComponent : Component
{
    [Required] public Image? background;

    /// <summary>Takes the taps.</summary>
    [Required] public Image? handler;
    public Color defaultColor = Color.Gray;
    public Color selectedColor = Color.Green;

    private readonly DesignerEvent onValueChange = new();
    private Slider slider = null!;

    public int GetValue() => (int)slider.Value;

    public void UpdateValue(int value)
    {
        slider.Value = value;
        ChangeBackground(value);
    }

    public void SetListener(Action callback) => Own(onValueChange.Listen(callback));

    public void SetSelectedColour(Color colour) => selectedColor = colour;

    /// <summary>Belongs to the slider's own event.</summary>
    public void OnValueChanged()
    {
        ChangeBackground(GetValue());
        onValueChange.Raise();
    }

    public void ChangeBackground(int value) => background!.color = value == 1 ? selectedColor : defaultColor;

    protected override void OnWake() => slider = Get<Slider>()!;

    /// <summary>It takes the press too, or the slider would follow the finger first.</summary>
    protected override void OnStart() => handler!.When(PointerEvent.Down)
        .Select(_ => handler!.When(PointerEvent.Click).Take(1))
        .Switch()
        .Where(static data => !data.IsDragging)
        .Subscribe(_ => Flip())
        .AddTo(this);

    private void Flip()
    {
        if (slider.IsInteractable)
        {
            slider.Value = GetValue() == 1 ? 0 : 1;
        }
    }
}
