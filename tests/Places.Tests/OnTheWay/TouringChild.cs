/*
 * Lets a child with a habit play on every frame while the picture is moved across the place in
 * turns of 30 seconds: 5 seconds left to itself, then 25 led to one spot. Where the picture can't
 * be led, toys stays empty and only the child acts.
 */
using Rehearsals;

namespace Bravonauts.Places.Tests;

/// <summary>Plays all over a place, however wide it is: where the picture is led, and for moments where its heroes go.</summary>
internal sealed class TouringChild : IDisposable
{
    private const int FramesOfStay = 25 * Clock.FramesPerSecond;
    private const int FramesBetween = 5 * Clock.FramesPerSecond;
    private const float WidthOfView = 8;
    private const float FarthestToy = 60;

    private readonly ChildWithHabit child;
    private readonly LedPicture picture;
    private readonly float[] toys = [];
    private float place = float.PositiveInfinity;
    private int frame;

    public TouringChild(Stage stage, Habit habit, int luck)
    {
        child = new ChildWithHabit(stage, habit, new RandomSource(luck));
        picture = new LedPicture(stage);
        if (picture.CanBeLed)
        {
            toys = [.. SceneCast.Touchables(stage).Select(static toy => toy.Transform.Position.X).Where(static x => MathF.Abs(x) < FarthestToy).Order()];
        }
    }

    public void Act()
    {
        // The first call gives 0, so the picture is released once before it has ever been led, and
        // is led again after each release.
        int now = frame++ % (FramesBetween + FramesOfStay);
        if (toys.Length > 0 && now == FramesBetween)
        {
            // Infinity lies beyond the last toy, so the first turn starts at the left. With toys
            // from -10 to 14 the spots are -6, 2, 10, 18, and then -6 again.
            place = place > toys[^1] ? toys[0] + WidthOfView / 2 : place + WidthOfView;
            picture.LookAt(new Vector3(place, 0, 0));
        }
        else if (now == 0)
        {
            picture.Dispose();
        }

        child.Act();
    }

    public void Dispose() => child.Dispose();
}
