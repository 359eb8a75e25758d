/*
 * Runs a ride as a chain of callbacks: Offer borrows the actor, Board sends the car off, Arrive
 * hands the rider on or turns the car round, and GetOff lets it walk away. Two stays carry the
 * state: the outer one spans the ride and the walk after it, the inner one only the time in the
 * car. Cleanup is registered on them along the way, so ending a stay is what resets the car, the
 * camera and the music.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// Takes one actor at a time up in a cable car, and offers it there to whatever waits for it. If that does not want it,
/// the car brings it back.
/// </summary>
public sealed class GondolaRideActivity : Activity, IOfferableActivity, ITraitQueryable
{
    private const float WalkSpeed = 2;

    [Required] public Gondola? gondola;
    [Required] public MonoSnapPeg? gondolaSnapPeg;

    /// <summary>Units a second.</summary>
    public float gondolaSpeed = 2;
    public Ease gondolaEase = Ease.InOutSine;

    /// <summary>Where the car waits.</summary>
    [Required] public Transform? gondolaStartPoint;
    public RideStrategy heroStrategy = new();
    public RideStrategy fallbackStrategy = new();

    /// <summary>Carries the <see cref="ICameraTarget"/> that goes along with a hero.</summary>
    public SceneObject? cameraTargetObject;

    /// <summary>Where somebody gets off whom the car has brought back, and where it walks then.</summary>
    [Required] public Transform? exitPoint;
    public List<Transform> exitPathPoints = [];
    public SimpleBehavioursActivactor simpleBehavioursActivator = new();
    public BehaviourDescriptor walkBehaviourDescriptor = new();
    public string gondolaMovementSoundGroup = "sfx_Zbv_bws_gondola_moving_loop";
    public string gondolaMusicCustomEvent = "Play_BWS_Gondola_Music";
    public string standardMusicCustomEvent = "Play_BWS_Main_Music";
    public Trait? heroTrait = Bravonauts.Traits.Hero;
    public ActivityTraits activitytraits = new();

    /// <summary>
    /// Riders that the next activity did not take, from the turn back until their stay ends.
    /// GivesUp refuses every asker for them, even that activity.
    /// </summary>
    private readonly HashSet<IActor> exitingActors = [];

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>Only when the car waits and nobody is in it.</summary>
    public bool Offer(IActor actor)
    {
        // Borrow comes last, so an actor isn't taken from what it does while the car is away or
        // full.
        if (!gondola!.IsDocked.Value || !gondola.IsGondolaEmpty.Value || Borrow(actor) is not { } stay)
        {
            return false;
        }

        Board(stay);
        return true;
    }

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activitytraits.GetTrait(trait);

    /// <summary>Nobody gets out on the way.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        !exitingActors.Contains(actor) && asker == StrategyOf(actor).NextActivity;

    private RideStrategy StrategyOf(IActor actor) => actor.Has(heroTrait) ? heroStrategy : fallbackStrategy;

    private void Board(Stay stay)
    {
        IActor actor = stay.Actor;
        // Registered before the car changes, so that it is reset however early the stay ends.
        stay.Undo(() => Dock(actor));
        actor.GetActorComponent<IAnchoringComponent>()?.SetPosition(gondola!.ActorPosition, "base");
        gondola!.AddActor(actor);
        gondola.SetDocked(false);
        if (actor.Has(heroTrait) && cameraTargetObject.OrNull()?.Get<ICameraTarget>() is { } view)
        {
            cameraTargetDirector.AddNewCameraTarget(view);
            stay.Undo(() => cameraTargetDirector.RemoveCameraTarget(view));
        }

        // Apart from the outer stay because GetOff ends it sooner: sound, peg and riding
        // behaviours stop there, while the actor is still held for its walk.
        Stay aboard = CastingService.BeginStay(actor, this);
        aboard.Undo(StopSounds);
        aboard.Undo(gondolaSnapPeg!.UnpegActor);
        aboard.Activate(simpleBehavioursActivator);
        gondolaSnapPeg.PegActor(actor, "base", true);
        audioService.PlaySoundGroup(gondolaMovementSoundGroup, gondola.Transform, follow: true);
        audioService.TriggerCustomEvent(gondolaMusicCustomEvent, Transform);
        RideStrategy strategy = StrategyOf(actor);
        // Bound to the stay, so a ride that is cut short doesn't reach Arrive. A path of 10 units
        // at speed 2 takes about 5 seconds.
        gondola.MoveOnPath(strategy.Path, gondolaSpeed, gondolaEase).Subscribe(_ => Arrive(stay, aboard, strategy)).AddTo(stay);
    }

    private void Arrive(Stay stay, Stay aboard, RideStrategy strategy)
    {
        gondolaSnapPeg!.UnpegActor();
        // IsOver catches a stay that ended during a refused offer; going on would peg an actor
        // that is no longer held here.
        if (strategy.NextActivity?.Offer(stay.Actor) == true || stay.IsOver)
        {
            return;
        }

        gondolaSnapPeg.PegActor(stay.Actor, "base", true);
        exitingActors.Add(stay.Actor);
        stay.Undo(() => exitingActors.Remove(stay.Actor));
        gondola!.MoveOnPath(strategy.ReversePath, gondolaSpeed, gondolaEase).Subscribe(_ => GetOff(stay, aboard)).AddTo(stay);
    }

    private void GetOff(Stay stay, Stay aboard)
    {
        aboard.Dispose();
        stay.Activate(walkBehaviourDescriptor);
        IAnchoringComponent anchoring = stay.Actor.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetPosition(exitPoint!.Position, "base");
        Vector3[] way = [.. exitPathPoints.Select(point => point.Position)];
        // The stay ends with the walk and Dock runs only then, so the car takes nobody new until
        // this rider has walked off.
        stay.FreeAfter(anchoring.MoveAnchorOnPath(way, WalkSpeed, Ease.OutSine, speedBased: true, AnchoringComponent.OwnAnchor,
            PathType.Linear, lookAhead: false));
    }

    private void StopSounds()
    {
        audioService.StopSoundGroup(gondolaMovementSoundGroup, gondola!.Transform);
        audioService.TriggerCustomEvent(standardMusicCustomEvent, Transform);
    }

    private void Dock(IActor rider)
    {
        // After a handover the car is still at the far end and jumps back from there. Docked is
        // set last, so whoever watches it finds the car in place and empty.
        gondola!.SetPosition(gondolaStartPoint!.Position);
        gondola.RemoveActor(rider);
        gondola.SetDocked(true);
    }

    /// <summary>Where the car goes, and who waits there.</summary>
    [Authored]
    public sealed class RideStrategy
    {
        [Required] public List<Transform> pathPoints = [];

        /// <summary>Carries the <see cref="IOfferableActivity"/>.</summary>
        public SceneObject? nextActivityObject;

        /// <summary>
        /// Read once and kept: points that move after the first use change nothing.
        /// </summary>
        public Vector3[] Path => field ??= [.. pathPoints.Select(point => point.Position)];

        public Vector3[] ReversePath => field ??= [.. Path.Reverse()];

        /// <summary>
        /// Only a found activity is kept; a null is looked up again at the next call.
        /// </summary>
        public IOfferableActivity? NextActivity => field ??= nextActivityObject.OrNull()?.Get<IOfferableActivity>();
    }
}
