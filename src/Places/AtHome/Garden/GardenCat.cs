using Bravonauts.Areas;

namespace Bravonauts.Places.AtHome;

/// <summary>The cat that climbs where it can't get down, and the lawns onto which it is pulled.</summary>
internal static class GardenCat
{
    /// <summary>Each view of the garden has one of its own: the cat lands where the child looks.</summary>
    private static readonly float[] Lawns = [-14, -8.4f, -2.6f, 3.2f, 8.6f, 14.4f];

    public static void AddTo(Home home)
    {
        SceneObject cat = CastFigure.Make(Animals.Cat);
        home.Scene.Add(cat);
        foreach (float x in Lawns)
        {
            SceneObject lawn = home.Scene.Create("Safe lawn");
            lawn.Layer = Layers.IgnoreRays;
            lawn.Transform.Position = new Vector3(x, 0.1f, -0.5f);
            BoxCollider area = lawn.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(4, 0.2f, 2), true));
            lawn.Add<MonoArea>(it => it.areaCollider = area);
        }

        home.Scene.Create("Cat rescue").Add<CatRescueActivity>(rescue =>
        {
            (rescue.catActor, rescue.heroFilterObject) = (cat.Get<MonoActor>(), home.OnlyHeroes);
            rescue.pegPoints =
            [
                Perch(home.Garden.House, "Dormer perch"),
                Perch(home.Garden.BandRoom, "Eaves perch"),
                Perch(home.Garden.TreeHouse, "Bough perch"),
            ];
            rescue.layerMask = 1 << Layers.Default;
        });
    }

    private static MonoSnapPeg Perch(SceneObject place, string name)
    {
        Transform perch = place.Find(name)!.Transform;
        perch.LocalEulerAngles = new Vector3(0, 180, 0);
        return perch.SceneObject.Add<MonoSnapPeg>(peg => peg.peggedTrait = Traits.Pegged);
    }
}
