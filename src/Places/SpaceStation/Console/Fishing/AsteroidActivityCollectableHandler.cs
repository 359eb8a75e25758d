/*
 * Takes actors that are offered to it and either sets them down in the station or destroys them.
 * Offer borrows the actor, HasRoom counts it against the limit for its trait, and Bring picks a
 * spot, shows particles there and places the actor after a short wait. The limits and the arrival
 * counter are kept in memory, so the choice of spot depends on what came before.
 */
using Bravonauts.Effects;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Some spots on which things arrive.</summary>
[Authored]
public sealed class SpawnPointAreaMapping
{
    public List<Transform> spawnPoints = [];
}

/// <summary>So many of one kind have room in the station.</summary>
[Authored]
public sealed class TraitLimitMapping
{
    public Trait? trait;
    public int limit;

    public int CurrentNumber { get; private set; }

    public void IncreaseNumber() => CurrentNumber++;

    public void ReduceCount() => CurrentNumber--;
}

/// <summary>Lets what was caught arrive in the station, the first ones near the console. What has no room is gone.</summary>
public sealed class AsteroidActivityCollectableHandler : BusyActivity, IOfferableActivity
{
    private const float SecondsToArrive = 0.75f;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who always arrive in the first area.</summary>
    [Required] public SceneObject? actorFilterObj;
    public Trait? dirtyObjTrait;
    public ParticleSystem? teleporterParticles;
    /// <summary>
    /// Compared with the counter before it rises: at 5, the counter values 0 to 5 pass, so the
    /// first six arrivals land in the first area.
    /// </summary>
    public int initialSpawnPoints = 5;

    /// <summary>The first one is the main one.</summary>
    [Required] public List<SpawnPointAreaMapping> spawnPointAreaMappings = [];
    public List<TraitLimitMapping> traitLimitMappings = [];

    private int spawnCounter;

    /// <summary>
    /// False means that the actor could not be borrowed. One that finds no room still gives true,
    /// because it has been taken and destroyed.
    /// </summary>
    public bool Offer(IActor actor)
    {
        if (BorrowEmptyHanded(actor) is not { } stay)
        {
            return false;
        }

        if (HasRoom(actor))
        {
            Bring(stay);
        }
        else
        {
            actor.DestroyIt();
        }

        return true;
    }

    private bool HasRoom(IActor actor)
    {
        // The first mapping whose trait fits decides, so the order of the list matters for an
        // actor with two of the traits. An actor that fits none is let in uncounted.
        if (traitLimitMappings.Find(candidate => actor.HasNow(candidate.trait!)) is not { } kind)
        {
            return true;
        }

        if (kind.CurrentNumber >= kind.limit)
        {
            return false;
        }

        // Counted before it arrives, so that one still on its way already takes up room. Its
        // destruction gives the room back.
        kind.IncreaseNumber();
        actor.OnDestroyed.Subscribe(_ => kind.ReduceCount()).AddTo(this);
        return true;
    }

    private void Bring(Stay stay)
    {
        IActor actor = stay.Actor;
        // Chosen before the wait, so that the particles and the actor use the same spot.
        Vector3 place = Place(actor);
        teleporterParticles?.Burst(place, Rotations.FromEuler(-90, 0, 0));
        After.Seconds(SecondsToArrive).Subscribe(_ =>
        {
            IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
            anchoring.SetPosition(place, AnchoringComponent.OwnAnchor);
            anchoring.SetRotation(Rotations.FromEuler(0, 180, 0));
            actor.SwitchWalkingOn();
            if (dirtyObjTrait != null)
            {
                actor.AddTrait(dirtyObjTrait);
            }

            // Comes last, when the actor is in place, walking and marked with its trait.
            stay.Free();
        }).AddTo(stay);
    }

    private Vector3 Place(IActor actor)
    {
        // Those the filter allows keep landing in the first area and keep raising the counter. For
        // others the counter stands still once it is past the limit.
        if (spawnCounter > initialSpawnPoints && !actorFilterObj!.Get<IActorFilter>()!.IsAllowed(actor))
        {
            return Rng.Pick(Rng.Pick(spawnPointAreaMappings).spawnPoints).Position;
        }

        spawnCounter++;
        return Rng.Pick(spawnPointAreaMappings[0].spawnPoints).Position;
    }
}
