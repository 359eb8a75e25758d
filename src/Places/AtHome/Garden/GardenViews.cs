using Bravonauts.Cameras;

namespace Bravonauts.Places.AtHome;

/// <summary>
/// The garden is seen from a row of places. The picture rests while one plays, and who carries a hero to its edge moves on.
/// </summary>
internal static class GardenViews
{
    public const float Pitch = 4.5f;

    /// <summary>Where the child begins: the table, the gateway and the swing.</summary>
    public static readonly Vector3 First = At(-2.6f);

    public static void AddTo(Scene scene)
    {
        RestingCameraTarget row = scene.Create("Views").Add<RestingCameraTarget>(views =>
        {
            views.targets =
            [
                new() { aspectRatio = new Vector2(16, 9), targets = Views(First.Z, -11.2f, First.X, 5.6f, 13.2f) },

                // A narrow window steps back a little, and has more stops.
                new() { aspectRatio = new Vector2(4, 3), targets = Views(First.Z - 2.8f, -13, -7.6f, First.X, 3.2f, 8.6f, 13.6f) },
            ];
        });
        PlaySetCamera.AddTo(scene, First, Pitch, row);

        List<Transform> Views(float depth, params float[] places) => [.. places.Select(x =>
        {
            Transform view = scene.Create("View").Transform;
            view.SetPositionAndRotation(At(x) with { Z = depth }, Rotations.FromEuler(Pitch, 0, 0));
            return view;
        })];
    }

    private static Vector3 At(float x) => new(x, 3.3f, -14);
}
