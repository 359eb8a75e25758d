using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A cat sits in a tree, and in front of it stands a seesaw.</summary>
internal static class CatRescueCorner
{
    private const float SeesawDepth = -1;

    /// <summary>The softer, the higher a hop of the boulder flings the hero: so he gets to the cat on the highest perch, too.</summary>
    private const float Gravity = 13;

    /// <summary>Where people stand to watch, beside the seesaw: nobody may hide it.</summary>
    private static readonly (float X, float Z)[] CrowdMarks =
        [(-5.3f, -0.9f), (5.3f, -0.9f), (-6.2f, -0.1f), (6.2f, -0.1f), (-6.1f, -1.9f), (6.1f, -1.9f)];

    public static StreetCorner AddTo(Scene scene, Starbrave hero, Pedestrians pedestrians)
    {
        StreetRoom room = StreetPlan.CatRescue;
        SceneObject tree = CatTree.Tree.AddTo(scene, room.At(0, 1.4f));
        tree.AnswerTouch("sfx_creak", swing: 0.6f);
        SceneObject corner = scene.Create("CatRescue", room.At(0));
        Seesaw seesaw = Catapult.AddSeesaw(scene, room.At(0, SeesawDepth));
        hero.Get<DragAndConnectAgent>()!.potentionalSnapPegs.AddRange([seesaw.LeftPeg, seesaw.RightPeg]);
        CatRescueActivityController activity = corner.Add<CatRescueActivityController>(it =>
        {
            (it.starbrave, it.seesaw, it.pedestriansController) = (hero, seesaw, pedestrians);
            (it.boulder, it.cat) = (Catapult.AddBoulder(scene, room.At(2.7f, -2.2f), hero, corner.Transform), StrayCat.AddTo(scene, room.At(0)));
            (it.boredTimeOut, it.gravity) = (45, Gravity);
            it.returnPoint = Mark(room.At(-3.3f, -2.4f));
            it.crowdGatherSpots = [.. CrowdMarks.Select(mark => Mark(room.At(mark.X, mark.Z)))];
            it.catSitPegs = [.. Enumerable.Range(1, CatTree.Perches.Length).Select(i => tree.AddPeg($"Perch {i}"))];
            it.catAdditionalPathPegs = [tree.AddPeg("Step 1"), tree.AddPeg("Step 2")];
            (it.tierOnePegs, it.tierTwoPegs, it.tierThreePegs) = (it.catSitPegs[..2], it.catSitPegs[2..4], it.catSitPegs[4..]);
        });
        return new StreetCorner(StreetCorner.AddView(scene, room, height: 2.8f, distance: 15.8f, stepBackWhenSquare: 4), activity);

        Transform Mark(Vector3 place)
        {
            SceneObject mark = new("Mark", corner.Transform);
            mark.Transform.Position = place;
            return mark.Transform;
        }
    }
}
