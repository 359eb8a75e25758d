using Bravonauts.Puzzles;
using Bravonauts.Sounds;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Opens the maze as soon as the scene starts. Fires when a maze was driven through: its treat is won back.</summary>
public sealed class TOT_MazeActivation : Component, ITrigger
{
    /// <summary>Carries the <see cref="IMazeActivator"/>.</summary>
    [Required] public SceneObject? mazeActivatorObject;

    /// <summary>Carries the <see cref="IMotorbikeMaze"/>.</summary>
    [Required] public SceneObject? mazeControllerObject;

    /// <summary>Carries the <see cref="IAction"/> that plays the way in. Until it is over, vehicles are silent.</summary>
    [Required] public SceneObject? transitionActionObject;

    private readonly Subject<Unit> rewardCompleted = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    public Observable<Unit> Triggered => rewardCompleted;

    protected override void OnStart()
    {
        StopAudio();
        mazeActivatorObject!.Get<IMazeActivator>()!.Activate();
        transitionActionObject!.Get<IAction>()!.ActionStream().Subscribe(_ => AllowAudio()).AddTo(this);
        mazeControllerObject!.Get<IMotorbikeMaze>()!.RewardCompleted.Subscribe(_ =>
        {
            StopAudio();
            keyValueStorage.Write(WonTreats.Key, WonTreats.Maze);
            rewardCompleted.OnNext(Unit.Default);
        }).AddTo(this);
    }

    private void StopAudio() => audioService.TriggerCustomEvent("maze_sfx_off", Transform);

    private void AllowAudio() => audioService.TriggerCustomEvent("maze_sfx_on", Transform);
}
