namespace Bravonauts.Casting;

public static class Walking
{
    /// <summary>For who is moved by something else from now on: a finger, a ride, a leap. Does nothing for those who never walk.</summary>
    /// <param name="isInWay">Whether others have to walk round it meanwhile.</param>
    public static void SwitchWalkingOff(this IActor actor, bool isInWay = false) => actor.GetActorComponent<IMovementComponent>()?.Disable(isInWay);

    public static void SwitchWalkingOn(this IActor actor) => actor.GetActorComponent<IMovementComponent>()?.Enable();
}
