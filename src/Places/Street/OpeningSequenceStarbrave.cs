using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The hero comes into the street and greets the child.</summary>
internal sealed class OpeningSequenceStarbrave : Component
{
    private const float LeastWayToRun = 5;

    [Required] public Starbrave? starbrave;

    /// <summary>Where he stands afterwards.</summary>
    [Required] public Transform? starbraveFloorMark_Ref;
    [Required] public CameraDemo? cameraConroller;

    // He comes on foot until there is a motorbike that he can ride.
    protected override void OnStart()
    {
        cameraConroller!.ResetCamera();
        starbrave!.GoToDestination(starbraveFloorMark_Ref!.Position, starbrave.WaveAtCamera, LeastWayToRun);
    }
}
