using System.Collections;
using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping;

/// <summary>A floor that sends a figure wherever a finger lies, as long as it lies there.</summary>
public class FloorDemo : Component, IPointerDownHandler, IPointerUpHandler
{
    private const float Reach = 100;
    private const float LeastWayToRun = 5;
    private const float Beside = 2;
    private const float NewGoal = 0.1f;

    /// <summary>Who stops farther away than this has given up, and may try again.</summary>
    private const float Near = 0.5f;

    [Required] public Puppet? ActiveBrickling;
    public int walkableLayerMask = Layers.Everything;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private PointerData? touchEventData;
    private Routine? steering;

    public virtual void SetActiveBrickling(Puppet newActiveBrickling) => ActiveBrickling = newActiveBrickling;

    public virtual void OnPointerDown(PointerData data)
    {
        touchEventData = data;
        steering?.Stop();
        steering = StartRoutine(Steer(data));
    }

    /// <summary>Of two fingers the newer one leads on.</summary>
    public void OnPointerUp(PointerData data)
    {
        if (touchEventData == data)
        {
            touchEventData = null;
        }
    }

    private IEnumerator Steer(PointerData finger)
    {
        Vector3 ordered = default;
        Order order = default;
        bool isOnItsWay = false;
        while (touchEventData == finger)
        {
            Puppet figure = ActiveBrickling!;
            Vector3 goal = FindGoal(mainCam.ScreenRay(finger.Position));

            // Who is told the same anew every frame never gets past somebody who stands in the way.
            bool hasGivenUp = !isOnItsWay && Vector3.Distance(figure.Transform.Position, goal) > Near;
            if (hasGivenUp || order.Figure != figure || !order.IsCurrent || Vector3.Distance(ordered, goal) > NewGoal)
            {
                int orders = figure.aiCoroutineID;
                isOnItsWay = true;
                figure.GoToDestination(goal, () => isOnItsWay = false, LeastWayToRun);
                isOnItsWay &= figure.aiCoroutineID != orders;
                (ordered, order) = (goal, figure.CurrentOrder);
            }

            yield return null;
        }
    }

    /// <summary>
    /// In tall windows much ground lies before that on which it can walk. Straight to it one would hardly get aside,
    /// so there the finger shows how far to the side to go.
    /// </summary>
    private Vector3 FindGoal(Ray sight)
    {
        if (Stage.Get<PhysicsWorld>().Raycast(sight, out Hit hit, Reach, walkableLayerMask)
            && Stage.Get<NavigationWorld>().TryFindNearest(hit.Point, Beside, out _))
        {
            return hit.Point;
        }

        Vector3 place = ActiveBrickling!.Transform.Position;
        float depth = mainCam.WorldToViewport(place).Z;
        return (sight.Origin + sight.Direction * (depth / Vector3.Dot(sight.Direction, mainCam.Transform.Forward))) with { Y = place.Y };
    }
}
