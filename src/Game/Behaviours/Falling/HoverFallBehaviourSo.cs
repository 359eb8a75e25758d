/*
 * Brings an actor down evenly whenever it has no ground, and can also be played once until it has
 * landed. HoverFallStrategy describes a single fall as a stream that tells true at its start and
 * false after the landing; Begin() hands it to FallBehaviourInAirValueStream, whose reports add
 * and remove the traits. FallOnce() listens to that same stream, turns the behaviour on and stops
 * it at the first landing. Begin() has to come before the rest, since it fills the fields.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Sinks evenly whenever it has lost its ground, turns to the child, bobs, and touches down in a little cloud.</summary>
public sealed class HoverFallBehaviourSo : BehaviourSo<HoverFallBehaviour, HoverFallBehaviourSo>
{
    /// <summary>Units a second on the way down.</summary>
    public float fallSpeed = 4;

    /// <summary>The same for the last bit, on average.</summary>
    public float landSpeed = 3;

    /// <summary>The actor carries them in the air.</summary>
    public List<Trait> traitsToAdd = [];
    public AnimationTriggerVo landAnimTrigger = new();
    public ParticleSystem? landCloudParticle;

    /// <summary>The speed that counts as 1 for all that shows how fast it goes.</summary>
    public float maxSpeed = 70;
    public List<VelocityDrivenVfx> vfxToSpawn = [];
    public List<VelocityDrivenBlendTreeDependencies> velocityBlendTrees = [];
    public List<VelocityDrivenLoopingSoundDependencies> loopingSounds = [];

    protected override void Register(IActor actor, HoverFallBehaviour behaviour)
    {
        actor.AddBehaviour<ISimpleBehaviour>(behaviour);
        actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
    }
}

public sealed class HoverFallBehaviour(IActor actor, HoverFallBehaviourSo settings)
    : SimpleBehaviour<HoverFallBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    private IAnchoringComponent anchoring = null!;
    private SpeedShow speed = null!;
    private Observable<bool> inAir = null!;

    /// <summary>Once: it is on until it has landed. Who stands on the ground, or has none below to sink to, is done at once.</summary>
    Observable<Unit> IPlayOnceBehaviour.Activate() => Cold.Defer(() => anchoring.Ground().Take(1).SelectMany(now =>
        now.IsGrounded || now.Ground.Collider == null ? Observable.Return(Unit.Default) : FallOnce()));

    public override void Stop()
    {
        // Stopping may cut the turn short, so the actor is set to face the viewer at once. This
        // comes before base.Stop() because it asks whether the behaviour is still on.
        if (IsActive.Value && Actor.Exists())
        {
            anchoring.SetRotation(HoverFallStrategy.ToViewer);
        }

        base.Stop();
    }

    protected internal override void Begin()
    {
        anchoring = Need<IAnchoringComponent>();
        speed = new SpeedShow(anchoring,
            new VelocityEffects(Actor, Settings.velocityBlendTrees, Settings.loopingSounds, [], Settings.vfxToSpawn), Settings.maxSpeed);
        Observable<Unit> landing = Settings.landAnimTrigger.AnimatorStateId == null
            ? Observable.Empty<Unit>()
            : Need<IAnimatorComponent>().TriggerAnimation(Settings.landAnimTrigger).WhenOver();
        var strategy = new HoverFallStrategy(anchoring, landing, Land, Settings.fallSpeed, Settings.landSpeed);
        inAir = new FallBehaviourInAirValueStream(IsActive, anchoring, strategy).InAirValueStream;
        // Turning off counts as false here too, so an actor stopped halfway down also loses its
        // traits.
        inAir.Merge(IsActive.Where(static isOn => !isOn)).Subscribe(isInAir =>
        {
            if (isInAir)
            {
                Actor.SwitchWalkingOff();
                Actor.AddTraits(Settings.traitsToAdd);
            }
            else
            {
                Actor.RemoveTraits(Settings.traitsToAdd);
            }
        }).AddTo(Lifetime);
    }

    protected override void OnActive(CompositeDisposable work) => speed.Begin(work);

    private Observable<Unit> FallOnce() => Cold.Create<Unit>(observer =>
    {
        // Listens before Activate(), so that the start of the fall isn't missed. Reports of false
        // from before the fall are skipped: of false, true, false only the last one answers.
        IDisposable wait = inAir.SkipWhile(static isInAir => !isInAir).Where(static isInAir => !isInAir).Take(1)
            .AsUnitObservable().Subscribe(observer);
        // The inherited one, which turns the behaviour on; the play-once version is explicit and
        // can't be reached by this plain call.
        Activate();
        return wait;
    }).Do(onDispose: Stop);

    /// <summary>
    /// Called as soon as the feet are down, while the landing animation may still run, so the
    /// traits go earlier than the strategy's false would take them.
    /// </summary>
    private void Land()
    {
        Settings.landCloudParticle?.Burst(anchoring.GetPosition("default"), Quaternion.Identity);
        Actor.RemoveTraits(Settings.traitsToAdd);
    }
}

/// <summary>Evenly down to just above the ground, a little up, and down with a landing.</summary>
public sealed class HoverFallStrategy(IAnchoringComponent anchoringComponent, Observable<Unit> animationStream, Action onLanded,
    float fallSpeed, float landSpeed) : IFallStrategy
{
    internal static readonly Quaternion ToViewer = Rotations.FromEuler(0, 180, 0);

    private const float HeightOfLanding = 1;
    private const float SecondsToTurn = 1;
    /// <summary>
    /// Serves as both the height of the bob and its seconds: 0.2 units up in 0.2 seconds.
    /// </summary>
    private const float Bob = 0.2f;

    public Observable<bool> Fall(Vector3 fallTarget) => Cold.Defer(() =>
    {
        // From 5 above the target it first sinks to 1 above it while it turns, and goes on when
        // both are over. From 1 or less it lands straight away, without a turn.
        bool isHigh = anchoringComponent.GetPosition("default").Y - fallTarget.Y > HeightOfLanding;
        Observable<Unit> descent = isHigh
            ? Join.AllEnded([FallStream(fallTarget + new Vector3(0, HeightOfLanding, 0), fallSpeed, isLinear: true), RotateBackStream()])
            : Observable.Return(Unit.Default);
        return descent.SelectMany(_ => LandStream(fallTarget)).Select(static _ => false).StartWith(true);
    });

    public Observable<Unit> RotateBackStream() => Cold.Defer(() =>
    {
        Quaternion start = anchoringComponent.GetRotation("default");
        float elapsed = 0;
        return Every.Frame.Where(_ =>
        {
            elapsed += Time.Delta;
            // Capped because the last frame can overshoot: 1.02 seconds count as 1, and the turn
            // ends exactly at ToViewer.
            anchoringComponent.SetRotation(Quaternion.Slerp(start, ToViewer, MathF.Min(1, elapsed / SecondsToTurn)));
            return elapsed >= SecondsToTurn;
        }).Take(1);
    });

    public Observable<Unit> FallStream(Vector3 target, float speed, bool isLinear) => anchoringComponent.Fall(target, speed, "base", isLinear);

    public Observable<Unit> LandStream(Vector3 target) => Cold.Defer(() =>
    {
        // Read only when the landing begins, from wherever the descent has ended. With emitOnKill
        // the landing goes on even when the bob is killed.
        Vector3 up = anchoringComponent.GetPosition("default") + new Vector3(0, Bob, 0);
        return anchoringComponent.CreateTween(Bob, AnchoringComponent.OwnAnchor).To(up).Ease(Ease.OutSine)
            .ToObservable(emitOnKill: true).AsUnitObservable();
    }).SelectMany(_ => Join.AllEnded([FallStream(target, landSpeed, isLinear: false).Do(_ => onLanded()), animationStream]));
}
