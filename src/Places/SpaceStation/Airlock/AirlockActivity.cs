/*
 * Runs one airlock cycle at a time. A click in Press borrows the actors the filter allows and
 * opens the doors while FlyOut sends each actor to the doorway; when all of that has ended, a
 * pause follows, the doors close and Finish resets the button. The flag airlockActive is true from
 * Press to Finish, blocks further clicks and holds back the waiting event that FollowObjects
 * starts and ends. The drift outside belongs to each actor's stay, so the cycle does not wait for
 * it. OnStart must have fetched the doors before a press can work.
 */
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// A press on the button, and all that doesn't belong here flies out with a yelp, tumbles through space and is gone. Then the
/// doors shut, and the button is ready again.
/// </summary>
public sealed class AirlockActivity : BusyActivity, ITraitQueryable
{
    /// <summary>
    /// Delays the suction particles and the camera shake after a press, and is also counted into
    /// the wait when nobody flies.
    /// </summary>
    private const float SecondsToSuction = 0.2f;
    /// <summary>
    /// Stands in for the flights when nobody was taken: 0.2 + 2 = 2.2 seconds, so the doors don't
    /// shut at once.
    /// </summary>
    private const float SecondsOfNothing = 2;
    private const float SecondsBeforeClosing = 1;
    private const float JumpPower = 3;

    /// <summary>Longer than any doors stay open.</summary>
    private const float LongestShake = 100;

    /// <summary>Carries the <see cref="IMoveableDoors"/>.</summary>
    [Required] public SceneObject? doorsObj;

    /// <summary>The button: carries an <see cref="ITouchInputComponent"/>.</summary>
    [Required] public SceneObject? touchInputObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who fly out.</summary>
    [Required] public SceneObject? actorFilterObject;

    /// <summary>Carries an <see cref="IActorSource"/> of the same.</summary>
    [Required] public SceneObject? dirtySpaceObjectsActorSourceObject;
    public ActivityTraits activityTraits = new();

    /// <summary>Told once when the doors are shut again.</summary>
    public SceneEvent? objectsCleared;

    /// <summary>Is on while there is somebody to blow out, and the button waits.</summary>
    public SceneEvent? airLockActiveEvent;

    /// <summary>Told once when the button is pressed.</summary>
    public SceneEvent? airlockDoorOpenedOneShotEvent;

    /// <summary>How the button looks while it is busy, and while it is ready.</summary>
    public SceneObject? airlockOnCooldownObj;
    public SceneObject? airlockOffCooldownObj;

    /// <summary>In the doorway.</summary>
    [Required] public Transform? stealTargetPoint;

    /// <summary>Units per second.</summary>
    public float flightSpeed = 4;
    public Curve flightEasing = Curve.Linear(0, 0, 1, 1);
    public Transform? trailPrefab;
    public ParticleSystem? inhaleParticleSystem;

    /// <summary>The way outside.</summary>
    [Required] public Transform[] controlPoints = [];

    /// <summary>How far beside each of its points somebody may pass.</summary>
    public float pathVariation = 1;

    /// <summary>Seconds.</summary>
    public float pathDurationMin = 8;
    public float pathDurationMax = 12;
    public float spinDurationMin = 8;
    public float spinDurationMax = 12;
    public SoundData onHooverLoopSoundData = new("sfx_Zbv_vacumm_hum_motor_loop_01");
    public SoundData onButtonPressSoundData = new("sfx_Zbv_babs_airlock_button_press");
    public SoundId? actorYelpSoundID = SoundIds.Yelp;
    public SoundData? onActorExitAirlockSoundData;

    /// <summary>
    /// Must be true for the whole cycle: the click filter and the waiting event both depend on it.
    /// </summary>
    private readonly ObservableValue<bool> airlockActive = new();
    /// <summary>
    /// Fires at the end of Finish and cuts off the camera shake, which would otherwise go on for up
    /// to LongestShake seconds.
    /// </summary>
    private readonly Subject<Unit> doorClosed = new();
    private IMoveableDoors doors = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    /// <summary>Whoever flies out lets go of all it holds.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnStart()
    {
        doors = doorsObj!.Get<IMoveableDoors>()!;
        ShowButton(isReady: true);
        touchInputObject!.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => !airlockActive.Value).Subscribe(_ => Press()).AddTo(this);
        FollowObjects();
    }

    private void Press()
    {
        audioService.PlaySoundData(onButtonPressSoundData);
        Tell(airlockDoorOpenedOneShotEvent);
        // Raised before any actor is borrowed, so a second click is dropped from here on, and the
        // waiting event ends.
        airlockActive.Value = true;
        ShowButton(isReady: false);
        IActorFilter filter = actorFilterObject!.Get<IActorFilter>()!;
        // Works on a copy of the actor list, and collects into an array so that Borrow runs once
        // per actor though the result is read twice below. OfType drops actors for whom Borrow
        // gave no stay.
        Stay[] taken = [.. CastingService.AllActors.ToArray().Where(filter.IsAllowed)
            .Select(actor => Borrow(actor, UrgencyLevel.High)).OfType<Stay>()];
        audioService.PlaySoundData(onHooverLoopSoundData);
        After.Seconds(SecondsToSuction).Subscribe(_ => inhaleParticleSystem?.Play()).AddTo(this);
        After.Seconds(SecondsToSuction)
            .SelectMany(_ => cameraShaker.ShakeCameraStream(LongestShake, 0.05f, fadeOut: false, Ease.InOutSine))
            .Until(doorClosed)
            .Subscribe().AddTo(this);
        // Waits for the doors and for every flight, whichever takes longer. With nobody taken, the
        // timer takes the place of the flights.
        Join.AllEnded([doors.OpenDoors(),
            taken.Length == 0 ? After.Seconds(SecondsToSuction + SecondsOfNothing) : Join.AllEnded(taken.Select(FlyOut))])
            .SelectMany(_ =>
            {
                inhaleParticleSystem?.Stop();
                return After.Seconds(SecondsBeforeClosing);
            })
            .SelectMany(_ => doors.CloseDoors())
            .Subscribe(_ => Finish())
            .AddTo(this);
    }

    private void Finish()
    {
        // The hum is a loop, so it needs this stop; the group is read from the same sound data
        // that started it.
        audioService.StopSoundGroup(onHooverLoopSoundData.SoundGroup);
        Tell(objectsCleared);
        // Lets clicks through again, and the waiting event may start anew if somebody from space
        // has arrived in the meantime.
        airlockActive.Value = false;
        ShowButton(isReady: true);
        doorClosed.OnNext(Unit.Default);
    }

    /// <summary>Ends too if somebody is gone before it gets there.</summary>
    private Observable<Unit> FlyOut(Stay stay)
    {
        IActor actor = stay.Actor;
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Yelp(actor);
        actor.SwitchWalkingOff();
        stay.Mark(Traits.InAir);
        // Serves twice: the trail starts here, and the flight time is measured from here.
        Vector3 start = anchoring.GetPosition(AnchoringComponent.OwnAnchor);
        if (trailPrefab?.Spawn(start, Quaternion.Identity) is { } trail)
        {
            anchoring.SetChild(trail, AnchoringComponent.OwnAnchor);
        }

        Vector3 goal = stealTargetPoint!.Position;
        // Time is distance over speed, so everybody flies equally fast: 14 units at speed 7 take 2
        // seconds. The speed must be above zero.
        return anchoring.JumpToTarget(goal, JumpPower, Vector3.Distance(start, goal) / flightSpeed, flightEasing)
            .Until(stay.Ended)
            .Do(_ =>
            {
                Yelp(actor);
                if (onActorExitAirlockSoundData != null)
                {
                    audioService.PlaySoundData(onActorExitAirlockSoundData);
                }

                // Only started here and not part of the returned stream, so the doors can shut
                // while the actor still drifts for its 8 to 12 seconds.
                DriftAway(stay, anchoring);
            });
    }

    /// <summary>
    /// Spins the actor and moves it along the control points, then destroys it at the end of the
    /// path. Both movements are tied to the stay, not to this activity, and so outlast the cycle.
    /// </summary>
    private void DriftAway(Stay stay, IAnchoringComponent anchoring)
    {
        anchoring.RotateInfinitely(Rng.InBall() * 360, Rng.Range(spinDurationMin, spinDurationMax), Ease.Linear, speedBased: false)
            .Subscribe().AddTo(stay);
        // Each actor gets a way of its own, with a fresh offset for every axis of every point.
        // With a variation of 1, a point at x = 5 lands between 4 and 6.
        Vector3[] way = [.. controlPoints.Select(point => point.Position + new Vector3(Aside(), Aside(), Aside()))];
        anchoring.MoveAnchorOnPath(way, Rng.Range(pathDurationMin, pathDurationMax), Ease.Linear, false,
            AnchoringComponent.OwnAnchor, PathType.CatmullRom, false)
            .Subscribe(_ => stay.Actor.DestroyIt())
            .AddTo(stay);

        float Aside() => Rng.Range(-pathVariation, pathVariation);
    }

    /// <summary>
    /// Keeps a running count of actors from space and turns it, together with airlockActive, into
    /// one start or end of the event per change.
    /// </summary>
    private void FollowObjects()
    {
        if (airLockActiveEvent == null)
        {
            return;
        }

        IActorSource objects = dirtySpaceObjectsActorSourceObject!.Get<IActorSource>()!;
        // Arrivals count +1 and losses -1, from 0. Two arrivals give 0, 1, 2, hence false, true,
        // true, and only one start; a press then gives false and ends the event. SkipWhile
        // swallows the leading false, so no end is sent before the first start.
        objects.Actors.Select(static _ => 1).Merge(objects.LostActor.Select(static _ => -1))
            .Scan(0, static (count, change) => count + change).StartWith(0)
            .CombineLatest(airlockActive, static (count, isBusy) => count > 0 && !isBusy)
            .DistinctUntilChanged()
            .SkipWhile(static isWaiting => !isWaiting)
            .Subscribe(isWaiting =>
            {
                if (isWaiting)
                {
                    sceneEvents.StartEvent(airLockActiveEvent);
                }
                else
                {
                    sceneEvents.EndEvent(airLockActiveEvent);
                }
            })
            .AddTo(this);
    }

    /// <summary>
    /// Exactly one of the two looks is on at a time; either may be missing.
    /// </summary>
    private void ShowButton(bool isReady)
    {
        airlockOffCooldownObj?.SetActive(isReady);
        airlockOnCooldownObj?.SetActive(!isReady);
    }

    private void Yelp(IActor actor)
    {
        if (actorYelpSoundID != null)
        {
            actor.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(actorYelpSoundID);
        }
    }

    private void Tell(SceneEvent? sceneEvent)
    {
        if (sceneEvent != null)
        {
            sceneEvents.OneShot(sceneEvent);
        }
    }
}
