using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Drops whenever there is no ground below, and lands with a knock. For things that don't move by themselves.</summary>
public sealed class NonAnimatedFallBehaviour : SwitchedComponent, ISimpleBehaviour
{
    public const string DropSFXTag = "BrickDrop";

    public Trait? inAirTrait = Traits.InAir;
    public Trait? fallingTrait = Traits.Falling;

    /// <summary>Units a second, on average.</summary>
    public float fallSpeed = 10;

    [Inject]
    private readonly IAudioService audioService = null!;

    public override IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.Fall, StandardBehaviourTags.Air };

    public bool Activate() => SwitchOn();

    /// <summary>It knocks when it touches the ground and once more when it has come to rest.</summary>
    protected override void OnStart()
    {
        Observable<bool> isInAir = Actor.FallWithoutGround(IsActive, fallSpeed, isLinear: false, [inAirTrait, fallingTrait]).Share();
        KnockOnGround(isInAir.Where(static it => it));
        KnockOnGround(isInAir.Where(static it => !it));
    }

    /// <summary>Who is stopped in the air knocks when it gets to the ground later.</summary>
    private void KnockOnGround(Observable<bool> falls) => falls
        .Select(_ => Anchoring.IsGrounded().Where(static isGrounded => isGrounded).Take(1))
        .Switch()
        .Subscribe(_ => audioService.TriggerCustomEvent(DropSFXTag, Transform))
        .AddTo(this);
}

/// <summary>Sinks slowly and silently whenever there is no ground below.</summary>
public sealed class FloatingFallBehaviour : SwitchedComponent, ISimpleBehaviour
{
    public List<ScriptableBehaviourTag> behaviourTags = [];

    /// <summary>The actor carries them in the air.</summary>
    public List<Trait> traitsToAdd = [];

    /// <summary>Units a second.</summary>
    public float baseFallSpeed = 0.8f;

    public override IReadOnlySet<IBehaviourTag> Tags => field ??= behaviourTags.ToHashSet<IBehaviourTag>();

    public bool Activate() => SwitchOn();

    protected override void OnStart() => Actor.FallWithoutGround(IsActive, baseFallSpeed, isLinear: true, traitsToAdd).Subscribe().AddTo(this);
}
