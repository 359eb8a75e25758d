using System.Numerics;

namespace Bravonauts.Menus;

/// <summary>Moves the row by arrow keys and by the mouse's wheel, and opens its middle tile by Enter, unless something lies over it.</summary>
public sealed class CarouselKeys : Component
{
    [Required]
    public CarouselUI? carousel;

    [Required]
    public CarouselSmoothSnapper? smoothSnapper;

    /// <summary>Touch pads report a notch in many small parts.</summary>
    private float turned;

    protected override void OnUpdate()
    {
        Keyboard keyboard = Stage.Get<Keyboard>();
        Vector2 wheel = Stage.Get<Pointers>().Wheel;
        if ((!keyboard.AnyWentDown && wheel == Vector2.Zero) || !IsOnTop())
        {
            return;
        }

        if (keyboard.WentDown(Key.Right))
        {
            carousel!.ClickedOffScreenButtonRight();
        }
        else if (keyboard.WentDown(Key.Left))
        {
            carousel!.ClickedOffScreenButtonLeft();
        }
        else if (keyboard.WentDown(Key.Return) || keyboard.WentDown(Key.Space))
        {
            carousel!.MiddleItem?.thumbnailButton!.Click();
        }

        // One tile at a time, however fast the wheel spins.
        turned = smoothSnapper!.IsMoving ? 0 : turned + wheel.X - wheel.Y;
        if (MathF.Abs(turned) >= 1)
        {
            (turned > 0 ? (Action)carousel!.ClickedOffScreenButtonRight : carousel!.ClickedOffScreenButtonLeft)();
            turned = 0;
        }
    }

    private bool IsOnTop()
    {
        Vector2 middle = ScreenPlaces.Of(carousel!.SceneObject).Center;
        return Stage.Get<Pointers>().Pick(middle).Object?.GetInParents<CarouselUI>() == carousel;
    }
}
