using System.Numerics;

namespace Quillory.CrossPromoUI;

/// <summary>Lets the cells of a grid grow until they fill their row.</summary>
public sealed class GridLayoutResizer : Component
{
    [Required] public GridLayout? target;
    public float maximumGrowthFactor = 1.2f;

    private Vector2 originalCellSize;
    private UIRect box = null!;
    private (int Children, float Width) fitted;

    protected override void OnWake()
    {
        originalCellSize = target!.cellSize;
        box = target.Get<UIRect>() ?? target.SceneObject.Add<UIRect>();
    }

    protected override void OnUpdate()
    {
        (int, float) now = (target!.Transform.Children.Count, box.Size.X);
        if (fitted != now)
        {
            fitted = now;
            Recalculate();
        }
    }

    private void Recalculate()
    {
        float fitting = GetMaximumCellCount(originalCellSize.X);
        int shown = Math.Min(fitted.Children, (int)fitting);
        float growth = shown == 0 ? maximumGrowthFactor : MathF.Min(fitting / shown, maximumGrowthFactor);
        target!.cellSize = originalCellSize * MathF.Max(1, growth);
    }

    /// <summary>How many cells go into a row, the last one in part. One that would end exactly with the row doesn't count.</summary>
    private float GetMaximumCellCount(float cell)
    {
        float distance = cell + target!.spacing.X;
        if (distance <= 0)
        {
            // Cells that don't follow each other never fill a row.
            return fitted.Children;
        }

        float count = (fitted.Width + target.spacing.X) / distance;
        return count <= 1 ? 0 : MathF.Ceiling(count) == count ? count - 1 : count;
    }
}
