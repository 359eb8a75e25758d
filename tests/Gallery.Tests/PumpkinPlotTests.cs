/*
 * Bursts pumpkins by tapping them and checks what follows: the splatter on the screen, the
 * reaction of those nearby and the new pumpkin. The first test taps one that lies free, the second
 * one that Pip holds. Both look again after a single step, so the burst must take effect at once.
 */
using Bravonauts.Effects;

namespace Gallery.Tests;

public sealed class PumpkinPlotTests() : PlaygroundTest("Pumpkin")
{
    private int Pumpkins => Plot.FindAll<MonoActor>().Count(actor => actor.Has(Traits.Pumpkin));

    private bool IsSplattered => Plot.FindAll<Image>().Any(static image => image.SceneObject.Name == "Splatter");

    [Fact]
    public void A_tap_bursts_a_pumpkin_and_the_villain_laughs()
    {
        MonoActor cacklor = Actor("Cacklor");
        Assert.False(IsSplattered);
        Finger.Tap(Actor("Pumpkin").SceneObject);
        Stage.Step();
        // One of three is gone; the count returns to 3 later, when another has grown in its place.
        Assert.Equal(2, Pumpkins);
        Assert.True(IsSplattered);
        Assert.False(cacklor.Has(Traits.Idle));
        Assert.True(Happens(() => cacklor.Has(Traits.Idle), 4));
        Assert.True(Happens(() => Pumpkins == 3, 4));
        Assert.True(Happens(() => !IsSplattered, 10));
    }

    [Fact]
    public void Who_held_it_is_frightened_and_has_its_hands_free_again()
    {
        (MonoActor pumpkin, MonoActor pip) = (Actor("Pumpkin"), Actor("Pip"));
        // Puts the pumpkin into Pip's right hand directly, without a drag, so the test depends
        // only on the burst.
        pip.GetActorComponent<INewInventoryComponent>()!.OfferActorPegging(pumpkin, "hold", Can.HoldRight.Run<IHoldActorBehaviour>(pip).Behaviour!);
        Stage.Run(0.5f);
        Finger.Tap(pumpkin.SceneObject);
        Stage.Step();
        Assert.False(pumpkin.Exists());
        Assert.False(pip.Has(Traits.Idle));
        Assert.True(Happens(() => pip.Has(Traits.Idle), 5));
        // The pumpkin vanished from his hand, so the trait must go too, or he would still count as
        // holding something.
        Assert.False(pip.Has(Traits.HoldingItem));
    }
}
