/*
 * Builds a cart with one balloon for each of its colours, and returns the activity that lifts
 * whoever holds one. The flights object carries a source of balloons, PopsOnTap, which reads that
 * source, and the floating activity, which gets its pairs of holder and balloon from a child
 * object. A second object clears away balloons that were let go. Traits tie these together: Served
 * balloons are exempt from bursting by PopsOnTap, Pegged ones count as held, and idle ones that
 * are not pegged count as left behind.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A cart full of balloons. Who takes one floats up with it, bumps into the others up there, and comes down when it pops.</summary>
public static class BalloonCart
{
    private const string Cage = "Room to float";

    /// <summary>So long that the balloon is above the head of whoever holds it.</summary>
    private const float Thread = 1.5f;

    public static NewFloatWithPropsActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        // The number of colours sets both the places on the cart and the balloons made below, so
        // the two have to come from the same list.
        SceneObject stand = Shape(colors.Frame, colors.Trim, colors.Cars.Length).AddTo(scene, place);
        SceneObject[] made = new SceneObject[colors.Cars.Length];
        for (int i = 0; i < made.Length; i++)
        {
            made[i] = Thing.Make(Balloon(colors.Cars[i]), Traits.Balloon);
        }

        stand.Serve(made);
        stand.AnswerTouch("sfx_balloon_rub");
        SceneObject flights = new("Flights", stand.Transform);
        flights.Add<TraitBasedActorSource>(it => it.mustHaveTraits = [Traits.Balloon]);
        // Looks for its source on its own object, so it belongs beside the one added above.
        flights.Add<PopsOnTap>();
        SceneObject left = new("Left balloons", stand.Transform);
        left.Add<TraitBasedActorSource>(it => (it.mustHaveTraits, it.cantHaveTraits) = ([Traits.Balloon, Traits.Idle], [Traits.Pegged]));
        // The object is its own source: the balloons it offers are burst after a delay of 9, with
        // the same sound as a tap.
        left.Add<DestroyActorDelayActivity>(it =>
        {
            (it.delay, it.actorSourceObject) = (9, left);
            it.mappings.Add(new()
            {
                trait = Traits.Balloon,
                destructionParticle = Particles.Stars.Get<ParticleSystem>(),
                spawnAnchor = "drag",
                soundGroup = "sfx_balloon_pop"
            });
        });
        return flights.Add<NewFloatWithPropsActivity>(it =>
        {
            it.actorSourceComponent = new SceneObject("Holders", flights.Transform).Add<NewActorsHoldingPropsSource>(holders =>
            {
                // Things are barred as holders, so a balloon cannot lift another prop.
                holders.holderActorFilterObject = scene.Carrier<TraitBasedActorFilter>(who => who.cannotHaveAny.Add(Traits.Thing));
                holders.holdableActorFilterObject = scene.FilterFor(Traits.Balloon);
                holders.maxNumberOfProps = 2;
            });
            (it.protectiveCagePrefab, it.maxY, it.traitsToAdd) = (MakeCage(), 0.6f, [Traits.Floating, Traits.HandUp]);
            it.boundaryArea = Bounds.FromCenter(place.At, new Vector3(11, 10, 10));
        });
    }

    private static CapsuleCollider MakeCage()
    {
        // The name and the tag are the same text.
        var cage = new SceneObject(Cage) { Layer = Layers.IgnoreRays, Tag = Cage };
        cage.Add<Body>(body => body.isKinematic = true);
        return cage.Add<CapsuleCollider>(it =>
        {
            it.Radius = 0.62f;
            it.Height = 2.4f;
            it.Center = new Vector3(0, 1.1f, 0);
            // As a trigger it notices what it meets without pushing it away.
            it.IsTrigger = true;
        });
    }

    /// <summary>On a thread, by whose end it stands on its place.</summary>
    public static Model Balloon(Color color) => new("Balloon", make =>
    {
        make.IsOffGround = true;
        make.Tube([new(0, 0, 0), new(0.04f, 0.5f, 0), new(-0.03f, 1, 0), new(0, Thread, 0)], 0.018f, Bright.White);
        // The knot spans 1.46 to 1.53 and so covers the joint between the thread, which ends at
        // 1.5, and the balloon, which begins at 1.51.
        make.Turned([new(0, 0), new(0.06f, 0.02f), new(0.03f, 0.07f)], new Vector3(0, Thread - 0.04f, 0), color, round: 0.01f, sides: 12);
        make.Balloon(new Vector3(0.36f, 0.43f, 0.36f), new Vector3(0, Thread + 0.44f, 0), color);
    });

    private static Model Shape(Color cart, Color wheels, int places) => new("Balloon cart", make =>
    {
        // Five places give a length of 2.5; with one or two, the least length of 1.4 still leaves
        // room for wheels and heart.
        float length = MathF.Max(1.4f, places * 0.5f);
        make.Block(new Vector3(length, 0.5f, 0.8f), new Vector3(0, 0.32f, 0), cart, round: 0.1f);
        make.Block(new Vector3(length + 0.14f, 0.1f, 0.94f), new Vector3(0, 0.78f, 0), Bright.White, round: 0.045f);
        make.Cutout(Outlines.Heart(0.36f), 0.08f, new Vector3(0, 0.56f, -0.41f), Bright.White, round: 0.025f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Can(0.32f, 0.1f, new Vector3(side * length * 0.3f, 0.32f, -0.44f), wheels, new Vector3(90, 0, 0), round: 0.04f);
            make.Can(0.11f, 0.14f, new Vector3(side * length * 0.3f, 0.32f, -0.47f), Bright.White, new Vector3(90, 0, 0), round: 0.03f);
        }

        make.Rod(new Vector3(length / 2, 0.6f, -0.25f), new Vector3(length / 2 + 0.55f, 0.95f, -0.25f), 0.045f, wheels);
        make.Rod(new Vector3(length / 2, 0.6f, 0.25f), new Vector3(length / 2 + 0.55f, 0.95f, 0.25f), 0.045f, wheels);
        make.Rod(new Vector3(length / 2 + 0.55f, 0.95f, -0.3f), new Vector3(length / 2 + 0.55f, 0.95f, 0.3f), 0.06f, Bright.White);
        for (int i = 0; i < places; i++)
        {
            // Centred on the cart and staggered in two rows: five places lie at x = -0.92, -0.46,
            // 0, 0.46 and 0.92, with z going from -0.15 to 0.15 and back. The height of 0.88 is
            // the top of the white board, and steps of 0.46 stay within the 0.5 of length allowed
            // per place.
            make.Spot($"Place {i + 1}", new Vector3((i - (places - 1) / 2f) * 0.46f, 0.88f, i % 2 * 0.3f - 0.15f));
        }

        make.Obstacle(new Vector3(length, 0.88f, 0.8f), default);
    });
}

/// <summary>
/// A tap bursts those that the source beside it offers, wherever they are. They burst by themselves when they have carried somebody for
/// long, and sooner when the picture has moved on: nobody is left in the air.
/// </summary>
public sealed class PopsOnTap : Activity
{
    private const int MostSeconds = 60;
    private const int MostSecondsUnseen = 6;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// The two counters belong to one balloon, as they are made anew for each thing the source
    /// gives. Both subscriptions are handed back as one, so they end together.
    /// </summary>
    protected override void OnStart() => Get<IActorSource>()!.WhileGiven(this, thing =>
    {
        (int held, int unseen) = (0, 0);
        return Disposable.Combine(
            thing.Clicks().Where(_ => !thing.Has(Traits.Served)).Subscribe(_ => Pop(thing)),
            Every.Seconds(1).Subscribe(_ =>
            {
                // A balloon that is still served also sits on a peg, so being pegged alone would
                // not show that somebody has it.
                bool isHeld = thing.Has(Traits.Pegged) && !thing.Has(Traits.Served);
                // Counts seconds in a row; letting go even for one tick starts it from zero.
                held = isHeld ? held + 1 : 0;
                // Goes back to zero as soon as the balloon is seen again or is no longer held, so
                // brief absences do not add up.
                unseen = isHeld && !thing.IsSeenBy(mainCamera, "drag") ? unseen + 1 : 0;
                // Both limits must be exceeded, so a held balloon bursts at the 61st tick, or at
                // the 7th in a row out of sight.
                if (held > MostSeconds || unseen > MostSecondsUnseen)
                {
                    Pop(thing);
                }
            }));
    });

    private void Pop(IActor thing)
    {
        // Read before the balloon is destroyed, since the stars are to appear where it was.
        Vector3 place = thing.Place("drag");
        // If the balloon cannot be borrowed, nothing happens. A tap is then lost, but the timer
        // tries again a second later, as the counters stay above their limits while it is held.
        if (Borrow(thing, UrgencyLevel.High) != null)
        {
            Particles.Stars.Spawn(place, Quaternion.Identity);
            Transform.PlaySound("sfx_balloon_pop");
            thing.DestroyIt();
        }
    }
}
