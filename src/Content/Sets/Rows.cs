using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Puts many copies of models into a scene.</summary>
public static class Rows
{
    /// <summary>Side by side from one place to the other, each turned along the way.</summary>
    public static IEnumerable<SceneObject> Along(Scene scene, Vector3 from, Vector3 to, float length, params Model[] models)
    {
        Vector3 way = to - from;
        int count = Math.Max(1, (int)MathF.Round(way.Length() / length));
        float turn = MathF.Atan2(-way.Z, way.X) * 180 / MathF.PI;
        List<SceneObject> made = [];
        for (int i = 0; i < count; i++)
        {
            made.Add(models[i % models.Length].AddTo(scene, from + way * ((i + 0.5f) / count), turn));
        }

        return made;
    }

    /// <summary>Scattered over an area, evenly but by chance, each a little turned and larger or smaller.</summary>
    /// <param name="low">The corner of the area with the lowest x and z.</param>
    /// <param name="isFree">Where something may stand; everywhere if left out.</param>
    public static IEnumerable<SceneObject> Scatter(Scene scene, Vector2 low, Vector2 high, int count, int seed, Model[] models,
        Func<Vector2, bool>? isFree = null, float spread = 0.18f, float scale = 1)
    {
        var dice = new RandomSource(seed);
        List<SceneObject> made = [];
        for (int i = 0; i < count; i++)
        {
            // Even strides along the width with chance inside each keep it from clumping.
            var place = new Vector2(float.Lerp(low.X, high.X, (i + dice.Value) / count), dice.Range(low.Y, high.Y));
            Model model = models[dice.Range(0, models.Length)];
            float turn = dice.Range(-35f, 35f);
            float size = scale * dice.Range(1 - spread, 1 + spread);
            if (isFree?.Invoke(place) ?? true)
            {
                made.Add(model.AddTo(scene, new Vector3(place.X, 0, place.Y), turn, size));
            }
        }

        return made;
    }
}
