using Bravonauts.Content.Modelling;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A cat sits in a tree, and in front of it stands a seesaw.</summary>
internal static class CatRescueCorner
{
    private const float SeesawDepth = -1;

    /// <summary>Where people stand to watch, beside the seesaw: nobody may hide it.</summary>
    private static readonly (float X, float Z)[] CrowdMarks = [(-4.7f, -0.9f), (4.7f, -0.9f), (-5.7f, -0.1f), (5.7f, -0.1f), (-5.6f, -1.9f), (5.6f, -1.9f)];

    public static StreetCorner AddTo(Scene scene, Starbrave hero, Pedestrians pedestrians)
    {
        StreetRoom room = StreetPlan.CatRescue;
        SceneObject tree = CatTree.Tree.AddTo(scene, room.At(0, 1.4f));
        tree.AnswerTouch("sfx_creak", swing: 0.6f);
        SceneObject corner = scene.Create("CatRescue");
        corner.Transform.Position = room.At(0);
        Seesaw seesaw = AddSeesaw(scene, room.At(0, SeesawDepth));
        hero.Get<DragAndConnectAgent>()!.potentionalSnapPegs.AddRange([seesaw.LeftPeg, seesaw.RightPeg]);
        CatRescueActivityController activity = corner.Add<CatRescueActivityController>(it =>
        {
            (it.starbrave, it.seesaw, it.pedestriansController) = (hero, seesaw, pedestrians);
            (it.boulder, it.cat) = (AddBoulder(scene, room.At(2.7f, -2.2f), hero, corner.Transform), AddCat(scene, room.At(0)));
            it.boredTimeOut = 45;
            it.returnPoint = Mark(room.At(0, -2.6f));
            it.crowdGatherSpots = [.. CrowdMarks.Select(mark => Mark(room.At(mark.X, mark.Z)))];
            it.catSitPegs = [.. Enumerable.Range(1, CatTree.Perches.Length).Select(i => tree.AddPeg($"Perch {i}"))];
            it.catAdditionalPathPegs = [tree.AddPeg("Step 1"), tree.AddPeg("Step 2")];
            (it.tierOnePegs, it.tierTwoPegs, it.tierThreePegs) = (it.catSitPegs[..2], it.catSitPegs[2..4], it.catSitPegs[4..]);
        });
        return new StreetCorner(StreetCorner.AddView(scene, room, height: 3.1f, distance: 17), activity);

        Transform Mark(Vector3 place)
        {
            SceneObject mark = new("Mark", corner.Transform);
            mark.Transform.Position = place;
            return mark.Transform;
        }
    }

    private static Seesaw AddSeesaw(Scene scene, Vector3 place)
    {
        SceneObject made = CatapultLook.Seesaw.AddTo(scene, place);
        SceneObject plank = made.Find("Plank")!;
        AddTouch(made, new Vector3(0, 0.45f, 0), new Vector3(3.6f, 0.9f, 0.8f));
        made.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_creak");
        made.Add<NavObstacle>(it => (it.shape, it.center, it.size, it.carves) = (NavObstacleShape.Box, new Vector3(0, 0.5f, 0), new Vector3(3.9f, 1, 0.5f), true));
        made.Add<DragAgent>(it => (it.dragPlanePoint, it.dragRotation, it.dynamicDragOffsetAndRotation) = (place, default, true));
        Seesaw seesaw = made.Add<Seesaw>(it => (it.plank, it.leftPeg, it.rightPeg, it.dragExtend) = (plank.Transform, plank.AddPeg("Left seat"), plank.AddPeg("Right seat"), 1.6f));
        foreach (SnapPeg seat in (ReadOnlySpan<SnapPeg>)[seesaw.LeftPeg, seesaw.RightPeg])
        {
            AddTouch(seat.SceneObject, new Vector3(0, 0.05f, 0), new Vector3(0.9f, 0.5f, 0.9f));
            seat.OnItemAttach.Call(seesaw, static (it, item, peg) => it.OnItemAttach(item, peg));
            seat.OnAttachedItemDragEnd.Call(seesaw, static (it, item, peg) => it.OnAttachedItemDragEnd(item, peg));
            seat.OnItemRemove.Call(seesaw, static (it, item, peg) => it.OnItemRemove(item, peg));
        }

        return seesaw;
    }

    private static Boulder AddBoulder(Scene scene, Vector3 place, Starbrave hero, Transform middle)
    {
        const float radius = CatapultLook.BoulderRadius;
        SceneObject made = new("Boulder") { Layer = Layers.Named("Actors") };
        made.Transform.Position = place with { Y = radius };

        // It looks at the child as everybody does.
        made.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        SceneObject rock = CatapultLook.Boulder.Make(made.Transform);
        rock.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        made.Add<SphereCollider>(ball => ball.Radius = radius + 0.05f);
        made.Add<Body>(body => body.isKinematic = true);
        made.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        made.Add<NavObstacle>(it => it.radius = radius);
        made.Add<DragAndConnectAgent>(agent =>
        {
            (agent.dragPlanePoint, agent.dynamicDragOffsetAndRotation) = (new Vector3(0, 0, PlaySetServices.DragPlane), true);
            agent.snapHoleTransform = new SceneObject("Foot", made.Transform, new Vector3(0, -radius, 0)).Transform;
            agent.holdingRefTransform = new SceneObject("Hold", made.Transform, new Vector3(0, -0.12f, -0.28f)).Transform;
            agent.potentionalSnapPegs.Add(hero.ItemHoldPeg);
        });
        Boulder boulder = made.Add<Boulder>(it => (it.radius, it.rock, it.snapHoleTransform, it.activityCenterRef) = (radius, rock.Transform, made.Get<DragAndConnectAgent>()!.SnapHoleTransform, middle));
        scene.Add(made);
        return boulder;
    }

    private static Cat AddCat(Scene scene, Vector3 place)
    {
        SceneObject made = CommandedFigure.MakeBody(Animals.Cat, out Doll doll);
        made.Transform.Position = place;
        made.Get<NavAgent>()!.Enabled = false;

        // Whoever carries it would have to walk round it.
        made.Get<NavObstacle>()!.Enabled = false;

        // No finger can take it down; one that tries has whoever carries it.
        DragAndConnectAgent agent = made.Get<DragAndConnectAgent>()!;
        agent.Enabled = false;
        agent.holdingRefTransform = new SceneObject("Hold", made.Transform, new Vector3(0, 0.3f, -0.05f)).Transform;
        made.Add<Habits>(it => (it.animator, it.owner) = (doll.Animator, made.Name));
        made.Add<CatMoods>();
        Cat cat = made.Add<Cat>();
        scene.Add(made);
        return cat;
    }

    private static void AddTouch(SceneObject thing, Vector3 center, Vector3 size) =>
        new SceneObject("Touch box", thing.Transform) { Layer = Layers.Named("Touch") }.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (center, size, true));
}
