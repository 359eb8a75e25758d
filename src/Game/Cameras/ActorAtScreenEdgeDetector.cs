/*
 * Turns the finger drags of actors into reports of the screen side they are at. Each actor's
 * dragged trait switches its "drag" positions on and off; these go through the main camera to
 * screen x and then to a side. The finished chain is kept in a field and reused.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Cameras;

public enum ScreenSide
{
    InBounds,
    Left,
    Right,
}

/// <summary>Tells when a finger carries somebody to the left or right edge of the screen.</summary>
public interface IActorAtScreenEdgeDetector
{
    Observable<(IActor Actor, ScreenSide Side)> GetDetectionStream();
}

public sealed class ActorAtScreenEdgeDetector : Component, IActorAtScreenEdgeDetector, IInstaller
{
    /// <summary>A share of the screen, on each side.</summary>
    public float edgePaddingPercent;
    public Trait? draggedTrait = Traits.Dragged;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Observable<(IActor Actor, ScreenSide Side)>? detectionStream;

    public void Install(Container container) => container.Bind<IActorAtScreenEdgeDetector>(this);

    public Observable<(IActor Actor, ScreenSide Side)> GetDetectionStream() =>
        detectionStream ??= castingService.FromEachActor(SidesOf).DistinctUntilChanged();

    /// <summary>
    /// Letting go reports nothing, so picking the same actor up again on the same side stays silent
    /// unless another pair came in between.
    /// </summary>
    private Observable<(IActor Actor, ScreenSide Side)> SidesOf(IActor actor) => actor.GetTrait(draggedTrait!)
        .Select(isDragged => isDragged && actor.GetActorComponent<IAnchoringComponent>() is { } anchoring
            ? anchoring.GetPostionStream("drag").Select(place => (actor, SideOf(mainCamera.WorldToScreen(place).X)))
            : Observable.Empty<(IActor Actor, ScreenSide Side)>())
        .Switch();

    /// <summary>
    /// With a width of 1000 and a padding of 0.1, 99 is Left, 901 is Right, and 100 and 900
    /// themselves are InBounds.
    /// </summary>
    private ScreenSide SideOf(float x)
    {
        float width = Stage.Get<Screen>().Width;
        return x < edgePaddingPercent * width ? ScreenSide.Left
            : x > width - edgePaddingPercent * width ? ScreenSide.Right
            : ScreenSide.InBounds;
    }
}
