using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.InView;

/// <summary>Where somebody goes who is outside the picture, for all who bring others back.</summary>
/// <param name="usualDepth">At which those walk in who were far off. If left out, the camera's view says it.</param>
internal sealed class WayIntoView(Camera camera, IInGameCameraController? cameraController = null, float? usualDepth = null)
{
    /// <summary>Who is farther outside comes in from just beside the picture. As a share of its width.</summary>
    private const float Beside = 0.1f;

    /// <summary>So far inside the edge there is room for somebody.</summary>
    private const float HalfAFigure = 0.8f;

    /// <summary>As a share of the picture's height: far off figures are small, but a finger is as thick as ever.</summary>
    private const float RoomForFinger = 0.055f;

    private const float SecondsBetweenWalks = 1;
    private const float ArrivalRadius = 2;

    /// <summary>Nobody takes a step because of a finger that is cut off.</summary>
    private const float MostCutOff = 0.15f;

    /// <summary>Moves it beside the picture if it is far off, and answers the place in the middle to walk to.</summary>
    public Vector3 Enter(IActor actor) => Enter(actor, onGround: false);

    /// <summary>
    /// The same for somebody who may also be above the picture: it comes in from the nearer side and walks to the middle, setting
    /// out anew for as long as it can't be seen. Answers when a walk is over.
    /// </summary>
    public Observable<bool> WalkIn(IActor actor, IActorBehaviourQuery walk) =>
        Every.Seconds(SecondsBetweenWalks).Where(_ => !actor.IsSeenBy(camera)).StartWith(Unit.Default)
            .Select(_ => Cold.Defer(() => walk.Arrive(actor, Enter(actor, onGround: true), ArrivalRadius)))
            .Switch();

    /// <summary>The shortest way into the picture from beside it or its very edge, along the stage. None for who is inside.</summary>
    /// <param name="covered">At the left edge, as a share of the picture's width.</param>
    public Vector3 StepInside(Vector3 place, float covered = 0)
    {
        float across = camera.WorldToViewport(place).X;
        float widthOfUnit = 1 / WidthAt(place);
        float margin = MathF.Max(HalfAFigure * widthOfUnit, RoomForFinger / camera.Aspect);
        float step = (Math.Clamp(across, covered + margin, 1 - margin) - across) / widthOfUnit;
        return MathF.Abs(step) > MostCutOff ? new Vector3(step, 0, 0) : Vector3.Zero;
    }

    /// <summary>How much of the stage the picture shows from left to right, so far back.</summary>
    public float WidthAt(Vector3 place) => 1 / (camera.WorldToViewport(place + Vector3.UnitX).X - camera.WorldToViewport(place).X);

    private Vector3 Enter(IActor actor, bool onGround)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Vector3 seen = camera.WorldToViewport(anchoring.GetPosition("default"));
        bool isAbove = onGround && seen.Y > 1;
        float from = isAbove && seen.X <= 0.5f ? -Beside : isAbove ? 1 + Beside : Math.Clamp(seen.X, -Beside, 1 + Beside);
        if (from != seen.X)
        {
            Vector3 place = camera.ViewportToWorld(seen with { X = from });
            float depth = usualDepth ?? cameraController?.CurrentCameraTarget.Value.OrNull()?.ReferencePoint.Z ?? place.Z;
            anchoring.SetPosition(new Vector3(place.X, onGround ? 0 : place.Y, depth), "default");
        }

        return camera.ViewportToWorld(new Vector3(0.5f, isAbove ? 0.5f : seen.Y, seen.Z));
    }
}
