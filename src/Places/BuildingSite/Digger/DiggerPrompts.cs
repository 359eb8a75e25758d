/*
 * Draws attention to the digger through reactive streams that OnStart sets up once and that last
 * as long as the component. InvitationToPlay runs a single time: it waits until the camera sees
 * the parking spot, has the truck back in, lets the hero wave, and prompts if nobody has started
 * to play. After that, DiggingActivity.BucketMoving drives both the repeated prompts while the
 * bucket rests and the choice of what the driver looks at. The sounds follow the arm's target
 * instead, one stream for each axis.
 */
using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>What makes the digger come alive: it asks to be played with, its driver looks where the bucket goes, and it hums and hisses.</summary>
public sealed class DiggerPrompts : Component
{
    private const float SecondsOfPatience = 8;
    private const float SecondsBetweenLooks = 0.25f;
    /// <summary>
    /// Both the length of a look at the bucket and the time until the next one, so the looks join
    /// without a gap while it moves.
    /// </summary>
    private const float SecondsOfGlance = 2.5f;
    private const float SecondsAtTruck = 2;
    /// <summary>
    /// The pause between these looks is drawn anew at each stop of the bucket and can be shorter
    /// than this, so the next look may be set while one still runs.
    /// </summary>
    private const float SecondsAtChild = 5;
    private const float SecondsBetweenSamples = 0.2f;

    [Required] public DiggingActivity? digging;
    [Required] public DiggerArm? arm;
    [Required] public DumpTruck? truck;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor flexBehaviourDescriptor = Can.ShowOff;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private MonoSnapPeg Seat => digging!.diggerDriverSnapPeg!;

    protected override void OnStart()
    {
        StartRoutine(InvitationToPlay());
        // Skip(1) drops the value held at the start, so no timer runs until the bucket has moved
        // once; the first prompt is left to InvitationToPlay. Each stop starts a new count of 8
        // seconds, repeated while the bucket rests, and Switch throws the old timer away as soon
        // as it moves.
        digging!.BucketMoving.Skip(1)
            .Select(static isMoving => isMoving ? Observable.Empty<Unit>() : Every.Seconds(SecondsOfPatience)).Switch()
            .Where(_ => mainCamera.Sees(Transform.Position))
            .Subscribe(_ => HandleTimeout()).AddTo(this);
        // Switch ends the glances of the previous driver when the seat changes; an empty seat
        // gives an empty stream.
        Seat.PeggedActors.Select(driver => driver == null ? Observable.Empty<Glance>() : Glances(driver)).Switch()
            .Subscribe(static glance =>
                glance.Driver.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(glance.Target, glance.Seconds))
            .AddTo(this);
        Hum(static place => place.X, "Digger_Pivot", "Stop_Digger_Pivot_Loop");
        Hum(static place => place.Y, "Digger_Arm_01", "Stop_Digger_Arm_01_Loop");
    }

    /// <summary>The truck comes when the child first looks here.</summary>
    private IEnumerator InvitationToPlay()
    {
        while (!mainCamera.Sees(truck!.parkSpot!.Position))
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
        }

        yield return StartRoutine(truck.BackIn());
        // Read only now, after the truck has parked, and raised by a stop of the arm during the
        // wave. Either one means the child needs no prompt.
        bool isPlaying = digging!.BucketMoving.Value;
        using IDisposable play = arm!.Stopped.Subscribe(_ => isPlaying = true);
        if (actorActivityTracker.LastActiveHero.Value?.Actor is { } hero && hero.IsSeenBy(mainCamera, "base"))
        {
            hero.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(truck.Transform, SecondsAtTruck);
            // Merged with a timer so that the wait lasts at least 2 seconds, even if the wave ends
            // sooner.
            yield return Wait.ForEnd(waveBehaviourDescriptor.Suggest(castingService, hero).Merge(After.Seconds(SecondsAtTruck)));
        }

        if (!isPlaying)
        {
            Prompt();
        }
    }

    private void HandleTimeout()
    {
        Prompt();
        // The hero invites only while the seat is empty; with a driver in it, sound and wiggle are
        // all there is.
        if (Seat.IsEmpty() && actorActivityTracker.LastActiveHero.Value?.Actor is { } hero && hero.IsSeenBy(mainCamera, "base"))
        {
            BehaviourDescriptor invitation = Rng.Range(0, 2) == 0 ? waveBehaviourDescriptor : flexBehaviourDescriptor;
            // The gesture ends as soon as another activity takes the hero over, so it does not
            // play on into that one.
            invitation.Suggest(castingService, hero).Until(castingService.WhenOwnershipChanged(hero)).Subscribe().AddTo(this);
        }
    }

    private void Prompt()
    {
        audioService.TriggerCustomEvent("digger_timeout", Transform);
        arm!.Wiggle().Subscribe().AddTo(this);
    }

    /// <summary>At the bucket while it moves, and now and then at the child.</summary>
    private Observable<Glance> Glances(IActor driver) => digging!.BucketMoving
        .Select(isMoving => isMoving
            ? Every.Seconds(SecondsOfGlance, first: 0).Select(_ => new Glance(driver, digging.bucket!, SecondsOfGlance))
            : Every.Seconds(Rng.Range(3, 6)).Select(_ => new Glance(driver, mainCamera.Transform, SecondsAtChild)))
        .Switch();

    /// <summary>
    /// Compares neighbouring samples and sends an event only when moving turns to resting or back.
    /// Samples 1.0, 1.0, 1.3, 1.3 give false, true, false, and so stop, start, stop: the first pair
    /// always sends something. The comparison is exact, so the smallest change counts as movement.
    /// </summary>
    private void Hum(Func<Vector3, float> axis, string start, string stop) => Every.Seconds(SecondsBetweenSamples)
        .Select(_ => axis(arm!.armRigTarget!.Position))
        .Pairwise().Select(static pair => pair.Previous != pair.Current)
        .DistinctUntilChanged()
        .Subscribe(isMoving => audioService.TriggerCustomEvent(isMoving ? start : stop, Transform)).AddTo(this);

    private readonly record struct Glance(IActor Driver, Transform Target, float Seconds);
}
