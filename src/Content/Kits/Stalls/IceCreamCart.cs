/*
 * Builds a cart with a vendor, a counter and a queue for two, all run by a single
 * VendingStallActivityNew on the cart itself. Shape makes the model with the named spots "Seller",
 * "Box" and "Counter", which AddTo and StallParts then look up, so the model comes first and the
 * names must match.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.Stalls;

namespace Bravonauts.Content.Kits;

/// <summary>A little cart under a parasol. A tap on it, or on who stands behind it, calls the next customer.</summary>
public static class IceCreamCart
{
    /// <summary>
    /// The first place in the queue, and also where one comes to take things from the counter. The
    /// invitation for those put down nearby lies 1.6 further to the front.
    /// </summary>
    private static readonly Vector3 Front = new(1.2f, 0, -0.8f);

    public static VendingStallActivityNew AddTo(Scene scene, Standing place, RideColors colors, Figure seller)
    {
        SceneObject cart = Shape(colors).AddTo(scene, place);
        cart.AddTouchBox(new Vector3(-0.2f, 1.5f, 0.3f), new Vector3(2.4f, 3, 1));
        cart.AnswerTouch("sfx_bell");
        MonoActor vendor = StallParts.AddSeller(scene, cart, seller);
        // The cart is passed as the queue as well, since the activity that takes customers is
        // added to it below.
        StallParts.AddManners(scene, cart, cart, Front);
        return cart.Add<VendingStallActivityNew>(it =>
        {
            (it.stallTouchInputComponent, it.seller, it.patronActorFilterGameObject) =
                (cart.Get<TouchInputComponent>(), vendor, StallParts.Customers(scene));
            (it.queue, it.itemSpawnPoint) = (StallParts.AddQueue(cart, Front, places: 2), cart.Find("Box")!.Transform);
            it.counterSnapPeg = StallParts.AddCounter(cart, new SceneObject("Front", cart.Transform, Front).Transform);
            it.goAwayPoint = new SceneObject("Way out", cart.Transform, new Vector3(-2.3f, 0, -1.7f)).Transform;
            (it.soldItem, it.additionalItems) = (MarketStall.Ware(Food.IceCream, Traits.Food), [MarketStall.Ware(Food.LittleIceCream, Traits.Food)]);
        });
    }

    private static Model Shape(RideColors colors) => new("Ice cream cart", make =>
    {
        make.Block(new Vector3(1.5f, 0.62f, 0.72f), new Vector3(0, 0.3f, 0), colors.Frame, round: 0.12f);
        make.Block(new Vector3(1.64f, 0.1f, 0.86f), new Vector3(0, 0.88f, 0), Bright.White, round: 0.045f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Can(0.3f, 0.1f, new Vector3(side * 0.46f, 0.3f, -0.42f), colors.Trim, new Vector3(90, 0, 0), round: 0.04f);
            make.Can(0.1f, 0.13f, new Vector3(side * 0.46f, 0.3f, -0.45f), Bright.White, new Vector3(90, 0, 0), round: 0.03f);
        }

        // A cone on its front says what there is.
        make.Cutout([new(-0.13f, 0.1f), new(0, -0.24f), new(0.13f, 0.1f)], 0.06f, new Vector3(0, 0.58f, -0.38f), Bright.Honey, round: 0.02f);
        make.Ball(new Vector3(0.15f, 0.14f, 0.06f), new Vector3(0, 0.74f, -0.39f), Bright.Pink);

        // The parasol.
        make.Rod(new Vector3(-0.62f, 0.9f, 0.2f), new Vector3(-0.62f, 2.7f, 0.2f), 0.045f, Bright.White);
        make.Part("Parasol", default, parasol =>
        {
            // Whoever stands below it is to be seen.
            parasol.CastsShadow = false;
            // Keep this even, or two stripes of one colour meet where the circle closes. Stripe i
            // covers the shares from i / 12 to (i + 1) / 12, so neighbours have an edge in common.
            const int stripes = 12;
            for (int i = 0; i < stripes; i++)
            {
                parasol.Sheet(at => Shade((i + at.X) / stripes, at.Y), 2, 4, i % 2 == 0 ? colors.Trim : Bright.White, thickness: 0.03f);
            }
        });
        make.Ball(0.08f, new Vector3(-0.62f, 2.82f, 0.2f), colors.Frame);
        make.Spot("Seller", new Vector3(0.1f, 0.15f, 0.85f));
        // Wares appear here, behind the body and lower than the white top at 0.88, so they are not
        // seen to come from nowhere.
        make.Spot("Box", new Vector3(0.3f, 0.6f, 0.45f));
        // The white top starts at 0.88 and is 0.1 thick, so this lies right on it.
        make.Spot("Counter", new Vector3(0.45f, 0.98f, -0.1f));
        make.Obstacle(new Vector3(1.6f, 0.98f, 0.8f), default);
    });

    private static Vector3 Shade(float round, float outward)
    {
        (float sine, float cosine) = MathF.SinCos(-MathF.Tau * round);
        // The drop grows with the square, which makes a dome: 2.76 high in the middle, 0.125 lower
        // half-way out, and 0.5 lower at the rim of 1.35.
        float radius = outward * 1.35f;
        return new Vector3(-0.62f + cosine * radius, 2.76f - outward * outward * 0.5f, 0.2f + sine * radius);
    }
}
