using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The hero belongs to the corner that the camera shows.</summary>
internal sealed class FocusPointChangeHandler : Component
{
    public List<StreetCorner> corners = [];
    [Required] public Starbrave? starbrave;

    public void HandleCameraFocusChange(CameraFocusPoint focusPoint)
    {
        if (corners.Find(corner => corner.FocusPoint == focusPoint) is { } corner)
        {
            starbrave!.HandleActivityChange(corner.Activity);
        }
    }
}
