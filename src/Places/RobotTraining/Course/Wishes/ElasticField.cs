using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A field round a wish doesn't pop: it gives way to a finger, and springs back.</summary>
internal sealed class ElasticField : Component
{
    private const float Seconds = 0.7f;
    private static readonly Vector3 Squash = new(0.22f, -0.22f, 0.22f);

    private Tween? spring;

    protected override void OnStart() => SceneObject.GetInParents<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
    {
        spring?.Complete();
        spring = Transform.PunchScale(Squash, Seconds, vibrato: 7);
        Transform.PlaySound("sfx_balloon_rub");
    }).AddTo(this);
}
