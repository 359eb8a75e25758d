/*
 * Moves the prop upward while the behaviour is active and destroys it when the move reports back.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>A resting prop rises off the top of the screen and is gone, like a lost balloon.</summary>
public sealed class PropFloatBehaviour : PropBehaviour
{
    private const float UnitsPerSecond = 2;
    private const float ViewportHeightOutOfSight = 1.5f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        IProp prop = Get<IProp>()!;
        IAnchoringComponent anchoring = Get<IAnchoringComponent>()!;
        IsActive.While(() => Rise(anchoring))
            .Subscribe(_ => prop.DestroyIt())
            .AddTo(this);
    }

    private Observable<Unit> Rise(IAnchoringComponent anchoring)
    {
        // Only the viewport height changes, so the prop keeps its sideways place on the screen.
        // With the top edge at 1, a height of 1.5 lies half a screen above it. The move is
        // speed-based: 6 units take 3 seconds.
        Vector3 viewport = mainCamera.WorldToViewport(anchoring.GetPosition("default"));
        Vector3 top = mainCamera.ViewportToWorld(viewport with { Y = ViewportHeightOutOfSight });
        return anchoring.MoveAnchorTo(top, UnitsPerSecond, Ease.Linear, speedBased: true, "default", PathType.Linear, lookAhead: false);
    }
}
