namespace Bravonauts.Places.RoadTrip;

/// <summary>What moves the road and knows who drives on it.</summary>
internal static class EndlessRoad
{
    /// <summary>The middle of the first piece. It lies far outside the picture.</summary>
    public const float FirstPiece = -3 * RoadPieces.Width;

    /// <summary>How deep the lanes lie. The heroes have the first one, which is a wide one, for themselves.</summary>
    private static readonly float[] Lanes = [3.1f, 6.4f, 8.1f];

    public static SceneObject AddTo(Scene scene)
    {
        SceneObject road = scene.Create("Road");
        BackgroundScroller scroller = road.Add<BackgroundScroller>(it => it.offset = 38);
        road.Add<ScrollingTransitionManager>(it => (it.backgroundScroller, it.defaultSpawnPos) = (scroller, new Vector3(FirstPiece, 0, 0)));
        DrivingPositionsController lanes =
            road.Add<DrivingPositionsController>(it => it.lanePositions = [.. Lanes.Select(z => scene.Point(new Vector3(0, 0, z)))]);
        DriverVehicleMapController riders = road.Add<DriverVehicleMapController>();
        road.Add<DrivingManager>(it =>
        {
            (it.backgroundScroller, it.drivingPositionsController, it.driverVehicleMapController) = (scroller, lanes, riders);
            it.mainCamera = scene.FindAll<Camera>(includeInactive: true)[0];
        });
        return road;
    }
}
