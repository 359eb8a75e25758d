using System.Numerics;

namespace Bravonauts.Menus;

public enum FrameType
{
    None,
    Square,
    Round,
}

/// <summary>What the tile of one play pack shows.</summary>
public sealed class CarouselItemSo : DataAsset
{
    /// <summary>Ends the asset's name; what comes before it is the pack's.</summary>
    private const string Suffix = "_carouselItem";

    public FrameType frame = FrameType.Square;
    public Sprite? thumbnailButtonImage;

    /// <summary>Moves the picture's upper edge by its x, the lower one by its y.</summary>
    public Vector2 upDownOffset;
    public float sideOffset;

    /// <summary>The app version in which the pack appeared. Later ones are featured first.</summary>
    public float releaseVersion;

    /// <summary>Whether a star may say that the pack is new.</summary>
    public bool hasNewBadge;

    public CarouselItemSo(string playPack) => base.Name = playPack + Suffix;

    /// <summary>The play pack's own name, under which its history is kept.</summary>
    public new string Name => base.Name.Replace(Suffix, "", StringComparison.Ordinal);

    public string AssetName => base.Name;
}

/// <summary>All tiles, in the order of the row.</summary>
public sealed class CarouselItemsListSo : DataAsset
{
    public List<CarouselItemSo> items = [];

    /// <summary>In the middle when a child comes for the first time.</summary>
    public CarouselItemSo? freePlaypack;

    public CarouselItemSo? GetItem(string name) => items.Find(item => item.Name == name);
}
