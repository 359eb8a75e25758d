/*
 * Builds the obstacles and sets up the spawner that brings them onto the road. Spinner wraps a
 * model for slipping, MakeRamp makes the one for jumping, and Missile turns a banana from the cast
 * into something to throw. All three get their trigger from AddTrigger, and it has to exist before
 * the activity that is given it.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>What lies on the road: a ramp wherever one is, and in each landscape something of its own.</summary>
internal static class RoadObstacles
{
    private const float SizeOfBanana = 1.9f;

    private static readonly Model Ramp = new("Ramp", make =>
    {
        make.Add(Shapes.Cutout([new(-1.2f, 0), new(1.2f, 0), new(1.2f, 0.85f)], 2.5f, 0.05f, 2), new Vector3(0, 0, 0), RoadLook.Turquoise);
        for (int i = 0; i < 3; i++)
        {
            float x = -0.62f + i * 0.62f;
            // The slope rises 0.85 over 2.4, which is 0.354 per unit or 19.5 degrees. The middle
            // plank, at x = 0, thus lies at 1.2 * 0.354 - 0.01 = 0.415. Whoever changes the wedge
            // has to change both numbers.
            make.Block(new Vector3(0.2f, 0.06f, 2.1f), new Vector3(x, (x + 1.2f) * 0.354f - 0.01f, 0),
                i % 2 == 0 ? RoadLook.Cream : Bright.Sun, new Vector3(0, 0, 19.5f), 0.02f);
        }
    });

    private static readonly Model Barrel = new("Barrel", make =>
    {
        make.Turned([new(0, 0), new(0.36f, 0), new(0.48f, 0.5f), new(0.36f, 1), new(0, 1)], default, Bright.Toffee, round: 0.06f);
        foreach (float y in (ReadOnlySpan<float>)[0.18f, 0.74f])
        {
            make.Can(0.46f, 0.1f, new Vector3(0, y, 0), Bright.Silver, round: 0.02f);
        }
    });

    private static readonly Model Puddle = new("Puddle", make =>
    {
        (make.IsOffGround, make.CastsShadow) = (true, false);
        // Lies above the road's lines at 0.018, and the bright spot a little higher still, so that
        // the flat faces don't share one height.
        make.Lying(Outlines.Ellipse(1.25f, 0.8f), new Vector3(0, 0.03f, 0), Color.FromHex("6FB8DC"));
        make.Lying(Outlines.Ellipse(0.5f, 0.26f), new Vector3(-0.3f, 0.036f, 0.2f), Color.FromHex("A9DCF0"));
    });

    public static void AddTo(Scene scene) => scene.Create("Obstacles").Add<ObstacleSpawner>(it =>
    {
        // Stands in the common list and again in each landscape's. The spawner joins both, so in
        // the canyon it picks from ramp, barrel, ramp and banana: a ramp half of the time.
        SceneObject ramp = MakeRamp();
        it.obstacles = [ramp, Spinner(Banana(), isMovable: true)];
        it.obstacleBiomeMappers =
        [
            new() { biomeTrait = RoadTraits.Canyon, obstacles = [ramp, Spinner(Barrel.Make(), isMovable: true)] },
            new() { biomeTrait = RoadTraits.Forest, obstacles = [ramp, Spinner(Puddle.Make(), isMovable: false)] },
            new() { biomeTrait = RoadTraits.Snow, obstacles = [ramp, Spinner(WinterThings.Snowman.Make(scale: 0.8f), isMovable: true)] },
        ];
    });

    /// <summary>Anything a motorbike can slip on.</summary>
    public static SceneObject Spinner(SceneObject look, bool isMovable)
    {
        var thing = new SceneObject(look.Name);
        look.Transform.SetParent(thing.Transform, keepWorldPose: false);
        Bounds shape = look.Get<MeshRenderer>()!.mesh!.Bounds;
        // At least 1 in each direction and centred no lower than 0.4, so that flat things can be
        // touched too: the puddle, 2.5 by 1.6 and almost without height, gets a box 1 high.
        TouchInputComponent touch = thing.AddTouchBox(new Vector3(0, MathF.Max(0.4f, shape.Center.Y), 0), Vector3.Max(shape.Size, new Vector3(1)));
        thing.Add<AnswersTouch>(it => it.soundGroup = "sfx_boing_small");
        // The same size for every look, so a wide puddle takes hold of a motorbike only near its
        // middle.
        MonoActorColliderTrigger trigger = AddTrigger(thing, new Vector3(1, 1, 1.7f));
        Body body = thing.Add<Body>(it => it.isKinematic = true);
        thing.Add<VehicleSpinningByObstacleActivity>(it =>
        {
            it.trigger = trigger;
            it.touchInputComponent = touch;
            it.rb = body;
            it.isMovable = isMovable;
        });
        return thing;
    }

    /// <summary>What the villain throws: a member of the cast, so that somebody can have it.</summary>
    public static MonoActor Missile()
    {
        SceneObject banana = Thing.Make(Food.Banana);
        banana.Find("Body")!.Transform.LocalScale = new Vector3(SizeOfBanana);
        // Comes before AddTrigger, which adds another BoxCollider that this Get could otherwise
        // meet.
        banana.Get<BoxCollider>()!.Size = new Vector3(1.5f);
        MonoActorColliderTrigger trigger = AddTrigger(banana, new Vector3(1, 1, 1.7f));
        banana.Add<VehicleSpinningByObstacleActivity>(it =>
            (it.trigger, it.touchInputComponent, it.rb) = (trigger, banana.Get<TouchInputComponent>(), banana.Get<Body>()));
        return banana.Get<MonoActor>()!;
    }

    private static SceneObject Banana() => Food.Banana.Make(scale: SizeOfBanana);

    private static SceneObject MakeRamp()
    {
        SceneObject ramp = Ramp.Make();
        ramp.AddTouchBox(new Vector3(0, 0.4f, 0), new Vector3(2.4f, 0.9f, 2.4f));
        ramp.Add<AnswersTouch>(it => it.soundGroup = "sfx_knock");
        MonoActorColliderTrigger trigger = AddTrigger(ramp, new Vector3(1.2f, 1, 2.7f));
        ramp.Add<Body>(it => it.isKinematic = true);
        ramp.Add<VehicleJumpingOnObstacleActivity>(it => (it.trigger, it.jumpVfx) = (trigger, Particles.DustPuff));
        return ramp;
    }

    /// <summary>
    /// Every caller passes a height of 1, so with its centre at 0.5 the box stands on the ground.
    /// The layer is a bit mask, hence the shift.
    /// </summary>
    private static MonoActorColliderTrigger AddTrigger(SceneObject thing, Vector3 size)
    {
        thing.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 0.5f, 0), size, true));
        return thing.Add<MonoActorColliderTrigger>(it => (it.layer, it.DoOnEnterSelf) = (1 << Layers.Named("Actors"), true));
    }
}
