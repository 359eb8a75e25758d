using System.Numerics;

namespace Bravonauts.Menus;

/// <summary>Makes an element smaller, with all that lies on it, when its parent is too narrow or too low for it.</summary>
public sealed class ShrinksToFit : Arrangement
{
    /// <summary>Left free around it.</summary>
    public Vector2 margin = new(30);

    protected override int Describe() => HashCode.Combine(margin, Box.Size, Box.Parent?.Size);

    protected override void Arrange()
    {
        Vector2 room = (Box.Parent?.Size ?? Box.Size) - margin * 2;
        Vector2 share = room / Vector2.Max(Box.Size, Vector2.One);
        Transform.LocalScale = new Vector3(Math.Clamp(MathF.Min(share.X, share.Y), 0.1f, 1));
    }
}
