using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A hover board with a will of its own: it bucks, wags its tail end, and trots a little way after the child's hero.</summary>
internal sealed class BucksWhenTouched : Component
{
    private const float Farthest = 1.6f;
    private const float HalfASecond = 0.5f;

    private Vector3 home;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected override void OnStart()
    {
        home = Transform.LocalPosition;
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Buck()).AddTo(this);
    }

    private void Buck()
    {
        Transform.PlaySound("sfx_vtdt_board");

        // Not when it carries somebody away.
        if (Vector3.Distance(Transform.LocalPosition, home) > Farthest + 1)
        {
            return;
        }

        Transform.CompleteTweens();
        float way = activityTracker.LastActiveHero.Value is { } last
            ? Math.Clamp(last.Actor.Place().X - Transform.Position.X, -Farthest, Farthest) : 0;
        Transform.JumpTo(Transform.Position with { X = Transform.Position.X - Transform.LocalPosition.X + home.X + way }, 0.45f, HalfASecond);
        Transform.PunchRotation(new Vector3(0, 18, 26), HalfASecond, vibrato: 7);
    }
}
