using Bravonauts.Content.Cast;
using Bravonauts.Content.Props;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>Food and drink on the picnic table. What was eaten comes back.</summary>
internal static class GardenPicnic
{
    public static void AddTo(Home home)
    {
        SceneObject table = home.Garden.PicnicTable;
        HomeThings.Serve(table.Find("Place 1")!, Thing.Make(Food.Sandwich, Traits.Food));
        HomeThings.Serve(table.Find("Place 2")!, Thing.Make(Food.Cupcake, Traits.Food, Traits.Cupcake));
        HomeThings.Serve(table.Find("Place 3")!, Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull));
    }
}
