namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Moves something at the picture's edge a little farther out in a wide window, and farther in in a narrow one.</summary>
public sealed class PositionByResolution : Component
{
    /// <summary>The first two count.</summary>
    public List<ResolutionPosition> positions = [];
    public Transform? objectTransform;

    protected override void OnStart()
    {
        if (positions.Count == 0 || objectTransform == null)
        {
            return;
        }

        float aspect = Stage.Get<Screen>().Aspect;
        objectTransform.Position = objectTransform.Position with { X = PlaceFor(aspect >= 1 ? aspect : 1 / aspect) };
    }

    private float PlaceFor(float aspect)
    {
        ResolutionPosition first = positions[0];
        if (positions.Count == 1 || positions[1].AspectRatio == first.AspectRatio)
        {
            return first.xPosition;
        }

        float share = (aspect - first.AspectRatio) / (positions[1].AspectRatio - first.AspectRatio);
        return float.Lerp(first.xPosition, positions[1].xPosition, Math.Clamp(share, 0, 1));
    }
}

/// <summary>Where something is to stand in a window of this shape.</summary>
[Authored]
public sealed class ResolutionPosition
{
    public Vector2 resolution;
    public float xPosition;

    public float AspectRatio => resolution.X / resolution.Y;
}
