using Bravonauts.Sounds;
using Bravonauts.Stories;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>
/// Ice hockey from the first hero on the ice until the child sends everybody home. It brings the puck, and brings it back when it lies
/// too far from the players, and after each goal.
/// </summary>
public sealed class HockeyController : Component, IStory
{
    private const float SecondsOfRest = 3;
    private const float SecondsBack = 5;
    private const string PuckSoundGroup = "sfx_Zbv_bws_hockey_main_puck_appear";

    /// <summary>On as long as somebody plays.</summary>
    [Required] public SceneEvent? hockeyActiveSceneEvent;

    /// <summary>Told once when the game is over.</summary>
    [Required] public SceneEvent? exitHockeySceneEvent;

    /// <summary>Those that come back by themselves.</summary>
    [Required] public List<IcePhysicsBody> pucks = [];

    /// <summary>Those that go away with the game.</summary>
    [Required] public List<IcePhysicsBody> allPucks = [];
    [Required] public IcePhysicsBody? mainPuck;
    [Required] public HockeyGoalTrigger? goalTrigger;
    [Required] public HockeyRespawner? respawner;

    /// <summary>Where pucks come back to. Players reach farther.</summary>
    [Required] public Collider? playerArea;

    [Required] public StartHockeyActivity? startHockeyActivity;
    [Required] public EnterHockeyActivity? enterHockeyActivity;
    [Required] public HockeyActorActivity? actorActivity;
    [Required] public HockeyHeroSpectators? heroSpectatorActivity;
    [Required] public ExitHockeyActivity? exitHockeyActivity;

    /// <summary>There only while nobody plays, and only while somebody does.</summary>
    [Required] public SceneObject? enterTrigger;
    [Required] public SceneObject? exitTriggerCollider;

    private readonly ObservableValue<bool> hockeyActive = new();

    /// <summary>A later slide takes the place of an earlier one.</summary>
    private readonly Subject<IcePhysicsBody> slidesBack = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IcePhysicsBody[] players = [];
    private int goals;

    private Observable<Unit> Over => hockeyActive.Where(static isOn => !isOn).AsUnitObservable();

    object? IStory.Progress => hockeyActive.Value ? goals : null;

    IEnumerable<object?>? IStory.Toys => [.. players, .. allPucks];

    protected override void OnStart()
    {
        players = [.. enterHockeyActivity!.puckProvider!.GetAllPucks().Select(static pair => pair.Puck)];
        pucks.ForEach(BringBackFromRest);
        goalTrigger!.GoalTriggered.Subscribe(static puck =>
        {
            puck.DraggingToggle(false);
            puck.ToggleConstrainBounds(false);
        }).AddTo(this);
        goalTrigger.GoalScored.Subscribe(Celebrate).AddTo(this);

        hockeyActive.Subscribe(Switch).AddTo(this);
        startHockeyActivity!.NewPlayer.Merge(heroSpectatorActivity!.NewPlayer).Subscribe(enterHockeyActivity.AddPlayer).AddTo(this);
        enterHockeyActivity.OnPlayerAdded.Subscribe(player =>
        {
            hockeyActive.Value = true;
            actorActivity!.AddPlayer(player.Actor, player.Peg);
        }).AddTo(this);
        exitHockeyActivity!.ExitTriggered.Subscribe(_ => SendEverybodyHome()).AddTo(this);
    }

    private void Switch(bool isOn)
    {
        exitTriggerCollider!.SetActive(isOn);
        enterTrigger!.SetActive(!isOn);
        if (isOn)
        {
            sceneEventsController.StartEvent(hockeyActiveSceneEvent!);
            Bring(mainPuck!, landed =>
            {
                landed.KinematicToggle(false);
                SlideBack(landed);
            });
            return;
        }

        sceneEventsController.OneShot(exitHockeySceneEvent!);
        sceneEventsController.EndEvent(hockeyActiveSceneEvent!);
        goalTrigger!.Cancel();
        allPucks.ForEach(static puck => puck.Park());
    }

    private void Celebrate(IcePhysicsBody puck)
    {
        goals++;
        puck.SetVelocity(Vector3.Zero);
        actorActivity!.GoalScored();
        Bring(puck, SlideBack);
    }

    private void Bring(IcePhysicsBody puck, Action<IcePhysicsBody> whenLanded) => respawner!.RespawnPuck(puck).Until(Over).Subscribe(landed =>
    {
        audioService.PlaySoundGroup(PuckSoundGroup, landed.Position);
        landed.ToggleConstrainBounds(true);
        whenLanded(landed);
    }).AddTo(this);

    /// <summary>Whoever stirs it meanwhile gets as much time again. It tries again and again, since a goalkeeper may be in the way.</summary>
    private void BringBackFromRest(IcePhysicsBody puck) => Every.Frame.Select(_ => puck.Idle.Value && !playerArea!.Bounds.Contains(puck.Position))
        .Merge(Stirred(puck).Select(static _ => false)).DistinctUntilChanged()
        .While(() => Every.Seconds(SecondsOfRest))
        .Subscribe(_ => SlideBack(puck)).AddTo(this);

    private void SlideBack(IcePhysicsBody puck)
    {
        slidesBack.OnNext(puck);
        puck.SlideTo(Rng.InBounds(playerArea!.Bounds), SecondsBack, Ease.OutFlash)
            .Until(Stirred(puck).Merge(Over).Merge(slidesBack.Where(next => next == puck).AsUnitObservable()))
            .Subscribe().AddTo(this);
    }

    private void SendEverybodyHome()
    {
        hockeyActive.Value = false;
        IActivity[] all = [heroSpectatorActivity!, actorActivity!, enterHockeyActivity!, startHockeyActivity!];
        IActor[] actors = [.. all.SelectMany(castingService.GetActorsOwnedByActivity)];
        Array.ForEach(actors, actor => exitHockeyActivity!.Offer(actor));
    }

    /// <summary>Somebody has bumped into it, or a finger takes it.</summary>
    private static Observable<Unit> Stirred(IcePhysicsBody puck) =>
        puck.Impact.Merge(puck.Dragging.Where(static isDragged => isDragged).AsUnitObservable());
}
