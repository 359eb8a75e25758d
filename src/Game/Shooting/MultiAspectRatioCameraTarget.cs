using System.Numerics;
using Bravonauts.Cameras;

namespace Bravonauts.Shooting;

/// <summary>A view for each shape of the window, so that all see the same field.</summary>
public sealed class MultiAspectRatioCameraTarget : Component
{
    public List<AspectRatioCameraTargetMapping> aspectRatioCameraTargetMappings =
    [
        new() { cameraAspectRatio = new Vector2(4, 3) },
        new() { cameraAspectRatio = new Vector2(16, 9) },
        new() { cameraAspectRatio = new Vector2(19.5f, 9) },
    ];

    /// <summary>That of the nearest shape, the first among equals.</summary>
    public ICameraTarget GetCameraTarget() => aspectRatioCameraTargetMappings.NearestToScreen().cameraTargetObj!.Get<ICameraTarget>()!;

    [Authored]
    public sealed class AspectRatioCameraTargetMapping : IForAspectRatio
    {
        public Vector2 cameraAspectRatio;
        public SceneObject? cameraTargetObj;

        Vector2 IForAspectRatio.AspectRatio => cameraAspectRatio;
    }
}
