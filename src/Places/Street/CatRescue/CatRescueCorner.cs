namespace Bravonauts.Places.Street;

/// <summary>A cat sits in a tree and can't get down.</summary>
internal static class CatRescueCorner
{
    public static StreetCorner AddTo(Scene scene)
    {
        StreetRoom room = StreetPlan.CatRescue;
        SceneObject tree = CatTree.Tree.AddTo(scene, room.At(0, 1.4f));
        tree.AnswerTouch("sfx_creak", swing: 0.6f);

        SceneObject cat = Doll.Make(Animals.Cat);
        cat.Transform.Position = tree.Find("Perch 6")!.Transform.Position;
        scene.Add(cat);
        return new StreetCorner(StreetCorner.AddView(scene, room, height: 3.1f, distance: 17), scene.Create("CatRescue").Add<TakesItEasy>());
    }
}
