/*
 * Binds a getter and a setter of sprites, materials, lights and audio sources to the general
 * Tween, which gets the target and the seconds along with them. The object itself is passed as the
 * subject, so the static lambdas need to capture nothing.
 */
namespace Engine;

/// <summary>Colours and strengths of what is seen and heard, over time. Canvases have theirs beside them.</summary>
public static class LookTweens
{
    public static Tween<Color> ColorTo(this SpriteRenderer sprite, Color color, float seconds) =>
        sprite.Tween(static s => s.color, static (s, value) => s.color = value, color, seconds);

    /// <summary>Changes alpha alone.</summary>
    public static Tween<float> FadeTo(this SpriteRenderer sprite, float alpha, float seconds) =>
        sprite.Tween(static s => s.color.A, static (s, value) => s.color = s.color.WithAlpha(value), alpha, seconds);

    public static Tween<Color> ColorTo(this Material material, Color color, float seconds) =>
        material.Tween(static m => m.Color, static (m, value) => m.Color = value, color, seconds);

    /// <summary>
    /// These lambdas capture the property's name, so they can't be static, and a call makes new
    /// delegates. Two such tweens of one property therefore don't share an equal getter.
    /// </summary>
    public static Tween<Color> ColorTo(this Material material, ShaderProperty name, Color color, float seconds) =>
        material.Tween(m => m.Values.GetColor(name), (m, value) => m.Values.SetColor(name, value), color, seconds);

    /// <summary>
    /// Reads and writes through the same Values as the colour overload, with the name captured
    /// likewise.
    /// </summary>
    public static Tween<float> FloatTo(this Material material, ShaderProperty name, float number, float seconds) =>
        material.Tween(m => m.Values.GetFloat(name), (m, value) => m.Values.SetFloat(name, value), number, seconds);

    public static Tween<Color> ColorTo(this Light light, Color color, float seconds) =>
        light.Tween(static l => l.color, static (l, value) => l.color = value, color, seconds);

    public static Tween<float> VolumeTo(this AudioSource source, float volume, float seconds) =>
        source.Tween(static s => s.Volume, static (s, value) => s.Volume = value, volume, seconds);
}
