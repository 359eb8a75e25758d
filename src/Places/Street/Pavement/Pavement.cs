using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The way in front of the houses, and who strolls there.</summary>
internal static class Pavement
{
    private const int People = 10;

    public static Pedestrians AddTo(Scene scene)
    {
        SceneObject pavement = scene.Create("Pavement");
        float end = StreetPlan.Whole.Right + StreetPlan.Beyond - 1;
        BezierRibbon path = pavement.Add<BezierRibbon>(ribbon =>
            ribbon.splineNodes = [.. new[] { -end, 0, end }.Select(x => BezierNode.AddTo(pavement, new Vector3(x, 0, StreetPlan.Pavement), new Vector3(10, 0, 0)))]);
        var passersby = new Passersby(seed: 17);
        return pavement.Add<Pedestrians>(it =>
        {
            it.path = path;
            it.pedestrianPrefabs = [.. Enumerable.Range(0, People).Select(_ => CommandedFigure.Make<Civilian>(passersby.Next()))];
        });
    }
}
