/*
 * Checks how actors walk, turn, face and follow. Each test builds a performer, gives it one
 * behaviour and activates it, then moves the actor with tweens or feeds target points through a
 * Subject while the stage runs. Results are read from the animator's leg speed, the forward
 * direction, the walking trait and the sounds heard. The trait and the step sound are shared
 * between the behaviours' settings and the checks, so both sides must use these same objects.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Tests.Behaviours;

public sealed class WalkAndTurnTests : BehaviourTest
{
    private readonly Trait walking = new() { Name = "Walking" };
    private readonly SoundId step = new() { Name = "step" };

    /// <summary>
    /// The legs show the actor's own speed up to 3, so 600 gives 3.
    /// </summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(0.5f, 0.5f)]
    [InlineData(600, 3)]
    public void Legs_go_as_fast_as_something_moves_the_actor_and_it_looks_where_it_goes(float speed, float shown)
    {
        MonoActor kippo = AddPerformer("Kippo", new Vector3(-5, 0, 0));
        ISimpleBehaviour walk = GiveWalk(kippo);
        walk.Activate();
        Stage.Run(0.1f);
        Assert.Equal((0, false), (LegSpeed(kippo), kippo.Has(walking)));

        // 10 units in 10 / speed seconds. At 600 that is over after about 0.017 s, which is why
        // the next line runs only 0.02 s there; after half a second the legs would be still again.
        kippo.Transform.MoveTo(new Vector3(5, 0, 0), 10 / speed).Ease(Ease.Linear);
        Stage.Run(speed > 100 ? 0.02f : 0.5f);
        Assert.Equal((shown, true), (MathF.Round(LegSpeed(kippo), 2), kippo.Has(walking)));
        Assert.Equal(1, kippo.Transform.Forward.X, 0.01f);

        kippo.Transform.KillTweens();
        Stage.Step();
        // One step after the halt the legs still move: the speed fades over a few frames and
        // reaches exactly 0 within the 0.2 s below.
        Assert.InRange(LegSpeed(kippo), 0.1f, shown);
        Stage.Run(0.2f);
        Assert.Equal((0, false), (LegSpeed(kippo), kippo.Has(walking)));
    }

    [Fact]
    public void In_the_air_and_when_it_is_stopped_the_legs_are_still()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        ISimpleBehaviour walk = GiveWalk(kippo);
        walk.Activate();
        Tween way = kippo.Transform.MoveTo(new Vector3(8, 0, 0), 4).Ease(Ease.Linear);
        Stage.Run(0.5f);
        Assert.Equal(2, LegSpeed(kippo), 0.01f);
        // Ended first, so that two tweens don't pull the position different ways.
        way.Kill();
        kippo.Transform.MoveTo(new Vector3(0, 4, 0), 1);
        Stage.Run(0.3f);
        // The actor is moving, but upwards, and that must not count as walking.
        Assert.Equal((0, false), (LegSpeed(kippo), kippo.Has(walking)));

        kippo.Transform.KillTweens();
        kippo.Transform.Position = Vector3.Zero;
        kippo.Transform.MoveTo(new Vector3(0, 0, 8), 4).Ease(Ease.Linear);
        Stage.Run(0.5f);
        Assert.Equal((2, 1), (MathF.Round(LegSpeed(kippo), 2), MathF.Round(kippo.Transform.Forward.Z, 2)));
        walk.Stop();
        // No stage step lies between Stop and this check: speed and trait are cleared at once,
        // without the fading seen above.
        Assert.Equal((0, false), (LegSpeed(kippo), kippo.Has(walking)));
    }

    [Fact]
    public void Each_foot_is_heard_once_in_each_round()
    {
        MonoActor kippo = AddPerformer("Kippo", new Vector3(-8, 0, 0));
        GiveWalk(kippo).Activate();
        kippo.Transform.MoveTo(new Vector3(8, 0, 0), 8).Ease(Ease.Linear);
        Stage.Run(0.5f);
        Assert.Single(Heard(kippo));
        Stage.Run(2.5f);
        // The sounds are set at 0.25 and 0.75 of a round, so six in 3 s make three rounds of two
        // feet. The one sound after 0.5 s is the first foot.
        Assert.Equal(6, Heard(kippo).Count);
    }

    /// <summary>
    /// 30 degrees is too little for a hop and 170 is enough. Without a known jump animation the
    /// actor still turns, answers and makes its step sound, only without hopping.
    /// </summary>
    [Theory]
    [InlineData(30, false, true)]
    [InlineData(170, true, true)]
    [InlineData(170, false, false)]
    public void It_turns_to_a_point_and_hops_when_that_is_far_round(float degrees, bool hops, bool canHop)
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        IMoveToBehaviour turn = Give<IMoveToBehaviour>(kippo,
            new TargetedEphemeralTurnToBehaviourSo { jumpAnimation = canHop ? Act : Unknown, soundId = step });
        Vector3 way = Vector3.Transform(Vector3.UnitZ, Rotations.About(Vector3.UnitY, degrees));
        List<bool> answers = [];
        List<AnimationPhase> hop = [];
        using IDisposable watching = kippo.Get<AnimatorComponent>()!.AnimationEmittedStream.Subscribe(report => hop.Add(report.AnimationPhase));
        Stage.Step();

        // The point is 2 above the ground, yet the expected direction is level: this turn leaves
        // height out.
        turn.Activate(way * 3 + new Vector3(0, 2, 0)).Subscribe(answers.Add);
        Stage.Run(0.5f);
        Assert.Equal([true], answers);
        Assert.True(Vector3.Distance(kippo.Transform.Forward, way) < 0.01f);
        Assert.Equal(hops, hop.Contains(AnimationPhase.Started));
        Assert.Equal(["step"], Heard(kippo));
    }

    [Fact]
    public void It_turns_freely_in_all_directions_until_it_is_stopped()
    {
        MonoActor bird = AddPerformer("Bird", Vector3.Zero);
        IAimedBehaviour turn = Give<IAimedBehaviour>(bird, new TargetedEphemeralFreeTurnToBehaviourSo());
        int answers = 0;
        turn.Activate(new Vector3(0, 3, 3)).Subscribe(_ => answers++);
        Stage.Run(0.5f);
        // Here height counts: (0, 3, 3) has a direction with Y = 3 / √18, about 0.71.
        Assert.Equal((1, 0.71f), (answers, MathF.Round(bird.Transform.Forward.Y, 2)));

        turn.Activate(new Vector3(0, -3, 3)).Subscribe(_ => answers++);
        Stage.Run(0.2f);
        turn.Stop();
        Vector3 forward = bird.Transform.Forward;
        Stage.Run(0.3f);
        // A turn stopped on the way stays where it is and gives no answer, so the count remains 1.
        Assert.Equal((1, forward), (answers, bird.Transform.Forward));
    }

    [Fact]
    public void It_keeps_facing_what_moves_and_only_the_latest_of_it()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        IFaceTargetBehaviour face = Give<IFaceTargetBehaviour>(kippo, new TargetedFaceTargetBehaviourSo());
        var ball = new Subject<Vector3>();
        var bird = new Subject<Vector3>();
        face.Activate(ball);
        Stage.Step();
        ball.OnNext(new Vector3(4, 3, 0));
        Stage.Step();
        Assert.Equal(Vector3.UnitX, Rounded(kippo.Transform.Forward));

        face.Activate(bird);
        bird.OnNext(new Vector3(-4, 3, 0));
        // Sent after the bird's point on purpose: if the first stream were still heard, its later
        // value would win and turn the actor to Z.
        ball.OnNext(new Vector3(0, 0, 4));
        Stage.Step();
        Assert.Equal(-Vector3.UnitX, Rounded(kippo.Transform.Forward));

        face.Stop();
        bird.OnNext(new Vector3(0, 0, 4));
        Stage.Step();
        Assert.Equal(-Vector3.UnitX, Rounded(kippo.Transform.Forward));
    }

    [Fact]
    public void It_flies_after_the_latest_target_only_and_carries_its_trait_meanwhile()
    {
        MonoActor bird = AddPerformer("Bird", Vector3.Zero, performer => performer.Add<Wings>());
        Wings wings = bird.Get<Wings>()!;
        IFollowTargetBehaviour follow = Give<IFollowTargetBehaviour>(bird, new TargetedFollowTargetBehaviourSo { traitToAdd = walking });
        var kite = new Subject<Vector3>();
        follow.Activate((Observable.Return(Vector3.UnitX), 3, 1));
        follow.Activate((kite, 4, 2));
        // A Subject keeps no value for later subscribers, so the point is sent only after the
        // activation.
        kite.OnNext(Vector3.UnitY);
        // Speed and radius are those of the second call, and no stage step is needed for them or
        // for the trait.
        Assert.Equal((Vector3.UnitY, 4, 2, true), (wings.Followed!.Value, wings.Speed, wings.Radius, bird.Has(walking)));
        follow.Stop();
        Assert.Equal((null, false), (wings.Followed, bird.Has(walking)));
    }

    /// <summary>
    /// Two decimals take away the rounding noise of a turn, so directions can be compared exactly.
    /// </summary>
    private static Vector3 Rounded(Vector3 way) => new(MathF.Round(way.X, 2), MathF.Round(way.Y, 2), MathF.Round(way.Z, 2));

    /// <summary>
    /// Reads the parameter named in GiveWalk; the two names must stay the same.
    /// </summary>
    private static float LegSpeed(MonoActor actor) => actor.Get<AnimatorComponent>()!.GetFloat("walkSpeed");

    private ISimpleBehaviour GiveWalk(MonoActor actor) => Give<ISimpleBehaviour>(actor, new SimpleNewWalkBehaviourSo
    {
        walkSpeedParam = "walkSpeed",
        walkingTrait = walking,
        footstepsSoundId = step,
        walkStateId = Walking,
        walkSoundNormalizedTimes = [0.25f, 0.75f],
    });

    /// <summary>
    /// Records what the follow behaviour hands over. The flight methods it isn't expected to call
    /// throw, so a wrong call fails the test.
    /// </summary>
    private sealed class Wings : Component, IFlyComponent
    {
        public ReadOnlyObservableValue<Vector3>? Followed { get; private set; }

        public float Speed { get; private set; }

        public float Radius { get; private set; }

        public float NormalizedVelocity => 0;

        public Vector3 Destination => Vector3.Zero;

        public void StartFollowing(ReadOnlyObservableValue<Vector3> point, float speed, float stoppingRadius) =>
            (Followed, Speed, Radius) = (point, speed, stoppingRadius);

        public void StopFollowing() => Followed = null;

        public void SetDestination(Vector3 destination, Action<bool>? callback) => throw new NotSupportedException();

        public void ResetStartingPosition() => throw new NotSupportedException();

        public void Cancel() => throw new NotSupportedException();

        public Observable<bool> PathTweenToInWorldSpace(PathTweenToSettingsVo settings, float rotationSpeed, float speed) =>
            throw new NotSupportedException();

        public Observable<bool> FlyToWhileFacingDestination(Vector3 destination, float speed, float stoppingRadius) =>
            throw new NotSupportedException();

        public Observable<bool> PathTweenToWithSmoothEnd(PathTweenToSettingsVo settings, float pathEndDrift, float speed) =>
            throw new NotSupportedException();
    }
}
