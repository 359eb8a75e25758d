using System.Collections;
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

    /// <summary>Who lies there longer leads, as a finger that moves.</summary>
    private const float LongestTap = 0.25f;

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

    /// <param name="leads">Whether the finger stays, or only showed a place.</param>
    public void TapOrDragNavHero(PointerData finger, bool leads)
    {
        Starbrave hero = Starbrave.Instance!;
        if (hero.IsDragged || hero.IsInAir || Bike.IsDragged)
        {
            return;
        }

        Ray touched = EvaluateProjectedPositionAndOrientation(mainCamera.ScreenRay(finger.Position));
        if (!Bike.IsRidden)
        {
            // To the left of the way that the lane leads.
            Vector3 side = Vector3.Transform(touched.Direction, Rotations.About(Vector3.UnitY, -90));
            hero.GoToDestination(touched.Origin + side * (width / 2 + 1), LookAtChild, LeastWayToRun);
        }
        else if (leads)
        {
            Bike.DragDriveTo(touched.Origin);
        }
        else
        {
            Bike.TapDriveTo(touched.Origin);
        }
    }

    protected override void OnWake() => onPointerDown.Listen(finger => StartRoutine(Follow(finger)));

    protected override void OnStart()
    {
        UpdateRoad();
        var surface = new Mesh("Road");
        roadMainRibbon!.BakeMesh(surface, new Vector3(0, 0.02f, 0));
        Get<MeshCollider>()!.Mesh = surface;
    }

    private IEnumerator Follow(PointerData finger)
    {
        TapOrDragNavHero(finger, leads: false);
        for (float seconds = 0; seconds < LongestTap && !finger.IsDragging; seconds += Time.Delta)
        {
            yield return null;
        }

        while (TouchEventData == finger)
        {
            TapOrDragNavHero(finger, leads: true);
            yield return null;
        }
    }

    private void LookAtChild()
    {
        Starbrave hero = Starbrave.Instance!;
        hero.LookingController.SetTemporaryObjectOfInterest(mainCamera.Transform, SecondsOfLook);
        hero.TurnTo(mainCamera.Transform.Position);
    }
}
