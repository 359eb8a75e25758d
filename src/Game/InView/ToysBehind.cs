using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.InView;

/// <summary>Finds what a finger can't reach because somebody stands before it. Leaves no garbage.</summary>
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
    private readonly HashSet<SceneObject> asked = [];

    /// <param name="place">Where it would stand.</param>
    public SceneObject? HiddenBy(IActor actor, Vector3 place)
    {
        Rect body = BodyAt(actor, place);
        float depth = DepthOf(place);
        asked.Clear();
        for (int i = 0; i < Columns * Rows; i++)
        {
            if (ToyAt(Point(body, i), depth, out Collider? part) is { } toy && asked.Add(toy) && IsHidden(toy, part!, body, depth))
            {
                return toy;
            }
        }

        return null;
    }

    private static Vector2 Point(Rect area, int number) =>
        area.Min + area.Size * new Vector2((number % Columns + 0.5f) / Columns, (number / Columns + 0.5f) / Rows);

    private float DepthOf(Vector3 place) => Vector3.Dot(place - camera.Transform.Position, camera.Transform.Forward);

    /// <summary>A toy figure is about half as wide as it is high.</summary>
    private Rect BodyAt(IActor actor, Vector3 place)
    {
        Vector2 feet = camera.WorldToScreen(place).XY();
        float height = camera.WorldToScreen(place + actor.Place("drag") - actor.Place()).Y - feet.Y;
        return new Rect(feet.X - height / 4, feet.Y, height / 2, height);
    }

    private Rect AreaOf(Collider part)
    {
        Bounds bounds = part.Bounds;
        (Vector2 min, Vector2 max) = (new(float.PositiveInfinity), new(float.NegativeInfinity));
        for (int i = 0; i < 8; i++)
        {
            Vector2 corner = camera.WorldToScreen(bounds.Corner(i)).XY();
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        }

        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    private bool IsHidden(SceneObject toy, Collider part, Rect body, float depth)
    {
        Rect area = AreaOf(part);
        if (area.Width > WidestToy * toy.Stage.Get<Screen>().Width || MathF.Min(area.Width, area.Height) < SmallestToy * Screen.Height)
        {
            return false;
        }

        (int seen, int hidden) = (0, 0);
        for (int i = 0; i < Columns * Rows; i++)
        {
            Vector2 point = Point(area, i);
            if (ToyAt(point, depth, out _) == toy)
            {
                seen++;
                hidden += body.Contains(point) ? 1 : 0;
            }
        }

        return hidden > MostHidden * seen;
    }

    /// <summary>What answers there behind this depth, if nobody stood before it. Beside the picture there is nothing to reach for.</summary>
    private SceneObject? ToyAt(Vector2 point, float depth, out Collider? part)
    {
        part = null;
        if (!camera.Stage.Get<Screen>().SafeArea.Contains(point))
        {
            return null;
        }

        hits.Clear();
        camera.Get<SceneCaster>()?.Cast(point, hits);
        foreach (PointerHit hit in hits)
        {
            if (Listener(hit.Object!) is { } toy && toy.GetInParents<IActor>() == null)
            {
                part = hit.Object!.Get<Collider>();
                return part != null && DepthOf(hit.Point) > depth ? toy : null;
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
