namespace Bravonauts.Places.AtHome;

/// <summary>Food and drink on the picnic table. What was eaten comes back.</summary>
internal static class GardenPicnic
{
    public static void AddTo(Home home) => home.Garden.PicnicTable.Serve(Thing.Make(Food.Sandwich, Traits.Food),
        Thing.Make(Food.Cupcake, Traits.Food, Traits.Cupcake),
        Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull));
}
