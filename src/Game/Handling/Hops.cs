using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Handling;

internal static class Hops
{
    /// <summary>Jumps there, and has time for others again.</summary>
    public static void HopTo(this Stay stay, Vector3 place)
    {
        stay.Actor.SwitchWalkingOff();
        stay.FreeAfter(Can.JumpTo.MoveTo(stay.Actor, place));
    }
}
