/*
 * Builds in code the water gun, the shot that flies from it and the brick that it is shot at.
 * AddTo and HangUp both start from the same gun model, one for a hero and one for a peg in the
 * scene. MakeShot and MakeTarget put together objects, colliders and bodies and fill the fields of
 * the component that they return. On a hero's gun, PointsAtLine then tilts the visible part from
 * frame to frame, depending on whether the hero has the trait AimingRight.
 */
namespace Bravonauts.Places.Funfair;

/// <summary>What the heroes hold, what comes out of it, and the bricks that it is for.</summary>
internal static class WaterGun
{
    /// <summary>The anchor from which the water comes.</summary>
    public const string Muzzle = "shoot";

    /// <summary>Units a second.</summary>
    private const float ShotSpeed = 14;

    /// <summary>A tank as round as a bubble, and a trumpet for a barrel. It looks ahead and up.</summary>
    private static readonly Model Gun = new("Water gun", static make => make.Within(new Vector3(0, 0.3f, 0), new Vector3(34, 0, 0), () =>
    {
        make.Ball(new Vector3(0.17f, 0.19f, 0.22f), new Vector3(0, 0.17f, 0.1f), SquirtLook.Water);
        make.Rod(new Vector3(0, 0, 0.24f), new Vector3(0, 0, -0.3f), 0.11f, SquirtLook.Sunset);
        // The pairs are radius and height. Starting and ending at radius 0 closes the shape, and
        // the step from 0.07 to 0.15 makes the bell.
        make.Turned([new(0, 0), new(0.07f, 0), new(0.15f, 0.2f), new(0.15f, 0.25f), new(0, 0.25f)], new Vector3(0, 0, -0.28f), Bright.Sun,
            new Vector3(-90, 0, 0), round: 0.03f, sides: 20);
        make.Rod(new Vector3(0, -0.06f, 0.1f), new Vector3(0, -0.32f, 0.16f), 0.07f, SquirtLook.Sunset);
        make.Ball(0.06f, new Vector3(0, 0.38f, 0.1f), Bright.Sun);
    }));

    private static readonly Model Pegs = new("Clothes pegs", static make =>
    {
        make.IsOffGround = true;
        foreach (float side in (ReadOnlySpan<float>)[-0.42f, 0.42f])
        {
            make.Block(new Vector3(0.11f, 0.42f, 0.1f), new Vector3(side, 0.3f, -0.07f), Bright.Honey, new Vector3(-6, 0, 0), round: 0.04f);
            make.Block(new Vector3(0.11f, 0.42f, 0.1f), new Vector3(side, 0.3f, 0.07f), Bright.Toffee, new Vector3(6, 0, 0), round: 0.04f);
        }
    });

    public static MonoActor AddTo(Scene scene, MonoActor hero)
    {
        SceneObject gun = Thing.Make(Gun);
        // A child of the gun itself and not of the part that PointsAtLine turns, so the water
        // keeps its starting point however far the look is raised.
        SceneObject muzzle = new("Muzzle", gun.Transform, new Vector3(0, 0.62f, 0.45f));
        gun.Get<AnchoringComponent>()!.positions[Muzzle] = new PegProperties { pegTransform = muzzle.Transform };
        gun.Transform.Position = hero.Transform.Position + new Vector3(0.5f, 0, 0);
        // The first child of Body is handed over as the look. The gun's own transform stays out of
        // the tilt.
        gun.Add<PointsAtLine>(it => (it.hero, it.look) = (hero, gun.Find("Body")!.Transform.Children.First()));
        scene.Add(gun);
        return gun.Get<MonoActor>()!;
    }

    /// <summary>One more, which dries on the line.</summary>
    public static void HangUp(Scene scene, Vector3 place)
    {
        SceneObject gun = Thing.Make(Gun);
        gun.Add<HeardWhenTouched>(static it => it.soundGroup = "sfx_squirt");
        scene.Add(gun);
        gun.Transform.Position = place;
        gun.Add<StartPegged>(it => it.startingPeg = scene.Create("Clothes peg", place).Add<MonoSnapPeg>(peg => peg.allowsProps = false));
    }

    /// <summary>
    /// Takes no scene, unlike the methods for guns, so placing the shot is up to the caller.
    /// </summary>
    public static TargetPracticeProjectile MakeShot(Squirts squirts)
    {
        // Fingers reach through it.
        var shot = new SceneObject("Squirt") { Layer = Layers.IgnoreRays };
        // The drops need an object of their own because a layer belongs to a whole object: the
        // shot ignores rays, while the jet has to be on the layer of WaterCanvas.
        var jet = new SceneObject("Jet", shot.Transform) { Layer = Layers.Named(WaterCanvas.Layer) };
        // At ShotSpeed, 11 drops a unit make 154 a second, and 20 more come by time. With the
        // longest life of 0.42 seconds that is about 73 alive at once, plus 5 from the burst,
        // which stays under the maximum of 120.
        ParticleSystem water = jet.Add<ParticleSystem>(static it =>
        {
            (it.SharedMaterial, it.loops, it.maximum) = (EffectPictures.Soft, true, 120);
            (it.ratePerUnit, it.ratePerSecond, it.bursts) = (11, 20, [new ParticleBurst(5)]);
            it.spread = (0, 180);
            it.radius = (0, 0.05f);
            it.speed = (0, 0.5f);
            it.gravity = 0.35f;
            (it.lifetime, it.size) = ((0.2f, 0.42f), (0.34f, 0.6f));
            it.sizeOverLife = Curve.Through((0, 1), (0.5f, 0.8f), (1, 0.1f));
        });
        SphereCollider ball = shot.Add<SphereCollider>(static it => (it.Radius, it.isFast) = (0.2f, true));
        shot.Add<Body>(static it => it.isKinematic = true);
        return shot.Add<TargetPracticeProjectile>(it =>
        {
            it.projectileImpact = Particles.Splash;
            it.myCollider = ball;
            it.particles = water;
            it.squirts = squirts;
            it.speed = ShotSpeed;
        });
    }

    /// <summary>
    /// Three levels, so that three movements do not disturb each other: the target slides, Hanging
    /// wiggles and is squeezed, and the brick falls once DestroyIt has taken it off its parent. The
    /// target's Body and touch input, and the brick's Body, must exist when TargetPracticeTarget
    /// wakes, because it looks them up there.
    /// </summary>
    public static TargetPracticeTarget MakeTarget()
    {
        var target = new SceneObject("Brick on the line") { Layer = Layers.Named("Touch") };
        target.Add<BoxCollider>(static box => (box.Size, box.IsTrigger) = (new Vector3(1.6f, 1.2f, 0.9f), true));
        target.Add<Body>(static body => body.isKinematic = true);
        target.Add<TouchInputComponent>();
        target.Add<HeardWhenTouched>(static it => it.soundGroup = "sfx_boing_small");
        var hanging = new SceneObject("Hanging", target.Transform);
        var brick = new SceneObject("Brick", hanging.Transform) { Layer = Layers.IgnoreRays };
        // Centre -0.09 and height 0.92 reach from -0.55 to 0.37. That holds the block of
        // MakeBrick, from -0.53 to 0.27, and 0.1 above it, where its pegs begin.
        brick.Add<BoxCollider>(static box => (box.Center, box.Size) = (new Vector3(0, -0.09f, 0), new Vector3(1.56f, 0.92f, 0.56f)));
        brick.Add<Body>(static body => body.isKinematic = true);
        brick.Add<CollisionSoundTrigger>(it => it.audioTransform = brick.Transform);
        SceneObject hook = Pegs.Make(hanging.Transform);
        return target.Add<TargetPracticeTarget>(it =>
        {
            (it.hanging, it.targetBrick, it.hook) = (hanging.Transform, brick, hook);
            // A look for each colour is built under the brick. On waking, the target picks one at
            // random and switches the others off.
            it.looks = [.. SquirtLook.Bricks.Select(color => MakeBrick(color).Make(brick.Transform))];
            // Children of the target, so they slide along with it but do not wiggle. They lie
            // outside its touch box, which ends 0.8 to the side and 0.6 below: the upper two are
            // 1.2 aside, the lower two 0.9 down.
            it.missPositions = [.. ((Vector3[])[new(-1.2f, 0.1f, 0), new(1.2f, 0.1f, 0), new(-0.9f, -0.9f, 0), new(0.9f, -0.9f, 0)])
                .Select(at => new SceneObject("Beside", target.Transform, at).Transform)];
        });
    }

    /// <summary>It dries, and enjoys the view.</summary>
    private static Model MakeBrick(Color color) => new("Hanging brick", make =>
    {
        make.IsOffGround = true;
        make.Block(new Vector3(1.56f, 0.8f, 0.56f), new Vector3(0, -0.53f, 0), color, round: 0.1f);
        make.Pegs(3, 1, new Vector3(0, 0.27f, 0), color);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(new Vector3(0.14f, 0.18f, 0.05f), new Vector3(side * 0.27f, -0.02f, -0.28f), Bright.White);
            make.Ball(new Vector3(0.07f, 0.1f, 0.03f), new Vector3(side * 0.255f, -0.06f, -0.325f), Bright.Ink);
            make.Ball(new Vector3(0.11f, 0.07f, 0.02f), new Vector3(side * 0.56f, -0.23f, -0.28f), Color.Lerp(color, Bright.White, 0.4f));
        }

        make.Tube([new(-0.16f, -0.26f, -0.29f), new(0, -0.34f, -0.3f), new(0.16f, -0.26f, -0.29f)], 0.035f, Bright.Ink);
    });
}

/// <summary>While its hero waits with his face to the child, his gun already points up to the bricks behind him.</summary>
internal sealed class PointsAtLine : Component
{
    /// <summary>In degrees, above where it points in a hand that aims.</summary>
    private const float Raised = 48;
    /// <summary>
    /// The whole way of 48 degrees takes 0.2 seconds.
    /// </summary>
    private const float DegreesPerSecond = 240;

    [Required] public MonoActor? hero;

    /// <summary>What one sees of the gun. It turns about its middle.</summary>
    [Required] public Transform? look;

    /// <summary>
    /// The pose at rest, read once. Turn starts from it each time, so small errors cannot add up
    /// over many frames.
    /// </summary>
    private Vector3 place;
    private Quaternion turn;
    private Vector3 grip;
    /// <summary>
    /// Equal to the wanted angle of a hero who is not aiming, so OnUpdate has nothing to do at
    /// first and OnStart has to call Turn itself.
    /// </summary>
    private float raised = Raised;

    protected override void OnStart()
    {
        (place, turn) = (look!.LocalPosition, look.LocalRotation);
        // The height alone is taken from the anchor "hold", which must be there by now. With x and
        // z at 0 the gun tips about its own middle.
        grip = new Vector3(0, Get<AnchoringComponent>()!.positions["hold"].pegTransform!.LocalPosition.Y, 0);
        Turn();
    }

    protected override void OnUpdate()
    {
        float wanted = hero!.Has(Traits.AimingRight) ? 0 : Raised;
        if (raised != wanted)
        {
            float step = DegreesPerSecond * Time.Delta;
            // Clamping the rest of the way prevents overshooting. In a frame of 0.016 seconds the
            // step is 3.84 degrees; if just 2 are left, 2 are taken, and the turning stops until
            // the trait changes.
            raised += Math.Clamp(wanted - raised, -step, step);
            Turn();
        }
    }

    private void Turn()
    {
        // The place is turned about the grip and not about the origin, or the gun would slide out
        // of the hand. The tilt goes before the old rotation in the product, so it acts in the
        // parent's space. At raised 0 both come out as they were at the start.
        Quaternion up = Rotations.FromEuler(-raised, 0, 0);
        look!.LocalPosition = grip + Vector3.Transform(place - grip, up);
        look.LocalRotation = up * turn;
    }
}
