using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Tells once that somebody has come into the lab.</summary>
public sealed class EmitFirstLabIntroEvent : Component
{
    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;
    [Required] public SceneEvent? labIntroSceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    protected override void OnStart() => actorSourceObject!.Get<IActorSource>()!.Actors.Take(1).SelectMany(static _ => After.Seconds(1))
        .Subscribe(_ => sceneEvents.OneShot(labIntroSceneEvent!)).AddTo(this);
}
