using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Shell;

/// <summary>The globe's face, drawn flat. It smiles at the child while a new scene gets ready and nothing on the screen can move.</summary>
internal static class FriendlyFace
{
    private static readonly Color Dark = Color.FromHex("24304A");

    private static readonly Sprite Smile = new(Dots.Shape("Smile", 256, place =>
    {
        const float radius = 0.8f;
        const float thickness = 0.12f;
        Vector2 at = new(MathF.Abs(place.X), place.Y - 0.45f);
        return (at.Y < 0 ? MathF.Abs(at.Length() - radius) : Vector2.Distance(at, new Vector2(radius, 0))) - thickness;
    }));

    /// <param name="size">The distance between the eyes, in pixels; all else follows from it.</param>
    public static SceneObject AddTo(UIRect back, float size)
    {
        UIRect face = back.AddElement<UIRect>("Face", default);
        foreach (int side in (int[])[-1, 1])
        {
            Add(Drawn.Disc, Color.White, new Vector2(0.62f, 0.8f), new Vector2(side * 0.5f, 0.25f));
            Add(Drawn.Disc, Dark, new Vector2(0.32f, 0.44f), new Vector2(side * 0.46f, 0.22f));
            Add(Drawn.Disc, Color.White, new Vector2(0.1f), new Vector2(side * 0.46f - 0.06f, 0.34f));
            Add(Drawn.Disc, Color.FromHex("FF8FA8"), new Vector2(0.36f, 0.24f), new Vector2(side * 0.95f, -0.28f));
        }

        Add(Smile, Dark, new Vector2(0.8f), new Vector2(0, -0.42f));
        return face.SceneObject;

        void Add(Sprite sprite, Color color, Vector2 extent, Vector2 place) => face.AddElement<Image>("Part", extent * size, place * size, image =>
            (image.sprite, image.color, image.takesRays) = (sprite, color, false));
    }
}
