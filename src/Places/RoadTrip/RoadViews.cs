using Bravonauts.Cameras;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Where the camera stands: over the road while they drive, and nearer to what is behind it when they stop.</summary>
internal static class RoadViews
{
    public const float FieldOfView = 34;

    public static readonly Vector3 Drive = new(1, 4.7f, -8.6f);
    public static readonly Vector3 Stop = new(0, 4.2f, -3.6f);
    public const float DrivePitch = 9;
    public const float StopPitch = 6;

    public static SceneObject AddTo(Scene scene)
    {
        MonoStaticCameraTarget stop = View(scene, "View of the stop", Stop, StopPitch, priority: 0);
        SceneObject rig = PlaySetCamera.AddTo(scene, Drive, DrivePitch, stop, FieldOfView);
        SceneObject eye = rig.GetInChildren<Camera>()!.SceneObject;
        KeepsWidth.Of(eye.Get<Camera>()!);
        MonoStaticCameraTarget drive = View(scene, "View of the road", Drive, DrivePitch, priority: 1);

        // Only half as near as long as they are still on the road: it would cut them off.
        MonoStaticCameraTarget turnIn =
            View(scene, "View of the turn", Vector3.Lerp(Drive, Stop, 0.45f), float.Lerp(DrivePitch, StopPitch, 0.45f), priority: 0);
        scene.Create("Views").Add<POABCameraController>(it =>
        {
            Map(GameStatus.Driving, drive);
            Map(GameStatus.BossBattle, drive);
            Map(GameStatus.Stopping, turnIn);
            Map(GameStatus.ScenicStop, stop);
            Map(GameStatus.Intro, stop);

            void Map(GameStatus status, Component view) => it.cameraTargets.Add(new() { status = status, cameraTargetObject = view.SceneObject });
        });
        return rig;
    }

    private static MonoStaticCameraTarget View(Scene scene, string name, Vector3 place, float pitch, int priority)
    {
        SceneObject view = scene.Create(name);
        view.Transform.SetPositionAndRotation(place, Rotations.FromEuler(pitch, 0, 0));
        return view.Add<MonoStaticCameraTarget>(it => it.priority = priority);
    }
}
