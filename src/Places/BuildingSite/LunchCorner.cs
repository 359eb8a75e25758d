using Bravonauts.Older;

namespace Bravonauts.Places.BuildingSite;

/// <summary>A bench and a table for those who have earned a break. A tap on somebody with empty hands sends him there for a bite.</summary>
internal static class LunchCorner
{
    public static void AddTo(Scene scene, Vector3 place)
    {
        Furniture.Bench.AddTo(scene, place + new Vector3(-1, 0, 0.9f)).AddSeat(Traits.Sitting);
        SceneObject table = Furniture.PicnicTable.AddTo(scene, place + new Vector3(1.6f, 0, 0));
        table.AddSeat(Traits.Sitting);
        table.Serve(Thing.Make(Food.Sandwich, Traits.Food), Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull));
        SceneObject hunger = new("Hunger", table.Transform);
        hunger.Add<OnTapLookForProps>(it =>
        {
            it.actorSource = hunger.Add<TraitBasedActorSource>(who =>
                (who.mustHaveTraits, who.cantHaveTraits) = ([Traits.Humanoid, Traits.Idle], [Traits.InAir, Traits.Villain]));
            it.pickupPropActivity = hunger.Add<OnTapPickUpPropActivity>(errand =>
                (errand.trackPropHasTraits, errand.stoppingDistance) = ([Traits.Idle, Traits.Served], 0.8f));
            it.mustHaveTraits.AddRange([Traits.Food, Traits.Drink]);
        });
    }
}
