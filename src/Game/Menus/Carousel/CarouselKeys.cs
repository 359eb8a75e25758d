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

        Turn(wheel.X - wheel.Y);
    }

    /// <summary>Each click of a wheel leads on by one tile. A touch pad, which reports parts of clicks, does so only while the row rests.</summary>
    private void Turn(float clicks)
    {
        if (MathF.Truncate(clicks) == clicks)
        {
            turned = clicks;
        }
        else
        {
            turned = smoothSnapper!.IsMoving ? 0 : Math.Clamp(turned + clicks, -1, 1);
        }

        for (; MathF.Abs(turned) >= 1; turned -= MathF.Sign(turned))
        {
            (turned > 0 ? (Action)carousel!.ClickedOffScreenButtonRight : carousel!.ClickedOffScreenButtonLeft)();
        }
    }

    private bool IsOnTop()
    {
        Vector2 middle = ScreenPlaces.Of(carousel!.SceneObject).Center;
        return Stage.Get<Pointers>().Pick(middle).Object?.GetInParents<CarouselUI>() == carousel;
    }
}
