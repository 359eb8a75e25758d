namespace Bravonauts.Places.Street;

/// <summary>Where everything of the car service stands. Cars come along the road from the right and back into the bay.</summary>
internal static class ServicePlan
{
    private static readonly StreetRoom Room = StreetPlan.CarService;

    /// <summary>The middle of a parked car. Its nose points out of the bay, to the left and away from the child.</summary>
    public static readonly Vector3 ParkingSpot = Room.At(0.5f, -0.5f);
    public const float ParkedTurn = 300;

    public static readonly Vector3 Mechanic = Room.At(-5.3f, -0.9f);
    public static readonly Vector3 Bucket = Room.At(3.7f, -1.5f);
    public static readonly Vector3 HoseStand = Room.At(4.7f, -0.2f);
    public static readonly Vector3 ChargerStand = Room.At(6, 0.3f);
}
