/*
 * Assembles the seesaw and the boulder out of their models, touch boxes, obstacles and drag
 * agents, and hands back the component that runs each. CatRescueCorner calls both methods, then
 * gives the results to its activity and the seats to the hero as places to snap to. Components
 * that look up others on the same object are added after them.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The seesaw and the boulder, with all that a finger can do with them.</summary>
internal static class Catapult
{
    public static Seesaw AddSeesaw(Scene scene, Vector3 place)
    {
        SceneObject made = CatapultLook.Seesaw.AddTo(scene, place);
        SceneObject plank = made.Find("Plank")!;
        AddTouch(made, new Vector3(0, 0.45f, 0), new Vector3(3.6f, 0.9f, 0.8f));
        made.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_creak");
        made.Add<NavObstacle>(it =>
        {
            it.shape = NavObstacleShape.Box;
            it.center = new Vector3(0, 0.5f, 0);
            it.size = new Vector3(3.9f, 1, 0.5f);
            it.carves = true;
        });
        made.Add<DragAgent>(it => (it.dragPlanePoint, it.dragRotation, it.dynamicDragOffsetAndRotation) = (place, default, true));
        // Added after the DragAgent, which Seesaw fetches when it wakes; it also takes its
        // position then as the middle of its track.
        Seesaw seesaw = made.Add<Seesaw>(it =>
        {
            it.plank = plank.Transform;
            it.leftPeg = plank.AddPeg("Left seat");
            it.rightPeg = plank.AddPeg("Right seat");
            // Pushing is clamped to 1.6 on either side of the start, so a shift of 0.8 reads as
            // 0.5.
            it.dragExtend = 1.6f;
        });
        foreach (SnapPeg seat in (ReadOnlySpan<SnapPeg>)[seesaw.LeftPeg, seesaw.RightPeg])
        {
            // The box has to hang below the seat: OnPointerDown tells by that which seat was
            // pressed, and the large box above belongs to neither.
            AddTouch(seat.SceneObject, new Vector3(0, 0.05f, 0), new Vector3(0.9f, 0.5f, 0.9f));
            seat.OnItemAttach.Call(seesaw, static (it, item, peg) => it.OnItemAttach(item, peg));
            seat.OnAttachedItemDragEnd.Call(seesaw, static (it, item, peg) => it.OnAttachedItemDragEnd(item, peg));
            seat.OnItemRemove.Call(seesaw, static (it, item, peg) => it.OnItemRemove(item, peg));
        }

        return seesaw;
    }

    public static Boulder AddBoulder(Scene scene, Vector3 place, Starbrave hero, Transform middle)
    {
        const float radius = CatapultLook.BoulderRadius;
        SceneObject made = new("Boulder") { Layer = Layers.Named("Actors") };
        made.Transform.Position = place with { Y = radius };

        // It looks at the child as everybody does.
        made.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        SceneObject rock = CatapultLook.Boulder.Make(made.Transform);
        // Undoes the half turn inherited from the parent, so the daisy stays on the child's side.
        rock.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        made.Add<SphereCollider>(ball => ball.Radius = radius + 0.05f);
        made.Add<Body>(body => body.isKinematic = true);
        made.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        made.Add<NavObstacle>(it => it.radius = radius);
        made.Add<DragAndConnectAgent>(agent =>
        {
            (agent.dragPlanePoint, agent.dynamicDragOffsetAndRotation) = (new Vector3(0, 0, PlaySetServices.DragPlane), true);
            // The lowest point of the stone, so that it rests on a peg instead of sinking in up to
            // its middle.
            agent.snapHoleTransform = new SceneObject("Foot", made.Transform, new Vector3(0, -radius, 0)).Transform;
            agent.holdingRefTransform = new SceneObject("Hold", made.Transform, new Vector3(0, -0.12f, -0.28f)).Transform;
            agent.potentionalSnapPegs.Add(hero.ItemHoldPeg);
        });
        Boulder boulder = made.Add<Boulder>(it =>
        {
            it.radius = radius;
            it.rock = rock.Transform;
            // Taken from the agent, so the agent must be there with its foot set before this runs.
            it.snapHoleTransform = made.Get<DragAndConnectAgent>()!.SnapHoleTransform;
            it.activityCenterRef = middle;
        });
        // Enters the scene only now, with its parts wired up.
        scene.Add(made);
        return boulder;
    }

    private static void AddTouch(SceneObject thing, Vector3 center, Vector3 size) =>
        new SceneObject("Touch box", thing.Transform) { Layer = Layers.Named("Touch") }
            .Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (center, size, true));
}
