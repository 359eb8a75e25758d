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
    private readonly List<FillsWindow> filling = [];

    public int Width { get; private set; } = 1920;

    public Vector2 Size => new(Width, Height);

    public float Aspect => (float)Width / Height;

    /// <summary>What no notch or rounded corner covers: on a desktop the whole window.</summary>
    public Rect SafeArea { get; private set; } = new(0, 0, 1920, Height);

    /// <summary>For which shapes the scene is framed. In other windows bars keep out of sight what waits beside the stage.</summary>
    public PictureShapes Shapes => filling.Count > 0 ? filling[^1].shapes : PictureShapes.Usual;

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

    internal void Add(FillsWindow wish) => filling.Add(wish);

    internal void Remove(FillsWindow wish) => filling.Remove(wish);
}

/// <summary>From the narrowest picture to the widest, as widths for each height.</summary>
public readonly record struct PictureShapes(float Narrowest, float Widest)
{
    public static readonly PictureShapes Usual = new(4f / 3, 1.8f);

    /// <summary>
    /// For places with a camera that sees to it that all who play stay in the picture. What is sold as "21:9" is up to 2.39 times as wide as high.
    /// </summary>
    public static readonly PictureShapes PlaySet = new(4f / 3, 2.4f);

    /// <summary>Beyond these nothing could be read any more.</summary>
    public static readonly PictureShapes All = new(0.7f, 3);
}

/// <summary>Belongs into scenes that are made for windows of more shapes than the usual ones.</summary>
public sealed class FillsWindow : Component
{
    public PictureShapes shapes = PictureShapes.All;

    protected internal override void OnEnable() => Stage.Get<Screen>().Add(this);

    protected internal override void OnDisable() => Stage.Get<Screen>().Remove(this);
}
