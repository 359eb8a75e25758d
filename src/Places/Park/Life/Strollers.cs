/*
 * Sets seven people along the way, all drawn from one Passersby, and returns them in the order of
 * their places, which matters because ParkScene gives the third to the intro.
 */
namespace Bravonauts.Places.Park;

/// <summary>Who spends the Sunday here.</summary>
internal static class Strollers
{
    public static List<MonoActor> AddTo(Scene scene)
    {
        var people = new Passersby(8);
        List<MonoActor> strollers = [];
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-8.3f, 0.3f), (-0.4f, -1.4f), (-15.2f, -0.6f), (-2.6f, -1.6f),
            (3.4f, 0.2f), (12.6f, -1.4f), (20.8f, -1.5f)])
        {
            strollers.Add(scene.AddFigure(people.Next(), x, z));
        }

        return strollers;
    }
}
