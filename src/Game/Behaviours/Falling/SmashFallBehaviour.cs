using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Brings a strong hero down. Switched on, it dives from high up and simply falls from lower down;
/// sent to a point, it always dives. Each dive ends with a blow.
/// </summary>
public sealed class SmashFallBehaviour : SwitchedComponent, ISimpleBehaviour, ITargetedEphemeralBehaviour<Vector3, Tween>
{
    private const float PlainFallSpeed = 10;

    private static readonly AnimatorName SuperJumpFall = "SuperJumpFall";
    private static readonly AnimatorName SuperJumpLand = "SuperJumpLand";
    private static readonly AnimatorName IsSuperJumping = "isSuperJumping";
    private static readonly AnimatorName Land = "Land";

    public PrefabReferences? prefabReferences;
    public Trait? fallingTrait = Traits.Falling;
    public Trait? inAirTrait = Traits.InAir;

    /// <summary>Of the feet: above it the hero dives.</summary>
    public float heightToSwitch;

    /// <summary>Seconds from the blow until it gets up.</summary>
    public float landDelay = 0.75f;
    public SceneObject? fallingTrail;
    public Transform? trailPoint;
    public ParticleSystem? smashEffect;

    /// <summary>Seconds for each 4 units of height.</summary>
    public float fallDuration = 0.3f;

    /// <summary>Seconds of a dive to a point.</summary>
    public float leapDuration = 0.5f;
    public float smashShakeForce;
    public float smashShakeDuration;

    /// <summary>The height of the ground.</summary>
    public float groundOffset;
    public Vector3 smashEffectOffset;

    /// <summary>Who has one of these never dives by itself.</summary>
    public List<Trait> blackListTraits = [];
    public SceneEvent? landedSceneEvent;

    /// <summary>Heard in place of the usual blow.</summary>
    public string hackImpackSoundGroup = "";

    private readonly ObservableValue<bool> isNormalFall = new();
    private readonly Subject<Unit> ephemeralStop = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject(Optional = true)]
    private readonly ICameraShaker? cameraShaker;

    [Inject(Optional = true)]
    private readonly ISceneEventsController? sceneEventsController;

    private Animator animator = null!;

    public override IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.SmashFall };

    public bool Activate() => SwitchOn();

    public Observable<Tween> Activate(Vector3 target) => Cold.Defer(() => Smash(target, leapDuration)).Until(ephemeralStop);

    public override void Stop()
    {
        base.Stop();
        ephemeralStop.OnNext(Unit.Default);
    }

    protected override void OnStart()
    {
        animator = (prefabReferences ?? Get<PrefabReferences>())!.Animator!;
        Actor.FallWithoutGround(isNormalFall, PlainFallSpeed, isLinear: false, [inAirTrait, fallingTrait])
            .Where(static isInAir => !isInAir)
            .Subscribe(_ => animator.SetTrigger(Land))
            .AddTo(this);
    }

    protected override void OnActive(CompositeDisposable work)
    {
        Vector3 feet = Anchoring.GetPosition("base");
        if (feet.Y > heightToSwitch && !Actor.HasAny(blackListTraits))
        {
            Smash(feet with { Y = groundOffset }, feet.Y * fallDuration * 0.25f).Subscribe().AddTo(work);
            return;
        }

        isNormalFall.Value = true;
        work.Add(Disposable.Create(() => isNormalFall.Value = false));
    }

    /// <summary>Dives, strikes, and gets up after a while. However it ends, no trail and no pose stays.</summary>
    private Observable<Tween> Smash(Vector3 target, float seconds) => Cold.Defer(() =>
    {
        var dive = new CompositeDisposable();
        SceneObject? trail = fallingTrail?.Spawn((trailPoint ?? Transform).Position, Quaternion.Identity, trailPoint ?? Transform);
        dive.Add(Disposable.Create(() => trail.OrNull()?.Destroy()));
        Actor.Mark(fallingTrait, dive);
        animator.SetBool(IsSuperJumping, true);
        animator.SetTrigger(SuperJumpFall);
        dive.Add(Disposable.Create(() => animator.OrNull()?.SetBool(IsSuperJumping, false)));
        Tween fall = Anchoring.CreateTween(seconds, AnchoringComponent.OwnAnchor).To(target).Ease(Ease.InSine);
        return fall.ToObservable(emitOnKill: true).Take(1).Do(_ =>
        {
            trail.OrNull()?.Destroy();
            Strike();
        }).SelectMany(_ => After.Seconds(landDelay)).Select(_ =>
        {
            animator.SetTrigger(SuperJumpLand);
            dive.Dispose();
            return fall;
        }).Do(onDispose: dive.Dispose);
    });

    private void Strike()
    {
        smashEffect?.Burst(Anchoring.GetPosition("hold") + smashEffectOffset, Quaternion.Identity);
        if (string.IsNullOrEmpty(hackImpackSoundGroup))
        {
            audioService.TriggerCustomEvent("Impact_smash", Transform);
        }
        else
        {
            audioService.PlaySoundGroup(hackImpackSoundGroup, Transform.Position);
        }

        cameraShaker?.ShakeCamera(smashShakeDuration, smashShakeForce, fadeOut: true, Ease.OutQuad);
        if (landedSceneEvent != null)
        {
            sceneEventsController?.OneShot(landedSceneEvent);
        }
    }
}
