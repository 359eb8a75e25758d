/*
 * Decides when a round begins and passes its stages on to everybody concerned. One endless routine
 * waits for enough placed blocks, then for the villain to be away and the lorries to be idle,
 * picks a visible spawn point and calls Spawn. The subscriptions made in OnStart then follow the
 * observables of DunegritActivity, switching the entrance, the fight, the camera, the music and
 * the scene events. Events that are started in one stage are ended in a later one, so a change to
 * one stage usually concerns another.
 */
using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Says when the villain comes: after some blocks have been placed where he could rise, and after each fight only when everybody has had a
/// rest. It tells the villain, the entrance and the fight of one another, and the rest of the scene of them all.
/// </summary>
public sealed class DunegritFightController : Component
{
    private const string PlayDunegritMusicSoundEvent = "play_dunegrit_music";
    private const string StopDunegritMusicSoundEvent = "stop_dunegrit_music";
    private const string DunegritDefeatedMusicSoundEvent = "play_task_complete_music";

    /// <summary>
    /// Time after the defeat in which the fight camera stays on, before the leaving is announced.
    /// </summary>
    private const float SecondsToEnjoy = 1.25f;

    [Required] public DunegritEntranceActivity? entranceActivity;
    [Required] public DunegritFightActivity? fightActivity;
    [Required] public DunegritActivity? dunegritActivity;

    /// <summary>They unload where he rises: he comes when the road is free.</summary>
    public ModuleDeliveryTrucks? lorries;

    /// <summary>Seconds of rest after a fight.</summary>
    public float minDefeatedCooldown = 32;
    public float maxDefeatedCooldown = 80;
    /// <summary>
    /// A number from this range is drawn for each wait: with 3, two blocks are skipped and the
    /// third calls him. Anything below 1 counts as 1. Only blocks placed while a spawn point is in
    /// the picture are counted.
    /// </summary>
    public int minBricksPlaced = 2;
    public int maxBricksPlaced = 5;
    [Required] public SceneEvent? blockPlacedSceneEvent;
    public SceneEvent dunegritEarthquakeEvent = SandEvents.Earthquake;
    [Required] public SceneEvent? dunegritIsAThreatSceneEvent;
    public SceneEvent dunegritFightSceneEvent = SandEvents.Fight;
    public SceneEvent dunegritAliveSceneEvent = SandEvents.Alive;
    public SceneEvent dunegritDefeatedSceneEvent = SandEvents.Defeated;
    public SceneEvent dunegritLeavingSceneEvent = SandEvents.Leaving;
    /// <summary>
    /// While none of them is in the picture, he doesn't come.
    /// </summary>
    [Required] public List<Transform> dunegritSpawnPoints = [];

    /// <summary>Carries all places of the fight, and moves to where he rises.</summary>
    [Required] public Transform? battleground;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IFightCameraController fightCameraController = null!;

    /// <summary>
    /// Worked out anew at each use, so it follows the camera.
    /// </summary>
    private IEnumerable<Transform> SeenSpawnPoints => dunegritSpawnPoints.Where(point => mainCamera.Sees(point.Position));

    protected override void OnStart()
    {
        // The threat event begins here and lasts through the fight until the defeat; the quake
        // event, begun in Spawn, ends.
        dunegritActivity!.EarthquakeEnded.Subscribe(_ =>
        {
            fightCameraController.Enable();
            entranceActivity!.EarthquakeEnded();
            sceneEventsController.EndEvent(dunegritEarthquakeEvent);
            sceneEventsController.StartEvent(dunegritIsAThreatSceneEvent!);
        }).AddTo(this);
        // The entrance lets go of its actors first, so that the fight can borrow the heroes as
        // soon as it starts.
        dunegritActivity.DunegritEmerged.Subscribe(_ =>
        {
            entranceActivity!.DunegritEmerged();
            fightActivity!.StartFight();
            sceneEventsController.StartEvent(dunegritFightSceneEvent);
        }).AddTo(this);
        // Frees the heroes and clears the boulders at once, while the villain still has his fall
        // and flight before him.
        dunegritActivity.DunegritDefeated.Subscribe(_ =>
        {
            fightActivity!.DunegritDefeated();
            sceneEventsController.EndEvent(dunegritFightSceneEvent);
            sceneEventsController.EndEvent(dunegritIsAThreatSceneEvent!);
            sceneEventsController.OneShot(dunegritDefeatedSceneEvent);
            audioService.TriggerCustomEvent(StopDunegritMusicSoundEvent, Transform);
            audioService.TriggerCustomEvent(DunegritDefeatedMusicSoundEvent, Transform);
        }).AddTo(this);
        // A subscription of its own, because it waits: the stages above are not held up by it.
        dunegritActivity.DunegritDefeated.SelectMany(_ => After.Seconds(SecondsToEnjoy)).Subscribe(_ =>
        {
            fightCameraController.Disable();
            sceneEventsController.OneShot(dunegritLeavingSceneEvent);
        }).AddTo(this);
        // The alive event outlasts the fight and ends only when he has been put away.
        dunegritActivity.DunegritLeft.Subscribe(_ => sceneEventsController.EndEvent(dunegritAliveSceneEvent)).AddTo(this);
        // Comes after the subscriptions, so that no stage of the first round is missed.
        StartRoutine(ComeAgainAndAgain());
    }

    private IEnumerator ComeAgainAndAgain()
    {
        while (true)
        {
            // Listening starts here, so blocks placed during a fight or the rest after it don't
            // bring him sooner.
            yield return Wait.ForFirst(BlocksPlaced());
            // Without lorries this part of the condition is always met.
            yield return Wait.Until(() => dunegritActivity!.IsAway && lorries is not { IsBusy: true });
            // Looks again, since the camera may have moved during the wait. The point nearest to
            // the camera sideways wins: with the camera at 10, a point at 13 beats one at 4. If
            // none is visible, the count of blocks starts from the beginning.
            if (SeenSpawnPoints.MinBy(point => MathF.Abs(point.Position.X - mainCamera.Transform.Position.X)) is { } here)
            {
                Spawn(here.Position);
                yield return Wait.ForFirst(dunegritActivity!.DunegritDefeated);
                // The rest is counted from the defeat, not from his leaving; the wait for IsAway
                // covers a flight that takes longer.
                yield return Wait.Seconds(Rng.Range(minDefeatedCooldown, maxDefeatedCooldown));
            }
        }
    }

    /// <summary>Emits when there were enough of them, counted from now.</summary>
    private Observable<Unit> BlocksPlaced() => sceneEventsController.When(blockPlacedSceneEvent)
        .Where(_ => SeenSpawnPoints.Any())
        .Skip(Rng.Range(Math.Max(1, minBricksPlaced), maxBricksPlaced + 1) - 1);

    private void Spawn(Vector3 place)
    {
        // Moved first, so that the places it carries are right before anybody uses them.
        battleground!.Position = place;
        audioService.TriggerCustomEvent(PlayDunegritMusicSoundEvent, Transform);
        sceneEventsController.StartEvent(dunegritEarthquakeEvent);
        sceneEventsController.StartEvent(dunegritAliveSceneEvent);
        // The entrance goes into its quake phase before the villain's routine starts, whose
        // signals will move it on.
        entranceActivity!.DunegritSpawning(place);
        dunegritActivity!.DunegritSpawning(place);
    }
}
