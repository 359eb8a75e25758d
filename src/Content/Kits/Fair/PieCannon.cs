/*
 * Builds a cannon that fires a cupcake at a random idle humanoid in view when tapped. FiresCakes
 * picks a target point, turns the whole cannon and tilts its barrel, and fires once the turn is
 * complete. The cake itself is a template made in AddTo, and each shot is a copy of it. Laughing
 * is handled apart from the shooting: the Hits object watches humanoids and reacts to props with
 * the trait the cake carries.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>Fires cupcakes. It always finds somebody who had been hoping for one.</summary>
public static class PieCannon
{
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject cannon = Shape(colors.Frame, colors.Trim).AddTo(scene, place);

        // Narrower than the barrel is long, or the cakes would burst in it.
        cannon.AddTouchBox(new Vector3(0, 0.7f, 0), new Vector3(1.1f, 1.4f, 1.1f));
        cannon.Add<HeardWhenTouched>();
        SceneObject cake = Thing.Make(Food.Cupcake, Traits.Throwable);
        cake.Add<Bravonauts.Casting.ColliderComponent>();
        // A trigger reports what it meets without pushing it, so a cake does not shove the one it
        // hits.
        cake.Get<BoxCollider>()!.IsTrigger = true;
        cannon.Add<FiresCakes>(it =>
            (it.barrel, it.muzzle, it.cake) =
                (cannon.Find("Barrel")!.Transform, cannon.Find("Barrel")!.Find("Muzzle")!.Transform, cake.Get<MonoActor>()));
        SceneObject hits = new("Hits", cannon.Transform);
        hits.Add<TraitBasedActorSource>(it => it.mustHaveTraits.Add(Traits.Humanoid));
        // Throwable is the link to the cake made above. Without the same trait in both places the
        // shot would land and nobody would laugh.
        hits.Add<ReactToHitByPropActivity>(it => (it.propMustHaveTraits, it.postHitBehaviourDescriptor) = ([Traits.Throwable], Can.Laugh));
        return cannon;
    }

    private static Model Shape(Color barrel, Color wheels) => new("Pie cannon", make =>
    {
        make.Part("Barrel", new Vector3(0, 0.78f, 0), part =>
        {
            part.Turned([new(0.32f, 0), new(0.36f, 0.3f), new(0.3f, 1.1f), new(0.4f, 1.25f)], new Vector3(0, 0, 0.35f), barrel,
                new Vector3(-90, 0, 0), round: 0.06f);
            part.Ball(0.36f, new Vector3(0, 0, 0.35f), barrel);
            part.Can(0.37f, 0.09f, new Vector3(0, 0, -0.1f), Bright.Sun, new Vector3(-90, 0, 0), round: 0.03f);
            part.Can(0.27f, 0.03f, new Vector3(0, 0, -0.9f), Bright.Ink, new Vector3(-90, 0, 0), round: 0.01f);
            // Cakes start here, ahead of the barrel's mouth. The barrel points along negative z,
            // which the aiming relies on.
            part.Spot("Muzzle", new Vector3(0, 0, -1.2f));
        });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Can(0.52f, 0.14f, new Vector3(side * 0.48f, 0.52f, 0), wheels, new Vector3(0, 0, -side * 90), round: 0.05f);
            make.Can(0.16f, 0.2f, new Vector3(side * 0.48f, 0.52f, 0), Bright.Sun, new Vector3(0, 0, -side * 90), round: 0.04f);
        }

        make.Rod(new Vector3(0, 0.5f, 0.1f), new Vector3(0, 0.08f, 1.1f), 0.1f, wheels);
        make.Obstacle(new Vector3(1.1f, 0.5f, 1.1f), default);
    });
}

internal sealed class FiresCakes : BusyActivity
{
    private const float SecondsToAim = 0.35f;
    private const float HeightOfFace = 1.3f;

    private static readonly BasicProjectileBehaviourSo Shot = new() { Name = "Cupcake", speed = 13, hitEffect = Particles.Stars.Get<ParticleSystem>() };

    [Required] public Transform? barrel;
    [Required] public Transform? muzzle;
    [Required] public MonoActor? cake;

    [Inject]
    private readonly Container container = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// Set from the tap until the shot leaves, so further taps cannot start a second turn or a
    /// second shot in the meantime.
    /// </summary>
    private bool isAiming;

    protected override void OnStart() =>
        GetInChildren<ITouchInputComponent>()!.OnPointerClick.Where(_ => !isAiming).Subscribe(_ => Aim()).AddTo(this);

    private void Aim()
    {
        // Chosen afresh at each tap. The last condition keeps only those at least 1 in front of
        // the cannon, so it never turns round to fire behind itself.
        IActor[] friends = [.. CastingService.AllActors.Where(actor => actor.Has(Traits.Humanoid) && actor.Has(Traits.Idle)
            && actor.IsSeenBy(mainCamera) && actor.Place().Z < Transform.Position.Z - 1)];
        isAiming = true;
        // A fixed point, not an actor to follow: somebody who walks on while the cannon turns can
        // be missed. With nobody to choose, the cake goes up and forward from the barrel.
        Vector3 target = friends.Length > 0
            ? Rng.Pick(friends).Place() + new Vector3(0, HeightOfFace, 0) : barrel!.Position + new Vector3(0, 2.5f, -3);
        // Runs from the target back to the barrel, because looking along it turns the cannon's
        // back that way and its muzzle, on negative z, to the target.
        Vector3 way = barrel!.Position - target;
        // Height against level distance. With nobody there, the way is (0, -2.5, 3), which gives a
        // pitch of about -40 degrees, and the barrel is turned by +40 to raise the muzzle.
        float pitch = MathF.Atan2(way.Y, (way with { Y = 0 }).Length()) * 180 / MathF.PI;
        barrel!.RotateLocalTo(new Vector3(-pitch, 0, 0), SecondsToAim);
        // Only the level part turns the cannon, so its wheels stay on the ground and the barrel
        // alone does the tilting.
        Transform.RotateTo(Rotations.Look(way with { Y = 0 }), SecondsToAim).Ease(Ease.OutBack).OnComplete(() => Fire(target));
    }

    private void Fire(Vector3 target)
    {
        isAiming = false;
        barrel!.PunchScale(new Vector3(0.12f, 0.12f, -0.25f), 0.5f, vibrato: 6);
        barrel!.PlaySound("sfx_pop");
        Particles.DustPuff.Spawn(muzzle!.Position, Quaternion.Identity);
        // The muzzle's position is read only now, as aiming has moved it.
        MonoActor shot = cake!.Spawn(muzzle!.Position, Quaternion.Identity);
        TakeIn(shot);

        // Whoever was hit has to notice it first.
        Shot.Make(shot, container).Activate(target).SelectMany(static _ => After.Frames()).Subscribe(_ => shot.DestroyIt());
    }
}
