using System.Numerics;
using Bravonauts.Behaviours;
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

    /// <summary>How it comes down. The jump has this fall for itself.</summary>
    public required IBehaviourMaker<IPlayOnceBehaviour> fall;

    protected override void Register(IActor actor, SuperJumpBehaviour behaviour)
    {
        actor.AddBehaviour<ILeapBehaviour>(behaviour);
        actor.AddBehaviour<IEphemeralBehaviour<bool>>(behaviour);
    }
}

public sealed class SuperJumpBehaviour(IActor actor, SuperJumpBehaviourSo settings) : RunningBehaviour<SuperJumpBehaviourSo>(actor, settings), ILeapBehaviour, IEphemeralBehaviour<bool>
{
    [Inject]
    private readonly Container container = null!;

    private IPlayOnceBehaviour fall = null!;

    public Observable<bool> Activate() => Activate(Settings.jumpHeight);

    /// <summary>Answers once, when it stands again.</summary>
    public Observable<bool> Activate(float target) => Run(cleanUp =>
    {
        Settings.explosionEffect?.Burst(Actor.Place(), Quaternion.Identity);
        return Need<IAnimatorComponent>().ValidAnimationEmissionStreamFromNormalizedTime(Settings.takeOffAnim).SelectMany(_ =>
        {
            var rising = new CompositeDisposable();
            cleanUp.Add(rising);
            return Rise(target, rising).SelectMany(_ => After.Seconds(Settings.secondsOfShout)).SelectMany(_ =>
            {
                rising.Dispose();
                return fall.Activate().WhenEnded().Select(static _ => true);
            });
        });
    });

    /// <summary>A jump that is broken off up there ends in an ordinary fall.</summary>
    protected internal override void Begin() => fall = Settings.fall.Make(Actor, container);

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
