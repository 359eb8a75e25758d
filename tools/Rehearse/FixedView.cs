using System.Numerics;
using Bravonauts.Cameras;

namespace Rehearsals;

/// <summary>Holds the camera of a wide place where somebody wants to look, whatever the place itself wants to show.</summary>
internal static class FixedView
{
    public const int Priority = 1000;

    /// <summary>False where the camera goes its own ways.</summary>
    public static bool TryLookAt(this Scene scene, float x)
    {
        if (scene.Container.Get<ICameraTargetDirector>() is not Component director || scene.Container.Get<ICameraDriver>() is not { } driver)
        {
            return false;
        }

        // Of two that want as much the first one gets it.
        scene.LookFreely();
        Vector3 place = director.Transform.Position with { X = x };
        ((ICameraTargetDirector)director).AddNewCameraTarget(new StaticCameraTarget(director.Transform.Rotation, place, Priority));
        driver.TeleportTo(place);
        return true;
    }

    public static void LookFreely(this Scene scene)
    {
        if (scene.Container.Get<ICameraTargetDirector>() is { } director)
        {
            foreach (ICameraTarget view in director.CameraTargetCollection.Where(static target => target.Priority == Priority).ToArray())
            {
                director.RemoveCameraTarget(view);
            }
        }
    }
}
