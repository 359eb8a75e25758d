using System.Numerics;

namespace Engine;

/// <summary>
/// A place on the screen for a finger to go to: an object, wherever it is by then, or a fixed point.
/// Objects, components and pixels turn into one by themselves.
/// </summary>
public readonly struct Spot
{
    private readonly SceneObject? target;
    private readonly Vector2 point;
    private readonly bool isViewport;

    private Spot(SceneObject? target, Vector2 point = default, bool isViewport = false)
    {
        this.target = target;
        this.point = point;
        this.isViewport = isViewport;
    }

    public static implicit operator Spot(SceneObject target) => new(target);

    public static implicit operator Spot(Component target) => new(target.SceneObject);

    public static implicit operator Spot(Vector2 pixels) => new(null, pixels);

    /// <summary>A point from (0, 0) at the bottom left to (1, 1).</summary>
    public static Spot Viewport(float x, float y) => new(null, new Vector2(x, y), isViewport: true);

    /// <summary>The middle of the object on the screen.</summary>
    public Vector2 Find(Stage stage)
    {
        if (target != null)
        {
            return ScreenPlaces.Of(target).Center;
        }

        return isViewport ? point * stage.Get<Screen>().Size : point;
    }

    /// <summary>Where a press hits the object, though other things may cover its middle.</summary>
    public Vector2 FindTouchable(Stage stage)
    {
        if (target == null)
        {
            return Find(stage);
        }

        if (ScreenPlaces.TryFindTouchable(target, out Vector2 place))
        {
            return place;
        }

        place = Find(stage);
        var screen = new Rect(0, 0, stage.Get<Screen>().Width, Screen.Height);
        Log.Warning(screen.Contains(place)
            ? $"No finger can reach {target}: at {place} lies {stage.Get<Pointers>().Pick(place).Object?.Path ?? "nothing"}."
            : $"{target} is out of the picture: it is at x {target.Transform.Position.X:0.#}, y {target.Transform.Position.Y:0.#}, z {target.Transform.Position.Z:0.#}.");
        return place;
    }
}
