namespace Bravonauts.Places.BuildingSite;

/// <summary>A bench and a table for those who have earned a break.</summary>
internal static class LunchCorner
{
    public static void AddTo(Scene scene, Vector3 place)
    {
        Furniture.Bench.AddTo(scene, place + new Vector3(-1, 0, 0.9f)).AddSeat(Traits.Sitting);
        SceneObject table = Furniture.PicnicTable.AddTo(scene, place + new Vector3(1.6f, 0, 0));
        table.AddSeat(Traits.Sitting);
        table.Serve(Thing.Make(Food.Sandwich, Traits.Food), Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull));
    }
}
