using System.Numerics;

namespace Engine;

/// <summary>Lets a canvas keep its size in units on screens of every shape.</summary>
public sealed class CanvasScaler : Component
{
    [Authored]
    private Vector2 referenceSize = new(1920, 1080);

    [Authored]
    private float match = 1;

    /// <summary>The canvas's size in units on a screen of that shape.</summary>
    public Vector2 ReferenceSize
    {
        get => referenceSize;
        set
        {
            referenceSize = Vector2.Max(value, Vector2.One);
            Get<Canvas>()?.Place();
        }
    }

    /// <summary>On other shapes: 0 keeps the reference width, 1 the height, and what lies between a bit of both.</summary>
    public float Match
    {
        get => match;
        set
        {
            match = Math.Clamp(value, 0, 1);
            Get<Canvas>()?.Place();
        }
    }

    /// <summary>Screen pixels in a unit of the canvas.</summary>
    public float ScaleFactorOn(Vector2 screenSize)
    {
        Vector2 ratio = screenSize / referenceSize;
        return MathF.Pow(ratio.X, 1 - match) * MathF.Pow(ratio.Y, match);
    }

    protected internal override void OnEnable() => Get<Canvas>()?.Place();
}
