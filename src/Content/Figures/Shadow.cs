using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures;

/// <summary>The soft dark spot on the ground that shows where somebody in the air will land.</summary>
public static class Shadow
{
    private const int Size = 64;

    public static readonly SpriteRenderer Template = new SceneObject("Shadow").Add<SpriteRenderer>(spot =>
        (spot.sprite, spot.color) = (new Sprite(Draw(), pixelsPerUnit: Size), Color.FromHex("1E2A44")));

    private static Texture Draw() => Dots.Stencil("Shadow", Size, place =>
    {
        float dark = MathF.Max(0, 1 - place.Length());
        return dark * dark * (3 - 2 * dark);
    });
}
