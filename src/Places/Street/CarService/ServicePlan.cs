namespace Bravonauts.Places.Street;

/// <summary>
/// Where everything of the car service stands. Cars come along the road from the right, go past the bay and back into it.
/// They leave to the left.
/// </summary>
internal static class ServicePlan
{
    /// <summary>A parked car's nose points out of the bay, to the left and away from the child.</summary>
    public const float ParkedTurn = 300;

    private const float TowardsLeft = 270;
    private const float OutOfSight = 20;

    private static readonly StreetRoom Room = StreetPlan.CarService;

    /// <summary>The middle of a parked car.</summary>
    public static readonly Vector3 ParkingSpot = Room.At(0.5f, -0.5f);
    public static readonly Vector3 Mechanic = Room.At(-4.4f, -0.4f);
    public static readonly Vector3 Dustbin = Room.At(-5.7f, -0.2f);
    public static readonly Vector3 Bucket = Room.At(2.7f, -2.5f);
    public static readonly Vector3 HoseStand = Room.At(4.4f, 0);
    public static readonly Vector3 ChargerStand = Room.At(5.9f, -0.3f);
    public static readonly Vector3 HerosPlace = Room.At(-2.8f, -1.7f);
    public static readonly Vector3 DriversPlace = Room.At(-1.5f, -2.7f);

    public static Transform AddSpot(Scene scene) => Mark(scene, "Parking spot", ParkingSpot, ParkedTurn);

    public static Transform AddWayIn(Scene scene) => Mark(scene, "Way in", Room.At(OutOfSight, StreetPlan.Road), TowardsLeft);

    public static Transform AddWayOut(Scene scene) => Mark(scene, "Way out", Room.At(-OutOfSight, StreetPlan.Road), TowardsLeft);

    public static Transform Mark(Scene scene, string name, Vector3 place, float turn = 180)
    {
        SceneObject mark = scene.Create(name);
        mark.Transform.SetPositionAndRotation(place, Rotations.FromEuler(0, turn, 0));
        return mark.Transform;
    }
}
