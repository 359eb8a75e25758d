using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Handling;

/// <summary>Knows where there is still room to stand, so that nobody ends up inside or behind another.</summary>
internal sealed class FreeGround(ICastingService castingService, NavigationWorld ground, Camera camera)
{
    private const float Aside = 1.2f;
    private const int MostStepsAside = 3;

    /// <summary>Half of it, as the child sees it: in depth one needs more room not to be hidden.</summary>
    private static readonly Vector2 Room = new(0.85f, 2.4f);

    public static bool IsSomebody(IActor actor) => actor.Has(Traits.Humanoid) || actor.Has(Traits.Animal);

    /// <summary>Whether two who stand there are in each other's way.</summary>
    public static bool IsIn(Vector3 place, Vector3 other) => MathF.Abs(place.X - other.X) < Room.X && MathF.Abs(place.Z - other.Z) < Room.Y;

    /// <summary>The nearest room beside where somebody stands that suits the caller, or else farther to the front or back.</summary>
    /// <param name="isCrowded">There may be others, too.</param>
    public Vector3? Around(IActor actor, Predicate<Vector3> suits, bool isCrowded = false)
    {
        Vector3 place = actor.Place();
        foreach (float back in (ReadOnlySpan<float>)[0, -1.5f, 1.5f, -3, 3])
        {
            for (int steps = 1; steps <= MostStepsAside; steps++)
            {
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    if (FindFree(place + new Vector3(side * steps * Aside, 0, back), actor, isCrowded) is { } free && suits(free))
                    {
                        return free;
                    }
                }
            }
        }

        return null;
    }

    /// <summary>Room on one side of a place, or else on the other, where the child sees it.</summary>
    /// <param name="side">-1 is left, 1 right.</param>
    public Vector3? Beside(Vector3 place, float side, IActor forWhom)
    {
        foreach (float way in (ReadOnlySpan<float>)[side, -side])
        {
            if (FindFree(place with { X = place.X + way * Aside }, forWhom) is { } free)
            {
                return free;
            }
        }

        return null;
    }

    /// <summary>Where somebody stands who does something with a thing: beside it, or else before it.</summary>
    public Vector3? At(Vector3 thing, IActor forWhom)
    {
        Vector3 place = thing with { Y = 0 };
        float side = forWhom.Place().X < place.X ? -1 : 1;
        foreach (float before in (ReadOnlySpan<float>)[0, 1.4f, 2.4f])
        {
            if (Beside(place with { Z = place.Z - before }, side, forWhom) is { } free)
            {
                return free;
            }
        }

        return null;
    }

    private Vector3? FindFree(Vector3 place, IActor forWhom, bool isCrowded = false) =>
        ground.TryFindNearest(place, 0.3f, out Vector3 free)
        && quillory.Utils.CheckInsideScreen(camera, free)
        && (isCrowded || !castingService.AllActors.Any(other => other != forWhom && IsSomebody(other) && IsIn(other.Place(), free)))
            ? free
            : null;

    /// <summary>For whoever gets up: to the front and beside where the child sees the seat, so that neither hides the other.</summary>
    public Vector3 Before(Vector3 seat, float zPlane, IActor forWhom)
    {
        Vector3 seen = camera.WorldToViewport(seat) with { Z = zPlane - camera.Transform.Position.Z };
        Vector3 front = new(camera.ViewportToWorld(seen).X, 0, zPlane);
        return Beside(front, side: 1, forWhom) ?? front;
    }
}
