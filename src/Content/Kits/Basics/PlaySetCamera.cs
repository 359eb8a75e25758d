using System.Numerics;
using Bravonauts.Cameras;

namespace Bravonauts.Content.Kits;

/// <summary>The camera of a play-set: a rig that the director moves, below it the shaker, and below that the camera itself.</summary>
public static class PlaySetCamera
{
    /// <param name="pitch">How far it looks down, in degrees.</param>
    /// <param name="view">
    /// What is seen when nobody asks for another view, if that is not simply this place.
    /// It must have views for narrow windows too; a still camera sees to it by itself.
    /// </param>
    public static SceneObject AddTo(Scene scene, Vector3 place, float pitch, ICameraTarget? view = null, float fieldOfView = 32)
    {
        SceneObject rig = scene.Create("Camera rig");
        rig.Transform.SetPositionAndRotation(place, Rotations.FromEuler(pitch, 0, 0));
        rig.Add<SmoothCameraDriver>(driver =>
            (driver.smoothMovementSettings.positionDamping, driver.smoothMovementSettings.rotationDamping) = (40, 0.5f));
        rig.Add<CameraTargetPriorityDirector>(director =>
            director.defaultCameraTarget = view ?? new StaticCameraTarget(rig.Transform.Rotation, place, priority: 0));

        // Not at the camera: another one may take its place for a moment, and fingers go on.
        rig.Add<EventSystem>();

        SceneObject shaker = scene.Create("Shaker", rig.Transform);
        shaker.Add<CameraShaker>();
        SceneObject eye = scene.Create("Camera", shaker.Transform);
        Camera camera = eye.Add<Camera>(made => made.fieldOfView = fieldOfView);
        eye.Add<MainCameraInstaller>(installer => installer.toInstall = camera);
        eye.Add<FillsWindow>(window => window.shapes = PictureShapes.PlaySet);
        if (view == null)
        {
            KeepsWidth.Of(camera);
        }

        return rig;
    }
}
