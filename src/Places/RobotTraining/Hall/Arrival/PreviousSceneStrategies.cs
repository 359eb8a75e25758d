using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// One thing that happens when the child comes from a certain scene. Some take actors to their places, and own them for that moment.
/// </summary>
public abstract class BasePreviousSceneStrategy : BusyActivity
{
    /// <summary>In seconds.</summary>
    public float delay;

    private readonly Subject<Unit> trigger = new();

    public virtual void Initialize() => trigger.SelectMany(_ => After.Seconds(delay)).Subscribe(_ => Act()).AddTo(this);

    public virtual void Execute() => trigger.OnNext(Unit.Default);

    protected abstract void Act();

    /// <summary>Somewhere around the place. Whoever is busy stays where he is.</summary>
    protected void Put(IActor actor, Transform place, float radius)
    {
        if (Borrow(actor) is not { } stay)
        {
            return;
        }

        actor.SwitchWalkingOff();
        Vector3 offset = Rng.InBall() * radius;
        actor.GetActorComponent<IAnchoringComponent>()!.SetPosition(place.Position + offset with { Y = 0 }, AnchoringComponent.OwnAnchor);
        stay.Free();
    }
}

/// <summary>Shows a certain view for a moment.</summary>
public sealed class PreviousSceneCameraTargetSetter : BasePreviousSceneStrategy
{
    /// <summary>The camera's rig, which is there at once.</summary>
    [Required] public SceneObject? cameraParent;

    /// <summary>Carries the <see cref="ICameraTarget"/>.</summary>
    [Required] public SceneObject? cameraTargetObj;
    public float freeCameraAfterSeconds = 2;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    protected override void Act()
    {
        ICameraTarget view = cameraTargetObj!.Get<ICameraTarget>()!;
        cameraParent!.Transform.Position = cameraTargetObj.Transform.Position;
        director.AddNewCameraTarget(view);
        After.Seconds(freeCameraAfterSeconds).Subscribe(_ => director.RemoveCameraTarget(view)).AddTo(this);
    }
}

public sealed class PreviousSceneOneShotSceneEvent : BasePreviousSceneStrategy
{
    [Required] public SceneEvent? SceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    protected override void Act() => sceneEvents.OneShot(SceneEvent!);
}

public sealed class PreviousScenePlayMusic : BasePreviousSceneStrategy
{
    public SoundData? soundData;
    public string customEvent = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void Act()
    {
        if (soundData != null)
        {
            audioService.PlaySoundData(soundData);
        }

        audioService.TriggerCustomEvent(customEvent, Transform);
    }
}

/// <summary>The hero with whom the child played behind the door stands before it, and is the child's again.</summary>
public sealed class PreviousScenePreviousActiveActorStartLocation : BasePreviousSceneStrategy
{
    /// <summary>If the child hasn't chosen yet.</summary>
    [Required] public MonoActor? defaultActor;
    [Required] public Transform? startLocation;
    public float radius;
    public List<TraitHeroMapping> mappings = [];

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage storage = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected override void Act()
    {
        MonoActor hero = storage.LastHeroOf(mappings, defaultActor!);
        activityTracker.SignalAsActive(hero);
        Put(hero, startLocation!, radius);
    }
}

/// <summary>Who stands where.</summary>
[Authored]
public sealed class ActorLocationMapping
{
    public MonoActor? actor;
    public Transform? startLocation;
    public float radius;
}

public sealed class PreviousSceneSetActorsStartLocation : BasePreviousSceneStrategy
{
    [Required] public List<ActorLocationMapping> actorLocationMappings = [];

    protected override void Act() => actorLocationMappings.ForEach(mapping => Put(mapping.actor!, mapping.startLocation!, mapping.radius));
}
