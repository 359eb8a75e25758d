using System.Collections;

namespace Bravonauts.Places.Street;

/// <summary>Stands in the middle of the lane and turns a somersault over whoever comes riding, or when a finger touches it.</summary>
internal sealed class TimidCone : Component, IPointerDownHandler
{
    private const float Height = 3.1f;
    private const float SecondsOfLeap = 1.1f;

    /// <summary>So long before the motorbike is there it leaps: then it is highest when that passes.</summary>
    private const float SecondsOfWarning = 0.5f;
    private const float SlowestRide = 1;

    [Required] public Motorbike? motorbike;

    private bool isLeaping;

    public void OnPointerDown(PointerData data) => Leap();

    protected override void OnUpdate()
    {
        Vector3 way = Transform.Position - motorbike!.Transform.Position;
        float speed = motorbike.Velocity.Length();
        if (speed > SlowestRide && way.Length() < speed * SecondsOfWarning && Vector3.Dot(way, motorbike.Velocity) > 0)
        {
            Leap();
        }
    }

    private void Leap()
    {
        if (!isLeaping)
        {
            StartRoutine(Somersault());
        }
    }

    private IEnumerator Somersault()
    {
        isLeaping = true;
        Vector3 place = Transform.Position;
        Transform.PlaySound("sfx_boing");
        for (float share = 0; share < 1; share += Time.Delta / SecondsOfLeap)
        {
            Transform.Position = place + 4 * share * (1 - share) * Height * Vector3.UnitY;
            Transform.LocalEulerAngles = new Vector3(0, 0, 360 * share);
            yield return null;
        }

        (Transform.Position, Transform.LocalRotation) = (place, Quaternion.Identity);
        Transform.PlaySound("sfx_land");
        isLeaping = false;
    }
}
