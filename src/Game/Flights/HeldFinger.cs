using R3;

namespace Bravonauts.Flights;

internal static class HeldFinger
{
    /// <summary>Each frame until this finger has been lifted, wherever that is.</summary>
    public static Observable<Unit> WhileDown(this PointerData finger, Stage stage)
    {
        Pointers pointers = stage.Get<Pointers>();
        return Every.Frame.TakeWhile(_ =>
            (finger.Id == PointerData.Mouse
                ? pointers.Main : pointers.Touches.FirstOrDefault(touch => touch.Id == finger.Id)) is { IsHeld: true });
    }
}
