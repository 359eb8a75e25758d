using Bravonauts.App;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Menus;

/// <summary>Lets events of content press a button.</summary>
public sealed class ButtonEventSynthesizer : Component
{
    [Required] public Button? button;

    public void SynthesizeClick() => button!.Click();
}

/// <summary>Fires when its button is pressed.</summary>
public sealed class UIButtonInputEmitter : Component, ITrigger
{
    [Required] public Button? button;

    /// <summary>Whether only the first press counts.</summary>
    public bool onePress;

    public Observable<Unit> Triggered => field ??= onePress ? Clicks.Take(1) : Clicks;

    private Observable<Unit> Clicks => button!.Clicked.AsUnitObservable();
}

/// <summary>A button whose colour can change without a new version of the app.</summary>
public sealed class RemoteConfigurableButtonColor : Component
{
    private const string Key = "set_lets_go_button_color_string";

    [Required] public Image? buttonImage;

    [Inject]
    private readonly IRemoteConfigurationService remoteConfigurationService = null!;

    protected override void OnStart()
    {
        string text = $"{remoteConfigurationService.GetData(Key)}";
        bool isValid = ColorNames.TryRead(text, out Color color);
        Log.Info($"{text} is valid color? {isValid}");
        if (isValid)
        {
            buttonImage!.color = color;
        }
    }
}

/// <summary>Gives the switch beside it, or another one, a shared colour for its "on".</summary>
public sealed class ToggleComponentSelectedColourProfileSetter : Component
{
    [Required] public ColourProfileSo? colourProfile;
    public ToggleComponent? toggle;

    public void SetNow() => toggle!.selectedColor = colourProfile!.Colour;

    protected override void OnWake()
    {
        toggle ??= Get<ToggleComponent>();
        SetNow();
    }
}
