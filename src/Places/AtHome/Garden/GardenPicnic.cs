namespace Bravonauts.Places.AtHome;

/// <summary>Food and drink on the picnic table. What was eaten comes back.</summary>
internal static class GardenPicnic
{
    /// <summary>Between the seats, so that nobody's face is behind a dish.</summary>
    private static readonly float[] Places = [-0.5f, 0.5f, 1.38f];

    public static void AddTo(Home home)
    {
        SceneObject table = home.Garden.PicnicTable;
        for (int i = 0; i < Places.Length; i++)
        {
            Transform place = table.Find($"Place {i + 1}")!.Transform;
            place.LocalPosition = place.LocalPosition with { X = Places[i] };
        }

        table.Serve(Thing.Make(Food.Sandwich, Traits.Food), Thing.Make(Food.Cupcake, Traits.Food, Traits.Cupcake),
            Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull));
    }
}
