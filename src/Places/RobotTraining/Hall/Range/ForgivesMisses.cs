/*
 * Follows the state controller's activity flag and, while it is on, turns touches that miss into
 * hits. A touch box behind the targets is switched on with the flag, and its pointer events go to
 * Help. Help compares the touch with the targets in view on the picture, not in the scene, and
 * passes the touch on to the nearest one or spawns sparkles instead.
 */
using Bravonauts.Shooting;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// Lies behind all targets as long as somebody shoots. A touch a little beside one of them counts, and so does every second one anywhere.
/// </summary>
internal sealed class ForgivesMisses : Component
{
    /// <summary>As a share of the picture's height.</summary>
    private const float Reach = 0.2f;
    private const int MissesToAHit = 2;

    [Required] public ShootingRangeStateController? state;
    [Required] public SceneObject? felt;

    private int misses;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public static void AddTo(Scene scene, ShootingRangeStateController state, Vector3 center, Vector3 size)
    {
        SceneObject behind = scene.Create("Behind the targets");
        behind.AddTouchBox(center, size);
        behind.Add<HeardWhenTouched>();
        behind.Add<ForgivesMisses>(it => (it.state, it.felt) = (state, behind.Find("Touch box")));
    }

    protected override void OnStart()
    {
        state!.IsActivityActive.Subscribe(isShooting => felt!.SetActive(isShooting)).AddTo(this);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(Help).AddTo(this);
    }

    private void Help(PointerData pointer)
    {
        // Both places are measured in the picture, so a far target is as easy to hit as a near
        // one. Targets that are inactive or within 5% of the picture's edge are left out.
        Vector3 touched = mainCamera.WorldToViewport(pointer.Hit.Point);
        (SceneObject Target, float Distance)[] seen = [.. SceneObject.Scene!.FindAll<TargetObject>()
            .SelectMany(static target => target.targetDataMappings)
            .Select(part => (Target: part.touchInputObj!, Place: mainCamera.WorldToViewport(part.target!.Position)))
            .Where(static part => part.Target.ActiveInHierarchy && part.Place is { X: > 0.05f and < 0.95f, Y: > 0.05f and < 0.95f })
            .Select(part => (part.Target, Vector2.Distance(InHeights(part.Place), InHeights(touched))))
            .OrderBy(static part => part.Item2)];
        // Misses are counted just when the nearest target is out of reach: a first far touch makes
        // 1 and sparkles, a second makes 2 and hits. With no target in view nothing is counted.
        if (seen.Length > 0 && (seen[0].Distance < Reach || ++misses >= MissesToAHit))
        {
            misses = 0;
            seen[0].Target.Send(PointerEvent.Down, pointer);
            return;
        }

        Particles.Sparkle.Spawn(pointer.Hit.Point, Quaternion.Identity);
    }

    /// <summary>
    /// Viewport places run from 0 to 1 both ways, so X is stretched by the aspect to make Reach a
    /// circle.
    /// </summary>
    private Vector2 InHeights(Vector3 place) => new(place.X * mainCamera.Aspect, place.Y);
}
