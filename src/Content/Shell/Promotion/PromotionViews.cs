/*
 * Puts the promotion into two menus: AddTo fills the parents' corner, and AddButton makes the
 * round button of the main menu. Both ask Promotion.IsOn first and leave the menu untouched if it
 * says no. AddTo stacks a list of apps and a display in a column, then makes a card of campaign
 * products, which the display opens and the card's hiders close. Display and card get their
 * builder from the stage's resources, so Promotion.Register has to come first.
 */
using System.Numerics;
using Bravonauts.Menus;
using Bravonauts.Sounds;
using BulkaValorix.UI;
using BulkaValorix.UI.UiControllers;
using Quillory.CrossPromoUI;

namespace Bravonauts.Content.Shell;

/// <summary>What menus show of the maker's other apps. While there is nothing to promote, nothing is added.</summary>
public static class PromotionViews
{
    private const float ButtonSize = 150;
    private const float Spacing = 26;

    private static readonly Vector2 DisplaySize = new(700, 180);
    /// <summary>
    /// The same id is the key in ButtonSounds and the choice of the button's UIPlaySound, which
    /// ties the button to its sound group.
    /// </summary>
    private static readonly SoundId Prompt = new() { Name = "Prompt" };

    private static readonly SoundMapCollectionSo ButtonSounds = new()
    {
        soundMaps = [new SoundMapSo { soundId = Prompt, soundGroup = "sfx_Zbv_bulka_prompt" }],
    };

    /// <summary>
    /// For the parents' corner: fills the place with a list of the apps. A small display below it leads to those of the campaign,
    /// which come over everything else.
    /// </summary>
    /// <param name="over">Where cards lie that come over the corner.</param>
    public static void AddTo(UIRect place, UIRect over)
    {
        if (!Promotion.IsOn(place.Stage))
        {
            return;
        }

        place.SceneObject.Add<ColumnLayout>(it => (it.spacing, it.stretchesChildren, it.alignment) = (Spacing, true, Alignment.TopCenter));
        AddList(place.AddElement<UIRect>("Apps", default));
        Button display = AddDisplay(place.AddElement<UIRect>("Display", DisplaySize));
        // Made under "over" and not under "place", so the column doesn't arrange it and it can
        // cover the corner.
        MenuCard card = MenuCard.AddTo(over, "Campaign", new Vector2(1400, 620));
        AddProducts(card.Card.AddElement<UIRect>("Products", new Vector2(1300, 530)));
        display.onClick.Call(card.View, static view => view.Show());
        card.Hiders.ForEach(hider => hider.onClick.Call(card.View, static view => view.Hide()));
    }

    /// <summary>The main menu's button. Answers nothing while there is nothing to promote.</summary>
    public static Button? AddButton(Component parent, Vector2 at)
    {
        // Callers have to expect null and leave out whatever they would hang on the button.
        if (!Promotion.IsOn(parent.Stage))
        {
            return null;
        }

        Image disc = parent.AddElement<Image>("Other apps", new Vector2(ButtonSize), at, image => image.sprite = Drawn.Disc);
        Button button = disc.SceneObject.Add<Button>();
        disc.SceneObject.Add<SoundComponent>(sounds => sounds.collection = ButtonSounds);
        UIPlaySound sound = disc.SceneObject.Add<UIPlaySound>(it => it.soundId = Prompt);
        disc.SceneObject.Add<CrossPromoButton>(it =>
        {
            it.parentObject = disc.SceneObject;
            it.button = button;
            it.newBadgeSfx = sound;
            it.doJiggleRotation = true;
            // Filling the list also builds the icons: one for each promoted app, all in the middle
            // of the disc, each with a CanvasGroup of its own so that it can be faded alone.
            it.alternativeIcons = [.. PromotedApp.All.Select(app => AddIcon(disc, app))];
        });
        return button;
    }

    private static CanvasGroup AddIcon(Image disc, PromotedApp app)
    {
        // Gives 93 units on the disc of 150. The picture comes from the path under which
        // Promotion.Register added it, and lets taps through to the disc.
        Image icon = disc.AddElement<Image>(app.Key, new Vector2(ButtonSize * 0.62f), author: image =>
            (image.sprite, image.takesRays) = (new Sprite(disc.Stage.Get<Resources>().Get<Texture>(app.IconPath)!), false));
        return icon.SceneObject.Add<CanvasGroup>();
    }

    private static void AddList(UIRect rows)
    {
        rows.SceneObject.Add<ColumnLayout>(it => (it.spacing, it.stretchesChildren, it.fitsChildren) = (Spacing, true, true));
        rows.SceneObject.Add<CrossPromoController>(list =>
        {
            list.parent = rows;
            list.entryUiPrefab = PromotionTemplates.MakeRow("CrossPromo/open_page");
            list.preorderEntryUiPrefab = PromotionTemplates.MakeRow("CrossPromo/coming_soon");
            // Id repeats the key that Promotion.AddService gives its entries, and sprite holds the
            // path of a resource, not a picture. Both have to stay in agreement with Promotion.
            list.spriteMap = [.. PromotedApp.All.Select(static app =>
                new IdToSprite { Id = app.Key, sprite = app.IconPath, isComingSoon = app.IsComingSoon })];
        });
    }

    private static Button AddDisplay(UIRect place)
    {
        Image window = place.AddElement<Image>("Window", DisplaySize, author: image => image.color = Color.Clear);
        window.SceneObject.Add<RectMask>();
        window.SceneObject.Add<CrossPromoCTADisplay>(display =>
        {
            (display.slotA, display.slotB, display.imageParent) = (AddSlot(window), AddSlot(window), window.Box);
            display.crosspromoBuilder = Promotion.BuilderOf(place.Stage);
            display.quilloryLogo = Promotion.MakersSign;
            display.localizationService = Promotion.Words;
        });
        return window.SceneObject.Add<Button>();
    }

    private static DisplaySlot AddSlot(Image window)
    {
        UIRect slot = window.AddElement<UIRect>("Slot", DisplaySize);
        // The icon is a square of 180 in the middle, from -90 to 90. The text is 220 wide around
        // -220, from -330 to -110, which leaves 20 between them and 20 to the slot's edge.
        return new DisplaySlot
        {
            parent = slot,
            image = slot.AddElement<Image>("Icon", new Vector2(DisplaySize.Y),
                author: image => (image.preservesAspect, image.takesRays) = (true, false)),
            moreFromText = slot.AddText("More from", "", new Vector2(220, 60), new Vector2(-220, 0), 36),
        };
    }

    /// <summary>All apps of the campaign, to be scrolled if there are many.</summary>
    private static void AddProducts(UIRect place)
    {
        Image window = place.AddElement<Image>("Window", default, author: image => image.color = Color.Clear);
        window.Box.Stretch();
        window.SceneObject.Add<RectMask>();
        UIRect holder = window.AddElement<UIRect>("Cards", default, author: box =>
        {
            // With its pivot at the window's upper edge, the holder grows downwards as
            // fitsChildren makes room for more rows, and the first row stays at the top.
            box.Pivot = new Vector2(0.5f, 1);
            box.Stretch(from: new Vector2(0, 1));
        });
        // At their plain size three cards fit into the 1300 of the place: 3 × 300, two gaps of 30
        // and two edges of 40 make 1040, while four would need 1370.
        GridLayout grid = holder.SceneObject.Add<GridLayout>(it =>
        {
            (it.cellSize, it.spacing, it.padding) = (PromotionTemplates.ProductSize, new Vector2(30), new Edges(40));
            (it.alignment, it.fitsChildren) = (Alignment.TopCenter, true);
        });
        grid.SceneObject.Add<GridLayoutResizer>(it => it.target = grid);
        window.SceneObject.Add<ScrollView>(view => (view.content, view.horizontal) = (holder, false));
        window.SceneObject.Add<CrossPromoPanel>(panel =>
            (panel.crosspromoBuilder, panel.productHolder, panel.productViewPrefab) =
                (Promotion.BuilderOf(place.Stage), holder, PromotionTemplates.MakeProduct()));
    }
}
