using System.Numerics;
using Bravonauts.Content.Effects;

namespace Bravonauts.Content.Sets;

/// <summary>The shine around a lamp. It faces the camera and lies a little before its lamp.</summary>
public sealed class Halo : Renderer
{
    /// <summary>From edge to edge.</summary>
    public float size = 2;
    public Color color = Color.White;

    public Halo() => castsShadow = false;

    public override Bounds Bounds => Bounds.FromCenter(Transform.Position, new Vector3(size));

    public override void Paint(Painting painting, Camera camera) => Paint(painting, camera, Transform.Position, size, color);

    internal static void Paint(Painting painting, Camera camera, Vector3 place, float size, Color color)
    {
        Vector3 toCamera = camera.Transform.Position - place;
        float distance = toCamera.Length();

        // What would dip below the ground comes nearer instead, and looks as large as before.
        float forward = Math.Clamp(size * 0.3f + Math.Max(0, size * 0.5f - place.Y) * 2.5f, 0, distance * 0.4f);
        float half = size / 2 * (1 - forward / distance);
        Vector3 center = place + toCamera / distance * forward;
        (Vector3 right, Vector3 up) = (camera.Transform.Right * half, camera.Transform.Up * half);
        painting.Use(new PaintLook(EffectPictures.Glow.MainTexture, EffectPictures.Glow, AddsLight: true));
        painting.AddQuad(
            new PaintCorner(center - right - up, Vector2.Zero, color),
            new PaintCorner(center - right + up, Vector2.UnitY, color),
            new PaintCorner(center + right + up, Vector2.One, color),
            new PaintCorner(center + right - up, Vector2.UnitX, color));
    }
}
