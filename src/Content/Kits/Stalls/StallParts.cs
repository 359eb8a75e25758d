using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.SceneServices;
using Bravonauts.Seats;
using Bravonauts.Stalls;

namespace Bravonauts.Content.Kits;

/// <summary>What all stalls have: a row to wait in, somebody behind the counter, and nothing left lying about.</summary>
internal static class StallParts
{
    private const float SecondsToLie = 14;

    /// <summary>Something that a stall gives away.</summary>
    public static MonoActor Ware(Model model, params ReadOnlySpan<Trait> traits) => Thing.Make(model, [Traits.Ware, .. traits]).Get<MonoActor>()!;

    /// <param name="first">Where one is served, as the stall sees it. The others wait to its right.</param>
    public static ActorQueue AddQueue(SceneObject stall, Vector3 first, int places = 3)
    {
        SceneObject queue = new("Queue", stall.Transform, first);

        // They look at the stall, and the child sees their faces.
        Vector3 towards = new(-1, 0, -0.55f);
        return queue.Add<ActorQueue>(it =>
        {
            for (int i = 0; i < places; i++)
            {
                Transform spot = new SceneObject("Place", queue.Transform, new Vector3(i * 1.05f, 0, -i * 0.3f)).Transform;
                spot.LocalRotation = Rotations.Look(towards);
                it.spots.Add(new QueueSpot { transform = spot });
            }
        });
    }

    /// <summary>Lets a thing lie on the spot "Counter", where customers and fingers can take it.</summary>
    public static MonoSnapPeg AddCounter(SceneObject stall, Transform approach)
    {
        MonoSnapPeg counter = PlaySetHandling.AddPeg(stall.Find("Counter")!.Transform, whileThere: null);
        (counter.peggedTrait, counter.overrideApproachPos) = (Traits.Served, approach);
        counter.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        return counter;
    }

    /// <summary>Somebody on the spot "Seller", who stays there.</summary>
    public static MonoActor AddSeller(Scene scene, SceneObject stall, Figure figure)
    {
        SceneObject seller = CastFigure.Make(figure with { Traits = [.. figure.Traits, Traits.Resident] });
        seller.Transform.Position = stall.Find("Seller")!.Transform.Position;
        scene.Add(seller);
        return seller.Get<MonoActor>()!;
    }

    /// <summary>Friends who have a free hand and time.</summary>
    public static SceneObject Customers(Scene scene) => scene.Carrier<TraitBasedActorFilter>(who =>
        (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid, Traits.Idle], [Traits.HoldingItem, Traits.Villain, Traits.InAir]));

    /// <summary>Friends who have a free hand, also those who stroll by.</summary>
    public static SceneObject FreeHands(Scene scene) => scene.Carrier<TraitBasedActorFilter>(who =>
        (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid], [Traits.HoldingItem, Traits.Fetching, Traits.Villain, Traits.InAir]));

    /// <summary>Whoever is put down before a stall joins the queue, and what is left lying about vanishes.</summary>
    public static void AddManners(Scene scene, SceneObject stall, SceneObject queue, Vector3 front)
    {
        queue.OfferToBored();

        // A finger puts everybody down before the stage.
        new SceneObject("Invites", stall.Transform, front - new Vector3(0, 0, 1.6f))
            .Add<TraitOffer>(it => (it.offerableActivity, it.castingMaxDistance) = (queue, 2.4f));
        SceneObject left = new("Left wares", stall.Transform);
        left.Add<TraitBasedActorSource>(it => (it.mustHaveTraits, it.cantHaveTraits) = ([Traits.Ware, Traits.Idle], [Traits.Pegged, Traits.Served]));
        left.Add<DestroyActorDelayActivity>(it =>
        {
            (it.delay, it.actorSourceObject) = (SecondsToLie, left);
            it.mappings.Add(new()
            {
                trait = Traits.Ware,
                destructionParticle = Particles.Sparkle.Get<ParticleSystem>(),
                spawnAnchor = "hold",
                soundGroup = "sfx_poof"
            });
        });
    }
}
