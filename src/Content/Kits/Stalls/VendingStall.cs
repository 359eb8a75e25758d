/*
 * Sets up a market stall where a seller serves a queue of customers, and returns the activity that
 * runs it. AddTo places the stall's shape, makes it answer touches, hangs the customers and the
 * seller on it, and last wires queue, pegs, wares and seller into the activity. The touch calls
 * come before that, because the activity is handed the stall's touch input component.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Older;

namespace Bravonauts.Content.Kits;

/// <summary>A <see cref="MarketStall"/> whose seller takes each thing into the hand and reaches it over the counter.</summary>
public static class VendingStall
{
    /// <param name="places">How many can wait at once.</param>
    /// <param name="wares">What is served: <see cref="MarketStall.Ware"/>.</param>
    public static VendingStallActivity AddTo(Scene scene, Standing place, RideColors colors, Figure seller, int places, params List<MonoActor> wares)
    {
        OlderAbilities.AddTo(scene);
        SceneObject stall = MarketStall.Shape(colors).AddTo(scene, place);
        stall.AddTouchBox(new Vector3(0, 1.5f, 0.5f), new Vector3(2.9f, 3, 1.4f));
        stall.AnswerTouch("sfx_bell");
        SceneObject customers = new("Customers", stall.Transform);
        StallParts.AddManners(scene, stall, customers, MarketStall.Front);
        MonoActor vendor = StallParts.AddSeller(scene, stall, seller);
        return customers.Add<VendingStallActivity>(it =>
        {
            (it.queue, it.customerFilterObject) = (StallParts.AddQueue(stall, MarketStall.Front, places), StallParts.FreeHands(scene));
            (it.touchInput, it.seller, it.propPrefabs) = (stall.Get<TouchInputComponent>(), vendor, wares);
            // The stall's shape has to contain a part named Shelf, since the lookup's result is
            // used without a test for null.
            it.spawnSnapPeg = PlaySetHandling.AddPeg(stall.Find("Shelf")!.Transform, whileThere: null);
            it.counterSnapPeg = StallParts.AddCounter(stall, new SceneObject("Front", stall.Transform, MarketStall.Front).Transform);
            it.goAwayPosition = new SceneObject("Way out", stall.Transform, new Vector3(-2.7f, 0, -1.9f)).Transform;
        });
    }
}
