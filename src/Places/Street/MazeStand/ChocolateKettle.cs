/*
 * Shows a bubble that keeps swelling and blends the chocolate's colour towards the latest sweet.
 * HoppingSweet calls Take when it arrives; OnUpdate then runs the blend for 0.8 seconds. Sweets
 * and touches are passed on as events, which SweetShop ties to the cook.
 */
namespace Bravonauts.Places.Street;

/// <summary>Simmers, and takes the colour of each sweet that falls in.</summary>
internal sealed class ChocolateKettle : Component, IPointerDownHandler
{
    private const float SecondsOfBubble = 1.7f;
    private const float SecondsToMix = 0.8f;

    private static readonly ShaderProperty Tint = new("_Color");

    /// <summary>White: it is tinted.</summary>
    [Required] public SceneObject? chocolate;

    /// <summary>Swells and bursts, again and again.</summary>
    [Required] public Transform? bubble;

    public DesignerEvent onSweet = new();
    public DesignerEvent onTouch = new();

    private Renderer[] mass = [];
    private Color from = Bright.Chocolate;
    private Color to = Bright.Chocolate;
    private float mixed = SecondsToMix;

    private Color Shown => Color.Lerp(from, to, mixed / SecondsToMix);

    public void OnPointerDown(PointerData data) => onTouch.Raise();

    /// <summary>
    /// Shown is read before the fields change, so a sweet that falls in halfway through a blend
    /// goes on from the colour now seen, without a jump.
    /// </summary>
    public void Take(Color sweet)
    {
        (from, to, mixed) = (Shown, sweet, 0);
        Transform.PlaySound("sfx_Zbv_splash");
        onSweet.Raise();
    }

    protected override void OnStart()
    {
        // The bubble is built as a part of the chocolate, so it is tinted along with it.
        mass = [.. chocolate!.GetAllInChildren<Renderer>()];
        Show();
    }

    protected override void OnUpdate()
    {
        float age = Time.Now / SecondsOfBubble % 1;
        // Grows from 0.25 to 0.94, then stays tiny for the last 8 percent of the 1.7 seconds,
        // which looks like a burst.
        bubble!.LocalScale = new Vector3(age < 0.92f ? 0.25f + 0.75f * age : 0.1f);
        if (mixed < SecondsToMix)
        {
            mixed = MathF.Min(SecondsToMix, mixed + Time.Delta);
            Show();
        }
    }

    private void Show() => Array.ForEach(mass, part => part.Overrides.SetColor(Tint, Shown));
}
