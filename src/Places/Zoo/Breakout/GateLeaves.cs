using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>The gate flies open when somebody breaks out or comes home, and rattles when it is touched: they are all in there.</summary>
public sealed class GateLeaves : Component
{
    private const float Wide = 112;

    /// <summary>Until the last ones are through.</summary>
    private const float SecondsOpen = 5;

    /// <summary>Whatever opens it.</summary>
    public List<SceneEvent> events = [];

    private readonly SerialDisposable closing = new();

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    protected override void OnStart()
    {
        closing.AddTo(this);
        sceneEvents.OneShotEvents.Where(told => told is SceneEvent one && events.Contains(one)).Subscribe(_ => Open()).AddTo(this);
    }

    private void Open()
    {
        Transform.PlaySound("sfx_Zbv_bulka_door_open");
        Turn(Wide, 0.45f, Ease.OutBack);
        closing.Disposable = After.Seconds(SecondsOpen).Subscribe(_ =>
        {
            Transform.PlaySound("sfx_Zbv_bulka_door_close");
            Turn(0, 0.5f, Ease.OutBounce);
        });
    }

    private void Turn(float degrees, float seconds, Ease ease)
    {
        foreach ((string leaf, int way) in (ReadOnlySpan<(string, int)>)[("Left leaf", 1), ("Right leaf", -1)])
        {
            Transform hinge = SceneObject.Find(leaf)!.Transform;
            hinge.KillTweens();
            hinge.RotateLocalTo(new Vector3(0, way * degrees, 0), seconds).Ease(ease);
        }
    }
}
