/*
 * Lines up children along one axis for both rows and columns. Multiplying by Along, or by one
 * minus it, picks out the part of a vector that runs with the line or across it, so the same sums
 * serve both.
 */
using System.Numerics;

namespace Engine;

/// <summary>Children side by side.</summary>
public sealed class RowLayout : LineLayout
{
    protected override Vector2 Along => Vector2.UnitX;
}

/// <summary>Children one below the other.</summary>
public sealed class ColumnLayout : LineLayout
{
    protected override Vector2 Along => Vector2.UnitY;
}

public abstract class LineLayout : ChildLayout
{
    public float spacing;

    /// <summary>Makes every child as wide as a column, or as high as a row.</summary>
    public bool stretchesChildren;

    /// <summary>The axis along which the children follow each other.</summary>
    protected abstract Vector2 Along { get; }

    protected override void DescribeSettings(ref HashCode hash)
    {
        hash.Add(spacing);
        hash.Add(stretchesChildren);
    }

    protected override Vector2 Measure(List<UIRect> children, Vector2 room)
    {
        Vector2 across = Vector2.One - Along;
        Vector2 needed = Along * spacing * Math.Max(0, children.Count - 1);
        foreach (UIRect child in children)
        {
            if (stretchesChildren)
            {
                // Resizes the children while measuring, so Place relies on Measure having run
                // before it.
                child.Size = child.Size * Along + room * across;
            }

            // Adds up lengths and keeps the greatest breadth: in a row with spacing 10, children
            // of 50 × 20 and 30 × 40 need 90 × 40.
            needed = Vector2.Max(needed, child.Size * across) + child.Size * Along;
        }

        return needed;
    }

    protected override void FitBox(Vector2 size) => Box.Size = Box.Size * (Vector2.One - Along) + size * Along;

    protected override void Place(List<UIRect> children, Vector2 corner, Vector2 size)
    {
        Vector2 across = Vector2.One - Along;
        // The pen counts downwards, while places on the canvas count upwards.
        Vector2 down = new(1, -1);
        Vector2 pen = Vector2.Zero;
        foreach (UIRect child in children)
        {
            Vector2 aside = (size - child.Size) * across * new Vector2(alignment.Across(), alignment.Down()) / 2;
            Put(child, corner + (pen + aside) * down);
            pen += (child.Size + new Vector2(spacing)) * Along;
        }
    }
}
