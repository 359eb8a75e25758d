using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A seat that hangs: it swings on when somebody pushes it, and as long as somebody sits on it.</summary>
public sealed class SwingSeat : Component
{
    /// <summary>Of a swing that is 2.5 units long, in a world of toys.</summary>
    private const float Gravity = 7;
    private const float Drag = 0.35f;
    private const float Push = 60;

    /// <summary>In degrees: whoever sits there keeps it going that far.</summary>
    private const float RidersSwing = 17;

    /// <summary>In degrees: however hard it is pushed, it does not turn over.</summary>
    private const float WidestSwing = 58;

    [Required] public ComposablePeggedActivity? seat;

    private float angle;
    private float speed;

    protected override void OnStart()
    {
        // A child pushes the friend who sits there, not the seat.
        Observable<PointerData> pushesOfRider = seat!.Actors.Select(rider =>
            (rider.GetActorComponent<ITouchInputComponent>()?.OnPointerDown ?? Observable.Empty<PointerData>()).Until(seat.LostActor)).Switch();
        Get<ITouchInputComponent>()!.OnPointerDown.Merge(pushesOfRider).Subscribe(_ => GivePush()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        bool isRidden = !seat!.HasFreePeg();
        float strength = MathF.Sqrt(angle * angle + speed * speed / Gravity);
        float drive = isRidden && strength < RidersSwing ? (speed < 0 ? -1 : 1) * 14 : 0;
        speed += (drive - Gravity * angle - Drag * speed) * Time.Delta;
        angle += speed * Time.Delta;
        Transform.LocalEulerAngles = new Vector3(angle, 0, 0);
    }

    private void GivePush()
    {
        float most = MathF.Sqrt(MathF.Max(0, WidestSwing * WidestSwing - angle * angle) * Gravity);
        speed = Math.Clamp(speed + (speed < 0 ? -Push : Push), -most, most);
    }
}
