using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Taps on one part of a brick. They take nothing away from the building wall: the same part can still be dragged,
/// and with it the whole brick.
/// </summary>
internal static class BrickTaps
{
    public static Observable<PointerData> Taps(this SceneObject part) => part.When(PointerEvent.Click).Where(static click => click.IsTap);
}
