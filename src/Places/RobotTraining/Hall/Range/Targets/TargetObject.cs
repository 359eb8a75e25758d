using Bravonauts.BrickBuilding;
using Bravonauts.Effects;
using Bravonauts.Shooting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Each of its parts takes some hits and is worth points. When none is left, it leaves the game.</summary>
public class TargetObject : Component, IShootableEntity, IShootingRangeSystemEntity
{
    /// <summary>So many hits does each part take.</summary>
    public int targetHealth = 1;

    /// <summary>For each part.</summary>
    public int targetScore = 1;

    /// <summary>Comes out of a part at each hit.</summary>
    public ParticleSystem? impactParticles;
    [Required] public List<TargetDataMapping> targetDataMappings = [];
    public SoundData? hitSoundData;
    public SoundData? destroySoundData;

    private readonly ShootableParts parts = new();
    private readonly Subject<TargetObject> despawned = new();
    private Action? onDespawn;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IShootableEntityService entityService = null!;

    [Inject]
    private readonly IAsteroidActivityLaserService projectileOwner = null!;

    public Observable<IShootableTarget> Targeted => parts.Targeted;

    public ReadOnlyObservableList<IShootableTarget> Targets => parts.All;

    Observable<IShootableEntity> IShootableEntity.Despawned => despawned.Select(static it => (IShootableEntity)it);

    Observable<IShootingRangeSystemEntity> IShootingRangeSystemEntity.Despawned => despawned.Select(static it => (IShootingRangeSystemEntity)it);

    public void Initialize(Action onDespawnCallback)
    {
        onDespawn = onDespawnCallback;
        parts.Revive().Until(despawned).Subscribe(_ => Despawn()).AddTo(this);
        Appear();
        projectileOwner.RegisterShootableEntity(this);
    }

    public void Despawn()
    {
        despawned.OnNext(this);
        onDespawn?.Invoke();
    }

    public void SetPosition(Vector3 position) => Transform.Position = position;

    public Transform GetTransform() => Transform;

    protected override void OnWake()
    {
        var factory = new ShootableTargetFactory();
        targetDataMappings.ForEach(mapping => parts.Add(mapping.Make(factory)));
    }

    protected override void OnStart()
    {
        foreach (IShootableTarget part in Targets)
        {
            // Whole again for each time in the game.
            despawned.AsUnitObservable().StartWith(Unit.Default)
                .Select(_ => part.TargetHit.Select((_, hits) => targetHealth - hits - 1)).Switch()
                .Subscribe(remaining => Hit(part, remaining))
                .AddTo(this);
        }
    }

    /// <summary>Makes itself ready for the game.</summary>
    protected virtual void Appear()
    {
    }

    /// <summary>What the child gets for a part.</summary>
    protected virtual void Reward() => entityService.UpdateScoreboard(targetScore);

    private void HitVfx(Vector3 position) => impactParticles?.Burst(position, Quaternion.Identity);

    private void Hit(IShootableTarget part, int remaining)
    {
        if ((remaining >= 1 ? hitSoundData : destroySoundData) is { } sound)
        {
            audioService.PlaySoundData(sound);
        }

        HitVfx(part.Position);
        if (remaining < 1)
        {
            Reward();
            part.Deactivate();
        }
    }
}

/// <summary>Has another colour each time.</summary>
public sealed class TargetBalloonObject : TargetObject
{
    [Required] public AssignRandomColorFromList? assignRandomColorFromList;

    protected override void Appear() => assignRandomColorFromList!.AssignRandomColor();
}

/// <summary>Bursts all over the screen, and is worth nothing but the fun.</summary>
public sealed class TargetPumpkinObject : TargetObject
{
    private const int Splatters = 8;

    [Inject]
    private readonly IConfigurableSplatterCanvas splatterCanvas = null!;

    protected override void Reward() => splatterCanvas.ShowSplatter(Splatters).Subscribe().AddTo(this);
}
