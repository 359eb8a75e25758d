using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts.BrickBuilding;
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
    private const int MostSpots = 7;

    /// <summary>As a share of the picture's height. Touch boxes for small fingers are larger than what they belong to.</summary>
    private const float CloseBy = 0.12f;

    private readonly ConditionalWeakTable<SceneObject, Findings> findings = [];

    public static void Watch(Scene scene) => scene.Create("Ghost watch").Add<GhostWatch>();

    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks).Subscribe(_ => Look()).AddTo(this);

    private void Look()
    {
        foreach (IGrouping<SceneObject, Touch> toy in TouchAllOver().GroupBy(static touch => touch.Toy))
        {
            Renderer[] looks = [.. LooksOf(toy.Key)];
            Vector2[] empty = [.. toy.Where(spot => !Array.Exists(looks, look => IsCloseBy(look, spot))).Select(static spot => spot.Place)];
            Findings found = findings.GetOrCreateValue(toy.Key);
            found.WasSeen |= looks.Length > 0;
            if (found.Haunting.IsTooLong(found.WasSeen && empty.Length > MostSpots, SecondsBetweenLooks, LongestHaunting))
            {
                Vector2 place = empty[empty.Length / 2];
                Log.Error(FormattableString.Invariant(
                    $"{toy.Key.Path} answers where nothing of it is to be seen ({empty.Length} of {Columns * Rows} spots, such as {place.X:0.00} {place.Y:0.00})."));
            }
        }
    }

    private IEnumerable<Touch> TouchAllOver()
    {
        for (int i = 0; i < Columns * Rows; i++)
        {
            var place = new Vector2((i % Columns + 0.5f) / Columns, (i / Columns + 0.5f) / Rows);
            Vector2 point = place * Stage.Get<Screen>().Size;
            PointerHit hit = Stage.Get<Pointers>().Pick(point);
            if (hit.Caster?.Camera is { } eye && DeadSpots.Hearer(hit.Object) is { } toy && toy.Get<BuildYourOwnController>() == null)
            {
                yield return new Touch(toy, place, eye.ScreenRay(point), eye);
            }
        }
    }

    /// <summary>A mouth may answer for the whole pipe.</summary>
    private static IEnumerable<Renderer> LooksOf(SceneObject toy) => toy.GetAllInChildren<Renderer>()
        .Concat(toy.Transform.Parent is { } whole ? SignsOfLife.OwnParts(whole.SceneObject).OfType<Renderer>() : [])
        .Where(static look => look is { IsOn: true, IsSeen: true } and not (ParticleSystem or TrailRenderer));

    private static bool IsCloseBy(Renderer look, Touch touch)
    {
        float distance = Vector3.Distance(touch.Sight.Origin, look.Bounds.Center);
        var margin = new Vector3(2 * CloseBy * touch.Eye.HalfSizeAt(distance).Y);
        return new Bounds(look.Bounds.Min - margin, look.Bounds.Max + margin).IsMetBy(touch.Sight.Origin, touch.Sight.Direction * touch.Eye.far);
    }

    private readonly record struct Touch(SceneObject Toy, Vector2 Place, Ray Sight, Camera Eye);

    private sealed class Findings
    {
        public bool WasSeen;
        public Spell Haunting;
    }
}
