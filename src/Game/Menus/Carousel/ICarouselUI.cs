using R3;

namespace Bravonauts.Menus;

/// <summary>The row of play packs as the menu's browser sees it.</summary>
public interface ICarouselUI
{
    void Show();

    void Setup(UIRect canvasRect);

    void UpdateCarousel();

    void ClickedOffScreenButtonRight();

    void ClickedOffScreenButtonLeft();

    void GoToPlaypack(CarouselItemSo item);

    Observable<CarouselItemSo> ClickedThumbnailButton { get; }

    Observable<CarouselItemSo> ClickedPlayButton { get; }
}
