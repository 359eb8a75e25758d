namespace Bravonauts.Places.Tests;

internal static class Lifting
{
    /// <summary>Lifts somebody until his feet are before this place in the picture, and lets go.</summary>
    public static void LiftOnto(this Finger finger, MonoActor hero, Vector3 place)
    {
        Camera camera = hero.SceneObject.Scene!.Container.Require<Camera>("main");
        Vector3 eye = camera.Transform.Position;
        Vector3 feet = Vector3.Lerp(eye, place, (hero.Place().Z - eye.Z) / (place.Z - eye.Z));
        Vector3 head = camera.WorldToViewport(feet + ((IActor)hero).Place("drag") - hero.Place());
        finger.Drag(hero, Spot.Viewport(head.X, head.Y), 0.8f);
    }
}
