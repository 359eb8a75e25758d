using Bravonauts.Casting;

namespace Bravonauts.BrickBuilding;

/// <summary>What becomes of a brick that was just made.</summary>
public static class NewBricks
{
    /// <summary>Makes it a member of the cast, if it can be one.</summary>
    public static void Join(this BuildYourOwnBrick brick, ICastingService castingService) =>
        brick.SceneObject.Get<ByoActorComponent>()?.Setup(castingService);

    /// <summary>Lets it fall from where it is. A flick can send it away.</summary>
    public static void DropInto(this BuildYourOwnBrick brick, ICastingService castingService, Trait? flickDestroyTrait)
    {
        brick.Join(castingService);
        brick.Drop();
        brick.SceneObject.Get<IActor>()?.Set(flickDestroyTrait, true);
    }
}
