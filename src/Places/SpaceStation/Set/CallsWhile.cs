using Bulka;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Asks for a touch now and then, as long as something is on.</summary>
internal sealed class CallsWhile : Component
{
    private const float SecondsBetween = 9;

    public SceneEvent? waiting;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    protected override void OnStart() => sceneEvents.WhenStarted(waiting)
        .Select(_ => Every.Seconds(SecondsBetween).Until(sceneEvents.WhenEnded(waiting))).Switch()
        .Subscribe(_ =>
        {
            Transform.CompleteTweens();
            Transform.Wobble();
        })
        .AddTo(this);
}
