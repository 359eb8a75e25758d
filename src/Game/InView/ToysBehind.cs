using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.InView;

/// <summary>Finds what a finger can't reach because somebody stands before it, alone or together with others. Leaves no garbage.</summary>
public sealed class ToysBehind(Camera camera)
{
    private const int Columns = 4;
    private const int Rows = 5;

    /// <summary>What fills more of the picture is ground or sky, or can be touched beside whoever stands there.</summary>
    private const float WidestToy = 0.3f;

    /// <summary>Grass and pickets may be hidden. The side of a square as large as they are, as a share of the picture's height.</summary>
    private const float SmallestToy = 0.07f;

    /// <summary>Of what can be touched of it, by all who stand there.</summary>
    private const float MostHidden = 0.3f;

    /// <summary>So much of it wherever somebody is going: he should not have to step aside again as soon as anything has moved a little.</summary>
    private const float MostHiddenByChoice = 0.15f;

    /// <summary>Whoever hides less of it makes no difference.</summary>
    private const float LeastShare = 0.1f;

    private readonly UnderPoints underPoints = new(camera);
    private readonly HashSet<Collider> asked = [];

    /// <summary>The toy that somebody would keep from the child there.</summary>
    public SceneObject? HiddenBy(IActor actor, Vector3 place) => HiddenBy(actor, place, MostHidden);

    /// <summary>Whether somebody hides hardly anything there.</summary>
    public bool IsFree(IActor actor, Vector3 place) => HiddenBy(actor, place, MostHiddenByChoice) == null;

    private SceneObject? HiddenBy(IActor actor, Vector3 place, float mostHidden)
    {
        Rect body = camera.Outline(actor, place);
        float depth = camera.DepthOf(place);
        asked.Clear();
        for (int i = 0; i < Columns * Rows; i++)
        {
            if (ToyAt(Point(body, i), depth, actor, out Collider? part, out _) is { } toy && asked.Add(part!)
                && IsHidden(toy, part!, body, depth, actor, mostHidden))
            {
                return toy;
            }
        }

        return null;
    }

    private static Vector2 Point(Rect area, int number) =>
        area.Min + area.Size * new Vector2((number % Columns + 0.5f) / Columns, (number / Columns + 0.5f) / Rows);

    private bool IsHidden(SceneObject toy, Collider part, Rect body, float depth, IActor actor, float mostHidden)
    {
        Rect area = ScreenPlaces.Of(part.Bounds, camera);
        bool staysInSight = toy.GetInParents<StaysInSight>() != null;
        if (!staysInSight && (area.Width > WidestToy * toy.Stage.Get<Screen>().Width
            || MathF.Sqrt(area.Width * area.Height) < SmallestToy * Screen.Height))
        {
            return false;
        }

        (int all, int hidden, int hiddenByActor) = (0, 0, 0);
        for (int i = 0; i < Columns * Rows; i++)
        {
            Vector2 point = Point(area, i);
            if (ToyAt(point, depth, actor, out _, out bool isBehindOthers) == toy)
            {
                bool isBehindActor = body.Contains(point);
                all++;
                hidden += isBehindActor || isBehindOthers ? 1 : 0;
                hiddenByActor += isBehindActor ? 1 : 0;
            }
        }

        return staysInSight ? hiddenByActor > 0 : hidden > mostHidden * all && hiddenByActor > LeastShare * all;
    }

    /// <summary>What answers there behind this depth, if nobody stood before it. Beside the picture there is nothing to reach for.</summary>
    private SceneObject? ToyAt(Vector2 point, float depth, IActor actor, out Collider? part, out bool isBehindOthers)
    {
        (part, isBehindOthers) = (null, false);
        if (!camera.Stage.Get<Screen>().SafeArea.Contains(point))
        {
            return null;
        }

        foreach (PointerHit hit in underPoints.At(point))
        {
            if (Listener(hit.Object!) is not { } toy)
            {
                continue;
            }

            if (toy.GetInParents<IActor>() is { } other)
            {
                isBehindOthers |= other != actor;
                continue;
            }

            part = hit.Object!.Get<Collider>();
            return part != null && camera.DepthOf(hit.Point) > depth && toy.Get<MayBeHidden>() == null ? toy : null;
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
