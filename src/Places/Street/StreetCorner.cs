using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>One corner of the street: the picture that the camera takes of it, and who says what the hero does there.</summary>
internal sealed record StreetCorner(CameraFocusPoint FocusPoint, ActivityController Activity)
{
    private const float LookDown = 4.5f;

    /// <summary>Looks at the middle of a room, from a little above.</summary>
    /// <param name="height">What is in the middle of the picture.</param>
    /// <param name="stepBackWhenSquare">So much farther away the camera stands in a window as high as it is wide.</param>
    public static CameraFocusPoint AddView(Scene scene, StreetRoom room, float height = 2.5f, float distance = 15, float stepBackWhenSquare = 3)
    {
        SceneObject place = scene.Create("Focus point");
        place.Transform.SetPositionAndRotation(room.At(0, y: height), Rotations.FromEuler(LookDown, 0, 0));
        return place.Add<CameraFocusPoint>(it => (it.FieldOfView, it.Distance, it.SquareScreenOffset) = (32, distance, stepBackWhenSquare));
    }
}
