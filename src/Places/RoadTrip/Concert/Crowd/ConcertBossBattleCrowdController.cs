/*
 * Runs the audience during a concert: points bring waiting people from the pool to the stage, and
 * points and missed icons make those already there react. OnStart takes in the actors and
 * subscribes to the game and the manager; from then on Answer decides who comes and who reacts.
 * Bring moves a member from NotInCrowd through GoingToCrowd to InCrowd, and SendHome puts
 * everybody back when a concert begins. Reactions reach only members who are InCrowd. A check
 * every few seconds sends those who ended up outside the zone on another walk.
 */
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The audience: each point brings more people to the stage, and all of them show how they like what they hear.</summary>
public sealed class ConcertBossBattleCrowdController : ConcertActivity
{
    private const float Margin = 0.5f;
    private const float SecondsBetweenChecks = 5;
    private const float WalkRadius = 1;
    /// <summary>
    /// Counted in steps, not points: with a step of 5 these two stand for scores of 10 and 20.
    /// </summary>
    private const int StepOfAttack = 2;
    private const int StepOfDefeat = 4;

    [Required] public ConcertBossBattleTapActivity? concertBossBattleTapActivity;
    [Required] public List<ActorStateMapping> actorPool = [];

    /// <summary>They look there.</summary>
    [Required] public Transform? stage;

    /// <summary>Nobody reacts later than this.</summary>
    public float reactionDelay = 0.5f;
    [Required] public Transform? crowdZone;

    /// <summary>The depth at which they come.</summary>
    [Required] public Transform? offScreenStartPoint;
    public Trait celebrationTrait = new() { Name = "CelebratesConcert" };
    public Trait negativeTrait = new() { Name = "DislikesConcert" };
    [Required] public Transform? zoneCorner1;
    [Required] public Transform? zoneCorner2;
    public string crowdCheerSoundGroup = "";
    public string crowdBigCheerSoundGroup = "";
    public string crowdBooSoundGroup = "";
    public string crowdBigBooSoundGroup = "";
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public BehaviourDescriptor celebrateBehaviour = Can.Cheer;
    public BehaviourDescriptor negativeBehaviour = Can.NegativeReaction;
    public SimpleBehavioursActivactor walkBehaviour = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Vector3 lowCorner;
    private Vector3 highCorner;
    /// <summary>
    /// Set whenever the game's StartPosition speaks, which has to be before the first newcomer is
    /// brought.
    /// </summary>
    private Vector3 spawnPoint;

    /// <summary>
    /// Evaluated anew at each use. Copy it to a list before doing anything that changes a member's
    /// state.
    /// </summary>
    private IEnumerable<ActorStateMapping> InCrowd => actorPool.Where(static member => member.CurrentState == ActorStateMapping.State.InCrowd);

    /// <summary>
    /// Refuses every request for an actor, however urgent.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => false;

    protected override void OnStart()
    {
        (lowCorner, highCorner) =
            (Vector3.Min(zoneCorner1!.Position, zoneCorner2!.Position), Vector3.Max(zoneCorner1.Position, zoneCorner2.Position));
        // Walking is off until Bring switches it on, and the place where each one stands now is
        // where SendHome returns them.
        foreach (ActorStateMapping member in actorPool)
        {
            TakeIn(member.actor!);
            member.actor!.SwitchWalkingOff(isInWay: true);
            member.StartPosition = member.actor!.Place();
        }

        ConcertBossBattleTapActivity game = concertBossBattleTapActivity!;
        game.StartPosition.Subscribe(_ =>
            spawnPoint = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, 1.1f, offScreenStartPoint!.Position.Z, y: 0))
            .AddTo(this);
        Manager.IsConcertActive.Where(static isOn => isOn).Subscribe(_ => actorPool.ForEach(SendHome)).AddTo(this);
        // A score of 0 is no point, and nothing is answered outside a concert.
        game.AudienceScore.Where(now => now.Score != 0 && Manager.IsConcertActive.Value).Subscribe(now => Answer(now.Score, now.Step)).AddTo(this);
        game.IconMissedRP.Where(static missed => missed != 0)
            .Subscribe(_ => Some(negativeTrait).ForEach(member => React(member, negativeTrait))).AddTo(this);
        // Those who are InCrowd but not InPosition walk again, from where they stand. The list is
        // made first because Bring changes the very state that the query filters by.
        Every.Seconds(SecondsBetweenChecks).Subscribe(_ => InCrowd.Where(static member => !member.InPosition).ToList().ForEach(Bring)).AddTo(this);
    }

    private static void SendHome(ActorStateMapping member)
    {
        member.actor!.GetActorComponent<IAnchoringComponent>()!.SetPosition(member.StartPosition, "default");
        (member.CurrentState, member.InPosition) = (ActorStateMapping.State.NotInCrowd, false);
    }

    private void Answer(int score, int step)
    {
        // Without steps each point is like any other.
        bool isStep = step != 0 && score % step == 0;
        // Bring changes the state at once, so the next point picks from the others. When nobody is
        // left waiting, nobody comes.
        RandomiserUtilities.GetRandomizedCollection(actorPool.Where(static member => member.CurrentState == ActorStateMapping.State.NotInCrowd))
            .Take(isStep ? Rng.Range(2, 4) : 1).ToList().ForEach(Bring);
        if (!isStep)
        {
            Some(celebrationTrait).ForEach(member => React(member, celebrationTrait));
            return;
        }

        // With a step of 5: 5 and 15 bring a cheer; 10 brings none, only a boo 5.5 seconds later;
        // 20 brings a cheer at once, a boo after 5 seconds and another cheer after 8.
        if (score != StepOfAttack * step)
        {
            Cheer();
        }

        if (score == StepOfAttack * step)
        {
            Later(5.5f, Boo);
        }
        else if (score == StepOfDefeat * step)
        {
            Later(5, Boo);
            Later(8, Cheer);
        }
    }

    /// <summary>
    /// A reaction still waiting when the manager's Ended speaks is dropped.
    /// </summary>
    private void Later(float seconds, Action reaction) => After.Seconds(seconds).Until(Manager.Ended).Subscribe(_ => reaction()).AddTo(this);

    private void Cheer()
    {
        Audio.PlaySoundGroup(Rng.Range(0, 2) == 1 ? crowdCheerSoundGroup : crowdBigCheerSoundGroup, crowdZone!.Position);
        InCrowd.ToList().ForEach(member => React(member, celebrationTrait));
    }

    private void Boo()
    {
        Audio.PlaySoundGroup(Rng.Range(0, 2) == 1 ? crowdBooSoundGroup : crowdBigBooSoundGroup, crowdZone!.Position);
        InCrowd.ToList().ForEach(member => React(member, negativeTrait));
    }

    /// <summary>A part of those who haven't done it yet, the more the larger the crowd.</summary>
    private List<ActorStateMapping> Some(Trait reaction)
    {
        // React adds the trait, so whoever still bears it is passed over here.
        List<ActorStateMapping> candidates = [.. InCrowd.Where(member => !member.actor!.Has(reaction))];
        // With 8 candidates from a pool of 18 the bounds are 4 and 8.
        int count = Rng.Range(Math.Max(2, candidates.Count / 2), Math.Min(actorPool.Count / 2, candidates.Count));
        // The lower bound of 2 may be more than there are candidates, so the count is capped to
        // keep the slice within the list.
        return candidates[..Math.Min(count, candidates.Count)];
    }

    private void React(ActorStateMapping member, Trait reaction)
    {
        MonoActor actor = member.actor!;
        // Added before the delay, not after it, so that a further call of Some in the meantime
        // doesn't choose the same member.
        actor.AddTrait(reaction);
        bool isJoy = reaction == celebrationTrait;
        // A random wait for each keeps them from moving all at once. The joyful turn to the stage
        // first; the others react facing whichever way they do.
        After.Seconds(Rng.Range(0, reactionDelay))
            .SelectMany(_ => isJoy ? turnToBehaviour.Turn(actor, stage!.Position) : Observable.Return(Unit.Default))
            .SelectMany(_ => (isJoy ? celebrateBehaviour : negativeBehaviour).Play(actor))
            .Subscribe().AddTo(this);
    }

    private void Bring(ActorStateMapping member)
    {
        MonoActor actor = member.actor!;
        walkBehaviour.ActivateBehaviours(actor, true);
        // Only newcomers are put at the spawn point; somebody on a repeated walk would otherwise
        // vanish from the crowd and come in again.
        if (member.CurrentState == ActorStateMapping.State.NotInCrowd)
        {
            actor.GetActorComponent<IAnchoringComponent>()!.SetPosition(spawnPoint, "default");
        }

        actor.SwitchWalkingOn();
        member.CurrentState = ActorStateMapping.State.GoingToCrowd;
        Vector3 target = new(Rng.Range(lowCorner.X, highCorner.X), lowCorner.Y, Rng.Range(lowCorner.Z, highCorner.Z));
        goToBehaviour.GoTo(actor, target, WalkRadius).SelectMany(_ =>
        {
            // Judged by where the walk really ended, not by its target. Outside the zone the
            // member still becomes InCrowd and reacts, but the regular check will bring them
            // again.
            member.InPosition = IsInZone(actor.Place());
            return turnToBehaviour.Turn(actor, stage!.Position);
        }).Subscribe(_ =>
        {
            walkBehaviour.ActivateBehaviours(actor, false);
            actor.SwitchWalkingOff(isInWay: true);
            member.CurrentState = ActorStateMapping.State.InCrowd;
        }).AddTo(this);
    }

    /// <summary>
    /// Height doesn't count. With the edge at 7.6 from the stage's middle, 8.0 is still inside and
    /// 8.2 is not.
    /// </summary>
    private bool IsInZone(Vector3 place) =>
        place.X > lowCorner.X - Margin && place.X < highCorner.X + Margin && place.Z > lowCorner.Z - Margin && place.Z < highCorner.Z + Margin;
}

/// <summary>One of the audience.</summary>
[Authored]
public sealed class ActorStateMapping
{
    [Required] public MonoActor? actor;

    /// <summary>
    /// Bring leads through these in order, and back from InCrowd to GoingToCrowd for another walk;
    /// SendHome returns to NotInCrowd.
    /// </summary>
    public enum State
    {
        NotInCrowd,
        GoingToCrowd,
        InCrowd,
    }

    public State CurrentState { get; set; }

    /// <summary>Came to rest where the crowd is.</summary>
    public bool InPosition { get; set; }

    public Vector3 StartPosition { get; set; }
}
