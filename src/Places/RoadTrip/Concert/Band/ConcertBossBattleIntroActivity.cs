/*
 * Runs the opening of a concert as one routine, Play, which starts when the manager's
 * IsConcertActive turns on and is broken off by Rest when it turns off. Play sends the band to the
 * stage, waits until the manager has counted enough of them as ready, then brings the villain,
 * moves the camera from view to view and runs the quests of each step. HandOn closes it: the
 * musicians are offered to their instruments and the manager learns that the intro is finished.
 * Jumps and timers run beside the routine, so BreakOff doesn't reach them; they are tied to
 * Manager.Ended instead.
 */
using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Music;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// How a concert begins: the heroes jump onto the stage, the villain struts in, and people cheer, until he plays. When they have gone, the
/// heroes know what is to be done.
/// </summary>
public sealed class ConcertBossBattleIntroActivity : ConcertActivity
{
    private const float SecondsOfMusic = 8.5f;

    // In widths of the picture from its left edge: far enough outside that he isn't seen yet when it widens to the whole stage.
    private const float VillainComesFrom = 2;
    private const float CrowdGoesTo = 1.7f;

    [Required] public ConcertBossBattleRockOMeter? _rockOMeter;
    [Required] public MonoActor? krakoll;

    /// <summary>The height and depth at which the villain comes.</summary>
    [Required] public Transform? krakollOffScreenPosition;

    /// <summary>Where he may be from the last concert.</summary>
    public MonoSnapPeg? krakollSnapPeg;

    /// <summary>Where the crowd goes to; it is put beside the picture.</summary>
    [Required] public Transform? crowdOffScreenTrasnform;
    public ParticleSystem? krakollMusicFX;
    [Required] public Transform? crowdZone;

    /// <summary>Who stands before the stage at first, and where.</summary>
    public List<MonoActor> startCrowd = [];
    public List<Transform> startCrowdPositions = [];

    /// <summary>Carries the <see cref="ICameraTarget"/>, which stands where this object does.</summary>
    [Required] public SceneObject? concertCameraTargetObject;

    /// <summary>Views: of the band alone, of the stage with the villain, and of all that the game needs.</summary>
    [Required] public Transform? bandView;
    [Required] public Transform? stageView;
    [Required] public Transform? gameView;
    [Required] public List<BandMember> bandMembers = [];
    public List<InstrumentToHold> krakollInstrumentsToHold = [];

    /// <summary>Custom events: what one hears until the villain plays.</summary>
    public string fadeInConcertCustomEvent = "fade_in_concert_atmos";
    public string fadeOutConcertCustomEvent = "fade_out_concert_atmos";
    public string krakollMusicSoundGroup = "";
    public string crowdCheerSoundGroup = "";
    public string crowdBooSoundGroup = "";
    public string crowdBigBooSoundGroup = "";
    public List<ActorQuestMapping> crowdCelebrationQuest = [];
    public List<ActorQuestMapping> krakollToPodiumQuest = [];
    public List<ActorQuestMapping> krakollPlaysBadlyQuest = [];
    public List<ActorQuestMapping> kipposReactQuest = [];
    public BehaviourDescriptor jumpToBehaviour = Can.JumpTo;
    public SimpleBehavioursActivactor walkBehaviourActivator = new();
    public Vector3 setPegRotation = new(0, 180, 0);

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private ICameraTarget concertCameraTarget = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>
    /// A musician goes to the activity of his own instrument and the villain to the tap game. Any
    /// other asker is refused, whatever the urgency.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        bandMembers.Exists(member => member.actor == actor && member.NextActivity == asker)
            || (actor == krakoll && asker is ConcertBossBattleTapActivity);

    protected override void OnWake() => concertCameraTarget = concertCameraTargetObject!.Get<ICameraTarget>()!;

    protected override void OnStart()
    {
        startCrowd.ForEach(listener => TakeIn(listener));
        foreach (BandMember member in bandMembers)
        {
            TakeIn(member.actor!);
            TakeIn(member.instrumentsToHold);
        }

        TakeIn(krakollInstrumentsToHold);
        TakeIn(krakoll!);
        // The current value arrives on subscribing, so Rest runs once at the start if the concert
        // is still off.
        Manager.IsConcertActive.Subscribe(isOn =>
        {
            if (isOn)
            {
                Begin(Play());
            }
            else
            {
                Rest();
            }
        }).AddTo(this);
        // Skipped once the concert is off; BringKrakoll takes the instruments too, for the case
        // that the last concert ended without a defeat.
        Manager.PlayKrakollDefeatSequence.Where(isOn => isOn && Manager.IsConcertActive.Value)
            .Subscribe(_ => TakeInstrumentsFromKrakoll()).AddTo(this);
    }

    private void TakeIn(List<InstrumentToHold> instruments) => instruments.ForEach(instrument =>
    {
        TakeIn(instrument.propActor!);
        instrument.PutBack();
    });

    private void Rest()
    {
        BreakOff();
        Audio.TriggerCustomEvent(fadeOutConcertCustomEvent, Transform);
        cameraTargetDirector.RemoveCameraTarget(concertCameraTarget);
        startCrowd.ForEach(listener => walkBehaviourActivator.ActivateBehaviours(listener, false));
    }

    private IEnumerator Play()
    {
        // Set up before anybody jumps: the signals of readiness aren't kept for late listeners,
        // and a missed one would leave the routine waiting.
        IWait bandIsReady = Wait.ForFirst(Manager.AllBandMembersReadyToPlay);
        // A camera move left over from a broken-off intro would pull the target away from the band
        // view set next.
        concertCameraTargetObject!.Transform.KillTweens();
        concertCameraTargetObject.Transform.SetPositionAndRotation(bandView!.Position, bandView.Rotation);
        cameraTargetDirector.AddNewCameraTarget(concertCameraTarget);
        Audio.TriggerCustomEvent(fadeInConcertCustomEvent, Transform);
        PlaceStartCrowd();
        bandMembers.ForEach(GoToStage);
        yield return bandIsReady;
        if (!Take(krakoll!, UrgencyLevel.Normal))
        {
            // Without him there is nobody to beat, but still a concert.
            Audio.TriggerCustomEvent(fadeOutConcertCustomEvent, Transform);
            HandOn();
            yield break;
        }

        BringKrakoll();
        _rockOMeter!.CrowdLikesIt();
        Audio.PlaySoundGroup(crowdCheerSoundGroup, crowdZone!.Position);
        // Run gives up on a quest after 12 seconds and answers at once for an empty list, so a
        // lost actor can't hold up the scene here or at the later quests.
        yield return Wait.ForEnd(crowdCelebrationQuest.Run(this));
        yield return MoveCamera(stageView!, 1);
        yield return Wait.ForEnd(krakollToPodiumQuest.Run(this));
        krakollInstrumentsToHold.ForEach(instrument => HoldInstrument(krakoll!, instrument));
        // Reckoned now because it depends on the camera, which has just reached the stage view,
        // and the crowd is about to leave. The right edge of the picture is 1, so 1.7 lies 0.7 of
        // its width beyond.
        crowdOffScreenTrasnform!.Position = BesidePicture(CrowdGoesTo, crowdOffScreenTrasnform.Position);
        PlayBadly();
        LeaveStartCrowd();
        // Leaves time for what PlayBadly has put on timers: music after 1 second, boos after 2,
        // and the camera moves on at 3. The music lasts until 9.5, so if there are no quests,
        // HandOn comes at 4.5 while it still sounds.
        yield return Wait.Seconds(3);
        yield return MoveCamera(gameView!, 1.5f);
        yield return Wait.ForEnd(kipposReactQuest.Run(this));
        HandOn();
    }

    private void PlaceStartCrowd()
    {
        for (int i = 0; i < startCrowd.Count; i++)
        {
            // Listener and position are matched by index, so startCrowdPositions needs at least as
            // many entries as startCrowd.
            IAnchoringComponent body = startCrowd[i].GetActorComponent<IAnchoringComponent>()!;
            body.SetPosition(startCrowdPositions[i].Position, "default");
            body.SetRotation(startCrowdPositions[i].Rotation);
            startCrowd[i].SwitchWalkingOn();
        }
    }

    private void GoToStage(BandMember member)
    {
        // A failed casting is only logged. The member is still sent to jump and still counts as
        // ready, for otherwise the band might stay below the number that Play waits for.
        TakeOrTell(member.actor!);
        member.snapPeg!.UnpegActor();
        // What follows the jump is dropped if the concert ends first, so nobody is pegged, handed
        // an instrument or counted after the end.
        jumpToBehaviour.MoveTo(member.actor!, member.snapPeg.ApproachPosition()).Until(Manager.Ended).Subscribe(_ =>
        {
            member.actor!.GetActorComponent<IAnchoringComponent>()!.SetRotation(Rotations.FromEuler(setPegRotation));
            member.snapPeg.PegActor(member.actor, AnchoringComponent.OwnAnchor, matchRotation: true);
            member.instrumentsToHold.ForEach(instrument => HoldInstrument(member.actor, instrument));
            // Comes last, when he stands at his peg with his instruments. With the manager's
            // default of 3, the third such call starts the delay that leads to the villain.
            Manager.IncrementBandMemberReadyToPlay();
        }).AddTo(this);
    }

    private void BringKrakoll()
    {
        // He may still be pegged and hold his instruments from the last concert; both are undone
        // before he is moved out of the picture.
        krakollSnapPeg?.UnpegActor();
        TakeInstrumentsFromKrakoll();
        krakoll!.GetActorComponent<IAnchoringComponent>()!.SetPosition(BesidePicture(VillainComesFrom,
            krakollOffScreenPosition!.Position), "default");
    }

    private void TakeInstrumentsFromKrakoll() => krakollInstrumentsToHold.ForEach(instrument => RemoveInstrument(krakoll!, instrument));

    private void HoldInstrument(IActor holder, InstrumentToHold instrument) => instrument.GiveTo(holder, this);

    /// <summary>Also when the end of the concert has the musician already.</summary>
    private void RemoveInstrument(IActor holder, InstrumentToHold instrument) => instrument.TakeFrom(holder, CastingService.GetActorOwner(holder));

    private Vector3 BesidePicture(float x, Vector3 place) => CameraEdgePositions.RelativePositionWithFixedY(mainCamera, x, place.Z, place.Y);

    private void PlayBadly()
    {
        Audio.TriggerCustomEvent(fadeOutConcertCustomEvent, Transform);
        // Both timers start together and don't hold up the routine. Each is called off when the
        // concert ends, so neither music nor boos start after it.
        After.Seconds(1).Until(Manager.Ended).Subscribe(_ =>
        {
            krakollMusicFX?.Play();
            PlayFor(SecondsOfMusic, krakollMusicSoundGroup, krakoll!.Place());
        }).AddTo(this);
        After.Seconds(2).Until(Manager.Ended).Subscribe(_ =>
        {
            // The range yields 0 or 1, so either kind of boo comes about half of the time.
            Audio.PlaySoundGroup(Rng.Range(0, 2) == 1 ? crowdBigBooSoundGroup : crowdBooSoundGroup, crowdZone!.Position);
            _rockOMeter!.CrowdDoesNotLikeIt();
        }).AddTo(this);
    }

    private void LeaveStartCrowd()
    {
        startCrowd.ForEach(listener => walkBehaviourActivator.ActivateBehaviours(listener, true));
        // Walking is switched off when the quests have ended or run out of time, and
        // PlaceStartCrowd switches it on again for the next concert. If this concert ends first,
        // this step is left out.
        krakollPlaysBadlyQuest.Run(this).Until(Manager.Ended)
            .Subscribe(_ => startCrowd.ForEach(static listener => listener.SwitchWalkingOff(isInWay: true))).AddTo(this);
    }

    private Tween MoveCamera(Transform view, float seconds)
    {
        // Turning and moving take equally long and run side by side, so waiting for the returned
        // move covers both.
        Transform camera = concertCameraTargetObject!.Transform;
        camera.RotateTo(view.Rotation, seconds).Ease(Ease.InOutSine);
        return camera.MoveTo(view.Position, seconds).Ease(Ease.InOutSine);
    }

    /// <summary>
    /// The offers come before the manager's signal because an instrument activity answers the call
    /// to play only while it has its player. Whoever waits for the end of the intro thus finds the
    /// musicians already handed over.
    /// </summary>
    private void HandOn()
    {
        // Who can't be had for his instrument doesn't keep the others from playing.
        bandMembers.ForEach(static member => member.NextActivity.Offer(member.actor!));
        Manager.IntroIsFinished();
    }
}
