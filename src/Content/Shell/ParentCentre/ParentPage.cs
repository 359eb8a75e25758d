using System.Numerics;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>A page of the parents' corner: a column of texts and rows. It scrolls where the window is too small for all of it.</summary>
/// <param name="State">In which the menu shows it.</param>
/// <param name="Window">Comes and goes as a whole. Stays away until its tab is chosen.</param>
internal sealed record ParentPage(UIState State, ParentTab Tab, Image Window, UIRect Column)
{
    private static readonly Vector2 LinkSize = new(390, 92);

    public CanvasGroup Group => Window.SceneObject.Get<CanvasGroup>()!;

    public static ParentPage AddTo(UIRect card, UIState state, ParentTab tab)
    {
        Image window = card.AddElement<Image>($"{state}", default, author: image =>
        {
            image.color = Color.Clear;
            image.Box.Stretch();
        });
        window.SceneObject.Add<RectMask>();
        window.SceneObject.Add<CanvasGroup>(group => (group.alpha, group.blocksRays) = (0, false));
        UIRect column = window.AddElement<UIRect>("Column", default, author: box =>
        {
            box.Pivot = new Vector2(0.5f, 1);
            box.Stretch(from: new Vector2(0, 1));
        });
        column.SceneObject.Add<ColumnLayout>(it =>
        {
            it.spacing = 24;
            it.padding = new Edges(50, 50, 54, 40);
            it.stretchesChildren = true;
            it.fitsChildren = true;
        });
        window.SceneObject.Add<ScrollView>(view => (view.content, view.horizontal) = (column, false));
        window.SceneObject.SetActive(false);
        return new ParentPage(state, tab, window, column);
    }

    public ParentPage Say(TextProfileSo look, string term)
    {
        Column.AddWords(look, term);
        return this;
    }

    /// <inheritdoc cref="ParentElements.AddRow"/>
    public Image AddRow(string name, Sprite icon, Color color, string headingTerm, string textTerm = "", float roomAtEnd = 0) =>
        Column.AddRow(name, icon, color, headingTerm, textTerm, roomAtEnd);

    /// <summary>A button for each page outside the app that this build has an address for.</summary>
    public void AddLinks(params ReadOnlySpan<(SpecialButtons Link, string Term)> links)
    {
        UIRect place = Column.AddElement<UIRect>("Links", default);
        place.SceneObject.Add<GridLayout>(it =>
        {
            it.cellSize = LinkSize;
            it.spacing = new Vector2(20);
            it.alignment = Alignment.MiddleCenter;
            it.fitsChildren = true;
        });
        foreach ((SpecialButtons link, string term) in links)
        {
            if (link.Address() is { Length: > 0 } address)
            {
                Button button = place.AddWide(link.ToString(), term, MenuCard.Plain, LinkSize, default);
                button.SceneObject.Add<UIOpenUrlOnClick>(it => (it.button, it.url) = (button, address));
                if (address.StartsWith("http", StringComparison.OrdinalIgnoreCase))
                {
                    button.SceneObject.Add<CanvasGroup>();
                    button.SceneObject.Add<HideWhenNoWifi>();
                }
            }
        }
    }
}
