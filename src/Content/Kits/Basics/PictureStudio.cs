using System.Numerics;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Takes pictures of models, for buttons and speech bubbles. They are taken when the scene is first drawn, and the models go.
/// </summary>
public sealed class PictureStudio : Component
{
    /// <summary>In a row that is photographed at once. No row stands in the light of another.</summary>
    private const int PicturesInRow = 8;
    private const float BetweenRows = 40;

    /// <summary>In pictures, so that nobody's wings reach into the next one.</summary>
    private const float Pitch = 1.5f;

    /// <summary>Behind and below all that anybody looks at.</summary>
    private static readonly Vector3 Place = new(0, -300, -500);

    public RenderTexture? film;

    /// <summary>A model that looks at the viewer, and the square of it that fills the picture.</summary>
    public sealed record Shot(SceneObject Model, Vector2 Middle, float Size);

    /// <param name="dots">Of each side of a picture: enough for a button, unless said otherwise.</param>
    public static Sprite[] Take(Scene scene, string name, IReadOnlyList<Shot> shots, int dots = 160)
    {
        var pictures = new Sprite[shots.Count];
        int rowsBefore = scene.FindAll<PictureStudio>(includeInactive: true).Count;
        for (int first = 0; first < shots.Count; first += PicturesInRow)
        {
            int count = Math.Min(PicturesInRow, shots.Count - first);
            RenderTexture film = new(name, (int)(count * Pitch * dots), dots);
            SceneObject row = scene.Create($"{name} studio", Place + new Vector3((rowsBefore + first / PicturesInRow) * BetweenRows, 0, 0));
            row.Add<PictureStudio>(studio => studio.film = film);
            for (int i = 0; i < count; i++)
            {
                PutUp(shots[first + i], row.Transform, (i - (count - 1) / 2f) * Pitch);
                pictures[first + i] = new Sprite(film, new Rect((i * Pitch + (Pitch - 1) / 2) * dots, 0, dots, dots));
            }

            SceneObject eye = new("Eye", row.Transform, new Vector3(0, 0, -10));
            eye.Add<Camera>(camera =>
            {
                (camera.target, camera.orthographic, camera.orthographicSize) = (film, true, 0.5f);
                (camera.clear, camera.backgroundColor, camera.far) = (ClearMode.Color, Color.Clear, 20);
            });
        }

        return pictures;
    }

    protected override void OnUpdate()
    {
        if (film!.IsDrawn)
        {
            SceneObject.Destroy();
        }
    }

    private static void PutUp(Shot shot, Transform row, float column)
    {
        Transform model = shot.Model.Transform;
        model.SetParent(row, keepWorldPose: false);
        model.LocalScale /= shot.Size;
        model.LocalPosition = new Vector3(column - shot.Middle.X / shot.Size, -shot.Middle.Y / shot.Size, 0);
    }
}
