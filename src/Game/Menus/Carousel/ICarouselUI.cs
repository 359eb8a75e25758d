using R3;

namespace Bravonauts.Menus;

/// <summary>The row of play packs as the menu's browser sees it.</summary>
public interface ICarouselUI
{
    /// <summary>Its tile is in the middle, if the row rests.</summary>
    CarouselItemSo? Middle { get; }

    void Show();

    void Setup(UIRect canvasRect);

    void UpdateCarousel();

    void ClickedOffScreenButtonRight();

    void ClickedOffScreenButtonLeft();

    void GoToPlaypack(CarouselItemSo item);

    Observable<CarouselItemSo> ClickedThumbnailButton { get; }

    Observable<CarouselItemSo> ClickedPlayButton { get; }
}
