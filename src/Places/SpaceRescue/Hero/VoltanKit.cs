/*
 * Builds Voltan from his figure and connects everything he needs before he enters the scene. AddTo
 * creates the boots and muzzle flashes as scene objects of their own, while gimbal, muzzles, gem
 * and spanner hang on his figure. Fingers reach him through two handlers, one on his body and one
 * for the space around him, which share SpacePointerDown and SpacePointerUp. The scene must
 * already hold its camera when AddTo is called, because the flashes look for it.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Voltan as he flies through space: with jets under his boots, light in his hands, and a spanner on his back.</summary>
internal static class VoltanKit
{
    /// <summary>
    /// Built once and shared by all projectiles made here, however often AddTo runs.
    /// </summary>
    private static readonly Model Blast = LightBlast.Ball(0.14f, Jets.Flame);

    /// <param name="space">Feels the fingers that lead him.</param>
    public static Voltan AddTo(Scene scene, InputHandler space)
    {
        SceneObject made = CommandedFigure.Make<Voltan>(Heroes.Voltan);
        SpaceFigures.Prepare(made);
        JetBootsFlyingAgent boots = AddBoots(scene);
        Transform gimbal = AddGimbal(made);
        SceneObject left = made.Find(Skeleton.HandLeft)!;
        SceneObject right = made.Find(Skeleton.HandRight)!;
        Voltan voltan = made.Get<Voltan>()!;
        (voltan.jetBootsFlyingAgent, voltan.jetBootsHelperGimbal, voltan.flightModeInputHandler) = (boots, gimbal, space);
        voltan.guidingStar = SkyToys.AddGuideTo(scene);
        voltan.blastProjectile = MakeProjectile();
        (voltan.leftHandBlasterRef, voltan.rightHandBlasterRef) = (AddMuzzle(left), AddMuzzle(right));
        (voltan.leftHandBlasterLight, voltan.rightHandBlasterLight) =
            (AddFlash(scene, voltan.leftHandBlasterRef), AddFlash(scene, voltan.rightHandBlasterRef));
        // Gem and spanner share the right hand; Voltan.OnWake puts both out of use, so he starts
        // with neither shown there.
        voltan.heldWishgem = WishgemKit.AddShown(right.Transform);
        voltan.spanner = Tools.Spanner.Make(right.Transform, new Vector3(0, -0.1f, 0.05f), scale: 1.3f);
        voltan.spanner.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        // On his body only a drag leads him, so a plain tap stays a click and goes to his
        // activity. In open space, below, the mere press already counts.
        voltan.bodyInputHandler = made.Add<InputHandler>(finger =>
        {
            finger.onPointerClick.Call(voltan, static (it, data) => it.HandlePointerClick(data));
            finger.onDragBegin.Call(voltan, static (it, data) => it.SpacePointerDown(data));
            finger.onDragEnd.Call(voltan, static (it, data) => it.SpacePointerUp(data));
        });
        made.Add<TriggerHandler>(trigger => trigger.TriggerEnterEvent.Call(voltan, static (it, other) => it.HandleTriggerEnter(other)));
        space.onPointerDown.Call(voltan, static (it, data) => it.SpacePointerDown(data));
        space.onPointerUp.Call(voltan, static (it, data) => it.SpacePointerUp(data));
        // Comes last: Voltan.OnWake reaches for the blaster lights, the gem and the spanner, which
        // must be set by then.
        scene.Add(made);
        return voltan;
    }

    /// <summary>Turns his body about its middle, whatever the boots do.</summary>
    private static Transform AddGimbal(SceneObject made)
    {
        // The Animator marks the model's root. Only the model goes under the gimbal, so turning
        // the gimbal leaves the figure's own transform alone.
        Transform model = made.GetInChildren<Animator>(includeInactive: true)!.Transform;
        Transform gimbal = new SceneObject("Gimbal", made.Transform, new Vector3(0, Voltan.BootsHeight, 0)).Transform;
        model.SetParent(gimbal);
        return gimbal;
    }

    private static JetBootsFlyingAgent AddBoots(Scene scene)
    {
        SceneObject boots = scene.Create("Jet boots");
        // The peg lies as far below the boots' origin as the gimbal lies above the figure's root.
        // With his root at the peg, the gimbal therefore meets the origin: -BootsHeight +
        // BootsHeight = 0.
        SnapPeg peg = new SceneObject("Peg", boots.Transform, new Vector3(0, -Voltan.BootsHeight, 0))
            .Add<SnapPeg>(it => (it.IsActive, it.pegHeight) = (false, 0));
        JetBootsFlyingAgent agent = boots.Add<JetBootsFlyingAgent>(it => it.snapPeg = peg);
        agent.upperEnd = new SceneObject("Upper end", boots.Transform, new Vector3(0, Voltan.BootsHeight, 0)).Transform;
        agent.loopSource = Jets.AddSound(boots);
        // Left and right go into both lists in the same turn, so one index means the same foot in
        // trails and jetParticleSystems.
        foreach (float side in (ReadOnlySpan<float>)[-0.14f, 0.14f])
        {
            SceneObject foot = new("Jet", peg.Transform, new Vector3(side, 0, 0));
            agent.trails.Add(foot.Add<TrailRenderer>(trail =>
            {
                trail.SharedMaterial = EffectPictures.Beam;
                trail.addsLight = true;
                trail.lifetime = 0.9f;
                // No trail is drawn until something switches it on.
                trail.isEmitting = false;
                trail.startWidth = 0.34f;
                trail.endWidth = 0.05f;
                trail.startColor = Jets.Flame.WithAlpha(0.75f);
                trail.endColor = SpaceLook.Apricot.WithAlpha(0);
            }));
            agent.jetParticleSystems.Add(Jets.AddTo(foot, SpaceLook.Apricot));
        }

        return agent;
    }

    private static Transform AddMuzzle(SceneObject hand)
    {
        Transform muzzle = new SceneObject("Muzzle", hand.Transform, new Vector3(0, -0.12f, 0)).Transform;
        // A quarter turn about X lays the muzzle's Z axis along the hand's Y axis, the line on
        // which it is set off.
        muzzle.LocalEulerAngles = new Vector3(90, 0, 0);
        return muzzle;
    }

    private static Billboard AddFlash(Scene scene, Transform muzzle)
    {
        SceneObject flash = scene.Create("Muzzle flash");
        flash.Add<SpriteRenderer>(it => (it.sprite, it.size, it.color) = (new Sprite(EffectPictures.Glow.MainTexture!), Vector2.One, Jets.Flame));
        // Single throws unless the scene has exactly one camera, counting inactive ones. The flash
        // isn't a child of the muzzle; it gets it as a reference.
        return flash.Add<Billboard>(it =>
            (it.refTransform, it.lookAtTransform, it.offset) =
                (muzzle, scene.FindAll<Camera>(includeInactive: true).Single().Transform, 0.2f));
    }

    private static BlastProjectile MakeProjectile()
    {
        var made = new SceneObject("Blast");
        // The ball is made under the projectile's own transform, so it moves along with it.
        // Nothing here adds the projectile to the scene; AddTo only hands it to Voltan.
        return made.Add<BlastProjectile>(it => (it.look, it.trails) = (Blast.Make(made.Transform), [LightBlast.AddTail(made, Jets.Flame)]));
    }
}
