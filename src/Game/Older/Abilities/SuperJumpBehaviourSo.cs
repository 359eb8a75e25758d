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

public sealed class SuperJumpBehaviour(IActor actor, SuperJumpBehaviourSo settings)
    : RunningBehaviour<SuperJumpBehaviourSo>(actor, settings), ILeapBehaviour, IEphemeralBehaviour<bool>, IPlayOnceBehaviour
{
    [Inject]
    private readonly Container container = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject(Optional = true)]
    private readonly ICameraShaker? cameraShaker;

    private IPlayOnceBehaviour fall = null!;
    private IPlayOnceBehaviour lightFall = null!;

    private Transform Body => ((Component)Actor).Transform;

    public Observable<bool> Activate() => Activate(Settings.jumpHeight);

    /// <summary>Answers once, when it stands again.</summary>
    public Observable<bool> Activate(float target) => Leap(target, fall);

    /// <summary>Answers at once.</summary>
    Observable<Unit> IPlayOnceBehaviour.Activate() => Cold.Defer(() =>
    {
        Leap(Settings.jumpHeight, lightFall).Subscribe();
        return Observable.Return(Unit.Default);
    });

    /// <summary>A jump that is broken off up there ends in an ordinary fall.</summary>
    protected internal override void Begin() => (fall, lightFall) = (Settings.fall.Make(Actor, container), Settings.lightFall.Make(Actor, container));

    /// <summary>It goes on as long as nobody else has the actor.</summary>
    private Observable<bool> Leap(float target, IPlayOnceBehaviour landing) => Run(cleanUp =>
    {
        audioService.TriggerCustomEvent("sfx_characters_highStriker_jump", Body);
        if (Settings.jumpShakeForce > 0)
        {
            cameraShaker?.ShakeCameraDirectional(Settings.jumpShakeDuration, Vector3.UnitY * Settings.jumpShakeForce, fadeOut: true, Ease.InQuad);
        }

        return Need<IAnimatorComponent>().ValidAnimationEmissionStreamFromNormalizedTime(Settings.takeOffAnim).SelectMany(_ =>
        {
            var rising = new CompositeDisposable();
            cleanUp.Add(rising);
            Settings.explosionEffect?.Burst(Actor.Place(), Quaternion.Identity);
            audioService.TriggerCustomEvent("sfx_Thudd_JumpImpact", Body);
            return Rise(target, rising).SelectMany(_ => After.Seconds(Settings.secondsOfShout)).SelectMany(_ =>
            {
                rising.Dispose();
                HangTrail(cleanUp);
                return landing.Activate().WhenEnded().Select(static _ => true);
            });
        });
    }).Until(castingService.WhenOwnershipChanged(Actor));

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
        Actor.SwitchWalkingOff();
        Actor.Mark(Settings.inAirTrait, rising);
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        Vector3 top = anchoring.GetPosition("base") with { Y = height };
        return anchoring.MoveAnchorTo(top, Settings.secondsOfRise, Ease.OutSine, speedBased: false, "base", PathType.Linear, lookAhead: false)
            .Do(_ => Need<ISoundComponent>().PlayOwn(Settings.shout));
    }
}
