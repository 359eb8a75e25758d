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

    protected override void OnStart() => Stage.Get<Screen>().Resized.StartWith(Unit.Default).Subscribe(_ =>
        Get<InGameCameraController>()!.cameraTargetDeadzone = MathF.Min(LongestRest, Edge * mainCamera.HalfSizeAt(PlaySetViews.DistanceToFront(mainCamera)).X / widestGap)).AddTo(this);
}
