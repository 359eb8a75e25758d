using System.Numerics;

namespace Engine;

public enum AspectMode
{
    WidthControlsHeight,
    HeightControlsWidth,

    /// <summary>As large as it can be without leaving its parent.</summary>
    FitsInParent,

    /// <summary>As small as it can be and still cover its parent.</summary>
    CoversParent,
}

/// <summary>Keeps an element's shape.</summary>
public sealed class AspectFit : Arrangement
{
    public AspectMode mode;

    /// <summary>Width through height.</summary>
    public float aspect = 1;

    protected override int Describe() => HashCode.Combine(mode, aspect, Box.Size, Box.Parent?.Size);

    protected override void Arrange()
    {
        if (aspect <= 0)
        {
            return;
        }

        Vector2 size = Box.Size;
        Vector2 around = Box.Parent?.Size ?? size;
        bool isParentWider = around.X > around.Y * aspect;
        Box.Size = mode switch
        {
            AspectMode.WidthControlsHeight => new Vector2(size.X, size.X / aspect),
            AspectMode.HeightControlsWidth => new Vector2(size.Y * aspect, size.Y),
            _ when isParentWider == (mode == AspectMode.FitsInParent) => new Vector2(around.Y * aspect, around.Y),
            _ => new Vector2(around.X, around.X / aspect),
        };
    }
}
