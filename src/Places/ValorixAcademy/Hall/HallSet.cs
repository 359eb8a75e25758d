namespace Bravonauts.Places.ValorixAcademy;

/// <summary>The hall, from left to right: treadmill, television over three doors, machine for sandwiches.</summary>
internal sealed class HallSet
{
    private HallSet(Scene scene)
    {
        Floor = AcademyRooms.AddTo(scene, AcademyRooms.Mulberry);
        float back = AcademyRooms.Depth - 0.25f;
        BalanceDoor = AcademyDoors.ToBalance.AddTo(scene, new Vector3(-2.7f, 0, back));
        PoseDoor = AcademyDoors.ToPoses.AddTo(scene, new Vector3(0, 0, back));
        YarnDoor = AcademyDoors.ToYarn.AddTo(scene, new Vector3(2.7f, 0, back));
    }

    /// <summary>With the walls.</summary>
    public SceneObject Floor { get; }

    public SceneObject BalanceDoor { get; }

    public SceneObject PoseDoor { get; }

    public SceneObject YarnDoor { get; }

    public static HallSet AddTo(Scene scene) => new(scene);
}
