using System.Numerics;
using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>
/// A card that comes over the menu, as large as the window allows. A tap beside it, its cross and Escape put it away.
/// </summary>
/// <param name="View">Shows and hides it. Hidden at first.</param>
/// <param name="Card">What belongs to the card lies on it.</param>
/// <param name="Hiders">All that puts it away.</param>
public sealed record MenuCard(UIView View, Image Card, List<Button> Hiders)
{
    public static readonly Color Paper = Color.FromHex("FFF8E8");
    public static readonly Color Ink = Color.FromHex("24304A");
    public static readonly Color Yes = Color.FromHex("3DB54D");
    public static readonly Color No = Color.FromHex("EB3B36");
    public static readonly Color Sun = Color.FromHex("FFC928");
    public static readonly Color Plain = Color.FromHex("2E8FE6");

    private const float Rim = 18;

    /// <param name="over">What it covers: see <see cref="MenuPanels"/>.</param>
    public static MenuCard AddTo(Component over, string name, Vector2 size)
    {
        UIRect whole = over.AddElement<UIRect>(name, default, author: box => box.Stretch());
        UIView view = whole.SceneObject.Add<UIView>(it => it.startsHidden = true);
        Image around = whole.AddElement<Image>("Around", default, author: image =>
        {
            image.color = new Color(0.05f, 0.2f, 0.42f, 0.55f);
            image.Box.Stretch();
        });
        Image rim = whole.AddElement<Image>("Card", size, author: image => (image.sprite, image.color) = (Drawn.Bar(150), Color.White));
        rim.SceneObject.Add<ShrinksToFit>();
        Image card = rim.AddElement<Image>("Paper", size - new Vector2(Rim * 2),
            author: image => (image.sprite, image.color) = (Drawn.Bar(120), Paper));
        Button close = card.AddRound("Close", Drawn.Cross, No, 104, size / 2 - new Vector2(34));
        close.SceneObject.Add<AndroidBackButton>(back => back.graphic = close.SceneObject.Get<Image>());
        card.SceneObject.Add<TurnsWithLanguage>();
        return new MenuCard(view, card, [around.SceneObject.Add<Button>(), close]);
    }
}

/// <summary>The buttons and texts of all menus.</summary>
public static class MenuElements
{
    /// <summary>A button that is nothing but a picture.</summary>
    public static Button AddRound(this Component parent, string name, Sprite icon, Color color, float size, Vector2 at)
    {
        Image rim = parent.AddElement<Image>(name, new Vector2(size), at, image => image.sprite = Drawn.Disc);
        Image face = rim.AddElement<Image>("Face", new Vector2(size * 0.86f), author: image => (image.sprite, image.color) = (Drawn.Disc, color));
        face.AddElement<Image>("Icon", new Vector2(size * 0.46f), author: image => image.sprite = icon);
        return rim.MakeButton();
    }

    /// <param name="term">See <see cref="TranslatedLabel"/>.</param>
    public static Button AddWide(this Component parent, string name, string term, Color color, Vector2 size, Vector2 at)
    {
        Image face = parent.AddElement<Image>(name, size, at, image => (image.sprite, image.color) = (Drawn.Bar(size.Y), color));
        face.AddText("Words", term, size - new Vector2(size.Y * 0.6f, size.Y * 0.3f), default, size.Y * 0.42f, Color.White);
        return face.MakeButton();
    }

    /// <summary>Shrinks until it fits, since each language needs its own room.</summary>
    public static Label AddText(this Component parent, string name, string term, Vector2 size, Vector2 at, float height, Color? color = null)
    {
        Label label = parent.AddElement<Label>(name, size, at, made =>
        {
            (made.color, made.takesRays) = (color ?? MenuCard.Ink, false);
            (made.style.fontSize, made.style.alignment) = (height, Alignment.MiddleCenter);
            (made.style.fitsBox, made.style.smallestSize, made.style.largestSize) = (true, 12, height);
        });
        if (term.Length > 0)
        {
            label.SceneObject.Add<TranslatedLabel>().term = term;
        }

        return label;
    }

    private static Button MakeButton(this Image face)
    {
        face.SceneObject.Add<UIButtonAnimation>();
        face.SceneObject.Add<ButtonSound>();
        return face.SceneObject.Add<Button>();
    }
}
