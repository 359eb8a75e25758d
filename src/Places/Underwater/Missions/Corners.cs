namespace Bravonauts.Places.Underwater;

/// <summary>The eight corners of something so large that its middle may be out of the picture while one still sees it.</summary>
internal static class Corners
{
    public static readonly IReadOnlyList<string> Names =
    [
        "bottomFrontLeftBound", "bottomFrontRightBound", "bottomBackLeftBound", "bottomBackRightBound",
        "topFrontLeftBound", "topFrontRightBound", "topBackLeftBound", "topBackRightBound",
    ];

    public static bool AreSeen(IActor body, Camera camera) => AreSeen(body.GetActorComponent<IAnchoringComponent>()!, camera);

    /// <param name="way">From where it is: would one see it there?</param>
    public static bool AreSeen(IAnchoringComponent body, Camera camera, Vector3 way = default)
    {
        foreach (string corner in Names)
        {
            if (camera.Sees(body.GetPosition(corner) + way))
            {
                return true;
            }
        }

        return false;
    }

    /// <param name="size">To both sides of the middle.</param>
    public static void AddTo(AnchoringComponent anchoring, Vector3 middle, Vector3 size)
    {
        foreach (string corner in Names)
        {
            Vector3 side = new(corner.Contains("Left") ? -1 : 1, corner.StartsWith("top", StringComparison.Ordinal) ? 1 : -1,
                corner.Contains("Front") ? 1 : -1);
            anchoring.positions[corner] =
                new PegProperties { pegTransform = new SceneObject(corner, anchoring.Transform, middle + side * size).Transform };
        }
    }
}
