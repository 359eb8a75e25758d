using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Blasts off straight up, shouts up there, and comes down in a way of its own. To get somewhere by leaping take
/// <see cref="TargetedEphemeralSuperLeapBehaviourSo"/>.
/// </summary>
public sealed class SuperJumpBehaviourSo : BehaviourSo<SuperJumpBehaviour, SuperJumpBehaviourSo>
{
    public AnimNormalizedTimeMapping takeOffAnim = new();
    public ParticleSystem? explosionEffect;
    public string takeOffSoundGroup = "";
    public SoundId? shout = SoundIds.Shout;

    /// <summary>In the world, if nobody asks for another one.</summary>
    public float jumpHeight = 4;
    public float secondsOfRise = 0.5f;

    /// <summary>At the top.</summary>
    public float secondsOfShout = 0.25f;

    /// <summary>The actor carries it in the air.</summary>
    public Trait? inAirTrait = Traits.InStunt;

    /// <summary>In units of the world, and seconds: how the picture starts when it crouches.</summary>
    public float jumpShakeForce;
    public float jumpShakeDuration;

    /// <summary>How it comes down. The jump has this fall for itself.</summary>
    public required IBehaviourMaker<IPlayOnceBehaviour> fall;

    /// <summary>The same with less dust, for a jump of which nobody waits for the end.</summary>
    public required IBehaviourMaker<IPlayOnceBehaviour> lightFall;

    /// <summary>Hangs on this anchor while it falls.</summary>
    public SceneObject? fallingTrail;
    public string trailPoint = "spine";

    protected override void Register(IActor actor, SuperJumpBehaviour behaviour)
    {
        actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
        actor.AddBehaviour<ILeapBehaviour>(behaviour);
        actor.AddBehaviour<IEphemeralBehaviour<bool>>(behaviour);
    }
}

public sealed class SuperJumpBehaviour(IActor actor, SuperJumpBehaviourSo settings) : RunningBehaviour<SuperJumpBehaviourSo>(actor, settings), ILeapBehaviour, IEphemeralBehaviour<bool>, IPlayOnceBehaviour
{
    [Inject]
    private readonly Container container = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject(Optional = true)]
    private readonly ICameraShaker? cameraShaker;

    private IPlayOnceBehaviour fall = null!;
    private IPlayOnceBehaviour lightFall = null!;

    public Observable<bool> Activate() => Activate(Settings.jumpHeight);

    /// <summary>Answers once, when it stands again.</summary>
    public Observable<bool> Activate(float target) => Leap(target, fall);

    /// <summary>Answers at once, and leaps as long as nobody else has the actor.</summary>
    Observable<Unit> IPlayOnceBehaviour.Activate() => Cold.Defer(() =>
    {
        Leap(Settings.jumpHeight, lightFall).Until(castingService.WhenOwnershipChanged(Actor)).Subscribe();
        return Observable.Return(Unit.Default);
    });

    /// <summary>A jump that is broken off up there ends in an ordinary fall.</summary>
    protected internal override void Begin() => (fall, lightFall) = (Settings.fall.Make(Actor, container), Settings.lightFall.Make(Actor, container));

    private Observable<bool> Leap(float target, IPlayOnceBehaviour landing) => Run(cleanUp =>
    {
        if (Settings.jumpShakeForce > 0)
        {
            cameraShaker?.ShakeCameraDirectional(Settings.jumpShakeDuration, Vector3.UnitY * Settings.jumpShakeForce, fadeOut: true, Ease.InQuad);
        }

        Settings.explosionEffect?.Burst(Actor.Place(), Quaternion.Identity);
        return Need<IAnimatorComponent>().ValidAnimationEmissionStreamFromNormalizedTime(Settings.takeOffAnim).SelectMany(_ =>
        {
            var rising = new CompositeDisposable();
            cleanUp.Add(rising);
            return Rise(target, rising).SelectMany(_ => After.Seconds(Settings.secondsOfShout)).SelectMany(_ =>
            {
                rising.Dispose();
                HangTrail(cleanUp);
                return landing.Activate().WhenEnded().Select(static _ => true);
            });
        });
    });

    private void HangTrail(CompositeDisposable cleanUp)
    {
        if (Settings.fallingTrail?.Spawn(Actor.Place(Settings.trailPoint), Quaternion.Identity) is { } trail)
        {
            Need<IAnchoringComponent>().SetChild(trail.Transform, Settings.trailPoint);
            cleanUp.Add(Disposable.Create(trail.Destroy));
        }
    }

    private Observable<Unit> Rise(float height, CompositeDisposable rising)
    {
        ISoundComponent sounds = Need<ISoundComponent>();
        Actor.SwitchWalkingOff();
        Actor.Mark(Settings.inAirTrait, rising);
        sounds.PlaySoundGroup(Settings.takeOffSoundGroup, null, follow: true);
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        Vector3 top = anchoring.GetPosition("base") with { Y = height };
        return anchoring.MoveAnchorTo(top, Settings.secondsOfRise, Ease.OutSine, speedBased: false, "base", PathType.Linear, lookAhead: false)
            .Do(_ => sounds.PlayOwn(Settings.shout));
    }
}
