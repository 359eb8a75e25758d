using R3;

namespace Bravonauts.Menus;

/// <summary>Lets the button beside it be heard as soon as a finger touches it, or a key presses it.</summary>
public sealed class ButtonSound : Component
{
    public string soundGroup = "sfx_Zbv_ui_MainMenu_button";

    private bool isTouched;

    protected override void OnStart()
    {
        Button button = Get<Button>()!;
        button.Pressed.Subscribe(_ => Play(touched: true)).AddTo(this);
        button.Clicked.Subscribe(_ => Play(touched: false)).AddTo(this);
    }

    private void Play(bool touched)
    {
        if (touched || !isTouched)
        {
            Transform.PlaySound(soundGroup);
        }

        isTouched = touched;
    }
}
