/*
 * Builds a stand of steps, fills it with a crowd and makes a touch start the cheering. AddTo gives
 * the places from PlacesFor to a Spectators component and passes it the point that the finger hit,
 * from which the joy spreads. PlacesFor and MakeSteps work from the same constants, which keeps
 * feet on the tops of the steps.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>Steps full of people. A touch makes them cheer, first those under the finger.</summary>
public static class Grandstand
{
    private const float Between = 0.86f;
    private const float Depth = 0.8f;
    private const float Rise = 0.5f;

    /// <param name="place">The middle of its front, on the ground.</param>
    /// <returns>Its people, so that others can make them cheer too.</returns>
    public static Spectators AddTo(Scene scene, Standing place, RideColors colors, int rows, int inRow)
    {
        // The spare 0.5 leaves room for the shift and the jitter in PlacesFor. With 10 in a row
        // the outermost stands at most 4.12 from the middle, and the step ends at 4.55.
        float width = inRow * Between + 0.5f;
        SceneObject stand = MakeSteps(rows, width, colors).AddTo(scene, place);
        Spectators people = stand.Add<Spectators>(it => it.places = PlacesFor(rows, inRow));
        // Reaches from the ground to 1.6 above the top step, so that a touch on the people in the
        // last row counts too.
        stand.AddTouchBox(new Vector3(0, rows * Rise / 2 + 0.8f, rows * Depth / 2), new Vector3(width, rows * Rise + 1.6f, rows * Depth))
            .OnPointerDown.Subscribe(finger => people.Cheer(finger.PressHit.Point)).AddTo(stand);
        return people;
    }

    /// <summary>For a crowd on level ground, before a stage or along a street: without steps.</summary>
    public static List<Vector3> PlacesFor(int rows, int inRow, float rise = Rise, int seed = 5)
    {
        // A fixed seed gives the same crowd for the same arguments.
        var dice = new RandomSource(seed);
        // Even rows shift by 0.2 of a place to one side and odd rows to the other, about 0.34
        // units apart, so nobody stands straight behind the one in front.
        return [.. from row in Enumerable.Range(0, rows)
                   from seat in Enumerable.Range(0, inRow)
                   select new Vector3((seat - (inRow - 1) / 2f + (row % 2 - 0.5f) * 0.4f) * Between + dice.Range(-0.08f, 0.08f),
                       (row + 1) * rise, (row + 0.5f) * Depth + dice.Range(-0.1f, 0.1f))];
    }

    private static Model MakeSteps(int rows, float width, RideColors colors) => new("Grandstand", make =>
    {
        for (int row = 0; row < rows; row++)
        {
            // Each block stands on the ground and is one Rise higher than the one before. The
            // extra 0.06 of depth makes neighbours overlap.
            make.Block(new Vector3(width, (row + 1) * Rise, Depth + 0.06f), new Vector3(0, 0, (row + 0.5f) * Depth),
                row % 2 == 0 ? colors.Frame : colors.Trim, round: 0.05f);
        }

        make.Pegs((int)(width / BrickGrid.Stud) - 1, 1, new Vector3(0, Rise, 0.12f), colors.Frame);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * (width / 2 + 0.1f), 0, rows * Depth),
                new Vector3(side * (width / 2 + 0.1f), rows * Rise + 2.4f, rows * Depth), 0.06f, colors.Trim);
            make.Cutout([new(0, -0.28f), new(side * 0.8f, 0), new(0, 0.28f)], 0.06f,
                new Vector3(side * (width / 2 + 0.14f), rows * Rise + 2.1f, rows * Depth), colors.Car(side + 1), round: 0.02f);
        }

        make.Obstacle(new Vector3(width, rows * Rise + 1, rows * Depth), new Vector3(0, 0, rows * Depth / 2));
    });
}
