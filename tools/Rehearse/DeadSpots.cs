using System.Numerics;

namespace Rehearsals;

/// <summary>
/// Compares all over the picture what is seen with what a finger touches there, and finds what keeps touches from the toy behind it
/// although it hears none itself: a curtain that was left hanging, a pane that nobody sees.
/// </summary>
internal sealed class DeadSpots(Stage stage)
{
    private const int Columns = 64;
    private const int Rows = 36;

    /// <summary>Touched shapes are rounder than seen ones, so a toy's rim may miss some touches.</summary>
    private const float MostOfToy = 0.3f;

    private const int FewestSpots = 3;

    private readonly List<PointerHit> hits = [];

    /// <summary>A sentence for each toy of which too much can't be touched.</summary>
    public string[] Find()
    {
        List<string> found = [];
        var seen = new SeenThings(stage);
        Vector2 step = stage.Get<Screen>().Size / new Vector2(Columns, Rows);
        List<(SceneObject Toy, SceneObject? Thief)> spots = [];
        for (int i = 0; i < Columns * Rows; i++)
        {
            Vector2 point = new Vector2(i % Columns + 0.5f, i / Columns + 0.5f) * step;
            PointerHit touch = stage.Get<Pointers>().Pick(point);
            if (SeenAt(point, touch, seen) is var (thing, distance) && Hearer(thing) is { } toy)
            {
                spots.Add((toy, touch is { Object: { } touched } && touch.Distance < distance && IsDead(touched) ? touched : null));
            }
        }

        foreach (IGrouping<SceneObject, (SceneObject, SceneObject? Thief)> toy in spots.GroupBy(spot => spot.Toy))
        {
            SceneObject[] thieves = [.. toy.Select(spot => spot.Thief).OfType<SceneObject>()];
            if (thieves.Length >= FewestSpots && thieves.Length > MostOfToy * toy.Count())
            {
                found.Add($"{string.Join(" and ", thieves.Select(thief => thief.Path).Distinct())} keeps touches from {toy.Key.Path}, which is seen there ({thieves.Length} of {toy.Count()} spots).");
            }
        }

        return [.. found];
    }

    private (SceneObject Thing, float Distance)? SeenAt(Vector2 point, PointerHit touch, SeenThings seen)
    {
        hits.Clear();
        if (touch.Caster is Canvas canvas)
        {
            canvas.Cast(point, hits);
        }

        // On a canvas the order counts, not the distance.
        return hits.Find(hit => IsShown(hit.Object!)) is { Object: { } picture } ? (picture, float.MaxValue) : seen.At(point);
    }

    /// <summary>Hears nothing. Who is not to be seen but hears may be meant: a tap anywhere that begins a game.</summary>
    private static bool IsDead(SceneObject touched) => Hearer(touched) == null;

    private static bool IsShown(SceneObject picture)
    {
        float alpha = picture.Get<Graphic>()?.color.A ?? 0;
        for (Transform? at = picture.Transform; at != null; at = at.Parent)
        {
            alpha *= at.SceneObject.Get<CanvasGroup>()?.alpha ?? 1;
        }

        return alpha > 0.05f;
    }

    private static SceneObject? Hearer(SceneObject? thing)
    {
        for (Transform? at = thing?.Transform; at != null; at = at.Parent)
        {
            if (SceneCast.IsTouchable(at.SceneObject))
            {
                return at.SceneObject;
            }
        }

        return null;
    }
}
