/*
 * Puts a random choice of people at the spawn points and keeps them until the heroes have driven
 * and then stopped for the first time. Release then opens GivesUp to others, lets each person wave
 * and, if freeAfterSpawn is set, frees them after it.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>People at the roadside, others each time. When the heroes stop, they wave and are free to play.</summary>
public sealed class POABRandomActorSpawner : Activity
{
    private const float SecondsWithoutGreeting = 1;

    [Required] public List<Transform> spawnPoints = [];

    /// <summary>Each comes once at most.</summary>
    [Required] public List<MonoActor> actorPrefabs = [];
    [Required] public Transform? parentModule;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public bool freeAfterSpawn = true;
    public Trait? destroyWithModuleTrait = RoadTraits.DestroyWithModule;

    private readonly List<Stay> bystanders = [];
    private bool canCastAway;

    [Inject]
    private readonly IDrivingManager driving = null!;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => canCastAway;

    protected override void OnStart()
    {
        // A copy, so that shuffling leaves the order in actorPrefabs alone.
        List<MonoActor> templates = [.. actorPrefabs];
        Rng.Shuffle(templates);
        // Zip ends with the shorter list: five points and three templates give three people.
        foreach ((Transform point, MonoActor template) in spawnPoints.Zip(templates))
        {
            MonoActor bystander = template.Spawn(point.Position, Rotations.FromEuler(0, 180, 0), parentModule);
            Stay stay = TakeIn(bystander);
            bystander.SwitchWalkingOff();
            bystander.Transform.Position = point.Position;
            PutOnModule(stay);
            bystander.AddTrait(destroyWithModuleTrait!);
            bystanders.Add(stay);
        }

        // Standing still before the first drive doesn't count. Of the values false, true, false
        // only the last one releases them, and Take(1) ignores later stops.
        driving.IsDriving.SkipWhile(static isDriving => !isDriving).Where(static isDriving => !isDriving).Take(1)
            .Subscribe(_ => Release()).AddTo(this);
    }

    private void Release()
    {
        // Set before the waving, so another activity can have somebody who is still at it.
        canCastAway = true;
        foreach (Stay bystander in bystanders.Where(static stay => !stay.IsOver))
        {
            Observable<Unit> greeting = waveBehaviourDescriptor.Run<IPlayOnceBehaviour>(bystander.Actor).Behaviour?.Activate().Take(1)
                .WhenEnded() ?? After.Seconds(SecondsWithoutGreeting);
            greeting.Where(_ => freeAfterSpawn).Subscribe(_ => bystander.Free()).AddTo(bystander);
        }
    }

    /// <summary>Scrolls with it, also where there is no ground for walking.</summary>
    private void PutOnModule(Stay stay)
    {
        IAnchoringComponent anchoring = stay.Actor.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetActorParent(parentModule);
        // When the stay ends, the module no longer carries them along.
        stay.Undo(() => anchoring.SetActorParent(null));
    }
}
