using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>Climbers who turn up anywhere on the mountain, each time somebody is about to ski down it, and wave to who comes by.</summary>
public sealed class MountainClimberActivity : BusyActivity
{
    /// <summary>In percent, for the first climber and for each after one who has come.</summary>
    public int defaultChanceToSpawn = 10;

    /// <summary>In percent points, for each who stays away.</summary>
    public int chanceIncreaseOnFailure = 10;
    [Required] public List<Transform> spawnPoints = [];
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;

    /// <summary>In the order in which they may come.</summary>
    [Required] public List<ActorCollisionMapping> actorCollisionMappings = [];

    /// <summary>Where they wait, out of sight.</summary>
    [Required] public Transform? actorStartingLocation;

    private int guaranteedChanceToSpawn;

    /// <summary>Lets some of them climb. Whoever is missing for long comes for certain.</summary>
    public void StartClimbing()
    {
        List<Transform> free = [.. spawnPoints];
        Rng.Shuffle(free);
        foreach (ActorCollisionMapping mapping in actorCollisionMappings)
        {
            if (free.Count == 0)
            {
                return;
            }

            if (!RandomiserUtilities.PercentageChance(guaranteedChanceToSpawn))
            {
                guaranteedChanceToSpawn += chanceIncreaseOnFailure;
                continue;
            }

            mapping.PutAt(free[0].Position);
            mapping.SetColliderActive(true);
            guaranteedChanceToSpawn = defaultChanceToSpawn;
            free.RemoveAt(0);
        }
    }

    public void ResetClimbers()
    {
        foreach (ActorCollisionMapping mapping in actorCollisionMappings)
        {
            mapping.PutAt(actorStartingLocation!.Position);
            mapping.SetColliderActive(false);
        }
    }

    protected override void OnStart()
    {
        guaranteedChanceToSpawn = defaultChanceToSpawn;
        foreach (ActorCollisionMapping mapping in actorCollisionMappings)
        {
            TakeIn(mapping.Climber);
            mapping.Climber.SwitchWalkingOff();
            mapping.SetColliderActive(false);
        }

        CollisionMapping();
    }

    private void CollisionMapping()
    {
        foreach (ActorCollisionMapping mapping in actorCollisionMappings)
        {
            mapping.CollisionStream.Select(climber => waveBehaviourDescriptor.Play(climber)).Switch().Subscribe().AddTo(this);
        }
    }

    [Authored]
    public sealed class ActorCollisionMapping
    {
        /// <summary>The climber waves to who has it.</summary>
        public Trait? heroTrait;
        [Required] public MonoActor? climber;

        /// <summary>Who comes into it comes by.</summary>
        [Required] public Collider? collider;

        public IActor Climber => climber!;

        public Observable<IActor> CollisionStream => field ??= collider!.TriggerEnter
            .Where(other => other.SceneObject.Get<IActor>() is { } passer && passer.Has(heroTrait))
            .Select(_ => Climber);

        public void SetColliderActive(bool active) => collider!.SceneObject.SetActive(active);

        internal void PutAt(Vector3 place) => Climber.GetActorComponent<IAnchoringComponent>()!.SetPosition(place, AnchoringComponent.OwnAnchor);
    }
}
