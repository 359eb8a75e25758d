using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;

namespace Bravonauts.InView;

/// <summary>Brings somebody back into the picture who is outside it.</summary>
internal sealed class WayIntoView(Camera camera, IInGameCameraController? cameraController)
{
    /// <summary>Who is farther outside comes in from just beside the picture. As a share of its width.</summary>
    private const float Beside = 0.1f;

    /// <summary>Moves it beside the picture if it is far off, and answers the place in the middle to walk to.</summary>
    public Vector3 Enter(IActor actor)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Vector3 seen = camera.WorldToViewport(anchoring.GetPosition("default"));
        float x = Math.Clamp(seen.X, -Beside, 1 + Beside);
        if (x != seen.X)
        {
            Vector3 place = camera.ViewportToWorld(seen with { X = x });
            anchoring.SetPosition(place with { Z = Depth(place) }, "default");
        }

        return camera.ViewportToWorld(seen with { X = 0.5f });
    }

    /// <summary>The same for somebody who may also be above the picture: it comes in from the nearer side, on the ground.</summary>
    public Vector3 EnterOnGround(IActor actor)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Vector3 seen = camera.WorldToViewport(anchoring.GetPosition("default"));
        float x = Math.Clamp(seen.X, -Beside, 1 + Beside);
        bool isAbove = seen.Y > 1;
        if (isAbove)
        {
            x = x <= 0.5f ? -Beside : 1 + Beside;
        }

        if (x != seen.X)
        {
            Vector3 place = camera.ViewportToWorld(seen with { X = x });
            anchoring.SetPosition(new Vector3(place.X, 0, Depth(place)), "default");
        }

        return camera.ViewportToWorld(new Vector3(0.5f, isAbove ? 0.5f : seen.Y, seen.Z));
    }

    private float Depth(Vector3 place) => cameraController?.CurrentCameraTarget.Value.OrNull()?.ReferencePoint.Z ?? place.Z;
}
