/*
 * Hands an object's getter and setter, a goal and a duration to Tween and returns the tween, so
 * that the caller can go on to set its clock or target.
 */
using System.Numerics;

namespace Engine;

/// <summary>Places, colours and fades on canvases over time.</summary>
public static class UITweens
{
    public static Tween<float> FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        group.Tween(static g => g.alpha, static (g, value) => g.alpha = value, alpha, seconds);

    public static Tween<Vector2> MoveAnchoredTo(this UIRect box, Vector2 place, float seconds) =>
        box.Tween(static b => b.AnchoredPosition, static (b, value) => b.AnchoredPosition = value, place, seconds);

    extension(Graphic graphic)
    {
        // Takes the current colour at each write and replaces only its alpha, while ColorTo
        // overwrites the alpha too.
        public Tween<float> FadeTo(float alpha, float seconds) =>
            graphic.Tween(static g => g.color.A, static (g, value) => g.color = g.color.WithAlpha(value), alpha, seconds);

        public Tween<Color> ColorTo(Color color, float seconds) =>
            graphic.Tween(static g => g.color, static (g, value) => g.color = value, color, seconds);
    }
}
