using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Content.PlaySets;

/// <summary>A seat that hangs: it swings on when somebody pushes it, and as long as somebody sits on it.</summary>
public sealed class SwingSeat : Component
{
    /// <summary>Of a swing that is 2.5 units long, in a world of toys.</summary>
    private const float Gravity = 7;
    private const float Drag = 0.35f;
    private const float Push = 60;

    /// <summary>In degrees: whoever sits there keeps it going that far.</summary>
    private const float RidersSwing = 17;

    public ComposablePeggedActivity? seat;

    private float angle;
    private float speed;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => speed += speed < 0 ? -Push : Push).AddTo(this);

    protected override void OnUpdate()
    {
        bool isRidden = !seat!.HasFreePeg();
        float strength = MathF.Sqrt(angle * angle + speed * speed / Gravity);
        float drive = isRidden && strength < RidersSwing ? (speed < 0 ? -1 : 1) * 14 : 0;
        speed += (drive - Gravity * angle - Drag * speed) * Time.Delta;
        angle += speed * Time.Delta;
        Transform.LocalEulerAngles = new Vector3(angle, 0, 0);
    }
}
