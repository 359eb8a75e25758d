/*
 * Checks what an actor's speed drives: animator parameters, looping and single sounds, particle
 * effects, wheels and steering. Some tests hand a speed straight to an Update method and look at
 * the result after each call. The others activate a behaviour, move the actor with a linear tween,
 * so that its speed is known, and run the stage. Sounds are read back from the Voice recorder, and
 * a straight curve keeps the expected numbers easy to work out.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts.Tests.Behaviours;

public sealed class SpeedTests : BehaviourTest
{
    /// <summary>
    /// Gives back its input between 0 and 1, so an expected volume or pose equals the speed put in.
    /// </summary>
    private static readonly Curve Straight = Curve.Linear(0, 0, 1, 1);

    [Fact]
    public void A_pose_follows_the_speed_and_leans_back_while_it_falls()
    {
        IAnimatorComponent animator = AddPerformer("Kippo", Vector3.Zero).Get<AnimatorComponent>()!;
        // With a brakeRate of 0 the parameter takes the curve's value in a single update.
        var direct = new VelocityDrivenBlendTree(new() { paramName = "arm", blendCurve = Straight, brakeRate = 0 });
        direct.Update(animator, 0.5f);
        Assert.Equal(0.5f, animator.GetFloat("arm"), 0.001f);

        // Half of the way in each frame: the curve at smoothing × 1/60 s.
        var braking = new VelocityDrivenBlendTree(new() { paramName = "walkSpeed", blendCurve = Straight, smoothing = 30 });
        braking.Update(animator, 0.5f);
        Assert.Equal(0.25f, animator.GetFloat("walkSpeed"), 0.001f);
        // 0.49 is less than the 0.5 before, so the pose now heads for -1 and not for 0.49: half of
        // the way from 0.25 is (0.25 - 1) / 2 = -0.375.
        braking.Update(animator, 0.49f);
        Assert.Equal((0.25f - 1) / 2, animator.GetFloat("walkSpeed"), 0.001f);
        braking.Disable();
        // After Disable even full speed leaves the parameter where it was.
        braking.Update(animator, 1);
        Assert.Equal((0.25f - 1) / 2, animator.GetFloat("walkSpeed"), 0.001f);
    }

    /// <summary>
    /// The edges: a speed of 0.2 is still silent and 0.21 is heard; a height of 5 is still within
    /// the bounds and 5.1 is not.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 0, false)]
    [InlineData(0.21f, 0, true)]
    [InlineData(0.9f, 5, true)]
    [InlineData(0.9f, 5.1f, false)]
    public void A_loop_sounds_above_a_speed_and_within_its_bounds(float speed, float height, bool isHeard)
    {
        MonoActor kippo = AddPerformer("Kippo", new Vector3(0, height, 0));
        Voice voice = kippo.Get<Voice>()!;
        var loop = new VelocityDrivenLoopingSound(voice, kippo.Get<AnchoringComponent>()!, new()
        {
            sound = new SoundMapSo { soundGroup = "wind" },
            stopOutsideBoundsUpDown = new Vector2(5, -5),
            volume = Straight,
        });
        loop.Update(speed);
        // The second update must not start the loop again, so "wind" is expected once.
        loop.Update(speed);
        Assert.Equal(isHeard ? ["wind"] : [], Heard(kippo));
        Assert.Equal(isHeard ? speed : 0, voice.Loop.Volume, 0.001f);
        loop.Disable();
        // The stop is written down only if the loop had started.
        Assert.Equal(isHeard ? ["wind", "-wind"] : [], Heard(kippo));
    }

    /// <summary>
    /// Each digit is the number of sounds after one step. In the second course the 1 at the start
    /// is silent, since the actor hadn't been above before; 5 itself counts as below, 4 adds
    /// nothing, and after the 6 the last 1 sounds again. The third course mirrors this, and there 5
    /// counts as above.
    /// </summary>
    [Theory]
    [InlineData(VelocityDrivenOneShotSoundDependencies.PlayMode.BreachThreshold, "0 0.9 0.9 0.1 0.9", "01001")]
    [InlineData(VelocityDrivenOneShotSoundDependencies.PlayMode.WentBelowHeight, "1 6 6 5 4 6 1", "0001001")]
    [InlineData(VelocityDrivenOneShotSoundDependencies.PlayMode.WentAboveHeight, "6 1 6 6 4 5", "001001")]
    public void A_single_sound_comes_at_a_threshold_after_the_other_side(VelocityDrivenOneShotSoundDependencies.PlayMode mode,
        string course, string heard)
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        var shot = new VelocityDrivenOneShotSound(kippo.Get<Voice>()!, kippo.Get<AnchoringComponent>()!, new()
        {
            playMode = mode,
            chanceOfPlay = 2,
            wentBelowHeightThreshold = 5,
            wentAboveHeightThreshold = 5,
            sound = new SoundMapSo { Name = "whoosh" },
        });
        string result = "";
        foreach (string value in course.Split(' '))
        {
            float number = float.Parse(value, System.Globalization.CultureInfo.InvariantCulture);
            kippo.Transform.Position = new Vector3(0, number, 0);
            int before = Heard(kippo).Count;
            // The number serves as height and as speed, so one course format fits all three modes.
            shot.Update(number);
            // The difference is a number that is appended as text, one digit for each step.
            result += Heard(kippo).Count - before;
        }

        Assert.Equal(heard, result);
    }

    [Fact]
    public void An_effect_hangs_on_its_anchor_and_grows_with_the_speed_up_to_its_height()
    {
        MonoActor kippo = AddPerformer("Kippo", new Vector3(0, 1, 0));
        var template = new SceneObject("Trail");
        template.Add<ParticleSystem>(it => it.loops = true);
        template.Add<ParticleSystemSpawnableVfx>();
        var effects = new VelocityEffects(kippo, [], [], [],
            [new() { template = template, parentAnchorName = "drag", range = new Vector2(0, 20), maxWorldHeight = 5 }]);
        // The effect is there before the first update. Single also shows that the template itself
        // isn't found in the set.
        ParticleSystem trail = PlaySet.FindAll<ParticleSystem>().Single();
        // The actor stands at 1, so the anchor is 1.6 above it.
        Assert.Equal(new Vector3(0, 2.6f, 0), trail.Transform.Position);

        effects.Update(2);
        Assert.InRange(trail.ratePerSecond.Least, 18.5f, 21.5f);
        kippo.Transform.Position = new Vector3(0, 4, 0);
        effects.Update(2);
        // The actor is at 4, below the limit of 5, but the anchor is at 4 + 1.6 = 5.6: the height
        // of the effect counts, not that of the actor.
        Assert.Equal(0, trail.ratePerSecond.Most);
    }

    [Fact]
    public void A_vehicle_shows_the_speed_of_the_road_and_its_own()
    {
        MonoActor cart = AddPerformer("Cart", Vector3.Zero);
        var driving = new Trait();
        var drive = Give<ITargetedBehaviour<(ReadOnlyObservableValue<float>, VehicleMovementAnimation), bool>>(
            cart, new VehicleAnimationTargetBehaviourSo { traitToAdd = driving, drivingSound = new SoundId { Name = "brum" } });
        drive.Stop();
        SceneObject wheel = PlaySet.Create("Wheel");
        var wheels = new VehicleWheelAnimation([wheel], rotationFactor: 10);
        drive.Activate((new ObservableValue<float>(2), wheels));
        // The road's speed and the trait are there at once, without a stage step.
        Assert.Equal((2, true), (wheels.Speed.Value, cart.Has(driving)));
        cart.Transform.MoveTo(new Vector3(0, 0, 3), 1).Ease(Ease.Linear);
        Stage.Run(0.5f);
        // The cart does 3 and the road 2, yet the wheels show 4: the two are not simply added.
        Assert.Equal(4, wheels.Speed.Value, 0.01f);
        Quaternion before = wheel.Transform.Rotation;
        Stage.Run(0.25f);
        // Speed 4 × factor 10 × 0.25 s = 10 degrees.
        Assert.Equal(10, Rotations.Angle(before, wheel.Transform.Rotation), 1f);
        drive.Stop();
        before = wheel.Transform.Rotation;
        Stage.Run(0.1f);
        // The cart's tween has time left and still moves it, so wheels at rest show that Stop cut
        // them off.
        Assert.Equal((before, false, "brum -brum"), (wheel.Transform.Rotation, cart.Has(driving), string.Join(' ', Heard(cart))));
    }

    /// <summary>
    /// Only the middle case is the plain ratio, 2 / 4 = 0.5. The first shows 0.75 and not 5 / 4,
    /// and the last stays at 0.5 although the speed is far over its maximum.
    /// </summary>
    [Theory]
    [InlineData(5, 4, 0.75f)]
    [InlineData(2, 4, 0.5f)]
    [InlineData(5, 0.5f, 0.5f)]
    public void Speed_over_the_ground_fades_within_a_few_frames(float speed, float maxSpeed, float shown)
    {
        MonoActor cart = AddPerformer("Cart", Vector3.Zero);
        var moving = new Trait();
        ISimpleBehaviour show = Give<ISimpleBehaviour>(cart,
            new SimpleSpeedBasedAnimationBehaviourSo { floatAnimParam = "arm", maxSpeed = maxSpeed, trait = moving });
        show.Activate();
        // 9 units in 9 / speed seconds give the wanted speed; at 5 that lasts 1.8 s, so the cart
        // is still moving when it is checked.
        Tween way = cart.Transform.MoveTo(new Vector3(0, 0, 9), 9 / speed).Ease(Ease.Linear);
        Stage.Run(0.5f);
        Assert.Equal(shown, cart.Get<AnimatorComponent>()!.GetFloat("arm"), 0.01f);
        Assert.True(cart.Has(moving));
        way.Kill();
        Stage.Run(0.2f);
        Assert.Equal((0, false), (cart.Get<AnimatorComponent>()!.GetFloat("arm"), cart.Has(moving)));
    }

    /// <summary>
    /// 90 degrees is straight ahead. With the road at 3 and 1 sideways the heading turns by
    /// atan(1/3), about 18.4, to 71.6. At -9 it would turn by about 71.6 the other way, but
    /// maxAngleFromForward holds it at 90 + 30 = 120.
    /// </summary>
    [Theory]
    [InlineData(0, 90)]
    [InlineData(1, 71.6f)]
    [InlineData(-9, 120)]
    public void A_vehicle_steers_the_way_it_goes_over_the_road_but_never_far_from_ahead(float sideways, float heading)
    {
        // Bound before the steering behaviour is made, so the road is there when it is needed.
        PlaySet.Container.Bind<IDrivingManager>(new Road());
        MonoActor cart = AddPerformer("Cart", Vector3.Zero);
        ISimpleBehaviour steer = Give<ISimpleBehaviour>(cart, new ScrollingVehicleRotationSimpleBehaviourSo { maxAngleFromForward = 30 });
        steer.Activate();
        cart.Transform.MoveTo(new Vector3(0, 0, sideways * 2), 2).Ease(Ease.Linear);
        Stage.Run(1.5f);
        Assert.Equal(heading, Rotations.ToEuler(cart.Transform.Rotation).Y, 0.5f);
    }

    private sealed class Road : IDrivingManager
    {
        public ReadOnlyObservableValue<float> DrivingSpeed { get; } = new ObservableValue<float>(3);
    }
}
