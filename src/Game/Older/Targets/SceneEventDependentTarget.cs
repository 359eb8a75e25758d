using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Older;

/// <summary>A target only while a scene event lasts. It needs a collider and a touch input beside it.</summary>
public sealed class SceneEventDependentTarget : Component, ITarget
{
    [Required] public SceneEvent? allowsEmissionSceneEvent;

    /// <summary>Where it is to be hit, as the object itself sees it.</summary>
    public Vector3 middle;

    private readonly Subject<Unit> wasClicked = new();

    [Inject]
    private readonly ITargetService targetService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    public Observable<Unit> WasClicked => wasClicked;

    public Vector3 ReferencePoint => Transform.ToWorldPoint(middle);

    public Collider MyCollider => field.Exists() ? field : field = Get<Collider>()!;

    bool ITarget.IsDestroyed() => IsDestroyed;

    protected override void OnStart()
    {
        sceneEventsController.WhenStarted(allowsEmissionSceneEvent).Subscribe(_ => targetService.Register(this)).AddTo(this);
        sceneEventsController.WhenEnded(allowsEmissionSceneEvent).Subscribe(_ => targetService.Remove(this)).AddTo(this);
        Get<ITouchInputComponent>()!.OnPointerClick
            .Where(_ => sceneEventsController.IsOn(allowsEmissionSceneEvent))
            .Subscribe(_ => wasClicked.OnNext(Unit.Default))
            .AddTo(this);
    }

    protected override void OnDestroy() => targetService.Remove(this);
}
