using Bravonauts.Effects;
using Bravonauts.Shooting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>How many prizes a hero has won here.</summary>
[Authored]
public sealed class ActorRewardMapping
{
    public Trait? actorTrait;
    public int rewardsWon;

    public void IncrementRewardsWon() => rewardsWon++;
}

/// <summary>A prize, and where it is on its way to the child.</summary>
[Authored]
public sealed class RewardLocationMapping
{
    public MonoActor? rewardPrefab;

    /// <summary>Where it is on display.</summary>
    public Transform? spawnLocation;

    /// <summary>Where it stands when it is won.</summary>
    public Transform? tableLocation;

    /// <summary>Where it is put down at the end, to be played with.</summary>
    public Transform? rewardObtainedLocation;

    public IActor? SpawnedActor { get; private set; }

    public bool IsOnTable { get; private set; }

    public void SetSpawnedActor(IActor? actor) => SpawnedActor = actor;

    public void SetIsOnTable(bool isOnTable) => IsOnTable = isOnTable;
}

/// <summary>
/// Shows whoever shoots the prizes that he hasn't won yet. Every so many points one of them moves to the table, and at the end the
/// child gets what stands there.
/// </summary>
public sealed class ShootingRangeRewardSpawner : BusyActivity
{
    private const float Scatter = 1;

    [Required] public ScoreboardController? scoreboardController;
    [Required] public ShootingRangeStateController? stateController;

    /// <summary>At each multiple of it.</summary>
    public int scoreToSpawnReward = 10;
    public ParticleSystem? rewardParticles;
    public SoundData? rewardSound;
    [Required] public List<ActorRewardMapping> actorRewardMappings = [];

    /// <summary>In the order in which they are won.</summary>
    [Required] public List<RewardLocationMapping> rewardLocationMappings = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        // Who shoots is on record only after the practice has begun.
        stateController!.IsActivityActive
            .While(() => After.Frames().SelectMany(_ => SetUp(stateController.ActiveHero.Value!)))
            .Subscribe(Win)
            .AddTo(this);
        stateController.IsActivityActive.Where(static isActive => !isActive).Subscribe(_ => HandOut()).AddTo(this);
    }

    private static Vector3 GetRandomPositionAroundPoint(Vector3 center, float radius)
    {
        (float sine, float cosine) = MathF.SinCos(Rng.Range(0, MathF.Tau));
        return center + new Vector3(cosine, 0, sine) * Rng.Range(0, radius);
    }

    private bool IsWorthAPrize(int score) => score > 0 && scoreToSpawnReward > 0 && score % scoreToSpawnReward == 0;

    private IEnumerable<ActorRewardMapping> RecordsOf(IActor hero) => actorRewardMappings.Where(record => hero.Has(record.actorTrait));

    /// <summary>Answers the hero each time that it has won a prize.</summary>
    private Observable<IActor> SetUp(IActor hero)
    {
        foreach (RewardLocationMapping prize in rewardLocationMappings)
        {
            prize.SetSpawnedActor(null);
            prize.SetIsOnTable(false);
        }

        foreach (RewardLocationMapping prize in RecordsOf(hero).SelectMany(record => rewardLocationMappings.Skip(record.rewardsWon)))
        {
            Vector3 place = prize.spawnLocation!.Position;
            MonoActor shown = prize.rewardPrefab!.Spawn(place, Rotations.FromEuler(0, 180, 0));
            Sparkle(place);
            prize.SetSpawnedActor(shown);
            TakeIn(shown).Mark(Traits.Waiting);
            shown.SwitchWalkingOff();
        }

        return scoreboardController!.CurrentScore.Where(IsWorthAPrize).Select(_ => hero);
    }

    private void Win(IActor hero)
    {
        foreach (ActorRewardMapping record in RecordsOf(hero).Where(record => record.rewardsWon < rewardLocationMappings.Count))
        {
            RewardLocationMapping prize = rewardLocationMappings[record.rewardsWon];
            Put(prize.SpawnedActor!, prize.tableLocation!.Position);
            Sparkle(prize.tableLocation.Position);
            if (rewardSound != null)
            {
                audioService.PlaySoundData(rewardSound);
            }

            prize.SetIsOnTable(true);
            record.IncrementRewardsWon();
        }
    }

    private void HandOut()
    {
        // When the whole scene ends, they have gone before.
        foreach (RewardLocationMapping prize in rewardLocationMappings.Where(static prize => prize.SpawnedActor.Exists()))
        {
            IActor actor = prize.SpawnedActor!;
            prize.SetSpawnedActor(null);
            if (!prize.IsOnTable)
            {
                actor.DestroyIt();
                continue;
            }

            Vector3 place = prize.rewardObtainedLocation!.Position;
            Put(actor, GetRandomPositionAroundPoint(place, Scatter));
            Sparkle(place);
            actor.SwitchWalkingOn();
            Free(actor);
        }
    }

    private static void Put(IActor actor, Vector3 place) =>
        actor.GetActorComponent<IAnchoringComponent>()!.SetPosition(place, AnchoringComponent.OwnAnchor);

    private void Sparkle(Vector3 place) => rewardParticles?.Burst(place, Quaternion.Identity);
}
