namespace Bravonauts.Menus;

/// <summary>Marks the tile of a pack that the child has not opened yet.</summary>
public sealed class CarouselBadgeAnimation : TwitchingStar
{
    public float timeout = 4;

    protected override float SecondsBetweenShakes => timeout;
}
