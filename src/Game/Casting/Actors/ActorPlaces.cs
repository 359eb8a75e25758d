using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>Where actors are, by one of their anchors: "base" for the feet, "default" for the object itself.</summary>
public static class ActorPlaces
{
    /// <summary>The world's origin for an actor that is nowhere.</summary>
    public static Vector3 Place(this IActor actor, string anchor = "base") =>
        actor.GetActorComponent<IAnchoringComponent>()?.GetPosition(anchor) ?? Vector3.Zero;

    /// <summary>Where it will stand: the end of its walk, or its place.</summary>
    public static Vector3 Goal(this IActor actor) =>
        ((Component)actor).Get<NavAgent>() is { } walker && walker.Destination != walker.Transform.Position ? walker.Destination : actor.Place();

    /// <summary>Whether the camera's picture holds it.</summary>
    public static bool IsSeenBy(this IActor actor, Camera camera, string anchor = AnchoringComponent.OwnAnchor) =>
        actor.GetActorComponent<IAnchoringComponent>() is { } anchoring && camera.Sees(anchoring.GetPosition(anchor));
}
