using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Whoever is tapped makes something: it turns there, shows what it thinks of it, and the thing flies out beside it.</summary>
public sealed class BAPSpawnItemOnActorTapActivity : BusyActivity
{
    /// <summary>So that things that come at once don't stand in each other.</summary>
    private const float Scatter = 0.01f;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can do it. Asked once for each actor.</summary>
    [Required] public SceneObject? initialActorFilterObject;

    /// <summary>Carries the one that is asked at every tap. Without it, every tap counts.</summary>
    public SceneObject? stateActorFilterObject;

    /// <summary>They can do it again and again.</summary>
    public bool recycleActors;
    public bool shouldTurnTo = true;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;

    /// <summary>Carries the <see cref="IActorQuest"/> that they do then.</summary>
    [Required] public SceneObject? reactionQuestObject;
    public int amountToSpawn = 1;
    public string spawnOriginAnchor = "base";

    /// <summary>From that anchor, in the world.</summary>
    public Vector3 spawnOffset;
    public IBuildAndPlaySpawnLimitService.SpawnType spawnType;

    /// <summary>Carries the <see cref="IItemSpawner"/>.</summary>
    [Required] public SceneObject? itemSpawnerObject;
    public string spawnSoundGroup = "";
    public ParticleSystem? spawnParticles;
    public Vector3 particlesSpawnOffset;

    private readonly HashSet<IActor> done = [];

    [Inject]
    private readonly IBuildAndPlaySpawnLimitService spawnLimiter = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IItemSpawner itemSpawner = null!;
    private IActorQuest reactionQuest = null!;
    private IActorFilter? stateFilter;

    protected override void OnStart()
    {
        itemSpawner = itemSpawnerObject!.Get<IItemSpawner>()!;
        reactionQuest = reactionQuestObject!.Get<IActorQuest>()!;
        stateFilter = stateActorFilterObject?.Get<IActorFilter>();
        IActorFilter initialFilter = initialActorFilterObject!.Get<IActorFilter>()!;
        ReadOnlyObservableValue<bool> canSpawn = spawnLimiter.GetCanSpawnProperty(spawnType);
        CastingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true).Where(pair => initialFilter.IsAllowed(pair.Actor))
            .SelectMany(static pair => pair.Component!.OnPointerClick.Select(_ => pair.Actor).Until(pair.Actor.OnDestroyed))
            .Where(actor => canSpawn.Value && !Has(actor) && !done.Contains(actor) && stateFilter?.IsAllowed(actor) != false)
            .Subscribe(Answer)
            .AddTo(this);
    }

    /// <summary>Who is busy makes it all the same, but has no time to look.</summary>
    private void Answer(IActor actor)
    {
        Stay? stay = Borrow(actor);
        Vector3 place = actor.Place(spawnOriginAnchor) + spawnOffset;
        if (stay != null)
        {
            if (!recycleActors)
            {
                done.Add(actor);
            }

            stay.FreeAfter(React(actor, place));
        }

        for (int i = 0; i < amountToSpawn; i++)
        {
            itemSpawner.SpawnAtLocation(place + new Vector3(Rng.Range(-Scatter, Scatter), 0, 0));
        }

        audioService.PlaySoundGroup(spawnSoundGroup, place);
        spawnParticles?.Burst(place + particlesSpawnOffset, Quaternion.Identity);
    }

    private Observable<IActorQuest.QuestReturn> React(IActor actor, Vector3 place) =>
        (shouldTurnTo ? turnToBehaviourDescriptor.Turn(actor, place) : Observable.Return(Unit.Default))
            .SelectMany(_ => reactionQuest.StartQuest(actor, this));
}
