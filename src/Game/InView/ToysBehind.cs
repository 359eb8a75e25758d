using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.InView;

/// <summary>Finds what a finger can't reach because somebody stands before it.</summary>
public sealed class ToysBehind(Camera camera)
{
    private const int Columns = 4;
    private const int Rows = 5;

    /// <summary>What fills more of the picture is ground or sky, or can be touched beside whoever stands there.</summary>
    private const float WidestToy = 0.3f;

    /// <summary>Grass and pickets may be hidden. As a share of the picture's height.</summary>
    private const float SmallestToy = 0.11f;

    /// <summary>Of what can be touched of it.</summary>
    private const float MostHidden = 0.6f;

    private readonly List<PointerHit> hits = [];

    /// <param name="place">Where it would stand.</param>
    public SceneObject? HiddenBy(IActor actor, Vector3 place)
    {
        Rect body = BodyAt(actor, place);
        float depth = Vector3.Dot(place - camera.Transform.Position, camera.Transform.Forward);
        HashSet<SceneObject> asked = [];
        foreach (Vector2 point in Points(body))
        {
            if (ToyAt(point, depth) is { } toy && asked.Add(toy) && IsHidden(toy, body, depth))
            {
                return toy;
            }
        }

        return null;
    }

    private static IEnumerable<Vector2> Points(Rect area)
    {
        for (int i = 0; i < Columns * Rows; i++)
        {
            yield return area.Min + area.Size * new Vector2((i % Columns + 0.5f) / Columns, (i / Columns + 0.5f) / Rows);
        }
    }

    /// <summary>A toy figure is about half as wide as it is high.</summary>
    private Rect BodyAt(IActor actor, Vector3 place)
    {
        Vector2 feet = camera.WorldToScreen(place).XY();
        float height = camera.WorldToScreen(place + actor.Place("drag") - actor.Place()).Y - feet.Y;
        return new Rect(feet.X - height / 4, feet.Y, height / 2, height);
    }

    private bool IsHidden(SceneObject toy, Rect body, float depth)
    {
        Rect area = ScreenPlaces.Of(toy);
        if (area.Width > WidestToy * toy.Stage.Get<Screen>().Width || MathF.Min(area.Width, area.Height) < SmallestToy * Screen.Height)
        {
            return false;
        }

        (int seen, int hidden) = (0, 0);
        foreach (Vector2 point in Points(area))
        {
            if (ToyAt(point, depth) == toy)
            {
                seen++;
                hidden += body.Contains(point) ? 1 : 0;
            }
        }

        return hidden > MostHidden * seen;
    }

    /// <summary>What answers there behind this depth, if nobody stood before it.</summary>
    private SceneObject? ToyAt(Vector2 point, float depth)
    {
        hits.Clear();
        camera.Get<SceneCaster>()?.Cast(point, hits);
        foreach (PointerHit hit in hits)
        {
            if (Listener(hit.Object!) is not { } toy)
            {
                continue;
            }

            if (toy.GetInParents<IActor>() == null)
            {
                return Vector3.Dot(hit.Point - camera.Transform.Position, camera.Transform.Forward) > depth ? toy : null;
            }
        }

        return null;
    }

    private static SceneObject? Listener(SceneObject touched)
    {
        for (Transform? at = touched.Transform; at != null; at = at.Parent)
        {
            if (at.SceneObject.Hears(PointerEvent.Click) || at.SceneObject.Hears(PointerEvent.Down))
            {
                return at.SceneObject;
            }
        }

        return null;
    }
}
