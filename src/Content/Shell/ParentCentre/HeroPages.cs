/*
 * Describes four heroes and builds a tab and a page for each from one shared set of portraits.
 * TakePortraits has to run first: AddTab and AddTo both get its array, and a hero finds its own
 * picture there by Number. AddTo fills the page from top to bottom with the portrait, the words,
 * three strengths and, where the scene is not defined, a badge.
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
internal sealed record HeroPages(int Number, Figure Figure, string Name, string Words, SceneName Place, Color Color)
{
    private const float PortraitSize = 330;

    /// <summary>
    /// Number is the hero's place in the array from TakePortraits, so it has to match the order
    /// there: Voltan, with 3, reads the fourth portrait.
    /// </summary>
    public static readonly HeroPages Kippo = new(0, Heroes.Kippo, "Heroes/kippo", "KippoHq", SceneName.KippoHq, Bright.Lime);
    public static readonly HeroPages Starbrave = new(1, Heroes.Starbrave, "Heroes/starbrave", "Starbrave", SceneName.Starbrave, Bright.Honey);
    public static readonly HeroPages Thudd = new(2, Heroes.Thudd, "Heroes/thudd", "ThuddSmash", SceneName.ThuddSmash, Bright.Sky);
    public static readonly HeroPages Voltan = new(3, Heroes.Voltan, "Heroes/voltan", "VoltanSpace", SceneName.VoltanShuttleRescue, Bright.Grape);

    /// <summary>
    /// The cast gives the bracketed list a type, without which Select could not be called on it.
    /// Its order decides which portrait belongs to which Number.
    /// </summary>
    public static Sprite[] TakePortraits(Scene scene) =>
        PictureStudio.Take(scene, "Parents' heroes", [.. ((HeroPages[])[Kippo, Starbrave, Thudd, Voltan]).Select(static hero => DrawerPictures.Portrait(hero.Figure))]);

    public void AddTab(ParentTabs tabs, Sprite[] portraits) => tabs.Add(Name, Color, portraits[Number], pictureSize: 0.94f);

    public ParentPage AddTo(UIRect card, Sprite[] portraits)
    {
        ParentPage page = ParentPage.AddTo(card, $"{Words}Panel");
        UIRect top = page.Column.AddElement<UIRect>("Top", new Vector2(PortraitSize));
        Image disc = top.AddElement<Image>("Disc", new Vector2(PortraitSize), author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Disc, Color, false));
        // The mask cuts the square portrait inside it to the round of the disc. At 0.94 of 330 the
        // portrait is about 310 wide, which leaves a rim of the hero's colour, nearly 10 wide, at
        // each side.
        disc.SceneObject.Add<Mask>();
        disc.AddElement<Image>("Portrait", new Vector2(PortraitSize * 0.94f), author: image => (image.sprite, image.takesRays) = (portraits[Number], false));
        page.Say(ParentLook.Title, $"{Words}/title").Say(ParentLook.Lead, $"{Words}/text");
        UIRect good = page.Column.AddElement<UIRect>("Good for", new Vector2(0, 90));
        // The grid sets the size of the pills, so they are added with none.
        good.SceneObject.Add<GridLayout>(it => (it.cellSize, it.spacing, it.alignment, it.columns) = (new Vector2(252, 74), new Vector2(20), Alignment.MiddleCenter, 3));
        for (int i = 1; i <= 3; i++)
        {
            Image pill = good.AddElement<Image>($"Good {i}", default, author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Bar(74), Color.WithAlpha(0.3f), false));
            pill.AddText("Words", $"{Words}/good_{i}", new Vector2(222, 60), default, 32);
        }

        // A hero whose scene is not defined still gets a whole page, with the badge as its last
        // element.
        if (!card.Stage.Scenes.IsDefined(UICONST.GetSceneName(Place)))
        {
            UIRect soon = page.Column.AddElement<UIRect>("Soon", new Vector2(0, 80));
            soon.AddElement<Image>("Badge", new Vector2(520, 80), author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Bar(80), Bright.Sun, false))
                .AddText("Words", "Heroes/soon", new Vector2(460, 64), default, 36);
        }

        return page;
    }
}
