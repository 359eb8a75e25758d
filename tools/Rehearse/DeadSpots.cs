using System.Numerics;
using Bravonauts.App;
using Bravonauts.Menus;

namespace Rehearsals;

/// <summary>
/// Compares all over the picture what is seen with what a finger touches there. It finds what keeps touches from the toy behind it
/// although it hears none itself: a curtain that was left hanging, a pane that nobody sees. Where a child plays it also finds whatever
/// doesn't answer a tap: a table that nobody can sit at, a gap in the menu, open sky.
/// </summary>
internal sealed class DeadSpots(Stage stage)
{
    private const int Columns = 64;
    private const int Rows = 36;

    /// <summary>Touched shapes are rounder than seen ones, so a toy's rim may miss some touches.</summary>
    private const float MostOfToy = 0.3f;

    private const int FewestSpots = 3;

    private readonly List<PointerHit> hits = [];

    /// <summary>A sentence for each toy of which too much can't be touched, and for each thing that doesn't answer.</summary>
    public string[] Find()
    {
        Spot[] spots = [.. LookAllOver()];
        return [.. FindThieves(spots), .. UICONST.GetSceneNameEnum() == SceneName.None ? [] : FindMutes(spots)];
    }

    private static IEnumerable<string> FindThieves(Spot[] spots)
    {
        foreach (IGrouping<SceneObject?, Spot> toy in spots.Where(static spot => Hearer(spot.Seen) != null).GroupBy(static spot => Hearer(spot.Seen)))
        {
            SceneObject[] thieves = [.. toy.Where(static spot => spot.IsCovered && Hearer(spot.Touched) == null).Select(static spot => spot.Touched!)];
            if (thieves.Length >= FewestSpots && thieves.Length > MostOfToy * toy.Count())
            {
                yield return $"{string.Join(" and ", thieves.Select(thief => thief.Path).Distinct())} keeps touches from {toy.Key!.Path}, which is seen there ({thieves.Length} of {toy.Count()} spots).";
            }
        }
    }

    private static IEnumerable<string> FindMutes(Spot[] spots) =>
        from spot in spots
        where !AnswersTaps(spot.Touched)
        group spot by spot.Touched into mute
        where mute.Count() >= FewestSpots
        let place = mute.ElementAt(mute.Count() / 2)
        select FormattableString.Invariant(
            $"{mute.Key?.Path ?? "Open sky"} doesn't answer a tap ({mute.Count()} of {spots.Length} spots, such as {place.Place.X:0.00} {place.Place.Y:0.00}).");

    private IEnumerable<Spot> LookAllOver()
    {
        var seen = new SeenThings(stage);
        Vector2 size = stage.Get<Screen>().Size;
        for (int i = 0; i < Columns * Rows; i++)
        {
            var place = new Vector2((i % Columns + 0.5f) / Columns, (i / Columns + 0.5f) / Rows);
            PointerHit touch = stage.Get<Pointers>().Pick(place * size);
            (SceneObject Thing, float Distance)? foremost = SeenAt(place * size, touch, seen);
            yield return new Spot(place, foremost?.Thing, touch.Object, touch.Object != null && touch.Distance < foremost?.Distance);
        }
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

    private static bool IsShown(SceneObject picture)
    {
        float alpha = picture.Get<Graphic>()?.color.A ?? 0;
        for (Transform? at = picture.Transform; at != null; at = at.Parent)
        {
            alpha *= at.SceneObject.Get<CanvasGroup>()?.alpha ?? 1;
        }

        return alpha > 0.05f;
    }

    /// <summary>Who is not to be seen but hears may be meant: a tap anywhere that begins a game.</summary>
    internal static SceneObject? Hearer(SceneObject? thing)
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

    /// <summary>What can only be pulled does not.</summary>
    private static bool AnswersTaps(SceneObject? touched) =>
        touched != null && (touched.FindHandler(PointerEvent.Down) ?? touched.FindHandler(PointerEvent.Click)) != null;

    /// <param name="Place">From 0 0 at the lower left to 1 1.</param>
    /// <param name="IsCovered">What is touched lies before what is seen.</param>
    private readonly record struct Spot(Vector2 Place, SceneObject? Seen, SceneObject? Touched, bool IsCovered);
}
