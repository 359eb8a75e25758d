/*
 * Plays the opening of the balloon hunt as three strands that OnStart sets going together and that
 * nothing but their durations keeps in step: Rise lifts the flyer, MoveCamera leads the camera's
 * target, and GetAway sends a balloon off. Before that, the flyer is borrowed and the intro's
 * camera target added. The end of MoveCamera hands over to the hunt: the icon row is set up, the
 * camera target removed, the flyer freed and the music started. Whoever changes one duration must
 * check it against the other strands.
 */
using Bravonauts.Activities;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Three balloons appear, the flyer rises and waves, they get away, and the hunt begins.</summary>
public sealed class HummeraBalloonFlyingIntroActivity : BusyActivity
{
    private const float Below = 10;
    /// <summary>
    /// As long as the camera's first two moves, 2.5 + 2.4 seconds, so the flyer arrives just as the
    /// sky is switched on.
    /// </summary>
    private const float SecondsToRise = 4.9f;
    private const float SecondsUntilWave = 4.1f;

    /// <summary>So far from the middle a balloon gets away to its own side.</summary>
    private const float Aside = 2;
    /// <summary>
    /// Serves twice: as the camera target's farthest Z, and as the height and sideways distance to
    /// which balloons leave.
    /// </summary>
    private const float FarAway = 20;

    public Vector3 centerBalloonSpawnPosition;
    public float distanceBetweenBalloons;
    [Required] public MonoActor? hummeraActor;

    /// <summary>A template.</summary>
    [Required] public SceneObject? balloonPrefab;

    /// <summary>What the camera follows meanwhile.</summary>
    [Required] public Transform? cameraTargetManualTransform;

    /// <summary>Carries the <see cref="ICameraTarget"/> that does so.</summary>
    [Required] public SceneObject? introCameraTargetObject;

    /// <summary>Switched on when the balloons are gone.</summary>
    [Required] public InfinityBackgroundObjectsController? objectsController;
    [Required] public UICollectionSystemHummeraBalloon? uiCollectionSystem;
    public string balloonsAppearSoundGroup = "sfx_Zbv_phpt_balloonhunt_intro_balloons_appear";
    public string balloonsLeaveSoundGroup = "sfx_Zbv_phpt_balloonhunt_intro_balloons_fly_away";
    public string mainMusic = "play_balloonhunt_music";
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;

    [Inject]
    private readonly IActivityBehaviourHelper activityBehaviourHelper = null!;

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        Stay? flyer = Borrow(hummeraActor!);
        ICameraTarget view = introCameraTargetObject!.Get<ICameraTarget>()!;
        cameraTargetDirector.AddNewCameraTarget(view);
        audioService.PlaySoundGroup(balloonsAppearSoundGroup, Transform.Position);
        Transform[] balloons = [.. new[] { -1, 0, 1 }
            .Select(i => balloonPrefab!.Spawn(centerBalloonSpawnPosition + new Vector3(distanceBetweenBalloons * i, 0, 0),
                Quaternion.Identity, Transform).Transform)];
        Rise();
        MoveCamera().Subscribe(_ =>
        {
            uiCollectionSystem!.Setup();
            cameraTargetDirector.RemoveCameraTarget(view);
            flyer?.Free();
            audioService.TriggerCustomEvent(mainMusic, Transform);
        }).AddTo(this);
        Array.ForEach(balloons, GetAway);
    }

    private void Rise()
    {
        hummeraActor!.GetActorComponent<IHummeraWingsComponent>()?.SetIsFlying(true);
        Transform body = hummeraActor.Transform;
        // The rise starts 10 below the balloons' height but ends at Y 0, whatever that height is.
        body.Position = body.Position with { Y = centerBalloonSpawnPosition.Y - Below };
        body.MoveYTo(0, SecondsToRise).Ease(Ease.OutQuad);
        After.Seconds(SecondsUntilWave)
            .SelectMany(_ => activityBehaviourHelper.Activate(hummeraActor, this,
                waveBehaviourDescriptor.Run<IPlayOnceBehaviour>(hummeraActor).Behaviour, withStopOnLost: true).Take(1))
            .Subscribe()
            .AddTo(this);
    }

    private Observable<Unit> MoveCamera()
    {
        Transform eye = cameraTargetManualTransform!;
        eye.Position = centerBalloonSpawnPosition;
        // The later moves are made inside SelectMany, once the one before has ended; made
        // together, they would pull at the same transform at once. The whole takes 2.5 + 2.4 + 1.5
        // = 6.4 seconds.
        return eye.MoveYTo(0.5f, 2.5f).Ease(Ease.OutQuad).ToObservable()
            .SelectMany(_ =>
            {
                audioService.PlaySoundGroup(balloonsLeaveSoundGroup, Transform.Position);
                return eye.MoveZTo(FarAway, 2.4f).Ease(Ease.OutQuad).ToObservable();
            })
            .SelectMany(_ =>
            {
                objectsController!.SceneObject.SetActive(true);
                return eye.MoveZTo(0, 1.5f).Ease(Ease.InOutQuad).ToObservable();
            })
            .AsUnitObservable();
    }

    private void GetAway(Transform balloon)
    {
        // With the middle at X 0 and a spacing of 3, the balloons head for -20, 0 and 20. At a
        // spacing of 2 or less they all go straight up, since the comparison is strict.
        float side = balloon.Position.X > Aside ? FarAway : balloon.Position.X < -Aside ? -FarAway : 0;
        // Over after 2.2 + 2.5 = 4.7 seconds, 0.2 before MoveCamera switches the sky on, so these
        // balloons are gone before the sky's own appear.
        new TweenSequence()
            .Append(balloon.MoveYTo(0.5f, 2.2f).Ease(Ease.OutQuad))
            .Append(balloon.MoveTo(new Vector3(side, FarAway, 0), 2.5f).Ease(Ease.InOutQuad))
            .Call(balloon.SceneObject.Destroy)
            .Target(balloon);
    }
}
