using System.Numerics;
using Bravonauts.App;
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

    private static readonly Color Paper = Color.FromHex("EAF4FB");
    private static readonly SoundId Prompt = new() { Name = "Prompt" };

    private static readonly SoundMapCollectionSo ButtonSounds = new()
    {
        soundMaps = [new SoundMapSo { soundId = Prompt, soundGroup = "sfx_Zbv_bulka_prompt" }],
    };

    /// <summary>For the parents' corner: fills the place with a list of the apps, and a small display beside it.</summary>
    public static void AddTo(UIRect place)
    {
        if (!Promotion.IsOn(place.Stage))
        {
            return;
        }

        UIRect list = place.AddElement<UIRect>("Apps", default, author: box => box.Stretch(to: new Vector2(0.72f, 1)));
        AddList(list);
        AddDisplay(place.AddElement<UIRect>("Display", default, author: box => box.Stretch(from: new Vector2(0.75f, 0))));
    }

    /// <summary>Fills the place with a picture for each app of the campaign that runs now.</summary>
    public static void AddProducts(UIRect place)
    {
        if (!Promotion.IsOn(place.Stage))
        {
            return;
        }

        Image window = place.AddElement<Image>("Products", default, author: image => image.color = Color.Clear);
        window.Box.Stretch();
        window.SceneObject.Add<RectMask>();
        UIRect holder = window.AddElement<UIRect>("Cards", default, author: box =>
        {
            box.Pivot = new Vector2(0.5f, 1);
            box.Stretch(from: new Vector2(0, 1));
        });
        GridLayout grid = holder.SceneObject.Add<GridLayout>(it =>
        {
            (it.cellSize, it.spacing, it.padding) = (PromotionTemplates.CardSize, new Vector2(30), new Edges(20));
            (it.alignment, it.fitsChildren) = (Alignment.TopCenter, true);
        });
        grid.SceneObject.Add<GridLayoutResizer>(it => it.target = grid);
        window.SceneObject.Add<ScrollView>(view => (view.content, view.horizontal) = (holder, false));
        window.SceneObject.Add<CrossPromoPanel>(panel =>
        {
            panel.crosspromoBuilder = Promotion.BuilderOf(place.Stage);
            panel.productHolder = holder;
            panel.productViewPrefab = PromotionTemplates.ProductCard();
        });
    }

    /// <summary>The main menu's button. Answers nothing while there is nothing to promote.</summary>
    public static Button? AddButton(Component parent, Vector2 at)
    {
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
            (it.parentObject, it.button, it.newBadgeSfx, it.doJiggleRotation) = (disc.SceneObject, button, sound, true);
            it.alternativeIcons = [.. PromotedApp.All.Select(app => disc.AddElement<Image>(app.Key, new Vector2(ButtonSize * 0.62f), author: image =>
                (image.sprite, image.takesRays) = (PromotionTemplates.IconOf(disc.Stage, app), false)).SceneObject.Add<CanvasGroup>())];
        });
        return button;
    }

    private static void AddList(UIRect place)
    {
        place.SceneObject.Add<ColumnLayout>(rows => (rows.spacing, rows.stretchesChildren, rows.alignment) = (24, true, Alignment.MiddleLeft));
        place.SceneObject.Add<CrossPromoController>(list =>
        {
            list.parent = place;
            list.entryUiPrefab = PromotionTemplates.Row("CrossPromo/open_page");
            list.preorderEntryUiPrefab = PromotionTemplates.Row("CrossPromo/coming_soon");
            list.spriteMap = [.. PromotedApp.All.Select(static app => new IdToSprite { Id = app.Key, sprite = app.IconPath, isComingSoon = app.IsComingSoon })];
        });
    }

    private static void AddDisplay(UIRect place)
    {
        Image paper = place.AddElement<Image>("Paper", new Vector2(300, 360), author: image => (image.sprite, image.color) = (Drawn.Bar(90), Paper));
        UIRect window = paper.AddElement<UIRect>("Window", new Vector2(300, 330));
        window.SceneObject.Add<RectMask>();
        window.SceneObject.Add<CrossPromoCTADisplay>(display =>
        {
            (display.slotA, display.slotB, display.imageParent) = (AddSlot(window), AddSlot(window), window);
            display.crosspromoBuilder = Promotion.BuilderOf(place.Stage);
            display.quilloryLogo = PromotionTemplates.Sign;
            display.localizationService = Promotion.Words;
        });
    }

    private static DisplaySlot AddSlot(UIRect window)
    {
        UIRect slot = window.AddElement<UIRect>("Slot", window.Size);
        return new DisplaySlot
        {
            parent = slot,
            image = slot.AddElement<Image>("Icon", new Vector2(210), new Vector2(0, -34), image => image.preservesAspect = true),
            moreFromText = PromotionTemplates.AddText(slot, "More from", new Vector2(260, 50), new Vector2(0, 122), 34),
        };
    }
}
