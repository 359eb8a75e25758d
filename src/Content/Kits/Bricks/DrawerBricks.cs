/*
 * Offers bricks as two lists that run in step: the item at an index belongs to the shot at the
 * same index. All goes through the special templates first, then takes each colour through all
 * forms, and its local Add is the one place that appends, which keeps the lists aligned.
 * FreeBuilding takes its colours from here too.
 */
using Bravonauts.BrickBuilding;

namespace Bravonauts.Content.Kits;

/// <summary>What lies in the drawer of bricks: the special ones first, then all forms in one colour after the other.</summary>
internal static class DrawerBricks
{
    public static readonly Color[] Colours =
        [.. new[] { "BrightRed", "BrightYellow", "BrightBlue", "BrightGreen", "BrightOrange", "White" }.Select(ByoColor.Named)];

    private static readonly BrickKind[] Forms =
        [BrickShapes.Two, BrickShapes.Four, BrickShapes.One, BrickShapes.Six, BrickShapes.Plate, BrickShapes.Arch, BrickShapes.Roof];

    public static (List<BrickCollectionItemVo> Items, List<PictureStudio.Shot> Shots) All()
    {
        List<BrickCollectionItemVo> items = [];
        List<PictureStudio.Shot> shots = [];
        foreach (SceneObject special in SpecialBricks.All)
        {
            Add(special, Color.White, isNew: true);
        }

        // Six colours times seven forms make 42 entries, and the first seven are all BrightRed.
        foreach (Color color in Colours)
        {
            foreach (BrickKind form in Forms)
            {
                Add(form.Template, color, isNew: false);
            }
        }

        return (items, shots);

        void Add(SceneObject template, Color color, bool isNew)
        {
            items.Add(new BrickCollectionItemVo { prefab = template, primaryColor = color, isNew = isNew });
            shots.Add(DrawerPictures.Brick(template, color));
        }
    }
}
