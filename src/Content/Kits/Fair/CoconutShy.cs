/*
 * Builds a throwing booth with two nuts, a teaser in a barrel and a basket of yarn. The nuts and
 * the teaser are marked as targets, and a throwing activity on the booth brings balls and targets
 * together. Hits are answered in two ways: a nut watches its own collider and tips over, while
 * humanoids are handled by a reaction to props. The Throwable trait links it all, since the
 * basket's balls carry it and both reactions and the clearing away look for it.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Two coconuts on posts and somebody cheeky in a barrel between them. Whoever holds a ball of yarn throws it at what is tapped; more of
/// them are in the basket.
/// </summary>
public static class CoconutShy
{
    /// <summary>
    /// Its length also sets the number of places in the basket, but their positions are laid out
    /// for three.
    /// </summary>
    private static readonly Model[] Yarn = [Toys.OrangeYarn, Toys.MintYarn, Toys.LemonYarn];

    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors, Figure cheeky)
    {
        OlderAbilities.AddTo(scene);
        SceneObject shy = Shape(colors.Frame, colors.Trim).AddTo(scene, place);
        shy.Add<MonoTargetService>();
        shy.Add<TouchInputComponent>();
        shy.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_knock", new Vector3(0.02f, -0.06f, 0.02f)));
        shy.Add<TouchedAsSeen>();
        // These must be the names Shape gives the two parts, or the lookup finds nothing.
        foreach (string name in (string[])["Left nut", "Right nut"])
        {
            SceneObject nut = shy.Find(name)!;
            TipsOver tips = nut.Add<TipsOver>();
            MakeTarget(nut, new Vector3(0, 0.75f, 0), 0.42f);
            nut.Add<FallsWhenHit>(it => it.tips = tips);
            nut.Add<AnswersTouch>();
        }

        MonoActor teaser = scene.AddGuest(cheeky, place.At.X, place.At.Z);
        // A radius of zero means that the teaser gets neither a collider nor a touch input here,
        // just the target mark.
        MakeTarget(teaser.SceneObject, default, radius: 0);
        // Holds the teaser at the spot inside the barrel. It lies at 0.34 and the barrel's rim at
        // 0.82, so about the lowest 0.48 of him is hidden.
        new SceneObject("Barrel", shy.Transform).Add<StaysPut>(it => (it.actor, it.place) = (teaser, shy.Find("Barrel place")!.Transform));

        SceneObject basket = Basket(colors.Frame, colors.Trim).AddTo(scene, place.Beside(-1.7f, 0, -2.1f));
        basket.Serve([.. Yarn.Select(yarn => Thing.Make(yarn, Traits.Throwable, Traits.Bouncy))]);
        basket.AnswerTouch("sfx_boing_small");
        shy.Add<ThrowPropActivity>(it => (it.explosionParticles, it.hitSoundGroup) = (Particles.DustPuff.Get<ParticleSystem>(), "sfx_vanish"));
        SceneObject hits = new("Hits", shy.Transform);
        // The nuts are no humanoids and so aren't covered here; they have FallsWhenHit instead.
        hits.Add<TraitBasedActorSource>(it => it.mustHaveTraits.Add(Traits.Humanoid));
        hits.Add<ReactToHitByPropActivity>(it => it.propMustHaveTraits.Add(Traits.Throwable));
        AddCleaning(scene, shy);
        return shy;
    }

    /// <summary>What lies about for a while vanishes: the basket has more.</summary>
    private static void AddCleaning(Scene scene, SceneObject shy)
    {
        SceneObject left = new("Left balls", shy.Transform);
        // Picks balls that lie idle. Those pegged, served or in the air are left out, so that none
        // vanishes from the basket or in mid-flight.
        left.Add<TraitBasedActorSource>(it =>
            (it.mustHaveTraits, it.cantHaveTraits) = ([Traits.Throwable, Traits.Idle], [Traits.Pegged, Traits.Served, Traits.InAir]));
        // Takes its actors from the source on this same object, which is why that is added first.
        left.Add<quillory.bulkavalorix.castingSystem.DestroyActorDelayActivity>(it =>
        {
            (it.delay, it.actorSourceObject) = (12, left);
            it.mappings.Add(new()
            {
                trait = Traits.Throwable,
                destructionParticle = Particles.DustPuff.Get<ParticleSystem>(),
                soundGroup = "sfx_vanish"
            });
        });
    }

    /// <summary>
    /// Marks an object as something to throw at. A radius above zero also makes it solid to touch
    /// and puts the aiming point at the given middle; with zero the middle is ignored and the aim
    /// is 1 above the object's origin.
    /// </summary>
    private static void MakeTarget(SceneObject target, Vector3 middle, float radius)
    {
        if (radius > 0)
        {
            target.Add<SphereCollider>(ball => (ball.Center, ball.Radius) = (middle, radius));
            target.Add<TouchInputComponent>();
        }

        target.Add<MonoTarget>(it => it.middle = radius > 0 ? middle : new Vector3(0, 1, 0));
    }

    private static Model Shape(Color frame, Color stripes) => new("Coconut shy", make =>
    {
        // Half the distance between the two poles; the counter and the awning are measured from
        // it.
        const float half = 2;
        make.Block(new Vector3(2 * half + 0.3f, 0.24f, 0.7f), default, frame);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Rod(new Vector3(side * half, 0, 0.45f), new Vector3(side * half, 3.1f, 0.45f), 0.07f, frame);
            make.Can(0.16f, 0.75f, new Vector3(side * 1.25f, 0.2f, 0), stripes, round: 0.05f);
            // The nut stands on its post, whose foot is at 0.2 and whose height is 0.75, hence
            // 0.95. It is a part of its own so that it can tip without the booth.
            make.Part(side < 0 ? "Left nut" : "Right nut", new Vector3(side * 1.25f, 0.95f, 0), nut => AddNut(nut, stripes));
        }

        for (int i = 0; i < 9; i++)
        {
            Color color = i % 2 == 0 ? stripes : Bright.White;
            // Nine strips share a width of 4.2, about 0.47 each. Strip 0 is centred at -1.87,
            // strip 4 at 0 and strip 8 at 1.87, and with an odd number both ends get the same
            // colour.
            float x = (i - 4) * (2 * half + 0.2f) / 9;
            make.Block(new Vector3((2 * half + 0.2f) / 9, 0.1f, 1.1f), new Vector3(x, 2.95f, 0.25f), color, new Vector3(-16, 0, 0), round: 0.03f);
            // A scallop below the front edge of the strip, in the strip's colour.
            make.Cutout(Outlines.Ellipse(0.23f, 0.2f, 14), 0.07f, new Vector3(x, 2.78f, -0.29f), color, round: 0.025f);
        }

        make.Can(0.52f, 0.62f, new Vector3(0, 0.2f, 0), Bright.Toffee, round: 0.1f);
        make.Can(0.545f, 0.08f, new Vector3(0, 0.3f, 0), frame, round: 0.03f);
        make.Can(0.545f, 0.08f, new Vector3(0, 0.64f, 0), frame, round: 0.03f);
        make.Spot("Barrel place", new Vector3(0, 0.34f, 0));
        make.Obstacle(new Vector3(2 * half + 0.4f, 0.8f, 0.9f), default);
    });

    private static void AddNut(ModelBuilder make, Color hat)
    {
        // The face is laid out from this point, with its front towards negative Z.
        Vector3 middle = new(0, 0.36f, 0);
        make.Ball(new Vector3(0.36f, 0.4f, 0.34f), middle, Bright.Chocolate);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(new Vector3(0.1f, 0.12f, 0.05f), middle + new Vector3(side * 0.13f, 0.06f, -0.3f), Bright.White);
            // Further forward than the whites, or they would be buried in them, and a little
            // closer together.
            make.Ball(new Vector3(0.045f, 0.06f, 0.03f), middle + new Vector3(side * 0.12f, 0.05f, -0.345f), Bright.Ink);
        }

        make.Tube([middle + new Vector3(-0.13f, -0.12f, -0.31f), middle + new Vector3(0, -0.2f, -0.32f),
            middle + new Vector3(0.13f, -0.12f, -0.31f)], 0.025f, Bright.Rose);
        make.Can(0.2f, 0.14f, new Vector3(0, 0.72f, 0), hat, new Vector3(0, 0, 8), round: 0.04f);
        make.Can(0.32f, 0.04f, new Vector3(0, 0.7f, 0), hat, new Vector3(0, 0, 8), round: 0.02f);
    }

    private static Model Basket(Color frame, Color rim) => new("Ball basket", make =>
    {
        make.Turned([new(0.42f, 0), new(0.62f, 0.42f)], default, frame, round: 0.06f);
        make.Can(0.66f, 0.1f, new Vector3(0, 0.4f, 0), rim, round: 0.045f);
        for (int i = 0; i < Yarn.Length; i++)
        {
            // Three places in a triangle: x is -0.36, 0 and 0.36, with the middle one brought
            // forward to -0.22.
            make.Spot($"Place {i + 1}", new Vector3((i - 1) * 0.36f, 0.45f, i == 1 ? -0.22f : 0.12f));
        }

        make.Obstacle(new Vector3(1.1f, 0.5f, 1.1f), default);
    });
}

/// <summary>Tips over when something flies into it.</summary>
public sealed class FallsWhenHit : Component
{
    [Required] public TipsOver? tips;

    /// <summary>
    /// Other things may enter the collider too, so it has to be an actor with the Throwable trait;
    /// something without an actor compares null with true and is passed over. The object needs an
    /// ITarget by the time this starts.
    /// </summary>
    protected override void OnStart() =>
        Get<ITarget>()!.MyCollider.TriggerEnter.Where(static other => other.Get<IActor>()?.Has(Traits.Throwable) == true).Subscribe(_ =>
    {
        Particles.Stars.Spawn(Get<ITarget>()!.ReferencePoint, Quaternion.Identity);
        tips!.Tip();
    }).AddTo(this);
}
