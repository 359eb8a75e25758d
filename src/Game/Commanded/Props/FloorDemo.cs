using System.Collections;

namespace quillory.prototyping;

/// <summary>A floor that sends a figure wherever a finger lies, as long as it lies there.</summary>
public sealed class FloorDemo : Component, IPointerDownHandler, IPointerUpHandler
{
    private const float Reach = 100;
    private const float LeastWayToRun = 5;

    [Required] public Brickling? ActiveBrickling;
    public int walkableLayerMask = Layers.Everything;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private PointerData? touchEventData;

    public void SetActiveBrickling(Brickling newActiveBrickling) => ActiveBrickling = newActiveBrickling;

    public void OnPointerDown(PointerData data)
    {
        touchEventData = data;
        StartRoutine(Steer(data));
    }

    public void OnPointerUp(PointerData data) => touchEventData = null;

    private IEnumerator Steer(PointerData finger)
    {
        while (touchEventData == finger)
        {
            if (Stage.Get<PhysicsWorld>().Raycast(mainCam.ScreenRay(finger.Position), out Hit hit, Reach, walkableLayerMask))
            {
                ActiveBrickling!.GoToDestination(hit.Point, null, LeastWayToRun);
            }

            yield return null;
        }
    }
}
