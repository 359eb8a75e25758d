/*
 * Lifts two actors to bubbles to see which of them frees the star: Pip leaves it an objective,
 * Kippo gets it and carries it down.
 */
namespace Gallery.Tests;

public sealed class TreasurePlotTests() : PlaygroundTest("Treasure")
{
    [Fact]
    public void A_hero_who_is_lifted_to_a_bubble_brings_its_treasure_down()
    {
        (MonoActor star, MonoActor kippo, MonoActor pip) = (Actor("Treasure star"), Actor("Kippo"), Actor("Pip"));
        Finger.Drag(pip.SceneObject, Plot.Find("Bubble")!, 0.5f).Wait(0.5f);
        Assert.True(star.Has(Traits.Objective));
        Finger.Down(kippo.SceneObject).MoveTo(Plot.Find("Bubble")!, 0.5f).Wait(0.4f);
        // Checked with the finger still down, so touching the bubble suffices.
        Assert.False(star.Has(Traits.Objective));
        Finger.Up();
        Assert.True(Happens(() => IsBackOnGround(kippo), 5));
        Assert.Contains(star, kippo.Held());
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Any(actor => actor.Has(Traits.Objective)), 7));
    }
}
