/*
 * Assembles the motorbike's corner from the numbers in RidingPlan: the drawn lane, the motorbike
 * on the first parking spot, the cones that watch it, and the activity that holds hero, motorbike,
 * road and parking spots together. The hero must exist before, because AddTo adds the motorbike's
 * peg to those his drag agent may snap to. AddRoad builds what fingers feel, apart from what
 * RidingLane draws.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A lane to ride a motorbike on its back wheel.</summary>
internal static class MotorbikeCorner
{
    /// <summary>Fingers may miss the lane by so much on both sides.</summary>
    private const float TouchMargin = 0.6f;

    public static StreetCorner AddTo(Scene scene, Starbrave hero)
    {
        StreetRoom room = StreetPlan.Motorbike;
        RidingLane.AddTo(scene);
        (Vector3 place, float turn) = RidingPlan.ParkSpots[0];
        Motorbike bike = MotorbikeBuilder.AddTo(scene, place, turn);
        hero.Get<DragAndConnectAgent>()!.potentionalSnapPegs.Add(bike.SnapPeg);
        Array.ForEach(RidingPlan.Cones, cone => SiteThings.Cone.AddTo(scene, cone).Add<TimidCone>(it => it.motorbike = bike));
        return new StreetCorner(StreetCorner.AddView(scene, room), scene.Create("Riding").Add<MotorbikeDrivingActivity>(it =>
        {
            it.starbrave = hero;
            it.motorbike = bike;
            it.road = AddRoad(scene);
            it.parkSpots = [.. RidingPlan.ParkSpots.Select(spot => Mark(scene, "Park spot", spot.Place, spot.Turn))];
        }));
    }

    public static Transform Mark(Scene scene, string name, Vector3 place, float turn = 0)
    {
        SceneObject mark = scene.Create(name);
        mark.Transform.SetPositionAndRotation(place, Rotations.FromEuler(0, turn, 0));
        return mark.Transform;
    }

    private static Road AddRoad(Scene scene)
    {
        // StarbraveScene finds this object by its name to mark touches on it, so both names must
        // change together.
        SceneObject lane = scene.Create("Riding lane");
        lane.Layer = Layers.Named("Touch");
        // Road bakes its ribbon into this collider when it starts, so it has to be on the same
        // object by then.
        lane.Add<MeshCollider>();

        // Its line lies on the ground and is only felt.
        BezierRibbon ribbon = new SceneObject("Ribbon", lane.Transform).Add<BezierRibbon>(it =>
        {
            it.Transform.Rotation = Rotations.FromEuler(90, 0, 0);
            // A lane of 3 with 0.6 more on both sides is felt 4.2 wide. Road.width below stays 3,
            // as it decides how far beside the lane the hero walks.
            it.lineRenderer = it.SceneObject.Add<LineRenderer>(line => line.startWidth = line.endWidth = RidingPlan.LaneWidth + 2 * TouchMargin);
            it.lineRenderer.Enabled = false;
        });
        return lane.Add<Road>(it =>
        {
            it.roadMainRibbon = ribbon;
            it.splineNodes = RidingPlan.AddNodes(lane);
            it.quality = 20;
            it.width = RidingPlan.LaneWidth;
        });
    }
}
