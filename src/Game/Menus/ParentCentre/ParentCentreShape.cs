/*
 * Places title, tabs, card and close button by the size of its box. Arrange stores size and
 * reading direction, then DivideAcross puts the tabs in a column beside the card, or DivideDown
 * puts them in rows above it. Both measure from the side where reading begins and from the top;
 * Put turns that into positions from the middle and mirrors them for right-to-left languages.
 */
using System.Numerics;
using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>
/// Divides the parents' corner: tabs stand beside the card, where reading begins. In a narrow window they lie above it, without their
/// names, in as many rows as they need.
/// </summary>
public sealed class ParentCentreShape : Arrangement
{
    private const float Margin = 36;
    private const float Widest = 1760;
    private const float WidthForNames = 1200;
    private const float TabWidth = 370;
    private const float TabHeight = 86;
    private const float TitleHeight = 110;

    /// <summary>In a narrower window all that lies on the card gets smaller.</summary>
    private const float LeastCardWidth = 900;

    [Required] public UIRect? title;
    [Required] public UIRect? card;
    [Required] public UIRect? close;
    public List<UIRect> tabs = [];

    private Vector2 size;
    private bool isTurned;

    private bool HasNames => size.X >= WidthForNames;

    /// <summary>
    /// Combines the box's size and the reading direction, the two values that Arrange stores, so
    /// that a change of either shows.
    /// </summary>
    protected override int Describe() => HashCode.Combine(Box.Size, Stage.Get<Languages>().IsRightToLeft);

    protected override void Arrange()
    {
        // Stored before anything else, because HasNames, both divisions and Put read them.
        size = Box.Size;
        isTurned = Stage.Get<Languages>().IsRightToLeft;
        title!.SceneObject.SetActive(HasNames);
        foreach (UIRect tab in tabs)
        {
            tab.GetInChildren<Label>(includeInactive: true)!.SceneObject.SetActive(HasNames);
        }

        if (HasNames)
        {
            DivideAcross();
        }
        else
        {
            DivideDown();
        }
    }

    private void DivideAcross()
    {
        // In a box 1920 wide the content gets 1760, the lesser of 1848 and 1760, and begins at 80.
        float width = MathF.Min(size.X - 2 * Margin, Widest);
        float left = (size.X - width) / 2;
        // Max keeps an empty list of tabs from dividing by zero.
        float pitch = (size.Y - TitleHeight - 2 * Margin) / Math.Max(1, tabs.Count);
        Put(title!, left, Margin, TabWidth, TitleHeight);
        for (int i = 0; i < tabs.Count; i++)
        {
            Put(tabs[i], left, Margin + TitleHeight + i * pitch + (pitch - TabHeight) / 2, TabWidth, TabHeight);
        }

        // The chosen tab grows towards the card.
        float cardLeft = left + TabWidth * 1.2f + 10;
        // With left at 80 and a width of 1760, the card begins at 80 + 444 + 10 = 534 and is 1306
        // wide.
        PutCard(cardLeft, Margin, left + width - cardLeft, size.Y - 2 * Margin);
        Put(close!, left + width - close!.Size.X * 0.72f, Margin - close.Size.Y * 0.28f, close.Size.X, close.Size.Y);
    }

    private void DivideDown()
    {
        float edge = Margin / 2;
        float room = size.X - close!.Size.X - 3 * edge;
        // At least one tab goes in a row, however narrow the window. With a room of 446, 446 / 86
        // gives 5 in a row, and nine tabs need (9 + 4) / 5 = 2 rows.
        int perRow = Math.Clamp((int)(room / TabHeight), 1, Math.Max(1, tabs.Count));
        int rows = (tabs.Count + perRow - 1) / perRow;
        float pitch = MathF.Min(room / perRow, TabHeight * 1.2f);
        for (int i = 0; i < tabs.Count; i++)
        {
            // The whole-number division i / perRow comes first and gives the row: with 5 in a row,
            // tab 7 lies in row 1. The first row is centred on the height of the close button.
            float row = (close.Size.Y - TabHeight) / 2 + i / perRow * TabHeight * 1.1f;
            Put(tabs[i], edge + i % perRow * pitch + (pitch - TabHeight) / 2, edge + row, TabHeight, TabHeight);
        }

        float top = close.Size.Y + 2 * edge + (rows - 1) * TabHeight * 1.1f;
        Put(close, size.X - edge - close.Size.X, edge, close.Size.X, close.Size.Y);
        PutCard(edge, top, size.X - 2 * edge, size.Y - top - edge);
    }

    private void PutCard(float start, float top, float width, float height)
    {
        // A card 450 wide gets the scale 0.5 and is laid out 900 wide, so it still covers 450. Put
        // comes first, as it sets the unscaled size that the next line replaces.
        float scale = MathF.Min(1, width / LeastCardWidth);
        Put(card!, start, top, width, height);
        card!.Size = new Vector2(width, height) / scale;
        card.Transform.LocalScale = new Vector3(scale);
    }

    /// <param name="start">From where reading begins.</param>
    private void Put(UIRect element, float start, float top, float width, float height)
    {
        // Tabs grow away from the edge.
        float pivot = HasNames && tabs.Contains(element) ? 0 : 0.5f;
        // The pivot's distance from the middle of the box. A tab starting at 80 in a width of 1920
        // gets -880; turned, its pivot is its right edge, at 880.
        float x = start + width * pivot - size.X / 2;
        element.Pivot = new Vector2(isTurned ? 1 - pivot : pivot, 0.5f);
        element.Size = new Vector2(width, height);
        element.AnchoredPosition = new Vector2(isTurned ? -x : x, size.Y / 2 - top - height / 2);
    }
}
