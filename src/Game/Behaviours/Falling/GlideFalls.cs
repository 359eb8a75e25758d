using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Sails down in a spiral whenever it has lost its ground, and drops the last bit with its face to the child.</summary>
public sealed class SimpleGlideFallBehaviourSo : BehaviourSo<SimpleGlideFallBehaviour, SimpleGlideFallBehaviourSo>
{
    public Trait? inAirTrait = Traits.InAir;
    public Trait? flyingTrait = Traits.Flying;
    public Trait? fallingTrait = Traits.Falling;

    /// <summary>At the end of the spiral.</summary>
    public AnimationTriggerVo jumpAnimTrigger = new();
    public SoundId? glideSoundId;
    public SoundId? weeSoundId = SoundIds.Whee;

    protected override void Register(IActor actor, SimpleGlideFallBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleGlideFallBehaviour(IActor actor, SimpleGlideFallBehaviourSo settings)
    : SimpleBehaviour<SimpleGlideFallBehaviourSo>(actor, settings)
{
    private const float Gravity = 20;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnActive(CompositeDisposable work)
    {
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        ISoundComponent sounds = Need<ISoundComponent>();
        var jump = new SerialDisposable();
        work.Add(jump);
        var sail = new SpiralSail(Actor, mainCamera, Settings.jumpAnimTrigger, jump, Settings.inAirTrait,
            Settings.fallingTrait, Settings.flyingTrait);
        anchoring.Ground()
            .DistinctUntilChangedBy(static report => report.IsGrounded)
            .Where(static report => !report.IsGrounded)
            .Select(report =>
            {
                sounds.PlayOwn(Settings.glideSoundId);
                sounds.PlayOwn(Settings.weeSoundId);
                Vector3 ground = report.Ground.Or(anchoring.GetPosition("base"));
                return sail.Down(ground, place =>
                {
                    Vector3 feet = anchoring.GetPosition("base");
                    return (feet with { Y = place.Y }, MathF.Sqrt(2 * MathF.Max(0, feet.Y - place.Y) / Gravity), Ease.InQuad);
                });
            })
            .Switch()
            .Subscribe()
            .AddTo(work);
    }
}

/// <summary>The same once, down to a point; without one down to the ground below.</summary>
public sealed class TargetedEphemeralGlideFallToBehaviourSo
    : BehaviourSo<TargetedEphemeralGlideFallToBehaviour, TargetedEphemeralGlideFallToBehaviourSo>
{
    public Trait? inAirTrait = Traits.InAir;
    public Trait? flyingTrait = Traits.Flying;
    public Trait? fallingTrait = Traits.Falling;

    /// <summary>At the end of the spiral.</summary>
    public AnimationTriggerVo jumpAnimTrigger = new();
    public SoundId? glideSoundId;

    protected override void Register(IActor actor, TargetedEphemeralGlideFallToBehaviour behaviour)
    {
        actor.AddBehaviour<IMoveToBehaviour>(behaviour);
        actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
    }
}

public sealed class TargetedEphemeralGlideFallToBehaviour(IActor actor, TargetedEphemeralGlideFallToBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralGlideFallToBehaviourSo>(actor, settings), IMoveToBehaviour, IPlayOnceBehaviour
{
    private const float UnitsPerSecond = 3;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private readonly SerialDisposable jump = new();
    private IAnchoringComponent anchoring = null!;

    public Observable<bool> Activate(Vector3 target) => Run(_ =>
    {
        Need<ISoundComponent>().PlayOwn(Settings.glideSoundId);
        var sail = new SpiralSail(Actor, mainCamera, Settings.jumpAnimTrigger, jump, Settings.inAirTrait,
            Settings.fallingTrait, Settings.flyingTrait);
        return sail.Down(target, _ => (target, Vector3.Distance(anchoring.GetPosition("base"), target) / UnitsPerSecond, Ease.Unset))
            .Select(static _ => true);
    });

    public Observable<Unit> Activate() => Cold.Defer(() => anchoring.Ground().Take(1).SelectMany(now => now.IsGrounded
        ? Observable.Return(Unit.Default)
        : Activate(now.Ground.Or(anchoring.GetPosition("base"))).AsUnitObservable()));

    public override void Stop()
    {
        base.Stop();
        jump.Disposable = null;
    }

    protected internal override void Begin() => anchoring = Need<IAnchoringComponent>();
}

/// <summary>What both have in common: the spiral, and the drop at its end.</summary>
/// <param name="jumping">Holds the jump at the spiral's end, which may outlast the landing: whoever stops the behaviour cuts it short.</param>
internal sealed class SpiralSail(IActor actor, Camera camera, AnimationTriggerVo jump, SerialDisposable jumping, Trait? inAir,
    Trait? falling, Trait? flying)
{
    /// <summary>Above the ground, where the spiral ends.</summary>
    private const float HeightOfDrop = 1.5f;

    private readonly IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;

    /// <summary>The spiral down to a place on the ground, and who hears that it has ended.</summary>
    public Func<Vector3, Action<Vector3>, GlideData> Course { get; init; } =
        static (ground, ended) => new GlideData(ground, ground.Y + HeightOfDrop, 0.5f, 0.5f, 3, ended);

    /// <summary>Answers once, on the ground.</summary>
    /// <param name="drop">Says for the place where the spiral ended where the feet go from there, how long that takes, and how.</param>
    public Observable<Unit> Down(Vector3 ground, Func<Vector3, (Vector3 To, float Seconds, Ease Ease)> drop) => Cold.Defer(() =>
    {
        var inTheAir = new CompositeDisposable();
        var spiral = new CompositeDisposable();
        inTheAir.Add(spiral);
        var ended = new Subject<Vector3>();
        actor.SwitchWalkingOff();
        actor.Mark(inAir, inTheAir);
        actor.Mark(falling, inTheAir);
        actor.Mark(flying, spiral);
        spiral.Add(Disposable.Create(anchoring.StopGlide));
        anchoring.StartGlide(Course(ground, ended.OnNext));
        return ended.Take(1).SelectMany(place =>
        {
            spiral.Dispose();
            Jump();
            (Vector3 to, float seconds, Ease ease) = drop(place);
            Vector3 shift = anchoring.GetPosition("default") - anchoring.GetPosition("base");
            return Join.AllEnded(
            [
                anchoring.RotateToTarget(ToChild(), seconds, Ease.InOutSine),
                anchoring.CreateTween(seconds, AnchoringComponent.OwnAnchor).To(to + shift).Ease(ease).ToObservable().AsUnitObservable(),
            ]);
        }).Do(onDispose: inTheAir.Dispose);
    });

    private void Jump()
    {
        if (jump.AnimatorStateId != null)
        {
            jumping.Disposable = actor.GetActorComponent<IAnimatorComponent>()?.TriggerAnimation(jump).WhenOver()
                .Until(actor.OnDestroyed).Subscribe();
        }
    }

    private Quaternion ToChild() => Rotations.Look((camera.Transform.Position - anchoring.GetPosition("base")) with { Y = 0 });
}
