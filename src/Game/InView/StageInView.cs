using R3;

namespace Bravonauts.InView;

/// <summary>
/// The places between which something plays that a child should see whole: a villain's visit, say. Without them it waits for nothing.
/// </summary>
public static class StageInView
{
    private const float SecondsBetweenLooks = 0.25f;

    public static bool SeesAll(this Camera camera, List<Transform> stage)
    {
        foreach (Transform place in stage)
        {
            if (!camera.Sees(place.Position))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Emits once: now, or as soon as the picture shows all of it.</summary>
    public static Observable<Unit> WhenSeesAll(this Camera camera, List<Transform> stage) => Looks.Where(_ => camera.SeesAll(stage)).Take(1);

    private static Observable<Unit> Looks => Every.Seconds(SecondsBetweenLooks, first: 0);
}
