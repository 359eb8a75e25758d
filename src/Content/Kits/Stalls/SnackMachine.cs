/*
 * Builds a stall that needs no seller: the works provide the wares, the queue takes customers and
 * the service hands things over. AddTo makes the three objects first, so that the activities on
 * them can refer to each other, and takes the places for wares from the spots "Belly" and
 * "Counter" in Shape.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Stalls;

namespace Bravonauts.Content.Kits;

/// <summary>A merry machine with its belly full. A tap calls somebody, and something pops out for it.</summary>
public static class SnackMachine
{
    /// <summary>
    /// Before the machine and to its right. With the usual three places, the others wait at (2.15,
    /// 0, -1.3) and (3.2, 0, -1.6).
    /// </summary>
    private static readonly Vector3 Front = new(1.1f, 0, -1);

    /// <param name="wares">Made with <see cref="MarketStall.Ware"/>.</param>
    public static StallPatronQueueActivity AddTo(Scene scene, Standing place, RideColors colors, params List<MonoActor> wares)
    {
        SceneObject machine = Shape(colors).AddTo(scene, place);
        // Has to come before the works are added, which look up the AnswersTouch of the machine.
        machine.AnswerTouch("sfx_boing_small");
        SceneObject queue = new("Customers", machine.Transform);
        SceneObject works = new("Works", machine.Transform);
        SceneObject service = new("Service", machine.Transform);
        service.Add<StallPickupServiceActivity>(it =>
        {
            (it.stallPatronStrategyObject, it.stallItemSourceObject) = (queue, works);
            it.goAwayPoint = new SceneObject("Way out", machine.Transform, new Vector3(-2.4f, 0, -1.8f)).Transform;
        });
        // Needs at least one ware, since wares[0] throws on an empty list. Those after the first
        // become the additional items.
        works.Add<StallMachineVendorActivity>(it =>
        {
            (it.stallPatronStrategyObject, it.stallServiceStrategyObject) = (queue, service);
            (it.soldItem, it.additionalItems, it.itemSpawnPoint) = (wares[0], wares[1..], machine.Find("Belly")!.Transform);
            it.counterSnapPeg = StallParts.AddCounter(machine, new SceneObject("Front", machine.Transform, Front).Transform);
            // The machine has nobody to wave for it, so it gives its own answer to a touch when
            // the invitation starts, without being touched.
            it.onInvitationToPlayStart.Call(machine.Get<AnswersTouch>()!, answers => answers.Answer());
        });
        StallParts.AddManners(scene, machine, queue, Front);
        return queue.Add<StallPatronQueueActivity>(it =>
        {
            (it.queue, it.activityLocation, it.actorFilterObject) =
                (StallParts.AddQueue(machine, Front), machine.Transform, StallParts.Customers(scene));
            // Only the machine itself can be tapped, as there is no seller.
            it.touchInputComponents = [machine.Get<TouchInputComponent>()!];
        });
    }

    private static Model Shape(RideColors colors) => new("Snack machine", make =>
    {
        make.Block(new Vector3(1.7f, 2.5f, 0.9f), new Vector3(0, 0.1f, 0), colors.Frame, round: 0.2f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.42f, 0.16f, 0.8f), new Vector3(side * 0.5f, 0, -0.04f), colors.Trim, round: 0.07f);

            // Eyes, and a smile below them.
            make.Ball(new Vector3(0.17f, 0.2f, 0.09f), new Vector3(side * 0.34f, 2.18f, -0.45f), Bright.White);
            make.Ball(new Vector3(0.08f, 0.1f, 0.05f), new Vector3(side * 0.31f, 2.17f, -0.53f), Bright.Ink);
            make.Can(0.16f, 0.16f, new Vector3(side * 0.86f, 1.5f, 0), colors.Trim, new Vector3(0, 0, 90), round: 0.05f);
        }

        make.Tube([new(-0.22f, 1.94f, -0.46f), new(0, 1.85f, -0.48f), new(0.22f, 1.94f, -0.46f)], 0.035f, Bright.Ink);
        make.Rod(new Vector3(0, 2.55f, 0), new Vector3(0, 2.9f, 0), 0.035f, Bright.Silver);
        make.Ball(0.12f, new Vector3(0, 2.95f, 0), colors.Car(0));

        // What is in its belly, behind glass.
        make.Cutout(Outlines.Circle(0.55f), 0.1f, new Vector3(0, 1.25f, -0.42f), colors.Trim, round: 0.04f);
        make.Cutout(Outlines.Circle(0.46f), 0.1f, new Vector3(0, 1.25f, -0.45f), Bright.Cream, round: 0.03f);
        for (int i = 0; i < 9; i++)
        {
            // The distance from the middle grows with the root of i, from 0.04 for the first ball
            // to about 0.32 for the ninth, which spreads them evenly and keeps their middles
            // within the pane of 0.46. A larger count needs a smaller factor.
            Vector2 at = Sunflower.Way(i) * (0.1f * MathF.Sqrt(i) + 0.04f);
            make.Ball(0.105f, new Vector3(at.X, 1.2f + at.Y, -0.5f), colors.Car(i));
        }

        make.Block(new Vector3(1.1f, 0.34f, 0.3f), new Vector3(0.1f, 0.3f, -0.36f), Bright.Ink, round: 0.06f);
        make.Block(new Vector3(1.3f, 0.1f, 0.62f), new Vector3(0.1f, 0.26f, -0.62f), colors.Trim, round: 0.045f);
        // In the round window, so a ware seems to come out of the belly.
        make.Spot("Belly", new Vector3(0, 1, -0.4f));
        // The tray starts at 0.26 and is 0.1 thick, so a ware lies on its upper side at 0.36,
        // before the dark opening.
        make.Spot("Counter", new Vector3(0.3f, 0.36f, -0.7f));
        make.Obstacle(new Vector3(1.7f, 2.5f, 0.9f), default);
    });
}
