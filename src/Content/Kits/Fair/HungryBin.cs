/*
 * Builds a bin that removes idle things lying in front of it and chews each time one goes. AddTo
 * sets up two actor sources, one for whatever stands in a box before the mouth and one for loose
 * things by their traits, and combines them on the menu object. The destroying activity reads that
 * combined source and removes what it gives after a delay. Munches listens to the same source and
 * moves the lid when a thing is destroyed, so removal and animation are tied only through the
 * menu.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using quillory.bulkavalorix.castingSystem;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A bin with an appetite: whatever is left lying before its mouth is gone a moment later. Place it where there is always more.</summary>
public static class HungryBin
{
    private const float SecondsOfAppetite = 1;

    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject bin = Shape(colors.Frame, colors.Trim).AddTo(scene, place);
        bin.AnswerTouch("sfx_squeak");
        // The box is centred 1.7 in front and is 4 deep, so it covers z from -3.7 to 0.3 and x
        // from -1.1 to 1.1 around the bin.
        SceneObject before = new("Before its mouth", bin.Transform, new Vector3(0, 0.9f, -1.7f)) { Layer = Layers.IgnoreRays };
        MonoArea area = before.Add<MonoArea>(it =>
            it.areaCollider = before.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2.2f, 2.4f, 4), true)));
        before.Add<AreaBasedActorSource>(it => it.area = area);
        SceneObject lying = new("Lying about", bin.Transform);
        // A thing that is carried, pegged or already served lacks the right traits, so holding it
        // before the mouth does not feed it to the bin.
        lying.Add<TraitBasedActorSource>(it =>
            (it.mustHaveTraits, it.cantHaveTraits) = ([Traits.Thing, Traits.Idle], [Traits.InAir, Traits.Pegged, Traits.Served]));
        SceneObject menu = new("Menu", bin.Transform);
        menu.Add<AndActorSourceDecorator>(it => it.actorSourceObjects = [before, lying]);
        // The activity names its own object as the source, so it has to sit on the object that
        // carries the combining decorator.
        menu.Add<DestroyActorDelayActivity>(it =>
        {
            (it.delay, it.actorSourceObject) = (SecondsOfAppetite, menu);
            it.mappings.Add(new() { trait = Traits.Thing, destructionParticle = Particles.DustPuff.Get<ParticleSystem>(), soundGroup = "sfx_gulp" });
        });
        bin.Add<Munches>(it => (it.menu, it.jaw) = (menu, bin.Find("Lid")!.Transform));
        return bin;
    }

    private static Model Shape(Color fur, Color lid) => new("Hungry bin", make =>
    {
        make.Turned([new(0.5f, 0), new(0.62f, 0.95f)], default, fur, round: 0.08f);
        make.Ball(new Vector3(0.56f, 0.16f, 0.56f), new Vector3(0, 0.95f, 0), Bright.Ink);
        make.Ball(new Vector3(0.3f, 0.08f, 0.26f), new Vector3(0, 1.02f, -0.3f), Bright.Pink);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(new Vector3(0.2f, 0.12f, 0.26f), new Vector3(side * 0.3f, 0.05f, -0.42f), lid);
            make.Tube([new(side * 0.56f, 0.6f, 0), new(side * 0.86f, 0.46f, -0.15f), new(side * 0.8f, 0.3f, -0.4f)], 0.08f, fur);
            make.Turned([new(0.07f, 0), new(0.01f, 0.14f)], new Vector3(side * 0.28f, 0.96f, -0.5f), Bright.White, round: 0.015f, sides: 10);
        }

        // The part's origin is the hinge at the back rim. Everything inside is tilted by 42
        // degrees, so the lid stands open while the part's own rotation is zero.
        make.Part("Lid", new Vector3(0, 1, 0.55f), top =>
        {
            top.Within(default, new Vector3(42, 0, 0), () =>
            {
                top.Ball(new Vector3(0.66f, 0.24f, 0.62f), new Vector3(0, 0.05f, -0.55f), lid);
                foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                {
                    top.Ball(0.2f, new Vector3(side * 0.24f, 0.16f, -1.06f), Bright.White);
                    top.Ball(new Vector3(0.08f, 0.07f, 0.1f), new Vector3(side * 0.21f, 0.02f, -1.2f), Bright.Ink);
                }
            });
        });
        make.Obstacle(new Vector3(1.2f, 1, 1.2f), default);
    });
}

/// <summary>Shuts its mouth over each thing that vanishes.</summary>
internal sealed class Munches : Component
{
    /// <summary>
    /// Cancels the 42 degree tilt built into the lid: 42 - 42 = 0 is shut, and a third of it, -14,
    /// leaves the mouth 28 degrees open.
    /// </summary>
    private const float ShutDegrees = -42;

    /// <summary>Carries the source of what is eaten.</summary>
    [Required] public SceneObject? menu;
    [Required] public Transform? jaw;

    protected override void OnStart() => menu!.Get<IActorSource>()!.WhileGiven(this, thing => thing.OnDestroyed.Subscribe(_ => Munch()));

    private void Munch()
    {
        // A second thing can vanish in the middle of a bite. Stopping the running tweens lets the
        // new bite start from the present angle instead of two sequences pulling at one jaw.
        jaw!.KillTweens();
        new TweenSequence()
            .Append(jaw!.RotateLocalTo(new Vector3(ShutDegrees, 0, 0), 0.12f))
            .Append(jaw!.RotateLocalTo(new Vector3(ShutDegrees / 3, 0, 0), 0.12f))
            .Append(jaw!.RotateLocalTo(new Vector3(ShutDegrees, 0, 0), 0.12f))
            .Append(jaw!.RotateLocalTo(Vector3.Zero, 0.5f).Ease(Ease.OutBack));
        Transform.PunchScale(new Vector3(0.1f, -0.08f, 0.1f), 0.5f, vibrato: 5);
    }
}
