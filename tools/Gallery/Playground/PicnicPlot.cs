/*
 * Lays out a picnic table with seats and a snack table, then adds an errands object with two
 * separate tap behaviours. One offers the seats to heroes, the other sends civilians to pick up
 * served food; traits decide who and what qualifies.
 */
using Bravonauts.Older;

namespace Gallery;

/// <summary>A tap on a hero sends it to the nearest seat, a tap on anybody else to the nearest snack.</summary>
internal static class PicnicPlot
{
    public static void Build(Plot plot)
    {
        SceneObject table = Furniture.PicnicTable.AddTo(plot.Scene, plot.At(0, 1.4f));
        ComposablePeggedActivity seats = table.AddSeat(Traits.Sitting);
        Furniture.SnackTable.AddTo(plot.Scene, plot.At(3.2f, 1.2f))
            .Serve(Thing.Make(Food.Cupcake, Traits.Food, Traits.Cupcake), Thing.Make(Food.Apple, Traits.Food, Traits.Fruit));
        SceneObject errands = new("Errands", table.Transform);
        // Only the picnic seats are on offer, and only within a distance of 6.
        errands.Add<TapOfferHeroesToNearbyActivitiesDirector>(it =>
            (it.maxDistance, it.activities) = (6, [new() { offerableActivity = seats.SceneObject }]));
        errands.Add<OnTapLookForProps>(it =>
        {
            // Civilian keeps the heroes out of this errand, and the other traits leave out anybody
            // who is busy or in the air.
            it.actorSource = errands.Add<TraitBasedActorSource>(who =>
                (who.mustHaveTraits, who.cantHaveTraits) = ([Traits.Civilian, Traits.Idle], [Traits.InAir]));
            // A snack must be idle and still served, so one already taken isn't tracked.
            it.pickupPropActivity = errands.Add<OnTapPickUpPropActivity>(errand => errand.trackPropHasTraits = [Traits.Idle, Traits.Served]);
            it.mustHaveTraits.Add(Traits.Food);
        });
    }
}
