using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Puts up the two walls between which a finger can carry somebody: on the road they stay at the picture's edges, at a stop they stand still.
/// </summary>
public sealed class POABDragLimitsController : Component
{
    /// <summary>One for each status but the scenic stop.</summary>
    public List<DragLimitsMapping> data = [];

    /// <summary>For stops: the one for the window most like this one counts.</summary>
    public List<StaticDragLimitsMapping> staticData = [];
    [Required] public BoxCollider? leftDragLimit;
    [Required] public BoxCollider? rightDragLimit;
    [Required] public Camera? mainCamera;

    /// <summary>In the picture, as shares of its width. None while the walls stand still.</summary>
    private Vector2? limits;

    private float LeftHalfWidth => -0.5f * leftDragLimit!.Size.X;

    private float RightHalfWidth => 0.5f * rightDragLimit!.Size.X;

    public void SetDragLimits(GameStatus status)
    {
        if (status == GameStatus.ScenicStop)
        {
            limits = null;
            StandStill();
        }
        else if (data.Find(mapping => mapping.status == status) is { } mapping)
        {
            limits = mapping.dragLimits;
        }
    }

    /// <param name="xViewport">Of the picture's line beside which the wall stands.</param>
    /// <param name="z">At which depth.</param>
    public void SetDragLimitPosition(BoxCollider wall, float xViewport, float z, float halfWidth) =>
        wall.Transform.Position =
            wall.Transform.Position with { X = CameraEdgePositions.RelativePositionWithFixedY(mainCamera!, xViewport, z, 0).X + halfWidth };

    /// <summary>Along the line that the camera sees upright.</summary>
    public void SetDragLimitRotation(BoxCollider wall, float xViewport) =>
        wall.Transform.EulerAngles = wall.Transform.EulerAngles with { Y = CalculateAngle(xViewport) };

    public float CalculateAngle(float xViewport)
    {
        float near = CameraEdgePositions.RelativePositionWithFixedY(mainCamera!, xViewport, 0, 0).X;
        float far = CameraEdgePositions.RelativePositionWithFixedY(mainCamera!, xViewport, 1, 0).X;
        return MathF.Atan2(far - near, 1) * 57.29578f;
    }

    protected override void OnStart()
    {
        SetDragLimits(GameStatus.Driving);
        Stage.Get<Screen>().Resized.Where(_ => limits == null).Subscribe(_ => StandStill()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (limits is { } edges)
        {
            float z = leftDragLimit!.Transform.Position.Z;
            Follow(leftDragLimit, edges.X, z, LeftHalfWidth);
            Follow(rightDragLimit!, edges.Y, z, RightHalfWidth);
        }
    }

    private void Follow(BoxCollider wall, float xViewport, float z, float halfWidth)
    {
        SetDragLimitPosition(wall, xViewport, z, halfWidth);
        SetDragLimitRotation(wall, xViewport);
    }

    private void StandStill()
    {
        float aspect = Stage.Get<Screen>().Aspect;
        if (staticData.MinBy(preset => MathF.Abs(preset.cameraAspectRatio.X / preset.cameraAspectRatio.Y - aspect)) is { } preset)
        {
            leftDragLimit!.Transform.SetPositionAndRotation(preset.leftDragLimitPosition + new Vector3(LeftHalfWidth, 0, 0), Quaternion.Identity);
            rightDragLimit!.Transform.SetPositionAndRotation(preset.rightDragLimitPosition + new Vector3(RightHalfWidth, 0, 0), Quaternion.Identity);
        }
    }
}

[Authored]
public sealed class DragLimitsMapping
{
    /// <summary>Left and right, as shares of the picture's width.</summary>
    public Vector2 dragLimits;
    public GameStatus status;
}

[Authored]
public sealed class StaticDragLimitsMapping
{
    /// <summary>Width and height, as 16 and 9.</summary>
    public Vector2 cameraAspectRatio;
    public Vector3 leftDragLimitPosition;
    public Vector3 rightDragLimitPosition;
}
