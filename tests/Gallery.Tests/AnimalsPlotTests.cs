/*
 * Drives the "Animals" plot with the simulated finger and compares named places of the actors.
 * Animals are dragged to the upper middle of the picture, dropped, and given eight seconds to be
 * back on the ground at some other place.
 */
namespace Gallery.Tests;

public sealed class AnimalsPlotTests() : PlaygroundTest("Animals")
{
    [Theory]
    [InlineData("Seagull")]
    [InlineData("Finch")]
    [InlineData("BabyWhale")]
    [InlineData("Clownfish")]
    public void Birds_and_swimmers_can_be_carried_and_are_at_ease_again_when_they_are_let_go(string name)
    {
        MonoActor animal = Actor(name);
        Vector3 before = animal.Place();
        Finger.Drag(animal.SceneObject, Spot.Viewport(0.5f, 0.75f), 0.5f);
        Assert.True(Happens(() => IsBackOnGround(animal), 8));
        Assert.NotEqual(before, animal.Place());
    }

    [Fact]
    public void A_whale_has_corners_by_which_one_sees_whether_any_of_it_is_in_the_picture()
    {
        MonoActor whale = Actor("MotherWhale");
        // Measured from the center, the corner no longer depends on where the whale is, only on
        // how it is turned.
        Vector3 toTopLeft = whale.Place("topFrontLeftBound") - whale.Place("center");
        Assert.True(toTopLeft.Y > 0 && Vector3.Dot(toTopLeft, whale.Transform.Right) < 0 && Vector3.Dot(toTopLeft, whale.Transform.Forward) > 0);
        Assert.Equal(-toTopLeft, whale.Place("bottomBackRightBound") - whale.Place("center"), (a, b) => Vector3.Distance(a, b) < 0.01f);
    }
}
