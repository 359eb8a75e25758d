/*
 * Builds the main menu's carousel of play packs out of plain UI parts and wires its controllers
 * together. AddTo first turns the tiles into a CarouselItemsListSo through List, then lays down
 * the drag ground, the scroll view and the parent of the tiles, and last adds the components that
 * steer them. The carousel and the browser controller share that one list, so a picture and the
 * scene it opens are matched through the same item objects. Parts must be made before the
 * component that is handed them, which sets the order in AddTo.
 */
using System.Numerics;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>One big picture for each play pack, in a row without end.</summary>
public static class PlayPackRow
{
    /// <summary>In units of the canvas, which is 1080 high.</summary>
    private const float TileSize = 620;
    private const float Spacing = 80;

    /// <summary>Below the middle, so that the sky is left for play.</summary>
    private const float Height = -110;

    /// <summary>Even a narrow window shows that the row goes on at both sides.</summary>
    private const float Narrowest = TileSize + 2 * Spacing + 100;

    /// <summary>Reach round a window of three times its height.</summary>
    private const int FewestTiles = 6;

    public static void AddTo(MenuPanels menu, IReadOnlyList<PlayPackTile> tiles)
    {
        CarouselItemsListSo list = List(tiles);
        // The width is 620 + 2 * 80 + 100 = 880: the middle tile, a gap on each side, and 50 of
        // each neighbour.
        UIRect row = menu.Row.AddElement<UIRect>("Carousel", new Vector2(Narrowest, TileSize));
        row.SceneObject.Add<ShrinksToFit>(it => it.margin = default);
        // Far wider than the row and without colour, so that a drag can begin beside the tiles as
        // well; the carousel listens to it through dragArea.
        Image ground = row.AddElement<Image>("Ground", new Vector2(10000, TileSize), new Vector2(0, Height),
            author: image => image.color = Color.Clear);
        // Single throws unless the scene has exactly one camera, inactive ones included.
        ground.SceneObject.Add<LetsTapsThrough>(it => it.eye = menu.Scene.FindAll<Camera>(includeInactive: true).Single());
        ScrollView scroll = row.AddElement<ScrollView>("Scroll", row.Size,
            author: view => (view.vertical, view.glides, view.followsWheel) = (false, false, false));
        scroll.content = scroll.AddElement<UIRect>("Content", default);
        UIRect places = row.AddElement<UIRect>("Tiles", default);
        places.PinTo(new Vector2(0, 0.5f));
        CarouselSmoothSnapper snapper = row.SceneObject.Add<CarouselSmoothSnapper>();
        CarouselUI carousel = row.SceneObject.Add<CarouselUI>(it =>
        {
            it.contentSpacing = new Vector2(Spacing, 0);
            it.contentSizeTablet = new Vector2(TileSize);
            it.positionOffset = new Vector2(0, Height);
            it.fewestTiles = FewestTiles;
            (it.carouselItemsListSo, it.itemPrefab, it.itemsParent) = (list, PlayPackTileTemplate.Make(TileSize), places);
            (it.scrollRect, it.scrollContent, it.smoothSnapper) = (scroll, scroll.content, snapper);
            it.endlessScroller = scroll.SceneObject.Add<CarouselEndlessScroller>();
            it.dragArea = ground.SceneObject.Add<CarouselDragEvents>();
            it.gridLayoutGroup = places.SceneObject.Add<GridLayout>();
        });
        row.SceneObject.Add<CarouselKeys>(it => (it.carousel, it.smoothSnapper) = (carousel, snapper));
        row.SceneObject.Add<PlayPackBrowserUIController>(it =>
        {
            (it.carouselObject, it.carouselItemsList, it.canvasRect) = (row.SceneObject, list, row);
            // Zip pairs by position. This holds because List adds one item per tile in the same
            // order; sorting or skipping there would open the wrong scenes.
            it.playPackScenes = [.. tiles.Zip(list.items, (tile, item) => new PlayPackScene(item, UICONST.GetSceneName(tile.Scene)))];
        });
    }

    private static CarouselItemsListSo List(IReadOnlyList<PlayPackTile> tiles)
    {
        var list = new CarouselItemsListSo { Name = "PlayPacks" };
        foreach (PlayPackTile tile in tiles)
        {
            // The badge goes to the latest release, but only if an older one exists: releases 1,
            // 1, 2 mark the third tile, while 1, 1, 1 mark none.
            list.items.Add(new CarouselItemSo(tile.Name)
            {
                thumbnailButtonImage = tile.OpenCover() is { } cover ? new Sprite(cover) : null,
                releaseVersion = tile.Release,
                hasNewBadge = tile.Release > tiles.Min(other => other.Release) && tile.Release == tiles.Max(other => other.Release),
            });
        }

        // The first tile given becomes the free pack, so the caller's order matters. With no tiles
        // this is null.
        list.freePlaypack = list.items.FirstOrDefault();
        return list;
    }
}
