/*
 * Turns finger drags into movement of the bodies on the ice. OnStart gives each body a
 * DragBodyMapping, which remembers the finger that holds it. Begin ties the two together; later
 * updates and ends look the mapping up by finger, not by what was touched, so a drag on the bare
 * ice can steer a player through the same handlers.
 */
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>
/// Pucks and players follow a finger over the ice and fly on when it flicks them. A finger on the bare ice leads the nearest player.
/// </summary>
public sealed class HockeyDragController : Component
{
    [Required] public List<IcePhysicsBody> allDragBodies = [];

    /// <summary>The players among them.</summary>
    [Required] public List<IcePhysicsBody> playerDragBodies = [];

    /// <summary>The bare ice.</summary>
    [Required] public SceneObject? playerDragPlane;
    [Required] public SceneEvent? hockeyActive;

    private readonly List<DragBodyMapping> dragBodyMappings = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private bool IsPlayed => sceneEventsController.IsOn(hockeyActive);

    protected override void OnStart()
    {
        foreach (IcePhysicsBody body in allDragBodies)
        {
            var mapping = new DragBodyMapping(body);
            dragBodyMappings.Add(mapping);
            ITouchInputComponent touch = body.Get<ITouchInputComponent>()!;
            // With the finger at 1.7 and the body's middle at 2, the grip is 0.3, so the body
            // doesn't jump to the finger at the first update.
            touch.OnDragBegin.Subscribe(finger => Begin(mapping, finger, body.Position - PointOnIce(finger))).AddTo(this);
            Follow(touch);
        }

        ITouchInputComponent ice = playerDragPlane!.Get<ITouchInputComponent>()!;
        ice.OnDragBegin.Subscribe(LeadNearest).AddTo(this);
        Follow(ice);
    }

    private void Follow(ITouchInputComponent touch)
    {
        touch.OnDragUpdate.Subscribe(finger => Find(finger, OnDragUpdate)).AddTo(this);
        touch.OnDragEnd.Subscribe(finger => Find(finger, OnDragEnd)).AddTo(this);
    }

    /// <summary>
    /// A finger that holds nothing, such as one that Begin turned down, is ignored.
    /// </summary>
    private void Find(PointerData finger, Action<DragBodyMapping> then)
    {
        if (dragBodyMappings.Find(mapping => mapping.Finger == finger) is { } held)
        {
            then(held);
        }
    }

    private void LeadNearest(PointerData finger)
    {
        Vector3 place = PointOnIce(finger);
        // MinBy gives null when no player is in play and free, and then the finger leads nobody.
        if (dragBodyMappings.Where(mapping => playerDragBodies.Contains(mapping.PhysicsBody) && mapping.PhysicsBody.ConstrainedToBounds
            && !mapping.PhysicsBody.Dragging.Value)
            .MinBy(mapping => Vector3.DistanceSquared(mapping.PhysicsBody.Position, place)) is { } nearest)
        {
            Begin(nearest, finger, Vector3.Zero);
        }
    }

    private void Begin(DragBodyMapping mapping, PointerData finger, Vector3 grip)
    {
        if (IsPlayed && mapping.PhysicsBody.ConstrainedToBounds)
        {
            // A second finger on a held body takes it over, and the first one then holds nothing.
            mapping.Take(finger, grip);
            mapping.PhysicsBody.DraggingToggle(true);
            mapping.PhysicsBody.SetVelocity(Vector3.Zero);
        }
    }

    private void OnDragUpdate(DragBodyMapping mapping)
    {
        IcePhysicsBody body = mapping.PhysicsBody;
        if (!IsPlayed || !body.ConstrainedToBounds || !body.Dragging.Value)
        {
            // Into the goal, or the game is over: the finger holds nothing any more.
            OnDragEnd(mapping);
            return;
        }

        Vector3 place = PointOnIce(mapping.Finger!);
        // Comes before the test for room, so a flick counts even while the body is blocked.
        mapping.Track(place);
        Vector3 target = body.ConstrainedPosition(place + mapping.Grip);
        // A blocked step is dropped, not shortened. With radii of 0.5 and 0.3, middles closer than
        // 0.8 block it, while exactly 0.8 is still allowed.
        if (!dragBodyMappings.Exists(other => other != mapping
            && Vector3.Distance(other.PhysicsBody.Position, target) < other.PhysicsBody.CollisionRadius + body.CollisionRadius))
        {
            body.MovePosition(target);
        }
    }

    private void OnDragEnd(DragBodyMapping mapping)
    {
        IcePhysicsBody body = mapping.PhysicsBody;
        (Vector3 direction, float magnitude) = mapping.Release();
        // Release has let go of the finger by now in either case. A body whose dragging was
        // switched off elsewhere, as by a goal, keeps its velocity.
        if (body.Dragging.Value)
        {
            body.DraggingToggle(false);
            // A finger that covers 60 pixels in 0.08 seconds, or 4.8 sixtieths, gives a speed of
            // 12.5. With 30 pixels it is 6.25, under the threshold, so the velocity is zero and
            // the body stays put.
            body.SetVelocity(direction * magnitude);
        }
    }

    /// <summary>
    /// The first body's height stands for the whole ice, so the list must not be empty.
    /// </summary>
    private Vector3 PointOnIce(PointerData finger) => mainCamera.PointOnIce(finger.Position, allDragBodies[0].constrainedY);
}
