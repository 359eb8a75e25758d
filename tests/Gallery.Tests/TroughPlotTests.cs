/*
 * Checks how the animals of the Trough plot take food, refuse it, get it brought by a friend and
 * fall asleep. Most tests end by waiting for the Idle trait, because an animal that stays bound to
 * a finished or broken-off meal could not take part in the next.
 */
using Bravonauts.Meals;

namespace Gallery.Tests;

public sealed class TroughPlotTests() : PlaygroundTest("Trough")
{
    [Fact]
    public void An_animal_snaps_up_what_it_likes_and_is_free_again()
    {
        (MonoActor rabbit, MonoActor apple) = (Actor("Rabbit"), Actor("Apple"));
        Finger.Drag(apple.SceneObject, rabbit.SceneObject, 0.5f);
        Assert.False(apple.Has(Traits.Dragged));
        Assert.True(Happens(() => !apple.Exists(), 3));
        Assert.True(Happens(() => rabbit.Has(Traits.Idle), 6));
        // The eaten apple is gone, so a match by the start of the name must be a new one, whatever
        // follows in its name.
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Any(actor => actor.SceneObject.Name.StartsWith("Apple", StringComparison.Ordinal)), 4));
    }

    [Fact]
    public void It_leaves_what_it_does_not_like()
    {
        (MonoActor rabbit, MonoActor pizza) = (Actor("Rabbit"), Actor("Pizza"));
        Finger.Drag(pizza.SceneObject, rabbit.SceneObject, 0.5f);
        Assert.False(rabbit.Has(Traits.Idle));
        Stage.Run(5);
        Assert.True(pizza.Exists());
        // An untouched scale shows that the pizza was not partly eaten either.
        Assert.Equal(1, pizza.Transform.WorldScale.X, 0.01f);
        Assert.True(rabbit.Has(Traits.Idle));
        Assert.Empty(rabbit.Held());
    }

    [Fact]
    public void Of_two_who_are_offered_the_same_one_eats_and_both_are_free_again()
    {
        (MonoActor dog, MonoActor lion, MonoActor pizza) = (Actor("Dog"), Actor("Lion"), Actor("Pizza"));
        InstantEatActivity meal = Plot.FindAll<InstantEatActivity>().Single();
        // The meal is offered directly, without a finger, so that both offers come with no time
        // between them. The first takes the food, the second must be turned down.
        Assert.True(meal.OfferEaterAndFood(dog, pizza).CastedFood);
        Assert.False(meal.OfferEaterAndFood(lion, pizza).CastedFood);
        Assert.True(Happens(() => dog.Has(Traits.Idle) && lion.Has(Traits.Idle), 8));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_on_an_animal_sends_a_friend_with_food(bool isPulledOffOnTheWay)
    {
        (MonoActor dog, MonoActor cupcake, MonoActor pip) = (Actor("Dog"), Actor("Cupcake"), Actor("Pip"));
        // Puts the cupcake straight into Pip's hand, so the test starts with a friend who already
        // has food.
        pip.GetActorComponent<INewInventoryComponent>()!.OfferActorPegging(cupcake, "hold", Can.HoldRight.Run<IHoldActorBehaviour>(pip).Behaviour!);
        Assert.Contains(cupcake, pip.Held());
        Finger.Tap(dog.SceneObject);
        Stage.Run(0.3f);
        Assert.False(pip.Has(Traits.Idle));
        if (isPulledOffOnTheWay)
        {
            Finger.Drag(pip.SceneObject, Spot.Viewport(0.5f, 0.9f), 0.5f);
        }

        // Undisturbed, the cupcake must vanish within the limit. If Pip was pulled off, true is
        // negated to false, so the wait has to run out with the cupcake still there.
        Assert.Equal(!isPulledOffOnTheWay, Happens(() => !cupcake.Exists(), 8));
        Assert.True(Happens(() => dog.Has(Traits.Idle) && pip.Has(Traits.Idle), 6));
    }

    [Fact]
    public void Left_alone_it_naps_until_a_finger_takes_it()
    {
        MonoActor lion = Actor("Lion");
        // Awake after 13 and asleep after 16, so the nap must begin somewhere in between.
        Stage.Run(13);
        Assert.False(lion.Has(Traits.Sleeping));
        Stage.Run(3);
        Assert.True(lion.Has(Traits.Sleeping));
        Finger.Drag(lion.SceneObject, Spot.Viewport(0.5f, 0.8f), 0.5f);
        Assert.False(lion.Has(Traits.Sleeping));
        Assert.True(Happens(() => IsBackOnGround(lion), 4));
    }
}
