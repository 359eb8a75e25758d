using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>In a narrow window the older camera sets out sooner, so that nobody leaves its picture while it rests.</summary>
internal sealed class RestsWhileHeroIsSeen : Component
{
    /// <summary>A share of the picture's half.</summary>
    private const float Edge = 0.86f;

    /// <summary>A share of the way. Up to the middle it would jump from one part to the next.</summary>
    private const float LongestRest = 0.45f;

    /// <summary>Between two anchors.</summary>
    [Required] public float widestGap;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => Stage.Get<Screen>().Resized.StartWith(Unit.Default).Subscribe(_ => Fit(Get<InGameCameraController>()!)).AddTo(this);

    private void Fit(InGameCameraController camera)
    {
        // The first and the last view may stand a little farther out than their parts.
        CameraTarget first = camera.cameraTargets[0];
        float aside = MathF.Max(0, first.ReferencePoint.X - first.SettingsGroups[0].CameraSettings.position.X);
        float seen = Edge * mainCamera.HalfSizeAt(PlaySetViews.DistanceToFront(mainCamera)).X - aside;
        camera.cameraTargetDeadzone = Math.Clamp(seen / widestGap, 0, LongestRest);
    }
}
