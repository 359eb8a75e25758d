/*
 * Puts the lorry into the scene and fills a ModuleDeliveryTrucks with its route, its limits and
 * the pieces it may bring. The points of the way are children of the Delivery object, so the whole
 * route shifts when the component moves that object along with the camera.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>The lorry, its way in and out, and what it brings.</summary>
internal static class DeliveryCorner
{
    /// <summary>How often a roof comes, compared with a storey.</summary>
    private const float RoofWeight = 0.45f;

    public static ModuleDeliveryTrucks AddTo(Scene scene)
    {
        Lorry lorry = Lorry.AddTo(scene);
        SceneObject delivery = scene.Create("Delivery");
        return delivery.Add<ModuleDeliveryTrucks>(it =>
        {
            it.truckPrefab = lorry.SceneObject;

            // Along behind the foundations, and backwards to the gap between them.
            it.truckSpawnPosition = Point(-15, 5.4f);
            it.arrivalPath = [Point(-6, 5.4f), Point(0, 5.6f), Point(2.2f, 6.8f), Point(2.9f, 8.4f)];
            // Needs two points at least: the line through the last two, carried on by 4, is where
            // the load is expected, here near x -0.6 and z 0.4.
            it.parkingPath = [Point(1.9f, 6.2f), Point(1, 4.1f)];
            it.departPath = [Point(2, 6.4f), Point(4.4f, 7.6f), Point(9, 7.7f), Point(17, 7.7f)];
            // Only X is read, so the route shifts by at most 0.6 to either side of the
            // foundations.
            it.deliveryLimits = new Bounds(SitePlaces.Foundations - new Vector3(0.6f, 0, 0), SitePlaces.Foundations + new Vector3(0.6f, 0, 0));
            // The storey numbers are 0 to 4 and 6 to 10, as number / 5 adds one from 5 on. Roofs
            // weigh 3 * 0.45 = 1.35 against 10, so about one piece in eight is a roof.
            it.modulePrefabs =
            [
                .. Enumerable.Range(0, 10)
                    .Select(static number =>
                        new ModuleDeliveryTrucks.WeigthedModule { template = ModuleKit.MakeStorey(number + number / 5) }),
                .. Enumerable.Range(0, 3)
                    .Select(static number =>
                        new ModuleDeliveryTrucks.WeigthedModule { template = ModuleKit.MakeRoof(number), weight = RoofWeight }),
            ];
        });

        Transform Point(float x, float z) => new SceneObject("Way", delivery.Transform, new Vector3(x, 0, z)).Transform;
    }
}
