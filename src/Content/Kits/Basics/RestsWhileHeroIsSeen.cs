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

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() =>
        Stage.Get<Screen>().Resized.StartWith(Unit.Default).Subscribe(_ => Fit(Get<InGameCameraController>()!)).AddTo(this);

    private void Fit(InGameCameraController camera)
    {
        float widestGap = 0;
        for (int i = 0; i < camera.cameraTargets.Count; i++)
        {
            // In some windows the outermost views are not right before their parts: then the hero has to be there, too.
            Transform anchor = camera.cameraTargets[i].Transform;
            anchor.Position = anchor.Position with { X = camera.cameraTargets[i].SettingsGroups[0].CameraSettings.position.X };
            widestGap = i == 0 ? 0 : MathF.Max(widestGap, anchor.Position.X - camera.cameraTargets[i - 1].ReferencePoint.X);
        }

        // Who stands right before the child soonest leaves the picture.
        float halfWidth = mainCamera.HalfSizeAt(PlaySetPaths.Front - mainCamera.Transform.Position.Z).X;
        camera.cameraTargetDeadzone = MathF.Min(LongestRest, Edge * halfWidth / widestGap);
    }
}
