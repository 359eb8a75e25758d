/*
 * Measures the screen's diagonal when the component starts and sets the canvas scaler's match by
 * it.
 */
namespace Bravonauts.Menus;

/// <summary>Lets a small screen's interface keep more of its width.</summary>
public sealed class UIScaleCanvasForPhoneScreens : Component
{
    private const float MatchOnPhones = 0.3f;

    public bool IsPhone { get; private set; }

    /// <summary>
    /// Pixels over dpi: 2400 by 1080 at 440 is about 6 inches, a phone.
    /// </summary>
    public static float DeviceDiagonalSizeInInches(float dpi) => Stage.Current.Get<Screen>().Size.Length() / dpi;

    public void SetScale()
    {
        IsPhone = DeviceDiagonalSizeInInches(Screen.Dpi) < UICONST.MaxDiagInchForPhone;
        Get<CanvasScaler>()!.Match = IsPhone ? MatchOnPhones : 1;
    }

    protected override void OnStart() => SetScale();
}
