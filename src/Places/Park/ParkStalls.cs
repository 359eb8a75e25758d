using Bravonauts.Older;

namespace Bravonauts.Places.Park;

/// <summary>Pizza at the left, balloons at the right. At both, one lies on the counter for whoever comes first.</summary>
internal sealed record ParkStalls(VendingStallActivity PizzaStall, VendingStallActivity BalloonStall, MonoSnapPeg PizzaPeg,
    MonoSnapPeg BalloonPeg, MonoActor Pizza, MonoActor Balloons)
{
    /// <summary>For so many friends there is room to wait.</summary>
    private const int Places = 6;

    /// <summary>Where on its counter the best thing lies, beside what is sold.</summary>
    private static readonly Vector3 BestPlace = new(-0.55f, 0.95f, -0.1f);

    private static readonly Vector3 AtPizza = new(ParkSet.PizzaStall - 2.4f, 0, 3);
    private static readonly Vector3 AtBalloons = new(ParkSet.BalloonStall - 2.4f, 0, 3);

    public static ParkStalls AddTo(Scene scene)
    {
        SceneObject pizza = Thing.Make(ParkFood.Pizza, Traits.Food, Traits.Pizza, Traits.Ware);
        SceneObject balloons = Thing.Make(ParkFood.Balloons, Traits.Balloon);
        foreach (string grip in (ReadOnlySpan<string>)["hold", Thing.RightGrip, Thing.LeftGrip])
        {
            // By the end of the thread: they float above the face, not before it.
            balloons.Find(grip)!.Transform.LocalPosition = new Vector3(0, 0.08f, 0);
        }

        VendingStallActivity pizzaStall =
            VendingStall.AddTo(scene, AtPizza, ParkLook.PizzaColors, People.Baker, Places,
                MarketStall.Ware(Food.Pizza, Traits.Food, Traits.Pizza));
        VendingStallActivity balloonStall =
            VendingStall.AddTo(scene, AtBalloons, ParkLook.Colors, People.Gardener, Places,
                [.. ParkLook.Colors.Cars.Select(color => MarketStall.Ware(BalloonCart.Balloon(color), Traits.Balloon))]);

        // Not before the nest of the ducklings.
        pizzaStall.goAwayPosition!.Position = new Vector3(ParkSet.PizzaStall + 1.8f, 0, -0.4f);
        AddSign(pizzaStall, Food.Pizza, new Vector3(0, 2.85f, -0.25f), 1.9f);
        AddSign(balloonStall, ParkFood.Balloons, new Vector3(1.28f, 2.5f, -0.4f), 0.9f);
        SceneObject sold = scene.Create("Balloons in hands");
        sold.Add<TraitBasedActorSource>(it => it.mustHaveTraits = [Traits.Balloon]);
        sold.Add<PopsOnTap>();
        SceneObject loose = scene.Create("Loose balloons");
        loose.Add<TraitBasedActorSource>(it =>
            (it.mustHaveTraits, it.cantHaveTraits) = ([Traits.Balloon, Traits.Idle], [Traits.Pegged, Traits.Served, Traits.Dragged]));
        loose.Add<LooseBalloons>();
        foreach (Trait hand in (ReadOnlySpan<Trait>)[Traits.RightHand, Traits.LeftHand])
        {
            // Who comes up below somebody stays there.
            scene.Create("Carried by balloons").Add<FloatWithPropsActivity>(it =>
                (it.actorPegsToWatch, it.layerMask) = ([hand], 1 << Layers.Default | 1 << Layers.Named("Actors")));
        }

        SellersFirst(scene, pizzaStall, balloonStall);
        return new ParkStalls(pizzaStall, balloonStall, Display(pizzaStall, pizza), Display(balloonStall, balloons),
            pizza.Get<MonoActor>()!, balloons.Get<MonoActor>()!);
    }

    /// <summary>Who looks over a counter is touched before it.</summary>
    private static void SellersFirst(Scene scene, params ReadOnlySpan<VendingStallActivity> stalls)
    {
        int layer = Layers.Named("BehindCounter");
        foreach (VendingStallActivity stall in stalls)
        {
            stall.seller!.SceneObject.Layer = layer;
        }

        scene.FindAll<Camera>(includeInactive: true).First().SceneObject.Add<HighPriorityPhysicsRaycaster>(it => it.priorityLayers = 1 << layer);
    }

    /// <summary>One sees from afar what there is.</summary>
    private static void AddSign(VendingStallActivity stall, Model ware, Vector3 place, float scale) =>
        ware.Make(stall.Transform.Parent!, place, scale: scale);

    private static MonoSnapPeg Display(VendingStallActivity stall, SceneObject best)
    {
        SceneObject shelf = new("Best place", stall.Transform.Parent);
        SceneObject place = new("Place", shelf.Transform, BestPlace);
        shelf.Serve(best);
        return place.Get<MonoSnapPeg>()!;
    }
}
