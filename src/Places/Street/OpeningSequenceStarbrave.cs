using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>How the child finds the street.</summary>
internal sealed class OpeningSequenceStarbrave : Component
{
    [Required] public CameraDemo? cameraConroller;

    // The hero comes riding as soon as there is a motorbike that he can ride.
    protected override void OnStart() => cameraConroller!.ResetCamera();
}
