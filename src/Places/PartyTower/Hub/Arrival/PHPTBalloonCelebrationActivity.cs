using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.PartyTower;

[Authored]
public sealed class ActorToQuestMapping
{
    [Required] public MonoActor? actor;

    /// <summary>Carries what the actor does to celebrate.</summary>
    [Required] public SceneObject? rootQuestObject;

    private IActorQuest? rootQuest;

    public MonoActor Actor => actor!;

    public IActorQuest RootQuest => rootQuest ??= rootQuestObject!.Get<IActorQuest>()!;
}

/// <summary>Who comes back from the sky with balloons is celebrated. Without any, the heroes just stand where they landed.</summary>
public sealed class PHPTBalloonCelebrationActivity : ArrivalActivity
{
    public SceneEvent? introEndedOneShotSceneEvent = TowerEvents.BalloonsCelebrated;
    public List<ActorToQuestMapping> actorToQuestMappings = [];

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        if (CameFromPreviousScene)
        {
            bool hasBalloons = keyValueStorage.Read(TowerMemory.Balloons, out int balloons) && balloons > 0;
            After.Frames().Subscribe(_ => Welcome(hasBalloons)).AddTo(this);
        }
    }

    private void Welcome(bool hasBalloons)
    {
        if (!hasBalloons)
        {
            PutHeroesToStart();
            return;
        }

        Join.AllEnded(actorToQuestMappings.ConvertAll(Celebrate))
            .Subscribe(_ => sceneEventsController.OneShot(introEndedOneShotSceneEvent!)).AddTo(this);
    }

    private Observable<IActor> Celebrate(ActorToQuestMapping mapping)
    {
        if (Borrow(mapping.Actor, UrgencyLevel.High) is not { } stay)
        {
            // It was not celebrated with everybody, so nobody hears that it was.
            return Observable.Never<IActor>();
        }

        stay.FreeAfter(mapping.RootQuest.StartSafely(mapping.Actor, this));
        return stay.Ended.Take(1);
    }
}

/// <summary>As long as the child remembers balloons that it caught, the party does so too.</summary>
public sealed class CaughtBalloonSceneEventEmitter : Component
{
    public SceneEvent? balloonsCaughtSceneEvent = TowerEvents.BalloonsCaught;

    [Inject]
    private readonly ISceneEventsController eventsController = null!;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    protected override void OnStart()
    {
        if (keyValueStorage.Read(TowerMemory.Balloons, out int balloons) && balloons > 0)
        {
            eventsController.StartEvent(balloonsCaughtSceneEvent!);
        }
    }
}
