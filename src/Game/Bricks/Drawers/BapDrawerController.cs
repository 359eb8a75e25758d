using System.Numerics;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>How wide the tabs of the drawers are in windows of about this shape.</summary>
[Authored]
public readonly record struct UIProportion
{
    /// <summary>For example 16 and 9.</summary>
    public required Vector2 aspectRatio { get; init; }

    /// <summary>In per cent of the bar's width.</summary>
    public required float proportion { get; init; }
}

/// <summary>
/// Lays out the bar at the screen's left edge. Each drawer is as wide as the bar and ends with its tab, which is all that is seen of a shut one.
/// Until a child has opened one, the first drawer calls now and then.
/// </summary>
public sealed class BapDrawerController : Component
{
    private const float SecondsBetweenPrompts = 8;

    /// <summary>On their own objects, which stand at the bar's left end.</summary>
    public List<BuildAndPlayUIDrawer> drawers = [];

    /// <summary>Of each drawer the tab, the icon on it, and the row before it.</summary>
    public List<UIRect> buttons = [];
    public List<UIRect> buttonIcons = [];
    public List<UIRect> scrollViews = [];
    public List<UIProportion> proportions = [];

    /// <summary>As wide as the tabs, and always there.</summary>
    [Required] public UIRect? backdrop;

    /// <summary>The width of an item in a row, with the gap beside it.</summary>
    public float itemSize = 80;
    public Vector2 punch = new(0.01f, 0.25f);
    public float duration = 0.4f;
    public int vibrato = 12;
    public float elasticity = 2;
    public Ease easing = Ease.InOutElastic;

    [Inject]
    private readonly IAudioService audioService = null!;

    private Screen Screen => Stage.Get<Screen>();

    /// <summary>The tabs' width in per cent. Beside a notch they are wider by as much as it covers.</summary>
    public float GetButtonProportion()
    {
        float nearest = proportions.MinBy(it => MathF.Abs(it.aspectRatio.X / it.aspectRatio.Y - Screen.Aspect)).proportion;
        return HasNotch() ? nearest + Screen.SafeArea.Min.X * 100 / Screen.Width : nearest;
    }

    public bool HasNotch() => Screen.SafeArea.Min.X > 0;

    /// <summary>Look what I have!</summary>
    public void TimeoutSignal()
    {
        audioService.PlayPrompt(drawers[0].button!.Transform);
        drawers[0].Transform.PunchScale(new Vector3(punch, 0), duration, vibrato, elasticity).Ease(easing);
    }

    protected override void OnStart()
    {
        Screen.Resized.StartWith(Unit.Default).Subscribe(_ => Fit(GetButtonProportion())).AddTo(this);
        Every.Seconds(SecondsBetweenPrompts)
            .Until(Observable.Merge(drawers.Select(static drawer => drawer.DrawerClicked)))
            .Subscribe(_ => TimeoutSignal())
            .AddTo(this);
    }

    private void Fit(float percent)
    {
        ResizeDrawers(percent);
        ResizeButtons(percent);
        ResizeScrollViews(percent);
    }

    private void ResizeButtons(float percent)
    {
        backdrop!.AnchorMax = backdrop.AnchorMax with { X = percent / 100 };
        buttons.ForEach(tab => tab.AnchorMin = tab.AnchorMin with { X = 1 - percent / 100 });
        float notch = Screen.SafeArea.Min.X / SceneObject.GetInParents<Canvas>()!.ScaleFactor;
        buttonIcons.ForEach(icon => icon.OffsetMin = icon.OffsetMin with { X = notch / 2 });
    }

    private void ResizeScrollViews(float percent) => scrollViews.ForEach(row => row.AnchorMax = row.AnchorMax with { X = 1 - percent / 100 });

    private void ResizeDrawers(float percent)
    {
        float width = Get<UIRect>()!.Size.X;
        float tab = width * percent / 100;
        foreach (BuildAndPlayUIDrawer drawer in drawers)
        {
            UIRect box = drawer.Get<UIRect>()!;
            box.Size = box.Size with { X = width };
            box.AnchoredPosition = box.AnchoredPosition with { X = tab - width / 2 };
            drawer.SetOpenPosition(itemSize, width - tab);
            drawer.SnapClosed();
        }
    }
}
