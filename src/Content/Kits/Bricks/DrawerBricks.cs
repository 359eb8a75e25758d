using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>What lies in the drawer of bricks: the special ones first, then all forms in one colour after the other.</summary>
internal static class DrawerBricks
{
    private const float Gap = 0.01f;
    private const float Edge = 0.03f;
    private const float Depth = BrickKind.Depth * BrickGrid.Stud - Gap;

    private static readonly string[] Colours = ["BrightRed", "BrightYellow", "BrightBlue", "BrightGreen", "BrightOrange", "White"];

    /// <summary>A bridge with room for a ball.</summary>
    private static readonly BrickKind Arch = new("Arch", ["oooooo", "######", "##..##", "#....#", "T....T"], static make =>
    {
        (float width, float height) = (6 * BrickGrid.Stud - Gap, 4 * BrickGrid.Layer - Gap);
        make.Cutout(Outlines.Gateway(width, height, 4 * BrickGrid.Stud - 0.1f, height - 0.13f), Depth, new Vector3(0, height / 2, 0), Color.White, round: Edge);
        make.Pegs(6, BrickKind.Depth, new Vector3(0, height, 0), Color.White);
    });

    private static readonly BrickKind Roof = new("Roof", ["..oo..", "..##..", ".####.", "TTTTTT"], static make =>
    {
        (float half, float top, float height) = (3 * BrickGrid.Stud - Gap / 2, BrickGrid.Stud - Gap / 2, 3 * BrickGrid.Layer - Gap);
        make.Cutout([new(-half, 0), new(half, 0), new(half, 0.08f), new(top, height), new(-top, height), new(-half, 0.08f)], Depth, default, Color.White, round: Edge);
        make.Pegs(2, BrickKind.Depth, new Vector3(0, height, 0), Color.White);
    });

    private static readonly BrickKind[] Forms =
        [BrickKind.Block(2), BrickKind.Block(4), BrickKind.Block(1), BrickKind.Block(6), BrickKind.Block(3, rows: 1), Arch, Roof];

    public static (List<BrickCollectionItemVo> Items, List<PictureStudio.Shot> Shots) All()
    {
        List<BrickCollectionItemVo> items = [];
        List<PictureStudio.Shot> shots = [];
        foreach (SceneObject special in SpecialBricks.All)
        {
            Add(special, Color.White, isNew: true);
        }

        foreach (Color color in Colours.Select(ByoColor.Named))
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
