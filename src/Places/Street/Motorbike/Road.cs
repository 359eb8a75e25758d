using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>
/// The lane for the motorbike. A finger on it steers who rides, and calls who is on foot to its side.
/// It follows one finger at a time.
/// </summary>
internal sealed class Road : InputHandler
{
    private const float LeastWayToRun = 5;
    private const float SecondsOfLook = 2.5f;

    /// <summary>Its line is as wide as fingers may miss the lane.</summary>
    [Required] public BezierRibbon? roadMainRibbon;
    public BezierNode[] splineNodes = [];
    public int quality = 5;
    public float width = 5;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private BezierSpline mainSpline = new();

    public float Width => width;

    /// <summary>Its middle, from one end to the other.</summary>
    public ReadOnlySpan<Vector3> Positions => mainSpline.Points;

    private static Motorbike Bike => MotorbikeDrivingActivity.Instance!.Motorbike;

    /// <summary>The point of the lane that lies above or below a point of the screen, and the way that it leads there.</summary>
    public Ray EvaluateProjectedPositionAndOrientation(Ray ray) => Utils.EvaluateRayAgainstLineProjection(ray, Positions);

    /// <summary>The point of its middle nearest to this one.</summary>
    public Vector3 FindNearest(Vector3 place) => Utils.FindClosestPointOnPath(place, Positions);

    public void UpdateRoad()
    {
        mainSpline = new BezierSpline(splineNodes, quality);
        roadMainRibbon!.SetNodes(splineNodes);
        roadMainRibbon.UpdateRibbon();
    }

    public void TapOrDragNavHero(PointerData finger)
    {
        Starbrave hero = Starbrave.Instance!;
        if (hero.IsDragged || hero.IsInAir || Bike.IsDragged)
        {
            return;
        }

        Ray touched = EvaluateProjectedPositionAndOrientation(mainCamera.ScreenRay(finger.Position));
        if (!Bike.IsRidden)
        {
            WalkToSide(hero, touched);
        }
        else if (finger.IsDragging)
        {
            Bike.DragDriveTo(touched.Origin);
        }
        else
        {
            Bike.TapDriveTo(touched.Origin);
        }
    }

    protected override void OnWake()
    {
        onPointerDown.Listen(TapOrDragNavHero);
        onDragUpdate.Listen(TapOrDragNavHero);
    }

    protected override void OnStart()
    {
        UpdateRoad();
        var surface = new Mesh("Road");
        roadMainRibbon!.BakeMesh(surface, new Vector3(0, 0.02f, 0));
        Get<MeshCollider>()!.Mesh = surface;
    }

    /// <summary>To the left of the way that the lane leads.</summary>
    private void WalkToSide(Starbrave hero, Ray touched)
    {
        Vector3 side = Vector3.Transform(touched.Direction, Rotations.About(Vector3.UnitY, -90));
        hero.GoToDestination(touched.Origin + side * (width / 2 + 1), () =>
        {
            hero.LookingController.SetTemporaryObjectOfInterest(mainCamera.Transform, SecondsOfLook);
            hero.TurnTo(mainCamera.Transform.Position);
        }, LeastWayToRun);
    }
}
