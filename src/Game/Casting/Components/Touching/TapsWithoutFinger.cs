using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>Taps that no finger makes: somebody else pokes a toy.</summary>
public static class TapsWithoutFinger
{
    private const int Nobody = -99;

    /// <summary>As a finger does that taps what is seen at this place.</summary>
    public static void TapAt(this TouchInputComponent touch, Vector3 place, Camera camera)
    {
        Vector2 position = camera.WorldToScreen(place).XY();
        PointerData finger = new PointerData(Nobody)
        {
            PressPosition = position,
            PressHit = touch.Stage.Get<Pointers>().Pick(position),
        }.AsTap();
        touch.ForcePointerDown(finger);
        touch.ForcePointerUp(finger);
        touch.ForcePointerClick(finger);
    }
}
