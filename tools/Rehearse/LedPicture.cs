using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Commanded;

namespace Rehearsals;

/// <summary>Leads the picture of a wide place from end to end, whoever it follows otherwise. Disposed, it gives the camera back.</summary>
internal sealed class LedPicture : IDisposable
{
    /// <summary>Above all that a scene itself wants to show.</summary>
    public const int Priority = 1000;

    private const float SecondsToReturn = 2;

    private readonly Stage stage;
    private readonly Scene scene;
    private readonly FocusCamera? follower;
    private readonly Transform? followed;
    private ICameraTarget? view;

    public LedPicture(Stage stage)
    {
        this.stage = stage;
        scene = stage.Scenes.Active;
        follower = scene.FindAll<FocusCamera>().FirstOrDefault(static camera => camera.TargetTransform != null);
        followed = follower?.TargetTransform;
    }

    /// <summary>Not where all fits into one picture: whoever came along would be lost when it is back.</summary>
    public bool CanBeLed => stage.Scenes.Active == scene && (follower.Exists() || (Director != null && MovesAlong(scene)));

    private ICameraTargetDirector? Director => scene.Container.Get<ICameraTargetDirector>();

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
        else if (Director is Component director)
        {
            GiveBack();
            Vector3 eye = director.Transform.Position with { X = place.X };
            view = new StaticCameraTarget(director.Transform.Rotation, eye, Priority);
            ((ICameraTargetDirector)director).AddNewCameraTarget(view);
            scene.Container.Get<ICameraDriver>()?.TeleportTo(eye);
        }

        ForgetView();
    }

    public void Dispose()
    {
        if (stage.Scenes.Active != scene)
        {
            return;
        }

        GiveBack();
        if (follower.Exists())
        {
            follower.TargetTransform = followed;
        }

        ForgetView();
    }

    /// <summary>That the picture moves now is no fault of the scene.</summary>
    private void ForgetView()
    {
        JoltWatch.Forget(scene, SecondsToReturn);
        PopWatch.Forget(scene, SecondsToReturn);
    }

    private void GiveBack()
    {
        if (view != null)
        {
            Director!.RemoveCameraTarget(view);
            view = null;
        }
    }
}
