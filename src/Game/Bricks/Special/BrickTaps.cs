using System.Numerics;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Taps on one part of a brick. They take nothing away from the building wall: the same part can still be dragged,
/// and with it the whole brick.
/// </summary>
internal static class BrickTaps
{
    /// <summary>How far a finger may wander and still have tapped, as a share of the screen's height.</summary>
    private const float LongestTap = 0.01f;

    public static Observable<PointerData> Taps(this SceneObject part) =>
        part.When(PointerEvent.Click).Where(static click => Vector2.Distance(click.PressPosition, click.Position) <= LongestTap * Screen.Height);
}
