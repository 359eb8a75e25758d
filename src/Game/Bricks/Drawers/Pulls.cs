using System.Numerics;
using Bravonauts.Menus;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>For rows of things that scroll sideways, and out of which a finger takes one up or down.</summary>
internal static class Pulls
{
    /// <summary>How steeply a finger has to leave the row, as a share of its way along it.</summary>
    private const float Steepness = 0.5f;

    public static Observable<Unit> Lifted(this PointerData finger) =>
        (finger.Id == PointerData.Mouse ? PointerUtilities.MouseUpStream() : PointerUtilities.TouchUpStream(finger.Id).AsUnitObservable()).Take(1);

    /// <summary>
    /// Emits if the first movement of a finger that went down on a thing pulls it out. From then on the row holds still;
    /// who asks lets it scroll again when the finger lifts.
    /// </summary>
    public static Observable<Unit> PulledOutBy(this ScrollView row, PointerData finger) => row.When(PointerEvent.Drag)
        .Where(drag => drag == finger)
        .Take(1)
        .Until(finger.Lifted())
        .Where(static drag => IsSteep(drag.Position - drag.PressPosition))
        .Do(_ => row.horizontal = false)
        .AsUnitObservable();

    private static bool IsSteep(Vector2 way) => MathF.Abs(way.Y) > Steepness * MathF.Abs(way.X);
}
