/*
 * Builds the digging corner of the site: AddTo puts the hole, the digger and the dump truck into
 * the scene and wires them to the components that move them and answer to touches. The order of
 * its calls matters. The arm needs the hole and the truck, the digging activity needs the arm, and
 * the cabin, the prompts and the levers need the digging activity on the digger. Parts of the
 * models are found by their names, so a part renamed in DiggerLooks has to be renamed here too.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Older;

namespace Bravonauts.Places.BuildingSite;

/// <summary>The hole, the digger beside it, the truck behind it, and what comes out of the ground.</summary>
internal static class DiggerCorner
{
    /// <summary>From the middle of the picture.</summary>
    public static readonly Vector3 Hole = SitePlaces.Digger + new Vector3(-4.2f, 0, -1.4f);

    private static readonly Vector3 Digger = SitePlaces.Digger + new Vector3(-1.9f, 0, 1);
    /// <summary>
    /// The middle of the truck, not of its tub. It has to stand above Away, because static fields
    /// are filled in the order in which they are written.
    /// </summary>
    private static readonly Vector3 Parked = SitePlaces.Digger + new Vector3(2.2f, 0, 4);

    /// <summary>Far beside the leftmost picture.</summary>
    private static readonly Vector3 Away = Parked with { X = SitePlaces.Left - 9 };

    /// <summary>Digs until the child finds somebody better.</summary>
    private static readonly Figure Driver =
        Workers.Worker("Tilda", SiteLook.Blue, Bright.Lime, Bright.Grape,
            Extras.Stripe(Bright.White)) with
        { Face = FaceStyle.Lady, Skin = Skins.Cocoa, Voice = Voices.Woman };

    /// <summary>From the truck's middle to that of its tub.</summary>
    private const float Tub = -0.75f;

    /// <summary>Its place leafs through the truck driver's faces.</summary>
    private const string Mood = "Mood";

    public static void AddTo(Scene scene)
    {
        SceneObject hole = AddHole(scene);
        SceneObject digger = DiggerLooks.Digger.AddTo(scene, Digger);
        digger.Feel(new Vector3(0, 0.5f, 0), new Vector3(2.6f, 1, 2.9f));
        digger.MakeTouchable();
        digger.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_digger_hiss");
        (DumpTruck truck, TouchInputComponent truckTouch) = AddTruck(scene);
        DiggerArm arm = AddArm(scene, digger, hole, truck);
        AddDigging(scene, digger, hole, arm, truck, truckTouch);
        AddCabin(scene, digger);
        digger.Add<DiggerPrompts>(it => (it.digging, it.arm, it.truck) = (digger.Get<DiggingActivity>(), arm, truck));
        digger.Add<PullsLevers>(it => it.digging = digger.Get<DiggingActivity>());
        digger.OfferToBored();
        // Closes the lane on which the truck comes and goes. The box is centred halfway, so the
        // extra 5 gives 2.5 beyond either spot, a little more than half the truck's length of 2.3.
        scene.Find("Paths")!.Close((Parked + Away) / 2, new Vector3(Parked.X - Away.X + 5, 2, 2.2f));
    }

    private static SceneObject AddHole(Scene scene)
    {
        SceneObject hole = DiggerLooks.Hole.AddTo(scene, Hole);
        hole.AddTouchBox(new Vector3(0, 0.25f, 0), new Vector3(3.4f, 0.5f, 3.2f));
        hole.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_crunch");
        return hole;
    }

    private static (DumpTruck Truck, TouchInputComponent Touch) AddTruck(Scene scene)
    {
        // Turned by -90 its front points to the left, and what lies behind its middle comes to lie
        // on the right. That is why Tub, which is negative, is subtracted from Parked wherever the
        // tub is meant.
        SceneObject truck = Vehicles.DumpTruck.AddTo(scene, Away, turn: -90);
        truck.Add<RollingWheels>();
        truck.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_lorry_toots");
        SceneObject seat = truck.Find("Seat")!;
        Doll driver = Doll.Add(Workers.Worker("Tim", Bright.Lime, Bright.Cherry, Bright.Ink, Extras.Beard(Bright.Tangerine)), seat);
        seat.Add<SitsAtWheel>(it => it.driver = driver.Animator);
        // It rests at the happy face, and the hop moves it by differences from there. It hangs on
        // the truck because the truck's Animator moves it as a bone, by its name.
        SceneObject mood = new(Mood, truck.Transform, PlaceOf(Expressions.Happy));
        seat.Add<FaceMapping>(it => (it.faceExpressionTracker, it.faceRenderer) = (mood.Transform, driver.Face));
        TouchInputComponent touch = truck.AddTouchBox(new Vector3(0, 0.9f, 0), new Vector3(1.9f, 1.7f, 4.6f));
        truck.Add<Animator>(it => it.controller = TruckMoves());
        truck.Add<TriggerAnimationOnClick>(it => (it.animator, it.trigger) = (truck.Get<Animator>(), "Hop"));
        return (truck.Add<DumpTruck>(it =>
        {
            (it.parkSpot, it.goAwaySpot, it.truckDriver) = (scene.Point(Parked), scene.Point(Away), driver.Animator);
            it.lights = truck.Find("FlashingLights")!.Add<FlashingLights>();
            it.dustParticles = truck.AddParticles("Dust", default, MakeDust);
            it.truckFilledSceneEvent = new() { Name = "Truck is full" };
            // Three landing places in a row along the tub, 0.78 apart: at z -1.53, -0.75 and 0.03.
            // They hang on the truck and ride along with it, unlike the parking spots, which stay
            // in the scene.
            it.pathes = [.. Enumerable.Range(0, 3).Select(i => Fall((i - 1) * 0.78f))];
        }), touch);

        DropPath Fall(float along)
        {
            return new() { bounceTarget = Spot(0.88f, 0), upTarget = Spot(1.6f, 0.1f), finalTarget = Spot(0.88f, 0.06f) };

            Transform Spot(float height, float shift) => new SceneObject("Place", truck.Transform, new Vector3(shift, height, Tub + along)).Transform;
        }
    }

    /// <summary>It kicks up its tub and comes down with a bounce, and its driver makes faces.</summary>
    private static AnimatorController TruckMoves()
    {
        AnimatorController controller = new AnimatorController { Name = "Dump truck" }.Triggers("Hop");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState rest = layer.AddState("Rest");
        // Each track ends as it began, so nothing jumps on the way back to rest. The mood changes
        // its place within 0.01 or 0.02 and then holds still, because on a slow way it would
        // linger between two faces.
        AnimatorState hop = layer.AddState("Hop", Clip.Named("Hop", 0.9f)
            .Bone("Tub").Turn(0).Turn(0.25f, x: -16, ease: Ease.OutQuad).Turn(0.5f).Turn(0.64f, x: -5).Turn(0.8f).Turn(1)
            .Bone("FlashingLights").Move(0).Move(0.2f, y: 0.14f).Move(0.45f).Move(1)
            .Bone(Mood).Move(0).Move(0.04f).Show(0.05f, Expressions.Surprised).Show(0.5f, Expressions.Surprised)
            .Show(0.51f, Expressions.Laughing).Show(0.98f, Expressions.Laughing).Move(1));
        layer.AnyTo(hop).When("Hop").Over(0);
        hop.To(rest).AtEnd().Over(0.1f);
        return controller;
    }

    private static Clip Show(this Clip clip, float at, FacialExpressionPresetSo face)
    {
        Vector3 way = PlaceOf(face) - PlaceOf(Expressions.Happy);
        return clip.Move(at, way.X, way.Y);
    }

    /// <summary>
    /// Mirrors x and divides by PrintsPerUnit. Both the resting place of the mood and the moves of
    /// the clip come from here, so that they agree.
    /// </summary>
    private static Vector3 PlaceOf(FacialExpressionPresetSo face) =>
        new Vector3(-face.OffsetLocation.X, face.OffsetLocation.Y, 0) / FaceMapping.PrintsPerUnit;

    private static DiggerArm AddArm(Scene scene, SceneObject digger, SceneObject hole, DumpTruck truck)
    {
        // Its yaw is counted so that the truck lies between 300 and 330 degrees.
        Vector3 toTruck = Parked - new Vector3(Tub, 0, 0) - Digger;
        // From the digger the middle of the tub lies at x 4.85 and z 3, which is 58.3 degrees. The
        // mount turns by 58.3 - 315 = -256.7, and as DiggerArm measures its yaw inside the mount,
        // the tub is then at 315 and the hole at about 120.
        digger.Find("Mount")!.Transform.LocalEulerAngles = new Vector3(0, float.RadiansToDegrees(MathF.Atan2(toTruck.X, toTruck.Z)) - 315, 0);
        return digger.Add<DiggerArm>(it =>
        {
            // A point of the scene and not of the digger, so that the turning arm does not carry
            // off what it reaches for.
            it.armRigTarget = scene.Point(Hole + new Vector3(0.9f, 1.9f, 0));
            it.rootBone = Part("Root");
            it.boom = Part("Boom");
            it.stick = Part("Stick");
            it.wrist = Part("Wrist");
            (it.hole, it.truck) = (hole.Transform, truck.Transform);
        });

        Transform Part(string name) => digger.Find(name)!.Transform;
    }

    private static void AddDigging(Scene scene, SceneObject digger, SceneObject hole, DiggerArm arm, DumpTruck truck, TouchInputComponent truckTouch)
    {
        SceneObject bucket = digger.Find("Bucket")!;
        bucket.Layer = Layers.IgnoreRays;
        bucket.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, -0.2f, 0), new Vector3(0.8f, 0.6f, 0.8f), true));
        GooglyEyes.AddTo(bucket, new Vector3(0, -0.12f, 0), distance: 0.56f);
        bucket.Feel(new Vector3(0, -0.1f, 0), new Vector3(1.7f));
        // The boxes of boom and stick are centred at half of BoomLength and StickLength and reach
        // 0.2 and 0.1 beyond the ends. They are plain numbers, to be changed together with those
        // lengths.
        digger.Find("Boom")!.Feel(new Vector3(0, 0.1f, 1.5f), new Vector3(0.9f, 0.9f, 3.4f));
        digger.Find("Stick")!.Feel(new Vector3(0, 0, 1.3f), new Vector3(0.9f, 0.9f, 2.8f));
        digger.Find("Root")!.Feel(new Vector3(0, 1.4f, -0.4f), new Vector3(2.4f, 1.2f, 2.2f));
        SceneObject area = new("Dig area", hole.Transform, new Vector3(0, -0.4f, 0)) { Layer = Layers.IgnoreRays };
        ExcavationSurprises surprises = SurprisesCorner.AddTo(scene, hole, truck.truckDriver!);
        // The target in the hole lies 0.4 under the ground, but DiggerArm keeps the wrist at 0.55
        // or higher there, so the bucket stops sooner. The z offsets count from the digger: -2.4
        // for the hole and 3 for the truck.
        digger.Add<DiggingActivity>(it =>
        {
            (it.arm, it.truck, it.surprises) = (arm, truck, surprises);
            it.truckTapReactionComponent = truck.Get<TriggerAnimationOnClick>();
            (it.bucketRigRotator, it.bucket, it.boulderParent) =
                (digger.Find("Bucket rig")!.Transform, bucket.Transform, digger.Find("Inside")!.Transform);
            (it.heldTarget, it.notHeldTarget, it.dropTarget) = (Pose(-8), Pose(-98), Pose(-172));
            (it.holeTarget, it.outOfTheHoleTarget) = (scene.Point(Hole + new Vector3(0, -0.4f, 0)), scene.Point(Hole + new Vector3(0.6f, 2, 0)));
            // Above the middle of the tub, and nearly as far as the arm goes: the wrist has to get
            // 5.41 away from the foot of the boom, and DiggerArm ends at 5.58. If the truck parked
            // much farther off, the bucket would hang short of it.
            it.dropBoulderTarget = scene.Point(Parked + new Vector3(-Tub, 2.6f, 0));
            (it.maxOffsetZ, it.minOffsetZ) = (Hole.Z - Digger.Z, Parked.Z - Digger.Z);
            (it.armMoveSpeed, it.dropDuration) = (7, 0.9f);
            (it.diggerInput, it.holeInput, it.truckInput) = (digger.Get<TouchInputComponent>(), hole.Get<TouchInputComponent>(), truckTouch);
            it.boulderPrefabs = [.. DiggerLooks.Boulders.Select(static boulder => boulder.Make())];
            it.spawnArea = area.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(1.7f, 1.3f, 1.7f), true));
            it.diggingEffect = hole.AddParticles("Digging", new Vector3(0, 0.2f, 0), MakeClods);
        });

        Transform Pose(float degrees)
        {
            // The poses differ only in their angle. The bucket is built lying on its back, so at
            // -8 it is almost level, and at -172 it is all but upside down.
            Transform pose = new SceneObject("Pose", digger.Transform).Transform;
            pose.LocalEulerAngles = new Vector3(degrees, 0, 0);
            return pose;
        }
    }

    private static void AddCabin(Scene scene, SceneObject digger)
    {
        SceneObject cabin = digger.Find("Cabin")!;
        ComposablePeggedActivity seats = PlaySetHandling.AddSeats(cabin, Traits.Sitting);
        MonoSnapPeg seat = seats.snapPegs[0];

        // He looks where the arm points, and one gets in from where the child sees it.
        seat.Transform.LocalEulerAngles = Vector3.Zero;
        seat.overrideApproachPos = scene.Point(Digger + new Vector3(1.9f, 0, -2));
        // The same peg goes to digging and to getting in, so both look at one driver. AddDigging
        // must have run before, or there is no activity to take it.
        digger.Get<DiggingActivity>()!.diggerDriverSnapPeg = seat;

        // The child may be in the middle of it when the villain comes.
        seats.cannotHaveActivityTraits.Add(SandTraits.Fight);
        seats.optionalInitialActor = scene.AddGuest(Driver, Digger.X, Digger.Z);
        CabinRoof roof = digger.Find("Roof")!.Add<CabinRoof>();
        digger.Add<GetIntoDiggerActivity>(it =>
        {
            (it.diggerCabRoof, it.diggerDriverSnapPeg, it.seats) = (roof, seat, seats);
            it.diggerTouchInputComponent = digger.Get<TouchInputComponent>();
        });
        cabin.Add<OpenDiggerOnActorDragged>(it =>
            (it.diggerCabRoof, it.actorSource) =
                (roof, cabin.Add<TraitBasedActorSource>(who => who.mustHaveTraits = [Traits.Dragged, Traits.Humanoid])));
    }

    private static void MakeDust(ParticleSystem dust)
    {
        Particles.MakePuffs(dust);
        dust.towards = Vector3.UnitY;
        dust.spread = (40, 80);
        dust.speed = (1, 3);
        dust.lifetime = (0.4f, 0.9f);
        dust.size = (0.14f, 0.36f);
        dust.startColors = new Gradient(Color.FromHex("F7E2B4"), Color.FromHex("D9B478"));
    }

    private static void MakeClods(ParticleSystem clods)
    {
        // Starts from the dust and replaces only some of it. Lifetime, size and the upward
        // direction stay, so a change to them there shows here too.
        MakeDust(clods);
        (clods.loops, clods.duration, clods.bursts) = (false, 0.3f, [new ParticleBurst((16, 20))]);
        (clods.spread, clods.speed, clods.gravity) = ((8, 55), (2.5f, 5.5f), 0.9f);
        clods.startColors = new Gradient(Color.FromHex("E8B765"), Color.FromHex("9A6A36"));
    }
}
