using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

public static class Hops
{
    /// <summary>
    /// Who is called away from a seat, or out of the air, first hops to the ground before it: up there he would stand on nothing. Who has
    /// something under his feet is ready at once.
    /// </summary>
    public static Observable<Unit> GetDown(this IActor actor, ICastingService castingService, Camera camera, float zPlane)
    {
        if (actor.IsGroundedNow())
        {
            return Observable.Return(Unit.Default);
        }

        actor.SwitchWalkingOff();
        Vector3 ground = new FreeGround(castingService, Stage.Current.Get<NavigationWorld>(), camera).Before(actor.Place(), zPlane, actor);
        return Can.JumpTo.MoveTo(actor, ground).WhenEnded();
    }

    /// <summary>Jumps there, and has time for others again.</summary>
    internal static void HopTo(this Stay stay, Vector3 place)
    {
        stay.Actor.SwitchWalkingOff();
        stay.FreeAfter(Can.JumpTo.MoveTo(stay.Actor, place));
    }
}
