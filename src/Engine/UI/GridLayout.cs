using System.Numerics;

namespace Engine;

/// <summary>Gives all children one size and fills row after row.</summary>
public sealed class GridLayout : ChildLayout
{
    public Vector2 cellSize = new(100);
    public Vector2 spacing;

    /// <summary>0 for as many as there is room for.</summary>
    public int columns;

    protected override void DescribeSettings(ref HashCode hash)
    {
        hash.Add(cellSize);
        hash.Add(spacing);
        hash.Add(columns);
    }

    protected override Vector2 Measure(List<UIRect> children, Vector2 room)
    {
        int across = ColumnsFor(children.Count, room.X);
        int down = (children.Count + across - 1) / across;
        return Vector2.Max(new Vector2(across, down) * (cellSize + spacing) - spacing, Vector2.Zero);
    }

    protected override void Place(List<UIRect> children, Vector2 corner, Vector2 size)
    {
        int across = ColumnsFor(children.Count, size.X);
        for (int i = 0; i < children.Count; i++)
        {
            children[i].Size = cellSize;
            Put(children[i], corner + new Vector2(i % across, -(i / across)) * (cellSize + spacing));
        }
    }

    /// <summary>As many columns as there is room for need their room even while there are fewer children.</summary>
    protected override void FitBox(Vector2 size) => Box.Size = columns > 0 ? size : size with { X = Box.Size.X };

    private int ColumnsFor(int count, float room)
    {
        int fitting = columns > 0 ? columns : (int)((room + spacing.X + 0.01f) / MathF.Max(1, cellSize.X + spacing.X));
        return Math.Clamp(fitting, 1, Math.Max(1, count));
    }
}
