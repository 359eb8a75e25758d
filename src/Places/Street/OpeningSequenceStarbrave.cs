/*
 * Plays once at the start, as a chain: the motorbike is set down and the hero put on its peg, then
 * the ride's callback sends him walking, and the walk's callback makes him wave.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The hero comes riding into the street, gets off, and greets the child.</summary>
internal sealed class OpeningSequenceStarbrave : Component
{
    private const float LeastWayToRun = 5;

    [Required] public Starbrave? starbrave;
    [Required] public Motorbike? motorbike;
    [Required] public Transform? driveFrom_Ref;
    [Required] public Transform? driveTo_Ref;

    /// <summary>Where he stands afterwards.</summary>
    [Required] public Transform? starbraveFloorMark_Ref;
    [Required] public CameraDemo? cameraConroller;

    protected override void OnStart()
    {
        Vector3 from = driveFrom_Ref!.Position;
        // The motorbike is moved before he is attached, so that he joins it at the start of the
        // ride. Without height the direction can't tilt it.
        motorbike!.Warp(from, Rotations.Look((driveTo_Ref!.Position - from) with { Y = 0 }));
        starbrave!.AttachToPeg(motorbike.SnapPeg);
        motorbike.SnapPeg.HandleAttachedItemDragEnd(starbrave.SceneObject);
        cameraConroller!.ResetCamera();
        motorbike.DriveTo(driveTo_Ref.Position,
            () => starbrave.GoToDestination(starbraveFloorMark_Ref!.Position, starbrave.WaveAtCamera, LeastWayToRun));
    }
}
