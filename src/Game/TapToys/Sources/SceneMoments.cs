using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.TapToys;

/// <summary>Tells the scene when the picture or mesh beside it comes into view and when it leaves it.</summary>
public sealed class OnVisibleEvent : Component
{
    public DesignerEvent onVisible = new();
    public DesignerEvent onInvisible = new();

    protected override void OnStart() =>
        Get<Renderer>()?.SeenChanged.Subscribe(isSeen => (isSeen ? onVisible : onInvisible).Raise()).AddTo(this);
}

/// <summary>Tells the scene each time it is switched on.</summary>
public sealed class OnEnableEvent : Component
{
    public DesignerEvent onEnable = new();

    protected override void OnEnable() => onEnable.Raise();
}

/// <summary>Answers one-shot scene events.</summary>
public sealed class OnOneShotSceneEvent : Component
{
    public List<OnOneShot> events = [];

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart() => sceneEventsController.OneShotEvents.Subscribe(Answer).AddTo(this);

    private void Answer(ISceneEvent told)
    {
        foreach (OnOneShot entry in events)
        {
            if (entry.sceneEvent == told && !entry.cannotHaveActiveSceneEvents.Exists(sceneEventsController.ActiveEvents.Contains))
            {
                entry.onSceneEvent.Raise();
            }
        }
    }

    [Authored]
    public sealed class OnOneShot
    {
        public SceneEvent? sceneEvent;

        /// <summary>While one of these is under way, nothing is answered.</summary>
        public List<SceneEvent> cannotHaveActiveSceneEvents = [];
        public DesignerEvent onSceneEvent = new();
    }
}

/// <summary>Tells the scene of each actor that comes in, as the actor source beside it knows it.</summary>
public sealed class ReactiveAreaTrigger : Component
{
    public DesignerEvent onTrigger = new();

    private readonly List<IActor> actors = [];
    private bool interactable = true;

    /// <summary>Switched off it notices nobody; who leaves meanwhile still counts as inside.</summary>
    public void ToggleInteractable(bool value) => interactable = value;

    protected override void OnStart()
    {
        IActorSource actorSource = Get<IActorSource>()!;
        actorSource.Actors.Where(_ => interactable).Subscribe(Enter).AddTo(this);
        actorSource.LostActor.Where(_ => interactable).Subscribe(actor => actors.Remove(actor)).AddTo(this);
    }

    private void Enter(IActor actor)
    {
        if (!actors.Contains(actor))
        {
            actors.Add(actor);
            onTrigger.Raise();
        }
    }
}
