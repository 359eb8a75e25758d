using System.Collections;
using System.Numerics;
using Bravonauts.Commanded;
using Bravonauts.InView;

namespace quillory.prototyping;

/// <summary>A floor that sends a figure wherever a finger lies, as long as it lies there.</summary>
public class FloorDemo : Component, IPointerDownHandler, IPointerUpHandler
{
    private const float Reach = 100;
    private const float LeastWayToRun = 5;
    private const float Beside = 2;
    private const float NewGoal = 0.1f;

    /// <summary>From where a finger points to where the ground ends before it.</summary>
    private const int StepsBack = 10;

    /// <summary>Until the picture stands still again.</summary>
    private const float SecondsToLook = 1;

    /// <summary>Who stops farther away than this has given up, and may try again.</summary>
    private const float Near = 0.5f;

    [Required] public Puppet? ActiveBrickling;
    public int walkableLayerMask = Layers.Everything;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private GroundInSight inSight = null!;
    private PointerData? touchEventData;
    private Routine? steering;

    public virtual void SetActiveBrickling(Puppet newActiveBrickling) => ActiveBrickling = newActiveBrickling;

    public virtual void OnPointerDown(PointerData data)
    {
        touchEventData = data;
        inSight.LookAnew();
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

    protected override void OnStart() => inSight = new GroundInSight(mainCam, Stage.Get<NavigationWorld>());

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
                figure.GoToDestination(goal, Arrive, LeastWayToRun);
                isOnItsWay &= figure.aiCoroutineID != orders;
                (ordered, order) = (goal, figure.CurrentOrder);
            }

            yield return null;

            void Arrive()
            {
                isOnItsWay = false;
                figure.DoAfter(SecondsToLook, () => StepIntoSight(figure), interruptAICoroutine: false);
            }
        }
    }

    /// <summary>The picture has gone along with him, and something may be before him now.</summary>
    private void StepIntoSight(Puppet figure)
    {
        Vector3 place = figure.Transform.Position;
        Vector3 seen = inSight.Near(figure, place, place);
        if (touchEventData == null && seen != place)
        {
            figure.GoToDestination(seen, null, LeastWayToRun);
        }
    }

    /// <summary>
    /// In tall windows much ground lies before that on which it can walk. Straight to it one would hardly get aside,
    /// so there the finger shows how far to the side to go. Where the street ends, nobody goes round by the other side of the road.
    /// </summary>
    private Vector3 FindGoal(Ray sight)
    {
        NavigationWorld ground = Stage.Get<NavigationWorld>();
        Vector3 place = ActiveBrickling!.Transform.Position;
        if (Stage.Get<PhysicsWorld>().Raycast(sight, out Hit hit, Reach, walkableLayerMask) && ground.TryFindNearest(hit.Point, Beside, out _))
        {
            return inSight.Lead(ActiveBrickling!, place, hit.Point);
        }

        float depth = mainCam.WorldToViewport(place).Z;
        Vector3 aside = (sight.Origin + sight.Direction * (depth / Vector3.Dot(sight.Direction, mainCam.Transform.Forward))) with { Y = place.Y };
        for (int i = 0; i < StepsBack; i++)
        {
            Vector3 goal = Vector3.Lerp(aside, place, i / (float)StepsBack);
            if (ground.TryFindNearest(goal, Beside, out _))
            {
                return inSight.Lead(ActiveBrickling!, place, goal);
            }
        }

        return place;
    }
}
