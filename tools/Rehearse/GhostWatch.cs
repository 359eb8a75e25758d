using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using R3;

namespace Rehearsals;

/// <summary>
/// Complains when a finger gets an answer where nothing of the answering thing is to be seen: its look was put away, and what takes touches was
/// left behind, or its touch box is much larger than itself. What never had a look is an area that is meant, such as the sky; so is the wall on
/// which bricks are built.
/// </summary>
internal sealed class GhostWatch : Component
{
    private const float SecondsBetweenLooks = 3;
    private const float LongestHaunting = 7;
    private const int Columns = 32;
    private const int Rows = 18;

    /// <summary>Spots at which something answers of which nothing is to be seen any more.</summary>
    private const int MostOfGone = 5;

    /// <summary>… or which is seen elsewhere in the picture.</summary>
    private const int MostBeside = 15;

    /// <summary>Nobody makes so much of the picture touchable by mistake.</summary>
    private const int WholeArea = Columns * Rows / 4;

    /// <summary>As a share of the picture's height. Touch boxes for small fingers are larger than what they belong to.</summary>
    private const float CloseBy = 0.12f;

    /// <summary>One thing may answer for its neighbour: a basket for the balloons on which it hangs, a mouth for its pipe.</summary>
    private const float Neighbourhood = 2;

    private readonly ConditionalWeakTable<SceneObject, Findings> findings = [];

    public static void Watch(Scene scene) => scene.Create("Ghost watch").Add<GhostWatch>();

    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks).Subscribe(_ => Look()).AddTo(this);

    private void Look()
    {
        var seen = new SeenThings(Stage);
        foreach (IGrouping<SceneObject, Touch> toy in TouchAllOver().GroupBy(static touch => touch.Toy))
        {
            // Whoever sits there is no part of it.
            MonoActor? actor = toy.Key.GetInParents<MonoActor>();
            Renderer[] looks = [.. toy.Key.GetAllInChildren<Renderer>().Where(look =>
                look is { IsOn: true, IsSeen: true } and not (ParticleSystem or TrailRenderer) && look.SceneObject.GetInParents<MonoActor>() == actor)];
            Touch[] empty = [.. toy.Where(touch => !Array.Exists(looks, look => IsCloseBy(look, touch)))];
            if (empty.Length > MostOfGone)
            {
                empty = Array.FindAll(empty, touch => !(seen.At(touch.Point)?.Distance < touch.Distance + Neighbourhood));
            }

            Findings found = findings.GetOrCreateValue(toy.Key);
            found.WasSeen |= looks.Length > 0;
            bool haunts = found.WasSeen && empty.Length > (looks.Length == 0 ? MostOfGone : MostBeside) && empty.Length < WholeArea;
            if (found.Haunting.IsTooLong(haunts, SecondsBetweenLooks, LongestHaunting))
            {
                Vector2 place = empty[empty.Length / 2].Point / Stage.Get<Screen>().Size;
                Log.Error(FormattableString.Invariant(
                    $"{toy.Key.Path} answers where nothing of it is to be seen ({empty.Length} of {Columns * Rows} spots, such as {place.X:0.00} {place.Y:0.00})."));
            }
        }
    }

    private IEnumerable<Touch> TouchAllOver()
    {
        for (int i = 0; i < Columns * Rows; i++)
        {
            Vector2 point = new Vector2((i % Columns + 0.5f) / Columns, (i / Columns + 0.5f) / Rows) * Stage.Get<Screen>().Size;
            PointerHit hit = Stage.Get<Pointers>().Pick(point);
            if (hit.Caster?.Camera is { } eye && DeadSpots.Hearer(hit.Object) is { } toy && toy.Get<BuildYourOwnController>() == null)
            {
                yield return new Touch(toy, point, hit.Distance, eye);
            }
        }
    }

    private static bool IsCloseBy(Renderer look, Touch touch)
    {
        Ray sight = touch.Eye.ScreenRay(touch.Point);
        var margin = new Vector3(2 * CloseBy * touch.Eye.HalfSizeAt(Vector3.Distance(sight.Origin, look.Bounds.Center)).Y);
        return new Bounds(look.Bounds.Min - margin, look.Bounds.Max + margin).IsMetBy(sight.Origin, sight.Direction * touch.Eye.far);
    }

    private readonly record struct Touch(SceneObject Toy, Vector2 Point, float Distance, Camera Eye);

    private sealed class Findings
    {
        public bool WasSeen;
        public Spell Haunting;
    }
}
