using System.Numerics;

namespace Rehearsals;

/// <summary>
/// Taps free ground all over the picture and leaves whoever goes there in peace for a while: <see cref="StuckWatch"/> tells who is hardly
/// to be seen where a finger sent him.
/// </summary>
internal sealed class GroundTour(Rehearsal rehearsal, RandomSource chance)
{
    private const int Columns = 9;

    /// <summary>From the front to the back, as shares of the picture's height. Farther up there is hardly any ground.</summary>
    private static readonly float[] Rows = [0.06f, 0.14f, 0.22f, 0.3f, 0.38f];

    /// <summary>To walk there, be hidden for too long, and be noticed.</summary>
    private const float SecondsAtPlace = 14;

    /// <summary>Of the picture's width. What is narrower is a toy.</summary>
    private const float NarrowestGround = 0.5f;

    private Stage Stage => rehearsal.Stage;

    public void Walk(int taps)
    {
        var finger = new Finger(Stage) { PlaysStage = false };
        Scene scene = Stage.Scenes.Active;
        Vector2[] points = [.. Rows.SelectMany(static row =>
            Enumerable.Range(0, Columns).Select(column => new Vector2((column + 0.5f) / Columns, row)))];
        chance.Shuffle(points);
        foreach (Vector2 point in points)
        {
            if (taps > 0 && Stage.Scenes.Active == scene && IsGround(point))
            {
                finger.Tap(point * Stage.Get<Screen>().Size);
                rehearsal.Step(SecondsAtPlace);
                taps--;
            }
        }
    }

    private bool IsGround(Vector2 point) =>
        Stage.Get<Pointers>().Pick(point * Stage.Get<Screen>().Size).Object is { } touched
        && touched.Get<UIRect>() == null && ScreenPlaces.Of(touched).Width > NarrowestGround * Stage.Get<Screen>().Width;
}
