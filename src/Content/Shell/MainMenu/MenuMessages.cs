/*
 * Builds the menu's one message card and three texts for it: AddTo gives the card to an
 * ErrorMessageUIController and returns the texts, which the caller passes on to whatever may fail.
 */
using System.Numerics;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>What the menu has to say to grown-ups when something went wrong.</summary>
/// <param name="CannotOpen">A place didn't open, for whatever reason.</param>
internal sealed record MenuMessages(SceneObject CannotOpen, SceneObject TookTooLong, SceneObject DiskIsFull)
{
    public static MenuMessages AddTo(UIRect layer, SceneObject controllers)
    {
        MenuCard panel = MenuCard.AddTo(layer, "Message", new Vector2(1180, 680));
        UIRect message = panel.Card.AddElement<UIRect>("Text", new Vector2(980, 320), new Vector2(0, 90));
        Button well = panel.Card.AddWide("Well", "Menu/all_right", MenuCard.Yes, new Vector2(420, 140), new Vector2(0, -190));
        well.SceneObject.Add<PressedByEnter>();
        // The button "Well" joins the card's own hiders, so it puts the card away just as the
        // cross does.
        controllers.Add<ErrorMessageUIController>(it =>
            (it.uiView, it.errorMessageUIParent, it.hiderButtons) = (panel.View, message, [.. panel.Hiders, well]));
        return new MenuMessages(Template("Menu/cannot_open"), Template("Menu/took_too_long"), Template("Menu/disk_is_full"));
    }

    /// <summary>For <see cref="IErrorMessageUIController"/>.</summary>
    public static SceneObject Template(string term)
    {
        // Made without a parent, so it lies on no canvas yet. Its size is that of the "Text" box
        // in AddTo; change both together.
        SceneObject message = new(term) { Layer = Layers.UI };
        message.Add<UIRect>(box => box.Size = new Vector2(980, 320));
        message.Get<UIRect>()!.AddText("Words", term, new Vector2(980, 320), default, 52);
        return message;
    }
}
