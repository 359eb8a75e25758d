/*
 * Puts a round button into the corner of the main menu and hangs a card with the campaign's apps
 * on it. AddTo first asks whether promotion is on, then builds button and card and joins them: the
 * button shows the card, each of its hiders hides it. The card's panel gets a builder, a holder
 * and a product template to fill itself with. Icons on the button come from PromotedApp instead,
 * not from the campaign.
 */
using System.Numerics;
using Bravonauts.Menus;
using Bravonauts.Sounds;
using Bulka.CrossPromo;
using BulkaValorix.UI;
using Quillory.CrossPromoUI;

namespace Bravonauts.Content.Shell;

/// <summary>The main menu's button to the maker's other apps, and the card that it opens. Neither is there while there is nothing to promote.</summary>
internal static class OtherAppsButton
{
    private const float Size = 150;

    private static readonly Vector2 ProductSize = new(300, 370);
    private static readonly SoundId Prompt = new() { Name = "Prompt" };

    /// <summary>
    /// Ties the Prompt id to its sound group. The button needs both this collection and the id, as
    /// UIPlaySound names only the id.
    /// </summary>
    private static readonly SoundMapCollectionSo Sounds = new()
    {
        soundMaps = [new SoundMapSo { soundId = Prompt, soundGroup = "sfx_Zbv_bulka_prompt" }],
    };

    public static void AddTo(MenuPanels menu)
    {
        // Checked before anything is added, so the menu is left untouched when promotion is off.
        if (!Promotion.IsOn(menu.Scene.Stage))
        {
            return;
        }

        Button open = AddButton(menu.Corner);
        MenuCard card = MenuCard.AddTo(menu.Corner, "Other apps", new Vector2(1400, 620));
        AddProducts(card.Card.AddElement<UIRect>("Products", new Vector2(1300, 530)));
        // The view is passed along as an argument, which lets the handler be static and capture
        // nothing.
        open.onClick.Call(card.View, static view => view.Show());
        card.Hiders.ForEach(hider => hider.onClick.Call(card.View, static view => view.Hide()));
    }

    private static Button AddButton(UIRect corner)
    {
        Image disc = corner.AddElement<Image>("Show other apps", new Vector2(Size), author: image =>
        {
            image.sprite = Drawn.Disc;
            image.Box.AnchorMin = image.Box.AnchorMax = new Vector2(0, 1);
            // 150 * 0.7 = 105 from the left and from the top. With half the disc being 75, that
            // leaves a margin of 30.
            image.Box.AnchoredPosition = new Vector2(Size, -Size) * 0.7f;
        });
        Button button = disc.SceneObject.Add<Button>();
        disc.SceneObject.Add<SoundComponent>(sounds => sounds.collection = Sounds);
        UIPlaySound sound = disc.SceneObject.Add<UIPlaySound>(it => it.soundId = Prompt);
        disc.SceneObject.Add<CrossPromoButton>(it =>
        {
            (it.parentObject, it.button, it.newBadgeSfx, it.doJiggleRotation) = (disc.SceneObject, button, sound, true);
            // One icon for each app, all in the same place on the disc and in the order of
            // PromotedApp.All. They are handed over as groups, whose alpha can be set one by one.
            it.alternativeIcons = [.. PromotedApp.All.Select(app => AddIcon(disc, app))];
        });
        return button;
    }

    private static CanvasGroup AddIcon(Image disc, PromotedApp app)
    {
        // Needs a texture under the IconPath of each promoted app. The icon takes no rays, so that
        // touches reach the disc below.
        Image icon = disc.AddElement<Image>(app.Key, new Vector2(Size * 0.62f), author: image =>
            (image.sprite, image.takesRays) = (new Sprite(disc.Stage.Get<Resources>().Get<Texture>(app.IconPath)!), false));
        return icon.SceneObject.Add<CanvasGroup>();
    }

    /// <summary>All apps of the campaign, to be scrolled if there are many.</summary>
    private static void AddProducts(UIRect place)
    {
        Image window = place.AddElement<Image>("Window", default, author: image => image.color = Color.Clear);
        window.Box.Stretch();
        window.SceneObject.Add<RectMask>();
        // Hung from the top edge with its pivot there, so it grows downwards as products come in.
        UIRect holder = window.AddElement<UIRect>("Cards", default, author: box =>
        {
            box.Pivot = new Vector2(0.5f, 1);
            box.Stretch(from: new Vector2(0, 1));
        });
        // A single row needs 370 + 2 * 40 = 450 of the 530 that the card gives; a second makes it
        // 850, and then the window scrolls. The padding also leaves room for the tabs, which stick
        // out of their cards.
        GridLayout grid = holder.SceneObject.Add<GridLayout>(it =>
        {
            (it.cellSize, it.spacing, it.padding) = (ProductSize, new Vector2(30), new Edges(40));
            (it.alignment, it.fitsChildren) = (Alignment.TopCenter, true);
        });
        grid.SceneObject.Add<GridLayoutResizer>(it => it.target = grid);
        window.SceneObject.Add<ScrollView>(view => (view.content, view.horizontal) = (holder, false));
        window.SceneObject.Add<CrossPromoPanel>(panel =>
            (panel.crosspromoBuilder, panel.productHolder, panel.productViewPrefab) = (Promotion.BuilderOf(place.Stage), holder, MakeProduct()));
    }

    /// <summary>
    /// Builds the template that the panel receives as productViewPrefab. It has no parent to stand
    /// under, so its layer is set by hand. Title and tabs start without words; the view holds the
    /// references to them.
    /// </summary>
    private static SceneObject MakeProduct()
    {
        SceneObject product = new("Product") { Layer = Layers.UI };
        Image card = product.Add<Image>(image => image.sprite = Drawn.Bar(70));
        Image icon = card.AddElement<Image>("Icon", default, author: image =>
        {
            // Shares of the card, not lengths: the icon keeps to the part above 25 percent, and
            // the title below ends at 22.
            image.Box.Stretch(from: new Vector2(0.12f, 0.25f), to: new Vector2(0.88f, 0.93f));
            (image.preservesAspect, image.takesRays, image.color) = (true, false, Color.White);
        });
        Label title = card.AddText("Title", "", default, default, 34);
        title.Box.Stretch(from: new Vector2(0.05f, 0.04f), to: new Vector2(0.95f, 0.22f));
        Image loading = card.AddElement<Image>("Loading", new Vector2(230), new Vector2(0, 30), image =>
            (image.sprite, image.color, image.takesRays) = (Drawn.Disc, Color.FromHex("D5E3EE"), false));
        // Added after the parts it refers to, since it takes all of them in one go.
        CrosspromoProductView view = product.Add<CrosspromoProductView>(it =>
        {
            (it.title, it.icon, it.loadingIcon, it.failToLoadIcon) = (title, icon, loading.SceneObject, Promotion.MakersSign);
            (it.hostAppServices, it.localizationService) = (product.Add<HostService>(), Promotion.Words);
            (it.saveTab, it.saveTabText) = AddTab(card, "Sale", MenuCard.No);
            (it.preorderTab, it.preorderTabText) = AddTab(card, "Pre-order", MenuCard.Plain);
        });
        product.Add<Button>().onClick.Call(view, static it => it.OpenProductLink());
        return product;
    }

    /// <summary>
    /// Gives back both the tab and its label, because the view keeps a field for each.
    /// </summary>
    private static (SceneObject Tab, Label Text) AddTab(Image card, string name, Color color)
    {
        Image tab = card.AddElement<Image>(name, new Vector2(190, 56), author: image =>
        {
            (image.sprite, image.color, image.takesRays) = (Drawn.Bar(56), color, false);
            image.Box.AnchorMin = image.Box.AnchorMax = Vector2.One;
            // From the top right corner the middle lies 80 in and 14 down. At 190 by 56 the tab
            // thus sticks out by 15 to the right and 14 at the top.
            image.Box.AnchoredPosition = new Vector2(-80, -14);
        });
        return (tab.SceneObject, tab.AddText("Word", "", new Vector2(170, 46), default, 30, Color.White));
    }
}
