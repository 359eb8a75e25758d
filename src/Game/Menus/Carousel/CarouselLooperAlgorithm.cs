namespace Bravonauts.Menus;

/// <summary>Lays the tiles out as a ring of which the screen shows the front.</summary>
public static class CarouselLooperAlgorithm
{
    /// <summary>The content's place at which the first of so many tiles stands in the middle.</summary>
    public static float StartPosition(float itemWidth, int count) => itemWidth * ((count - 1) / 2);

    /// <summary>A tile that gets farther away than half the ring comes in again from the other side.</summary>
    public static void LoopCarouselItemsPosition(UIRect scrollContent, float itemWidth, float itemSpacing, UIRect canvasRect, List<UIRect> items)
    {
        float width = itemWidth + itemSpacing;
        float ring = width * items.Count;
        float first = scrollContent.AnchoredPosition.X - StartPosition(width, items.Count);
        for (int i = 0; i < items.Count; i++)
        {
            float fromMiddle = first + i * width;
            fromMiddle -= ring * MathF.Ceiling(fromMiddle / ring - 0.5f);
            items[i].Transform.LocalPosition = items[i].Transform.LocalPosition with { X = canvasRect.Size.X / 2 + fromMiddle };
        }
    }
}
