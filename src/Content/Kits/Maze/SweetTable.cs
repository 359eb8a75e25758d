using System.Numerics;
using Bravonauts.Content.Modelling;
using quillory.prototyping.mazes;

namespace Bravonauts.Content.Kits;

/// <summary>What a box of sweets lies on: a checked cloth, the lid of the box, and sweets that fell out.</summary>
internal static class SweetTable
{
    /// <summary>Covers the widest window.</summary>
    private static readonly Vector2 ClothSize = new(2640, 1120);

    /// <summary>Lit from above where the box stands. To be tinted.</summary>
    private static readonly Sprite Cloth = new(Dots.Picture("Tablecloth", 660, 280, static at =>
    {
        float light = 1.2f - 0.9f * Math.Clamp(((at - new Vector2(0.46f, 0.55f)) * new Vector2(1.5f, 1)).Length(), 0, 0.75f);
        float shade = light * (0.8f + 0.1f * (Stripe(at.X * 13.2f) + Stripe(at.Y * 5.6f)));
        return new Color(shade, shade, shade, 1);

        static float Stripe(float along) => Math.Clamp(0.5f + 16 * (MathF.Abs(along - MathF.Floor(along) - 0.5f) - 0.25f), 0, 1);
    }));

    /// <summary>
    /// At which side of the picture (−1 is the left), how far from it, how far up from its middle, and how they are turned. In narrow
    /// windows the box hides some.
    /// </summary>
    private static readonly (int Side, float In, float Up, float Turn)[] Dropped =
    [
        (-1, 70, -440, 20), (-1, 66, -120, -35), (-1, 84, 190, 60), (-1, 300, -330, 130), (-1, 280, 90, 10), (-1, 310, 430, -20),
        (1, 62, -90, 25), (1, 400, 440, -40), (1, 470, -470, 80), (1, 640, 60, -15), (1, 620, -360, 50), (1, 40, -490, 100),
    ];

    /// <summary>Covers the scene, and takes the touches that are meant for the table.</summary>
    public static void AddTo(UIRect parent, Color color, List<FilledPieceList> boxes, Sprite lid)
    {
        parent.AddElement<Image>("Background", ClothSize, default,
            image => (image.sprite, image.color) = (Cloth, Color.Lerp(color, Color.White, 0.16f)));
        AddThing(parent, 1, new Vector2(190, 130), 660, -9, lid);
        for (int i = 0; i < Dropped.Length; i++)
        {
            (int side, float inwards, float up, float turn) = Dropped[i];
            IReadOnlyList<WeightedObstacle> sweets = boxes[i % boxes.Count].FilledPieces;
            AddThing(parent, side, new Vector2(inwards, up), 118, turn,
                sweets[i / boxes.Count % sweets.Count].Sprite).SceneObject.Add<StartsFromSleep>();
        }
    }

    private static Image AddThing(UIRect parent, int side, Vector2 fromSide, float size, float turn, Sprite picture)
    {
        Vector2 place = fromSide with { X = -side * fromSide.X };
        Image shadow = Lay("Shadow", place + new Vector2(0.07f, -0.1f) * MathF.Min(size, 220));
        (shadow.color, shadow.takesRays) = (Color.Black.WithAlpha(0.4f), false);
        return Lay(picture.Name, place);

        Image Lay(string name, Vector2 at)
        {
            Image thing = parent.AddElement<Image>(name, new Vector2(size), at, image =>
            {
                image.sprite = picture;
                image.Box.AnchorMin = image.Box.AnchorMax = new Vector2(side < 0 ? 0 : 1, 0.5f);
            });
            thing.Transform.LocalEulerAngles = new Vector3(0, 0, turn);
            return thing;
        }
    }
}
