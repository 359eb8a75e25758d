using System.Numerics;
using R3;

namespace Engine;

/// <summary>
/// The screen as the game sees it: always 1080 pixels high at 80 dots an inch, as wide as the window's shape asks.
/// The window scales pictures and pointers, so no game code depends on real pixels. Origin bottom left, y up.
/// </summary>
public sealed class Screen : StageSystem
{
    public const int Height = 1080;
    public const float Dpi = 80;

    private readonly Subject<Unit> resized = new();

    public int Width { get; private set; } = 1920;

    public Vector2 Size => new(Width, Height);

    public float Aspect => (float)Width / Height;

    /// <summary>What no notch or rounded corner covers: on a desktop the whole window.</summary>
    public Rect SafeArea { get; private set; } = new(0, 0, 1920, Height);

    /// <summary>Whether the scene looks good in every window, and needs no bars beside it: see <see cref="FillsWindow"/>.</summary>
    public bool IsFilled { get; internal set; }

    public Observable<Unit> Resized => resized;

    /// <summary>Takes over the window's shape. Heights stay, so only the width changes.</summary>
    public void SetShape(int windowWidth, int windowHeight, Rect? safeArea = null)
    {
        if (windowWidth <= 0 || windowHeight <= 0)
        {
            return;
        }

        int width = (int)MathF.Round(Height * (float)windowWidth / windowHeight);
        Rect safe = safeArea ?? new Rect(0, 0, width, Height);
        if (width == Width && safe == SafeArea)
        {
            return;
        }

        Width = width;
        SafeArea = safe;
        resized.OnNext(Unit.Default);
    }
}

/// <summary>Belongs into scenes that are made for windows of every shape.</summary>
public sealed class FillsWindow : Component
{
    protected internal override void OnEnable() => Stage.Get<Screen>().IsFilled = true;

    protected internal override void OnDisable() => Stage.Get<Screen>().IsFilled = false;
}
