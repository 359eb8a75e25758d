namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Looks as high as the highest target is.</summary>
public sealed class ThuddBalanceCameraController : Component
{
    private const float Seconds = 3;

    /// <summary>What is moved.</summary>
    [Required] public Transform? camera;

    /// <summary>The first and the last count.</summary>
    [Required] public List<CameraTargetMapping> cameraTargetMappings = [];

    public void AdjustCamera(IReadOnlyList<BrickTriggerTarget>? targets)
    {
        if (targets is not { Count: > 0 })
        {
            return;
        }

        (CameraTargetMapping low, CameraTargetMapping high) = (cameraTargetMappings[0], cameraTargetMappings[^1]);
        float height = targets.Max(static target => target.TargetPosition.Y);
        float share = low.targetHeight == high.targetHeight
            ? 0 : Math.Clamp((height - low.targetHeight) / (high.targetHeight - low.targetHeight), 0, 1);
        camera!.MoveTo(Vector3.Lerp(low.cameraPosition, high.cameraPosition, share), Seconds).Ease(Ease.OutSine);
    }
}

/// <summary>From where one sees a target at this height.</summary>
[Authored]
public sealed class CameraTargetMapping
{
    public float targetHeight;
    public Vector3 cameraPosition;
}
