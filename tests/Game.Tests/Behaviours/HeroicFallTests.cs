/*
 * Checks falls that add something of their own: a shaken camera, a flip, a line to swing on, a
 * spiral, a hover or a dive. Some of them are started once and answer at the end, others stay on
 * and react whenever the actor is in the air. Services such as the camera shaker and the scene
 * events are bound to the container before the actor gets its behaviour. The waits follow from
 * heights and speeds, so they have to change together with them.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Tests.Behaviours;

/// <summary>Ways down that belong to certain heroes.</summary>
public sealed class HeroicFallTests : BehaviourTest
{
    /// <summary>
    /// The shake is due if the asset demands it always or if the landing can be seen. At x = 60 it
    /// is out of the picture, so without the demand the camera has to stay still.
    /// </summary>
    [Theory]
    [InlineData(true, 0, true)]
    [InlineData(false, 0, true)]
    [InlineData(false, 60, false)]
    public void A_smash_waits_for_the_air_and_shakes_the_picture_where_it_is_seen(bool shakesAlways, float x, bool isShaken)
    {
        CameraShaker shaker = New<CameraShaker>();
        PlaySet.Container.Bind<ICameraShaker>(shaker);
        MonoActor thudd = AddPerformer("Thudd", new Vector3(x, 0, 0));
        IPlayOnceBehaviour smash = Give<IPlayOnceBehaviour>(thudd, new EphemeralSmashFallBehaviourSo
        { fallingTrait = Falling, inAirTrait = InAir, landAnimation = Act, cameraShakeOffScreen = shakesAlways });
        int answers = 0;
        // At x = 0 the smash is activated on the ground and has to wait without answering until
        // the actor is lifted. At x = 60 the actor is put in the air first and then activated.
        if (x == 0)
        {
            smash.Activate().Subscribe(_ => answers++);
            Stage.Run(0.5f);
            Assert.Equal((0, false), (answers, thudd.Has(InAir)));
            thudd.Transform.Position = new Vector3(x, 6, 0);
        }
        else
        {
            thudd.Transform.Position = new Vector3(x, 6, 0);
            smash.Activate().Subscribe(_ => answers++);
        }

        Stage.Run(0.75f);
        // Any offset from the resting position counts as shaking, so this has to be read shortly
        // after the impact.
        Assert.Equal((isShaken, false), (shaker.Transform.LocalPosition != Vector3.Zero, thudd.Has(Falling)));
        Stage.Run(1.5f);
        Assert.Equal(1, answers);
        Assert.Equal(0, thudd.Transform.Position.Y, 0.001f);
    }

    /// <summary>
    /// From the ground there is nothing to play, from 3 only the landing and from 10 the flip and
    /// the landing.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 1)]
    [InlineData(10, 2)]
    public void A_flip_is_for_high_falls_and_its_landing_begins_in_the_air(float height, int moves)
    {
        MonoActor twirlo = AddPerformer("Twirlo", new Vector3(0, height, 0));
        Stage.Step();
        int begun = 0;
        // Subscribed before the activation so that the first start isn't missed. Flip and landing
        // use the same animation, so they are told apart only by their number.
        twirlo.GetActorComponent<IAnimatorComponent>()!.AnimationEmittedStream.Where(static report =>
            report.AnimationPhase == AnimationPhase.Started).Subscribe(_ => begun++);
        int answers = 0;
        Give<IPlayOnceBehaviour>(twirlo,
            new EphemeralStealthFlipFallBehaviourSo { flipAnimation = Act, landAnimation = Act, landSoundGroup = "tada", fallSpeed = 5 })
            .Activate().Subscribe(_ => answers++);
        Assert.Equal(height == 0 ? 1 : 0, answers);
        // The highest fall, 10 units at speed 5, takes 2 s, so 5 s leave enough time for the
        // landing too.
        Stage.Run(5);
        Assert.Equal((1, moves, moves > 0 ? "tada" : ""), (answers, begun, string.Join(' ', Heard(twirlo))));
        Assert.Equal(0, twirlo.Transform.Position.Y, 0.001f);
    }

    /// <summary>
    /// It sinks to low at 4 units per second, rises to high at 5 and drops to the ground at 10.
    /// From a height of 10 that is 6 / 4 = 1.5 s, 3 / 5 = 0.6 s and 7 / 10 = 0.7 s.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 4, 7)]
    [InlineData(3, 0, 1.2f, 3.3f)]
    [InlineData(3, 4, 1.2f, 2)]
    public void On_a_line_it_goes_down_and_up_and_down_again(float height, float ceiling, float low, float high)
    {
        if (ceiling > 0)
        {
            // The box is centred half a unit above the ceiling height, so its underside lies
            // exactly at 4. The rise then ends at 2 instead of 3.3.
            PlaySet.Create("Ceiling").Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, ceiling + 0.5f, 0), new Vector3(4, 1, 4)));
        }

        MonoActor kippo = AddPerformer("Kippo", new Vector3(0, height, 0));
        Stage.Step();
        int answers = 0;
        Give<IPlayOnceBehaviour>(kippo,
            new EphemeralWebFlipFallSo { inAirTrait = InAir, fallingTrait = Falling, layerMask = 1 << Layers.Default })
            .Activate().Subscribe(_ => answers++);
        // The extra 0.02 s makes sure that the lowest point has been reached; the tolerance of 0.1
        // covers what it has risen since.
        Stage.Run((height - low) / 4 + 0.02f);
        Assert.Equal(low, kippo.Transform.Position.Y, 0.1f);
        Stage.Run((high - low) / 5);
        Assert.Equal(high, kippo.Transform.Position.Y, 0.1f);
        Assert.True(kippo.Has(InAir));
        Stage.Run(high / 10 + 0.1f);
        Assert.Equal((1, false, false), (answers, kippo.Has(InAir), kippo.Has(Falling)));
        Assert.Equal(0, kippo.Transform.Position.Y, 0.001f);
    }

    [Fact]
    public void Whoever_glides_circles_down_and_looks_at_the_child_in_the_end()
    {
        MonoActor driftwing = AddPerformer("Driftwing", new Vector3(0, 6, 0));
        Stage.Step();
        var flying = new Trait();
        ISimpleBehaviour glide =
            Give<ISimpleBehaviour>(driftwing,
                new SimpleGlideFallBehaviourSo { inAirTrait = InAir, fallingTrait = Falling, flyingTrait = flying, jumpAnimTrigger = Act });
        glide.Activate();
        float widest = 0;
        for (int frame = 0; frame < 100; frame++)
        {
            Stage.Step();
            // The start is at x = 0, so the largest distance to the side shows that she circles
            // and doesn't drop straight down.
            widest = MathF.Max(widest, MathF.Abs(driftwing.Transform.Position.X));
        }

        Assert.Equal((true, true), (driftwing.Has(flying), widest > 1.5f));
        Stage.Run(0.8f);
        Assert.Equal((false, false), (driftwing.Has(flying), driftwing.Has(InAir)));
        Assert.Equal(0, driftwing.Transform.Position.Y, 0.001f);
        // Facing the child means looking along the negative z axis, hence a forward z close to -1.
        Assert.True(driftwing.Transform.Forward.Z < -0.99f);

        // The jump of the spiral's end goes on after the landing, unless the glide is called off.
        bool isCutShort = false;
        // Collects the reports from here on, so an early end that came before the stop can't be
        // taken for the one it causes.
        driftwing.GetActorComponent<IAnimatorComponent>()!.AnimationEmittedStream.Subscribe(report =>
            isCutShort |= report.AnimationPhase == AnimationPhase.EndedEarly);
        glide.Stop();
        Stage.Run(0.1f);
        Assert.True(isCutShort);
        glide.Activate();

        // Stopped in the spiral she stays there.
        driftwing.Transform.Position = new Vector3(0, 6, 0);
        // Activated while standing, she begins the spiral by herself once she is in the air.
        Stage.Run(0.5f);
        glide.Stop();
        Vector3 place = driftwing.Transform.Position;
        Stage.Run(1);
        Assert.Equal((place, false, false), (driftwing.Transform.Position, driftwing.Has(flying), driftwing.Has(InAir)));
    }

    [Fact]
    public void Whoever_hovers_sinks_evenly_and_bobs_before_it_lands()
    {
        MonoActor voltan = AddPerformer("Voltan", new Vector3(0, 5, 0));
        Stage.Step();
        int answers = 0;
        IPlayOnceBehaviour hover = Give<IPlayOnceBehaviour>(voltan, new HoverFallBehaviourSo { traitsToAdd = [InAir], landAnimTrigger = Act });
        hover.Activate().Subscribe(_ => answers++);
        // Half a second takes it from 5 to 3, which is 4 units per second. At that pace 1.2 is
        // reached after 0.95 s, and at 1.18 s it is still there, so it is bobbing and not sinking
        // on.
        Stage.Run(0.5f);
        Assert.Equal(3, voltan.Transform.Position.Y, 0.1f);
        Stage.Run(0.68f);
        Assert.Equal(1.2f, voltan.Transform.Position.Y, 0.05f);
        Assert.True(voltan.Has(InAir));
        Stage.Run(2);
        Assert.Equal((1, false, 180), (answers, voltan.Has(InAir), MathF.Round(voltan.Transform.LocalEulerAngles.Y)));
        Assert.Equal(0, voltan.Transform.Position.Y, 0.001f);

        // On the ground, or over nothing at all, nobody waits for it in vain.
        foreach (Vector3 place in (Vector3[])[Vector3.Zero, new(1000, 5, 0)])
        {
            voltan.Transform.Position = place;
            Stage.Step();
            hover.Activate().Subscribe(_ => answers++);
            Stage.Run(4);
        }

        Assert.Equal(3, answers);
    }

    /// <summary>
    /// The height has to be more than heightToSwitch: exactly 4 doesn't dive, 5 does. A trait from
    /// the blacklist forbids the dive at any of these heights.
    /// </summary>
    [Theory]
    [InlineData(4, false, false)]
    [InlineData(5, false, true)]
    [InlineData(5, true, false)]
    public void From_high_up_a_strong_one_dives_unless_something_forbids_it(float height, bool isTired, bool dives)
    {
        var tired = new Trait();
        var landed = new SceneEvent { Name = "landed" };
        SceneEventsController events = New<SceneEventsController>();
        PlaySet.Container.Bind<ISceneEventsController>(events);
        int blows = 0;
        // Counts the scene events, and only a dive raises one when it lands. The other cases come
        // down as well, but without it.
        events.OneShotEvents.Subscribe(_ => blows++);
        MonoActor thudd = AddPerformer("Thudd", new Vector3(0, height, 0), it => it.Add<SmashFallBehaviour>(fall =>
        {
            fall.heightToSwitch = 4;
            fall.blackListTraits = [tired];
            fall.landedSceneEvent = landed;
            fall.inAirTrait = InAir;
            fall.fallingTrait = Falling;
        }), isTired ? [tired] : []);
        Stage.Step();
        SmashFallBehaviour fall = thudd.Get<SmashFallBehaviour>()!;
        fall.Activate();
        Stage.Run(2);
        Assert.Equal((dives ? 1 : 0, false, false), (blows, thudd.Has(Falling), thudd.Has(InAir)));
        Assert.Equal(0, thudd.Transform.Position.Y, 0.001f);

        // Called off on its way down it hurts nobody.
        fall.Stop();
        thudd.Transform.Position = new Vector3(0, 9, 0);
        // This overload returns a stream, and a run that is stopped must not give it a value.
        fall.Activate(Vector3.Zero).Subscribe(_ => Assert.Fail("It was stopped."));
        Stage.Run(0.2f);
        fall.Stop();
        Stage.Run(1.5f);
        // The number of blows is the same as before, and the actor still hangs above 3 long after
        // the stop, so the stopped dive neither landed nor went on as a plain fall.
        Assert.Equal((dives ? 1 : 0, false, true), (blows, thudd.Has(Falling), thudd.Transform.Position.Y > 3));
    }

    [Fact]
    public void Who_is_always_ready_for_the_line_can_be_called_off_in_mid_air()
    {
        MonoActor kippo = AddPerformer("Kippo", new Vector3(0, 5, 0),
            it => it.Add<KippoFwishFall>(fall => (fall.inAirTrait, fall.fallingTrait) = (InAir, Falling)));
        // The trait is set from outside while no fall is active, and a single step has to clear it
        // again.
        kippo.Set(InAir, true);
        Stage.Step();
        Assert.False(kippo.Has(InAir));
        KippoFwishFall fall = kippo.Get<KippoFwishFall>()!;
        fall.Activate();
        Stage.Run(0.5f);
        Assert.True(kippo.Has(InAir));
        fall.Stop();
        Vector3 place = kippo.Transform.Position;
        Stage.Run(0.5f);
        Assert.Equal((place, false, false), (kippo.Transform.Position, kippo.Has(InAir), kippo.Has(Falling)));
        // Started again from where it was stopped, it has to come all the way down.
        fall.Activate();
        Stage.Run(4);
        Assert.Equal(0, kippo.Transform.Position.Y, 0.001f);
        Assert.False(kippo.Has(InAir));
    }
}
