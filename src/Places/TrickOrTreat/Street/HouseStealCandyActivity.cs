/*
 * Runs the raids in an endless loop started in OnStart: it waits, looks for actors whom the filter
 * allows and the camera sees, borrows them, flies them into the mouth and destroys them.
 * TriggerActorsToSteal turns isStealing and the scene event on together, and Steal turns both off
 * again once mouth, head and flights have all ended. The closing of the mouth then runs beside the
 * loop, which already counts down to the next raid. The flag isSpinning is shared by SpinHead and
 * the closing, and no raid begins while it is set.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// The greedy house: now and then it opens its mouth and sucks in all candy that is in the picture, whoever holds it.
/// Then it gulps, its head spins, and there is confetti. What it has eaten nobody gets back.
/// </summary>
public sealed class HouseStealCandyActivity : BusyActivity, ITraitQueryable, IStory
{
    /// <summary>
    /// Is added to each wait, so with an initialDelay of 5 the first look comes after 5.5 seconds.
    /// </summary>
    private const float SecondsBetweenLooks = 0.5f;
    private const float SecondsOfMouth = 1;
    private const float SecondsOfSpin = 1.3f;
    private const float JumpPower = 3;

    /// <summary>Degrees and seconds: there and back.</summary>
    private static readonly (float Turn, float Seconds)[] Wobble = [(15, 0.5f), (-30, 1), (30, 1), (-30, 1), (15, 0.5f)];

    public ActivityTraits activityTraits = new();

    /// <summary>Seconds before the first raid.</summary>
    public float initialDelay = 5;

    /// <summary>Seconds from one raid to the next.</summary>
    public float cooldown = 15;

    /// <summary>Carries the <see cref="IActorFilter"/> of what it likes.</summary>
    [Required] public SceneObject? actorFilterObject;
    [Required] public SceneEvent? stealingCandyActiveSceneEvent;
    public List<Transform> mustBeOnScreenTargets = [];

    /// <summary>No raid begins as long as this is on.</summary>
    public SceneEvent? waitsFor;

    /// <summary>In the mouth.</summary>
    [Required] public Transform? stealTargetPoint;

    /// <summary>Units a second.</summary>
    public float flightSpeed = 4;
    public Curve flightEasing = Curve.EaseInOut(0, 0, 1, 1);
    [Required] public Transform? trailPrefab;
    [Required] public ParticleSystem? inhaleParticleSystem;
    [Required] public Transform? mouth;
    [Required] public Transform? mouthClosedPoint;
    [Required] public Transform? mouthOpenPoint;
    [Required] public Transform? head;
    [Required] public ParticleSystem? confettiParticles;

    /// <summary>Carries the <see cref="IPromptable"/>.</summary>
    [Required] public SceneObject? promptableDoorObject;
    public string musicStingSoundGroup = "mus_Zbv_tot_cacklor_house_sting";
    public string laughterSoundGroup = "vo_Zbv_cacklor_Giggle_01";
    public string hooverSoundGroup = "sfx_Zbv_vacumm_hum_motor_loop_01";
    public string gulpSoundGorup = "sfx_Zbv_tot_cacklor_house_gulp";
    public string carnivalNoisesSoundGroup = "sfx_Zbv_tot_carnival_bells_whistles";
    public string boomSoundGroup = "sfx_Zbv_tot_cacklor_house_boom";

    /// <summary>
    /// Changed in SetStealing alone, which keeps it in step with the scene event.
    /// </summary>
    private readonly ObservableValue<bool> isStealing = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    /// <summary>
    /// The latest closing of the mouth, kept so that the next raid can stop it before it opens the
    /// mouth again.
    /// </summary>
    private Routine? closing;
    private bool isSpinning;

    public ReadOnlyObservableValue<bool> IsStealing => isStealing;

    object? IStory.Progress => isStealing.Value ? "The house is stealing" : null;

    IEnumerable<object?>? IStory.Toys => [promptableDoorObject, head];

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    /// <summary>Once all round, unless it is busy with its mouth.</summary>
    public void SpinHead()
    {
        // A touch during a raid or another spin is dropped, not saved up, because turns are added
        // to the angle the head has at that moment.
        if (!isStealing.Value && !isSpinning)
        {
            StartRoutine(Spin());
        }
    }

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart() => StartRoutine(StealNowAndThen());

    private IEnumerator StealNowAndThen()
    {
        float hungryAt = Time.Now + initialDelay;
        while (true)
        {
            List<Stay> loot;
            do
            {
                // While the house is not yet hungry this waits for the rest of the time plus half
                // a second; after that the maximum is 0 and it looks every half second until there
                // is loot.
                yield return Wait.Seconds(MathF.Max(hungryAt - Time.Now, 0) + SecondsBetweenLooks);
                loot = TriggerActorsToSteal();
            }
            while (loot.Count == 0);
            yield return StartRoutine(Steal(loot));
            // Not waited for, so the cooldown counts from the end of the sucking. The closing
            // takes about 3.2 seconds (0.8 + 1 + 1.3 + 0.1), well within the default cooldown of
            // 15.
            closing = StartRoutine(CloseMouthWhenDoneStealing());
            hungryAt = Time.Now + cooldown;
        }
    }

    private List<Stay> TriggerActorsToSteal()
    {
        // An empty list of targets passes, as TrueForAll is true for it; otherwise a single target
        // out of sight puts the raid off until a later look.
        if (isSpinning || sceneEventsController.IsOn(waitsFor) || !mustBeOnScreenTargets.TrueForAll(target => mainCamera.Sees(target.Position)))
        {
            return [];
        }

        IActorFilter filter = actorFilterObject!.Get<IActorFilter>()!;
        // Made a list here, so that who is in the picture is settled before the event starts and
        // others begin to react to it.
        List<IActor> inPicture = [.. CastingService.AllActors.Where(actor => filter.IsAllowed(actor) && actor.IsSeenBy(mainCamera, "default"))];
        if (inPicture.Count == 0)
        {
            return [];
        }

        // First of all: whoever holds candy at that moment is robbed.
        SetStealing(true);
        // Borrow may give null, which OfType drops. The list also makes sure that each actor is
        // borrowed just once. If nobody could be had, the event is ended again at once and the
        // loop goes on looking.
        List<Stay> loot = [.. inPicture.Select(actor => Borrow(actor, UrgencyLevel.High)).OfType<Stay>()];
        if (loot.Count == 0)
        {
            SetStealing(false);
        }

        return loot;
    }

    /// <summary>
    /// The flag changes first, so whoever hears of the event already finds the matching value in
    /// IsStealing.
    /// </summary>
    private void SetStealing(bool isOn)
    {
        isStealing.Value = isOn;
        if (isOn)
        {
            sceneEventsController.StartEvent(stealingCandyActiveSceneEvent!);
        }
        else
        {
            sceneEventsController.EndEvent(stealingCandyActiveSceneEvent!);
        }
    }

    private IEnumerator Steal(List<Stay> loot)
    {
        closing?.Stop();
        Play(musicStingSoundGroup);
        Play(hooverSoundGroup);
        Play(laughterSoundGroup);
        // All three run side by side, and the raid lasts as long as the longest. The wobble takes
        // 4 seconds, the mouth 1, and the flights start after 0.2, when the mouth has begun to
        // open.
        Observable<Unit>[] all =
        [
            MoveMouth(mouthOpenPoint!).ToObservable(emitOnKill: true).AsUnitObservable(),
            HeadPingPongLoop().ToObservable(emitOnKill: true).AsUnitObservable(),
            After.Seconds(0.2f).SelectMany(_ => SuckIn(loot)),
        ];
        yield return Wait.ForEnd(Join.AllEnded(all));
        SetStealing(false);
    }

    /// <summary>
    /// The turns are added up, so the head passes 15, -15, 15, -15 and ends at 0. Any change to
    /// Wobble must keep the sum at zero, or the head stays crooked after the raid.
    /// </summary>
    private TweenSequence HeadPingPongLoop()
    {
        var wobble = new TweenSequence();
        foreach ((float turn, float seconds) in Wobble)
        {
            wobble.Append(TurnHead(turn, seconds).Ease(Ease.InOutSine));
        }

        return wobble;
    }

    /// <summary>
    /// Adds to the present angle instead of turning to a fixed one; that is why 360 gives a whole
    /// turn.
    /// </summary>
    private Tween TurnHead(float degrees, float seconds) => head!.RotateLocalTo(new Vector3(0, 0, degrees), seconds, RotateMode.AddLocalAxes);

    private Tween MoveMouth(Transform to) => mouth!.MoveLocalTo(to.LocalPosition, SecondsOfMouth).Ease(Ease.InOutSine);

    /// <summary>
    /// A stay may have ended in the 0.2 seconds since it was borrowed, so those that are over are
    /// left out. The throat is read once and is the same goal for all.
    /// </summary>
    private Observable<Unit> SuckIn(List<Stay> loot)
    {
        cameraShaker.ShakeCamera(3, 0.05f, fadeOut: false, Ease.InOutSine);
        inhaleParticleSystem!.Play();
        Vector3 throat = stealTargetPoint!.Position;
        return Join.AllEnded(loot.Where(static stay => !stay.IsOver).Select(stay => Fly(stay.Actor, throat)).ToArray());
    }

    /// <summary>
    /// The time follows from the distance: 8 units at a flightSpeed of 4 take 2 seconds. The trail
    /// hangs on the actor's own anchoring, and the actor is destroyed only when the jump has ended.
    /// </summary>
    private Observable<Unit> Fly(IActor actor, Vector3 throat)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        actor.SwitchWalkingOff();
        Vector3 from = anchoring.GetPosition("default");
        anchoring.SetChild(trailPrefab!.Spawn(from, Quaternion.Identity), "default");
        return anchoring.JumpToTarget(throat, JumpPower, Vector3.Distance(from, throat) / flightSpeed, flightEasing).Take(1)
            .WhenEnded().Do(_ => actor.DestroyIt());
    }

    /// <summary>
    /// The particles stop at once, but the hum goes on until the mouth is shut, and only then comes
    /// the gulp. The door prompts last, after spin and confetti.
    /// </summary>
    private IEnumerator CloseMouthWhenDoneStealing()
    {
        inhaleParticleSystem!.Stop();
        yield return Wait.Seconds(0.8f);
        yield return MoveMouth(mouthClosedPoint!);
        audioService.StopSoundGroup(hooverSoundGroup);
        Play(gulpSoundGorup);
        Play(carnivalNoisesSoundGroup);
        yield return StartRoutine(Spin());
        yield return Wait.Seconds(0.1f);
        Play(boomSoundGroup);
        confettiParticles!.Play();
        promptableDoorObject!.Get<IPromptable>()!.Prompt();
    }

    private IEnumerator Spin()
    {
        // Holds off both SpinHead and the next raid until the turn is complete.
        isSpinning = true;
        yield return TurnHead(360, SecondsOfSpin).Ease(Ease.InSine);
        isSpinning = false;
    }

    private void Play(string soundGroup) => audioService.PlaySoundGroup(soundGroup, stealTargetPoint!.Position);
}
