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
        Assert.True(RunUntil(() => IsBackOnGround(animal), 8));
        Assert.NotEqual(before, animal.Place());
    }
}
