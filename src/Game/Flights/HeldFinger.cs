/*
 * Ticks once a frame for a pressed finger by looking its id up among the stage's pointers, and
 * completes at the first frame that doesn't find it held.
 */
using R3;

namespace Bravonauts.Flights;

internal static class HeldFinger
{
    /// <summary>Each frame until this finger has been lifted, wherever that is.</summary>
    public static Observable<Unit> WhileDown(this PointerData finger, Stage stage)
    {
        Pointers pointers = stage.Get<Pointers>();
        return Every.Frame.TakeWhile(_ => IsHeld(pointers, finger.Id));
    }

    private static bool IsHeld(Pointers pointers, int finger)
    {
        foreach (Pointer pointer in pointers.All)
        {
            if (pointer.Id == finger)
            {
                return pointer.IsHeld;
            }
        }

        // A finger that is no longer listed counts as lifted.
        return false;
    }
}
