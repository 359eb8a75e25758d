using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Plays groups of light sets one after the other. A group is over when the slowest of its sets is.</summary>
public sealed class LightShowSimpleSequence : Component, IFlashableSequence
{
    private const float SecondsAfterShow = 0.1f;

    /// <summary>How the lamps rest.</summary>
    public bool isActiveWhenStopped;
    public bool loop;
    public List<LightShowGroups> lightShowGroups = [];

    private readonly Subject<Unit> simpleOrderedFlashing = new();
    private readonly Subject<Unit> stopFlashing = new();

    public void FlashSequence() => simpleOrderedFlashing.OnNext(Unit.Default);

    public void StopFlashing()
    {
        stopFlashing.OnNext(Unit.Default);
        foreach (IFlashable lights in lightShowGroups.SelectMany(static group => group.LightShows))
        {
            lights.SetAllLights(isActiveWhenStopped);
        }
    }

    protected override void OnStart() => simpleOrderedFlashing.SelectMany(_ => Run().Until(stopFlashing)).Subscribe(_ =>
    {
        if (loop)
        {
            FlashSequence();
        }
        else
        {
            StopFlashing();
        }
    }).AddTo(this);

    private Observable<Unit> Run() => Observable.Concat(lightShowGroups.Select(static group =>
        Cold.Defer(() => Join.AllEnded(group.LightShows.Select(static lights => lights.Flash())))))
        .WhenEnded()
        .SelectMany(static _ => After.Seconds(SecondsAfterShow));

    /// <summary>Light sets that flash at the same time.</summary>
    [Authored]
    public sealed class LightShowGroups
    {
        /// <summary>Each carries an <see cref="IFlashable"/>.</summary>
        public List<SceneObject> lightShowObjs = [];

        public IReadOnlyList<IFlashable> LightShows => field ??= [.. lightShowObjs.Select(static carrier => carrier.Get<IFlashable>()!)];
    }
}

/// <summary>Plays a light show as long as something lasts.</summary>
public sealed class LightShowController : Component
{
    /// <summary>Carries the <see cref="IFlashableSequence"/>.</summary>
    [Required] public SceneObject? flashableSequenceObj;
    [Required] public SceneEvent? flashEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private IFlashableSequence Sequence => flashableSequenceObj!.Get<IFlashableSequence>()!;

    protected override void OnStart()
    {
        sceneEventsController.WhenStarted(flashEvent).Subscribe(_ => Sequence.FlashSequence()).AddTo(this);
        sceneEventsController.WhenEnded(flashEvent).Subscribe(_ => Sequence.StopFlashing()).AddTo(this);
    }
}
