using System.Numerics;

namespace Bravonauts.Content.Figures;

/// <summary>The soft dark spot on the ground that shows where somebody in the air will land.</summary>
internal static class Shadow
{
    private const int Size = 64;

    public static readonly SpriteRenderer Template = new SceneObject("Shadow").Add<SpriteRenderer>(spot =>
        (spot.sprite, spot.color) = (new Sprite(Draw(), pixelsPerUnit: Size), Color.FromHex("1E2A44")));

    private static Texture Draw()
    {
        byte[] pixels = new byte[Size * Size * 4];
        for (int i = 0; i < Size * Size; i++)
        {
            float away = (new Vector2(i % Size + 0.5f, i / Size + 0.5f) * 2 / Size - Vector2.One).Length();
            float dark = Math.Clamp(1 - away, 0, 1);
            pixels.AsSpan(i * 4, 3).Fill(255);
            pixels[i * 4 + 3] = (byte)(dark * dark * (3 - 2 * dark) * 255);
        }

        return new Texture("Shadow", Size, Size, pixels);
    }
}
