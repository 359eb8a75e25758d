using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.PlaySets.AtHome;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>Food and drink on the picnic table. What was eaten comes back.</summary>
internal static class GardenPicnic
{
    public static void AddTo(Home home)
    {
        SceneObject table = home.Garden.PicnicTable;
        Serve(table.Find("Place 1")!, Thing.Make(Food.Sandwich, Traits.Food));
        Serve(table.Find("Place 2")!, Thing.Make(Food.Cupcake, Traits.Food));
        Serve(table.Find("Place 3")!, Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull));
    }

    private static void Serve(SceneObject place, SceneObject dish)
    {
        MonoSnapPeg peg = place.Add<MonoSnapPeg>(it => (it.pegType, it.peggedTrait) = (PegTypes.Seat, Traits.Served));
        place.Add<KAH_RecurringPropPoint>(point =>
        {
            (point.onStart, point.actor, point.snapPeg) = (true, dish.Get<MonoActor>(), peg);
            point.instantiateEffect = Effects.Effects.Sparkle.Get<ParticleSystem>();
        });
    }
}
