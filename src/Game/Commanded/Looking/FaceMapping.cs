using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>Leafs through the faces of a figure's print by a bone that animations move.</summary>
public sealed class FaceMapping : Component
{
    /// <summary>A hundredth of a unit leafs on by a whole print.</summary>
    public const float PrintsPerUnit = 100;

    private static readonly ShaderProperty Offset = new("_Offset");

    public Transform? faceExpressionTracker;
    public Renderer? faceRenderer;
    public bool disableFacialExpression;

    private Vector2 prevFaceTrackerPosition = new(-1000);

    protected override void OnStart() => Enabled = !disableFacialExpression && faceExpressionTracker != null && faceRenderer != null;

    protected override void OnLateUpdate()
    {
        Vector2 place = faceExpressionTracker!.LocalPosition.XY();
        if (!place.IsNear(prevFaceTrackerPosition))
        {
            faceRenderer!.Overrides.SetVector(Offset, new Vector4(-PrintsPerUnit * place.X, PrintsPerUnit * place.Y, 0, 0));
            prevFaceTrackerPosition = place;
        }
    }
}
