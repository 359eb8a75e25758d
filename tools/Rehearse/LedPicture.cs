using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Commanded;

namespace Rehearsals;

/// <summary>Leads the picture of a wide place from end to end, whoever it follows otherwise. Disposed, it gives the camera back.</summary>
internal sealed class LedPicture : IDisposable
{
    private const float SecondsToReturn = 2;

    private readonly Stage stage;
    private readonly Scene scene;
    private readonly FocusCamera? follower;
    private readonly Transform? followed;

    public LedPicture(Stage stage)
    {
        this.stage = stage;
        scene = stage.Scenes.Active;
        follower = scene.FindAll<FocusCamera>().FirstOrDefault(static camera => camera.TargetTransform != null);
        followed = follower?.TargetTransform;
    }

    /// <summary>Not where all fits into one picture: whoever came along would be lost when it is back.</summary>
    public bool CanBeLed => stage.Scenes.Active == scene && (follower.Exists() || (scene.Container.Get<ICameraTargetDirector>() != null && MovesAlong(scene)));

    /// <summary>Whether the picture follows somebody through the place.</summary>
    public static bool MovesAlong(Scene scene) => scene.FindAll<RestingCameraTarget>().Count + scene.FindAll<InGameCameraController>().Count
        + scene.FindAll<FollowFlyingActorCameraTarget>().Count > 0;

    public void LookAt(Vector3 place)
    {
        if (follower.Exists())
        {
            follower.TargetTransform = scene.Create("What the picture is led to", place with { Y = 0 }).Transform;
            follower.ResetCamera();
        }
        else
        {
            scene.TryLookAt(Reachable(place.X));
        }

        ForgetView();
    }

    public void Dispose()
    {
        if (stage.Scenes.Active != scene)
        {
            return;
        }

        scene.LookFreely();
        if (follower.Exists())
        {
            follower.TargetTransform = followed;
        }

        ForgetView();
    }

    /// <summary>No child sees what lies beyond the outermost views, and whoever is called there finds no ground.</summary>
    private float Reachable(float x)
    {
        IEnumerable<Transform> rows = scene.FindAll<RestingCameraTarget>().SelectMany(static row => row.targets.NearestToScreen().targets);
        IEnumerable<Transform> anchors = scene.FindAll<InGameCameraController>()
            .SelectMany(static older => older.cameraTargets)
            .Select(static anchor => anchor.Transform);
        float[] views = [.. rows.Concat(anchors).Select(static view => view.Position.X)];
        return views.Length > 0 ? Math.Clamp(x, views.Min(), views.Max()) : x;
    }

    /// <summary>That the picture moves now is no fault of the scene.</summary>
    private void ForgetView()
    {
        JoltWatch.Forget(scene, SecondsToReturn);
        PopWatch.Forget(scene, SecondsToReturn);
    }
}
