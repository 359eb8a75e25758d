using System.Numerics;
using R3;

namespace Bravonauts.Menus;

/// <summary>Presses as streams, with what they meet of the interface. Each subscriber looks for itself, every frame.</summary>
public static class PointerUtilities
{
    private static Pointers Pointers => Stage.Current.Get<Pointers>();

    /// <summary>For each finger that goes down, whether it meets the interface.</summary>
    public static Observable<bool> TouchDownOnUIStream() =>
        EachFrame(static finger => finger.WentDown).Select(static finger => PointerIsOverUI(finger.Position));

    /// <summary>The finger's number, when it lifts.</summary>
    public static Observable<int> TouchUpStream(int queryId) =>
        EachFrame(static finger => finger.WentUp).Where(finger => finger.Id == queryId).Select(static finger => finger.Id);

    public static Observable<Unit> MouseUpStream() => Every.Frame.Where(static _ => Pointers.Main is { Id: PointerData.Mouse, WentUp: true });

    public static Observable<bool> MouseDownOnUIStream() =>
        Every.Frame.Where(static _ => Pointers.Main is { Id: PointerData.Mouse, WentDown: true })
            .Select(static _ => PointerIsOverUI(Pointers.Position));

    public static bool PointerIsOverUI(Vector2 screenPosition) => Pointers.IsOverInterface(screenPosition);

    private static Observable<Pointer> EachFrame(Func<Pointer, bool> deed) =>
        Every.Frame.SelectMany(_ => Pointers.Touches.Where(deed).ToObservable());
}
