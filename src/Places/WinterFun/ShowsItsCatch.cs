using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

internal static class ShowsItsCatch
{
    /// <summary>Turns half towards the child, so that one sees what somebody has in his hands, and looks up.</summary>
    public static void ShowToChild(this Character character, Camera camera)
    {
        Vector3 place = character.Transform.Position;
        Vector3 toChild = (camera.Transform.Position - place) with { Y = 0 };
        float side = Vector3.Cross(toChild, character.Transform.Forward).Y < 0 ? -1 : 1;
        character.TurnTo(place + Vector3.Transform(toChild, Rotations.About(Vector3.UnitY, side * 45)), () =>
            character.LookingController.SetTemporaryObjectOfInterest(camera.Transform, 2.5f));
    }
}
