using Bravonauts.Behaviours;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>A way to aim.</summary>
[Authored]
internal sealed class AimMapping
{
    [Required] public BehaviourDescriptor? aimBehaviourDescriptor;

    /// <summary>From there the projectile flies off.</summary>
    public string aimAnchor = "";

    /// <summary>Not while he holds something in one of these ways.</summary>
    public List<ScriptableBehaviourTag> cannotHaveHoldingDescriptors = [];
}

/// <summary>
/// Knows what can be blasted at the moment, and lets the hero do it: he turns there and aims, and at the right moment light flies off.
/// His owner may refuse; then there is no shot.
/// </summary>
internal sealed class VoltanBlastingController : Component, IInstaller
{
    [Required] public MonoActor? hero;

    /// <summary>He carries it as long as there is something to blast.</summary>
    public Trait? readyToBlast = SeaTraits.ReadyToBlast;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public List<AimMapping> aimMappings = [];

    /// <summary>The moment at which nothing flies any more.</summary>
    public BehaviourEmission? ended;

    /// <summary>A template.</summary>
    [Required] public SceneObject? projectilePrefab;
    public float projectileLerpTime = 0.5f;
    public string blastSound = "";

    private readonly Subject<(Vector3 Place, Action? OnHit)> onBlast = new();
    private readonly List<Blastable> allBlastables = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private MonoActor Hero => hero!;

    public void Install(Container container) => container.Bind(this);

    public void BlastPosition(Vector3 targetPos, Action? onProjectileHit) => onBlast.OnNext((targetPos, onProjectileHit));

    public void Register(Blastable newBlastable)
    {
        allBlastables.Add(newBlastable);
        if (!Hero.Has(readyToBlast))
        {
            Hero.AddTrait(readyToBlast!);
        }
    }

    public void Unregister(Blastable blastableToRemove)
    {
        allBlastables.Remove(blastableToRemove);
        if (allBlastables.Count == 0 && Hero.Exists() && Hero.Has(readyToBlast))
        {
            Hero.RemoveTrait(readyToBlast!);
        }
    }

    /// <summary>Any of them, wherever it is.</summary>
    public Blastable? RandomBlastableToPosition(Vector3 position) => allBlastables.Count == 0 ? null : Rng.Pick(allBlastables);

    protected override void OnStart() => onBlast.Select(shot => Shoot(shot.Place, shot.OnHit)).Switch().Subscribe().AddTo(this);

    private Observable<Unit> Shoot(Vector3 place, Action? onHit)
    {
        AimMapping[] usable = [.. aimMappings.Where(CanAim)];
        if (usable.Length == 0)
        {
            return Observable.Empty<Unit>();
        }

        AimMapping way = Rng.Pick(usable);
        IEmittingBehaviour? aim = way.aimBehaviourDescriptor!.Run<IEmittingBehaviour>(Hero).Behaviour;
        return Observable.Merge(
            turnToBehaviour.SuggestMoveTo(castingService, Hero, place).IgnoreElements().AsUnitObservable(),
            aim == null ? Observable.Empty<Unit>() : Hero.SuggestBehaviour(castingService, aim).OrNothing()
                .Where(moment => moment != null && moment != ended).Do(_ => Fire(way.aimAnchor, place, onHit)).AsUnitObservable());
    }

    private bool CanAim(AimMapping way) => !Hero.GetActorBehaviours<IHoldActorBehaviour>().Any(hold =>
        hold.IsActive.Value && !hold.IsPegOpen() && way.cannotHaveHoldingDescriptors.Exists(hold.Tags.Contains));

    private void Fire(string anchor, Vector3 place, Action? onHit)
    {
        SceneObject projectile = projectilePrefab!.Spawn(Hero.Place(anchor), Quaternion.Identity);
        audioService.TriggerCustomEvent(blastSound, Hero.Transform);
        projectile.Transform.MoveTo(place, projectileLerpTime).Ease(Ease.InCubic).OnComplete(() =>
        {
            projectile.Destroy();
            onHit?.Invoke();
        });
    }
}
