using System.Numerics;

namespace Engine;

/// <summary>Places, sizes, colours and fades on canvases over time.</summary>
public static class UITweens
{
    extension(UIRect box)
    {
        public Tween<Vector2> MoveAnchoredTo(Vector2 position, float seconds) =>
            box.Tween(static b => b.AnchoredPosition, static (b, value) => b.AnchoredPosition = value, position, seconds).Target(box.Transform);

        public Tween<Vector2> ResizeTo(Vector2 size, float seconds) =>
            box.Tween(static b => b.Size, static (b, value) => b.Size = value, size, seconds);
    }

    public static Tween<float> FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        group.Tween(static g => g.alpha, static (g, value) => g.alpha = value, alpha, seconds);

    extension(Graphic graphic)
    {
        public Tween<float> FadeTo(float alpha, float seconds) =>
            graphic.Tween(static g => g.color.A, static (g, value) => g.color = g.color.WithAlpha(value), alpha, seconds);

        public Tween<Color> ColorTo(Color color, float seconds) =>
            graphic.Tween(static g => g.color, static (g, value) => g.color = value, color, seconds);
    }
}
