using System.Numerics;

namespace Bravonauts.Cameras;

/// <summary>A place along the scene with the views that the older camera takes there.</summary>
public sealed class CameraTarget : Component
{
    public List<CameraSettingsGroup> settingsGroups = [];

    public IReadOnlyList<CameraSettingsGroup> SettingsGroups => settingsGroups;

    public Vector3 ReferencePoint => Transform.Position;

    /// <summary>One view, for several shapes of the screen.</summary>
    [Authored]
    public sealed class CameraSettingsGroup
    {
        public List<CameraSettings> referenceCameraSettings = [];

        /// <summary>The one for the shape that is nearest to the screen's.</summary>
        public CameraSettings CameraSettings => referenceCameraSettings.NearestToScreen();
    }

    [Authored]
    public sealed class CameraSettings : IForAspectRatio
    {
        /// <summary>Width and height.</summary>
        public Vector2 refAspectRatio;
        public Vector3 position;

        /// <summary>In degrees.</summary>
        public Vector3 rotation;

        public Vector2 RefAspectRatio => refAspectRatio;

        Vector2 IForAspectRatio.AspectRatio => refAspectRatio;

        public Vector3 CameraGroupPosition => position;

        public Vector3 CameraRotation => rotation;
    }
}
