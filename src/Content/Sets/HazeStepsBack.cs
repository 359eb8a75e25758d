using System.Numerics;

namespace Bravonauts.Content.Sets;

/// <summary>From farther away than usual everything would look paler, so the haze steps back as far as the camera does.</summary>
public sealed class HazeStepsBack : Component
{
    /// <summary>From the camera to this object, along its view.</summary>
    public float usualDistance;
    public float farthest = float.PositiveInfinity;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private SceneLook look = null!;
    private Vector2 usual;

    protected override void OnStart()
    {
        look = SceneObject.Scene!.FindAll<SceneLook>().Single();
        usual = look.fogRange;
    }

    protected override void OnLateUpdate()
    {
        float distance = Vector3.Dot(Transform.Position - mainCamera.Transform.Position, mainCamera.Transform.Forward);
        look.fogRange = usual + new Vector2(Math.Clamp(distance, usualDistance, farthest) - usualDistance);
    }
}
