/*
 * Builds a stall whose work is split among three activities: the queue takes customers, the
 * kitchen provides the wares, and the service hands them over. They know each other through the
 * objects they sit on, and all three use the one stall as their place. Shape gives the spots
 * "Seller", "Shelf" and "Counter", which AddTo and StallParts find by name.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Sets;
using Bravonauts.Handling;
using Bravonauts.Stalls;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A stall with an awning and somebody behind it. A tap calls customers, who wait in a row until they are served; the child can also
/// bring them there, or take from the counter itself.
/// </summary>
public static class MarketStall
{
    internal static readonly Vector3 Front = new(1.45f, 0, -1);

    /// <param name="wares">What is given away: <see cref="Ware"/>.</param>
    public static StallPatronQueueActivity AddTo(Scene scene, Standing place, RideColors colors, Figure seller, params List<MonoActor> wares) =>
        AddTo(scene, place, colors, seller, places: 3, wares);

    /// <param name="places">How many can wait at once.</param>
    /// <param name="wares">What is given away: <see cref="Ware"/>.</param>
    public static StallPatronQueueActivity AddTo(Scene scene, Standing place, RideColors colors, Figure seller,
        int places, params List<MonoActor> wares)
    {
        SceneObject stall = Shape(colors).AddTo(scene, place);
        stall.AddTouchBox(new Vector3(0, 1.5f, 0.5f), new Vector3(2.9f, 3, 1.4f));
        stall.AnswerTouch("sfx_bell");
        // These three objects are made before any activity, because queue, kitchen and service
        // refer to each other in a circle. The components can then be added one after another.
        SceneObject queue = new("Customers", stall.Transform);
        SceneObject kitchen = new("Kitchen", stall.Transform);
        SceneObject service = new("Service", stall.Transform);
        // Needed by the kitchen as its seller and by the queue for its touch input, so it is made
        // before both.
        MonoActor vendor = StallParts.AddSeller(scene, stall, seller);
        service.Add<StallPickupServiceActivity>(it =>
        {
            (it.stallPatronStrategyObject, it.stallItemSourceObject) = (queue, kitchen);
            it.goAwayPoint = new SceneObject("Way out", stall.Transform, new Vector3(-2.7f, 0, -1.9f)).Transform;
        });
        // There must be at least one ware, as wares[0] throws on an empty list. The first becomes
        // the sold item and the rest the additional ones; with a single ware the rest is an empty
        // list.
        kitchen.Add<StallVendorActivity>(it =>
        {
            (it.stallPatronStrategyObject, it.stallServiceStrategyObject, it.seller) = (queue, service, vendor);
            (it.soldItem, it.additionalItems, it.itemSpawnPoint) = (wares[0], wares[1..], stall.Find("Shelf")!.Transform);
            it.counterSnapPeg = StallParts.AddCounter(stall, new SceneObject("Front", stall.Transform, Front).Transform);
        });
        StallParts.AddManners(scene, stall, queue, Front);
        return queue.Add<StallPatronQueueActivity>(it =>
        {
            (it.queue, it.activityLocation, it.actorFilterObject) =
                (StallParts.AddQueue(stall, Front, places), stall.Transform, StallParts.Customers(scene));
            // A tap on the stall and one on the seller both count, so both objects must have a
            // TouchInputComponent by now.
            it.touchInputComponents = [stall.Get<TouchInputComponent>()!, vendor.Get<TouchInputComponent>()!];
        });
    }

    /// <summary>Something to give away.</summary>
    public static MonoActor Ware(Model model, params ReadOnlySpan<Trait> traits) => StallParts.Ware(model, traits);

    internal static Model Shape(RideColors colors) => new("Market stall", make =>
    {
        make.Block(new Vector3(2.5f, 0.85f, 0.7f), default, colors.Frame, round: 0.07f);
        make.Block(new Vector3(2.7f, 0.12f, 0.92f), new Vector3(0, 0.83f, 0), Bright.Honey, round: 0.05f);
        // Three discs at x = -0.76, 0 and 0.76, with a heart on the middle one and stars beside
        // it. The figures lie 0.04 before the discs, or they would sink into them.
        for (int i = 0; i < 3; i++)
        {
            Vector3 at = new((i - 1) * 0.76f, 0.42f, -0.35f);
            make.Cutout(Outlines.Circle(0.28f), 0.06f, at, Bright.White, round: 0.02f);
            make.Cutout(i == 1 ? Outlines.Heart(0.26f) : Outlines.Star(0.2f), 0.06f, at with { Z = -0.39f }, colors.Car(i), round: 0.02f);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 1.28f, 0.05f, -0.38f), new Vector3(side * 1.28f, 2.5f, -0.38f), 0.06f, colors.Trim);
            // The back posts are 0.4 higher than the front ones, so the awning slopes down towards
            // the customers.
            make.Rod(new Vector3(side * 1.28f, 0.05f, 1.2f), new Vector3(side * 1.28f, 2.9f, 1.2f), 0.06f, colors.Trim);
            make.Ball(0.11f, new Vector3(side * 1.28f, 2.56f, -0.38f), colors.Frame);
        }

        // Being a part of its own, it can do without a shadow while the counter and the posts keep
        // theirs. Its measures count from this point and not from the ground.
        make.Part("Awning", new Vector3(0, 2.75f, 0.4f), awning =>
        {
            // Whoever stands below it is to be seen.
            awning.CastsShadow = false;
            HouseParts.Awning(awning, default, 2.9f, colors.Frame, Bright.White);
            awning.Finish = Finish.Shiny;
            awning.Block(new Vector3(2.9f, 0.06f, 0.95f), new Vector3(0, 0.09f, 0.44f), colors.Frame, new Vector3(-12, 0, 0), round: 0.02f);
        });
        make.Spot("Seller", new Vector3(0, 0.2f, 0.95f));
        // Lower than the counter and towards its back, so wares appear out of sight.
        make.Spot("Shelf", new Vector3(0.35f, 0.5f, 0.55f));
        // The board starts at 0.83 and is 0.12 thick, so 0.95 is its upper side. Move them
        // together.
        make.Spot("Counter", new Vector3(0.95f, 0.95f, -0.12f));
        make.Obstacle(new Vector3(2.6f, 0.95f, 0.9f), default);
    });
}
