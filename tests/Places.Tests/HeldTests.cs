/*
 * Lifts a hero with the finger and compares two points on the screen: where the hero is drawn, and
 * where the camera says that a drag by its base belongs.
 */
using Bravonauts.Casting;

namespace Bravonauts.Places.Tests;

/// <summary>Seats and hands look for feet under a finger: they have to look where the picture shows them.</summary>
public sealed class HeldTests : PlaceTest
{
    [Theory]
    [InlineData("KAH_outdoor", 3)]
    [InlineData("vuw_main", 8)]
    [InlineData("POAB_Main", 20)]
    public void What_a_finger_holds_is_looked_for_where_it_hangs(string place, float seconds)
    {
        Stage.Scenes.Open(place);
        Stage.Run(seconds);
        MonoActor hero = Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Hero));
        Finger.Down(hero.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.75f), 0.6f).Wait(0.2f);
        Camera camera = Here.Container.Require<Camera>("main");
        Vector3 sought = camera.DraggedAnchor(new PointerData { Position = Finger.Position }, Here.Container.Require<IDragZPlaneProvider>("dragZPlane"),
            hero.Get<IAnchoringComponent>()!, "base");
        // A hero that had slipped from the finger would make the comparison below worthless.
        Assert.True(hero.Has(Traits.Dragged));
        // Both points are projected first, so that a mere difference in depth along the line of
        // sight doesn't count.
        Assert.InRange(Vector2.Distance(camera.WorldToScreen(hero.Place()).XY(), camera.WorldToScreen(sought).XY()), 0, 3);
    }
}
