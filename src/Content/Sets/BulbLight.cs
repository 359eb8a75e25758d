using System.Numerics;

namespace Bravonauts.Content.Sets;

/// <summary>One bulb's shine, as its thing sees it.</summary>
public readonly record struct Glow(Vector3 Place, float Size, Color Color);

/// <summary>The shine around all bulbs of a thing. The darker the place, the more one sees of it.</summary>
public sealed class BulbLight : Renderer
{
    /// <summary>In bright daylight a lamp that is on hardly shows.</summary>
    private const float Least = 0.12f;

    public IReadOnlyList<Glow> glows = [];

    private Bounds around;

    public BulbLight() => castsShadow = false;

    public override Bounds Bounds => around.Transformed(Transform.WorldMatrix);

    protected override void OnWake()
    {
        Bounds all = Bounds.FromCenter(glows[0].Place, new Vector3(glows[0].Size));
        foreach (Glow glow in glows)
        {
            all = all.Including(Bounds.FromCenter(glow.Place, new Vector3(glow.Size)));
        }

        around = all;
    }

    public override void Paint(Painting painting, Camera camera)
    {
        float strength = Strength(Stage.Get<Lighting>().Look.ambientTop);
        float scale = Transform.WorldScale.Y;
        Matrix4x4 toWorld = Transform.WorldMatrix;
        for (int i = 0; i < glows.Count; i++)
        {
            Glow glow = glows[i];
            Halo.Paint(painting, camera, Vector3.Transform(glow.Place, toWorld), glow.Size * scale, glow.Color.WithAlpha(glow.Color.A * strength));
        }
    }

    /// <summary>Full at night, half of it in the evening.</summary>
    private static float Strength(Color above) => Math.Clamp((0.9f - (above.R + above.G + above.B) / 3) / 0.42f, Least, 1);
}
