/*
 * Keeps a bulb's colour and switch state, and brings both to the halo and the glass through Show,
 * whichever of the two setters is called.
 */
namespace Bravonauts.Places.WinterFun;

/// <summary>A bulb that can be switched, and changes its colour.</summary>
internal sealed class ChristmasBulb : Component
{
    private const float Dim = 0.16f;
    private const float Dark = 0.33f;

    [Required] public Renderer? bulbRenderer;
    public Color mainColor = Color.White;

    /// <summary>The shine around it. It faces whoever looks.</summary>
    [Required] public Halo? haloRenderer;

    private bool isOn;

    public Color MainColor => mainColor;

    public Halo HaloRenderer => haloRenderer!;

    public void SetColor(Color c)
    {
        mainColor = c;
        Show(Dim);
    }

    public void SetSwitchedOnState(bool b)
    {
        isOn = b;
        HaloRenderer.SceneObject.SetActive(b);
        Show(Dark);
    }

    private void Show(float darkness)
    {
        HaloRenderer.color = mainColor.WithAlpha(0.8f);
        // Lit, darkness plays no part. Unlit, a white bulb drops to 0.84 after SetColor and to
        // 0.67 after SetSwitchedOnState.
        bulbRenderer!.Overrides.SetColor("_Color", isOn ? mainColor : Color.Lerp(mainColor, Color.Black, darkness));
    }
}
