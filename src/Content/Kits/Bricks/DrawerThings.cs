/*
 * Supplies the contents of a drawer as pairs of a model and a template made from it by Thing.Make,
 * with traits for food and drink, and holds the model of the broom that FreeBuilding pictures on
 * its button.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;

namespace Bravonauts.Content.Kits;

/// <summary>What lies in the drawer of things.</summary>
internal static class DrawerThings
{
    public static readonly Model Broom = new("Broom", make =>
    {
        make.IsOffGround = true;
        make.Rod(new Vector3(0, 0.4f, 0), new Vector3(0, 1.7f, 0), 0.06f, Bright.Toffee);
        make.Can(0.13f, 0.16f, new Vector3(0, 0.42f, 0), Bright.Cherry);
        // The stick begins at 0.4, inside this head, which ends at 0.45, so no gap shows.
        make.Turned([new(0.42f, 0), new(0.3f, 0.28f), new(0.14f, 0.45f), new(0, 0.45f)], default, Bright.Sun, low: Bright.Honey);
    });

    private static readonly Model[] Meals =
        [Food.Apple, Food.Banana, Food.Cupcake, Food.Cake, Food.Cookie, Food.HotDog, Food.IceCream, Food.Pizza, Food.Melon, Food.Sandwich];
    private static readonly Model[] Drinks = [Food.Juice, Food.Lemonade];
    private static readonly Model[] Playthings =
        [Toys.StarBall, Toys.BeachBall, Toys.OrangeYarn, Toys.Puppet, Toys.Skateboard, Instruments.Guitar, Instruments.Microphone];

    /// <summary>
    /// Each read makes 19 new templates, so keep the result if the same ones are needed twice.
    /// </summary>
    public static IEnumerable<(Model Model, SceneObject Template)> All =>
    [
        .. Playthings.Select(static toy => (toy, Thing.Make(toy))),
        .. Meals.Select(static meal => (meal, Thing.Make(meal, Traits.Food))),
        .. Drinks.Select(static drink => (drink, Thing.Make(drink, Traits.Drink, Traits.BeverageFull))),
    ];
}
