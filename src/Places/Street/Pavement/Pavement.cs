/*
 * Lays the path for strolling and hands it to Pedestrians with a set of figures. These are drawn
 * once from a fixed seed, so they are the same people each time, while the array made from them is
 * new for each scene and may be shuffled.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The way in front of the houses, and who strolls there.</summary>
internal static class Pavement
{
    /// <summary>More than are ever in the street at once.</summary>
    private static readonly Figure[] People = TakePeople(7);

    public static Pedestrians AddTo(Scene scene)
    {
        SceneObject pavement = scene.Create("Pavement");
        float end = StreetPlan.Whole.Right + StreetPlan.Beyond - 1;
        // The nodes must run from left to right: Pedestrians takes the path's direction as the way
        // of whoever comes from the left.
        BezierRibbon path = pavement.Add<BezierRibbon>(ribbon =>
            ribbon.splineNodes = [.. new[] { -end, 0, end }
                .Select(x => BezierNode.AddTo(pavement, new Vector3(x, 0, StreetPlan.Pavement), new Vector3(10, 0, 0)))]);
        return pavement.Add<Pedestrians>(it =>
        {
            it.path = path;
            it.pedestrianPrefabs = [.. People.Select(CommandedFigure.Make<Civilian>)];
        });
    }

    private static Figure[] TakePeople(int count)
    {
        var passersby = new Passersby(seed: 17);
        return [.. Enumerable.Range(0, count).Select(_ => passersby.Next())];
    }
}
