using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Slings a line from the right hand at a thing and holds it while somebody moves the thing.</summary>
public sealed class TargetedEphemeralWebGrabBehaviourSo : BehaviourSo<TargetedEphemeralWebGrabBehaviour, TargetedEphemeralWebGrabBehaviourSo>
{
    public AnimationTriggerVo animationTrigger = new();

    /// <summary>What callers may put where the line sticks; the behaviour itself leaves that to them.</summary>
    public SceneObject? webModel;
    public SoundId? webShootSound = SoundIds.LineShot;
    public SoundId? webReleaseSound = SoundIds.LinePull;
    public ParticleSystem? webImpactParticle;
    public ParticleSystem? handParticle;

    protected override void Register(IActor actor, TargetedEphemeralWebGrabBehaviour behaviour)
    {
        actor.AddBehaviour<ITargetedEphemeralBehaviour<(Vector3, Observable<Vector3>, Observable<Unit>, bool), Unit>>(behaviour);
        actor.AddBehaviour<ILineGrabBehaviour>(behaviour);
    }
}

public sealed class TargetedEphemeralWebGrabBehaviour(IActor actor, TargetedEphemeralWebGrabBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralWebGrabBehaviourSo>(actor, settings), ILineGrabBehaviour,
        ITargetedEphemeralBehaviour<(Vector3, Observable<Vector3>, Observable<Unit>, bool), Unit>
{
    private const string Hand = "rightHand";

    private IWebController web = null!;
    private ISoundComponent sounds = null!;
    private IAnchoringComponent anchoring = null!;
    private IAnimatorComponent animator = null!;

    /// <summary>Draws the line in when the release signal comes.</summary>
    public Observable<Unit> Activate((Vector3, Observable<Vector3>, Observable<Unit>) target) =>
        Grab(target.Item1, target.Item2, target.Item3, drawsIn: true);

    /// <summary>The flag says whether the line is drawn in at the release signal. Otherwise it is gone when that stream ends.</summary>
    public Observable<Unit> Activate((Vector3, Observable<Vector3>, Observable<Unit>, bool) target) =>
        Grab(target.Item1, target.Item2, target.Item3, target.Item4);

    protected internal override void Begin()
    {
        web = Need<IWebController>();
        sounds = Need<ISoundComponent>();
        anchoring = Need<IAnchoringComponent>();
        animator = Need<IAnimatorComponent>();
    }

    private Observable<Unit> Grab(Vector3 point, Observable<Vector3> places, Observable<Unit> release, bool drawsIn) => Run(cleanUp =>
    {
        cleanUp.Add(Disposable.Create(web.Stop));
        sounds.PlayOwn(Settings.webShootSound);
        Vector3 hand = anchoring.GetPosition(Hand);
        Settings.handParticle?.Burst(hand, Rotations.Look(point - hand));
        Observable<Unit> played = animator.TriggerAnimation(Settings.animationTrigger)
            .Where(static report => report.AnimationPhase == AnimationPhase.EndedNaturally
                || (report.AnimationPhase == AnimationPhase.Update && report.NormalizedTime >= 1))
            .AsUnitObservable();
        Observable<Unit> stuck = web.FireWeb(this, point, places, Hand).Do(_ => Settings.webImpactParticle?.Burst(point, Quaternion.Identity));
        return played.Merge(stuck).Take(1).SelectMany(_ => release.SelectMany(_ => drawsIn ? web.ReleaseWeb(this) : Observable.Return(Unit.Default)));
    });
}
