/*
 * Describes the play packs of four heroes and builds a page on each for the parents' corner. A
 * hero is used in two steps: Pose tells how its portrait is to be taken, and AddTo later gets the
 * finished picture, which it puts both on the tab and at the top of the page. The terms come from
 * Words, so a hero needs a name, a title, a text and three strengths under that word.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Kits;
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>A page on a hero's play pack: who, what happens there, and what it is good for.</summary>
/// <param name="Words">Before the slash of its terms.</param>
internal sealed record HeroPage(UIState State, Figure Figure, string Words, SceneName Place, Color Color)
{
    private const float PortraitSize = 330;

    /// <summary>
    /// The order counts: the parents' corner takes one portrait for each entry, pairs the two by
    /// place and adds the pages in this order.
    /// </summary>
    public static readonly HeroPage[] All =
    [
        new(UIState.ParentCentre_KippoHq, Heroes.Kippo, "KippoHq", SceneName.KippoHq, Bright.Lime),
        new(UIState.ParentCentre_Starbrave, Heroes.Starbrave, "Starbrave", SceneName.Starbrave, Bright.Honey),
        new(UIState.ParentCentre_ThuddSmash, Heroes.Thudd, "ThuddSmash", SceneName.ThuddSmash, Bright.Sky),
        new(UIState.ParentCentre_VoltanSpaceRescue, Heroes.Voltan, "VoltanSpace", SceneName.VoltanShuttleRescue, Bright.Grape),
    ];

    /// <summary>From farther away than on a button, so that the whole hat is seen.</summary>
    public PictureStudio.Shot Pose()
    {
        // Both changes are measured by the near shot's size: at a size of 2, the middle rises by
        // 0.3 and the size becomes 2.6.
        PictureStudio.Shot near = DrawerPictures.Portrait(Figure);
        return near with { Middle = near.Middle + new Vector2(0, near.Size * 0.15f), Size = near.Size * 1.3f };
    }

    public ParentPage AddTo(UIRect card, Sprite portrait)
    {
        ParentPage page = ParentPage.AddTo(card, State, new ParentTab($"{Words}/name", Color, portrait, IsPortrait: true));
        page.Column.AddElement<UIRect>("Top", new Vector2(PortraitSize)).AddPortrait(portrait, Color, PortraitSize);
        page.Say(ParentLook.Title, $"{Words}/title").Say(ParentLook.Lead, $"{Words}/text");
        AddStrengths(page);
        // Decided once, while the page is built: a pack whose scene is not defined keeps its page
        // and gets a badge below the strengths.
        if (!card.Stage.Scenes.IsDefined(UICONST.GetSceneName(Place)))
        {
            UIRect soon = page.Column.AddElement<UIRect>("Soon", new Vector2(0, 80));
            soon.AddElement<Image>("Badge", new Vector2(520, 80),
                author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Bar(80), Bright.Sun, false))
                .AddText("Words", "Heroes/soon", new Vector2(460, 64), default, 36);
        }

        return page;
    }

    private void AddStrengths(ParentPage page)
    {
        UIRect row = page.Column.AddElement<UIRect>("Good for", new Vector2(0, 90));
        // The grid sizes the pills, so they are added without a size of their own: 3 × 252 and two
        // gaps of 20 make 796 across.
        row.SceneObject.Add<GridLayout>(it =>
        {
            it.cellSize = new Vector2(252, 74);
            it.spacing = new Vector2(20);
            it.alignment = Alignment.MiddleCenter;
            it.columns = 3;
        });
        // Counts from 1 to 3 because the terms do, as in KippoHq/good_1.
        for (int i = 1; i <= 3; i++)
        {
            row.AddElement<Image>($"Good {i}", default,
                author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Bar(74), Color.WithAlpha(0.3f), false))
                .AddText("Words", $"{Words}/good_{i}", new Vector2(222, 60), default, 32);
        }
    }
}
