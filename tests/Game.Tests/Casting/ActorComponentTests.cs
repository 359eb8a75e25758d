/*
 * Checks small parts that hang on an actor or judge it: the record of its owners, a trait kept up
 * by other traits, the report that the child used it, and colours given for traits. The tests put
 * a part on an actor through AddActor and step the stage once. They then change owners or traits
 * and read the result without another step, so the parts have to answer at the moment of the
 * change.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Casting;

public sealed class ActorComponentTests : CastingTest
{
    private readonly Trait[] traits = [.. "ABCDE".Select(letter => new Trait { Name = $"{letter}" })];
    private readonly Trait busy = new() { Name = "Busy" };

    [Fact]
    public void An_actor_knows_where_it_comes_from()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, it => it.Add<OwnerHistoryComponent>());
        Stage.Step();
        IOwnerHistoryComponent history = kippo.GetActorComponent<IOwnerHistoryComponent>()!;
        List<IActivity> owners = [];
        history.OwnerStream.Subscribe(owners.Add);
        (Taker stall, Taker child) = (new Taker(), new Taker());
        Casting.TryCast(kippo, stall, UrgencyLevel.Low, false);
        Casting.TryCast(kippo, child, UrgencyLevel.Low, false);
        // The second taker gets the actor without its being freed first, so the stall moves to
        // LastOwner. The stream names both in order and nothing for the moment of subscribing.
        Assert.Equal((child, stall), (history.CurrentOwner, history.LastOwner));
        Assert.Equal([stall, child], owners);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_is_busy_as_long_as_anything_keeps_it_busy(bool fromTheBeginning)
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero,
            it => it.Add<ActorBusyTraitAdder>(adder => (adder.traits, adder.busyTrait) = ([traits[0], traits[1]], busy)),
            fromTheBeginning ? [traits[0]] : []);
        Stage.Step();
        // With traits[0] there from the start, the busy trait has to be there too, so additions
        // alone are not enough to go by.
        Assert.Equal(fromTheBeginning, kippo.Has(busy));
        // In the true case the actor already has this trait. One removal must still be enough to
        // take it away, or Kippo would stay busy at the end.
        kippo.AddTrait(traits[0]);
        kippo.AddTrait(traits[1]);
        kippo.RemoveTrait(traits[0]);
        Assert.True(kippo.Has(busy));
        kippo.RemoveTrait(traits[1]);
        Assert.False(kippo.Has(busy));
    }

    [Fact]
    public void Traits_that_come_together_count_as_one_use_by_the_child()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, it => it.Add<ActivateActorOnTraits>(used => used.traits = [traits[0], traits[1]]));
        Stage.Step();
        int uses = 0;
        PlaySet.Container.Require<IActorActivityTracker>().LastActiveActorStream().Subscribe(_ => uses++);
        kippo.AddTrait(traits[0]);
        kippo.AddTrait(traits[1]);
        Assert.Equal(1, uses);
    }

    [Fact]
    public void Colours_are_for_those_who_have_all_their_traits()
    {
        var colours = new TraitsColourMapping { traits = [.. traits], colours = [Color.White] };
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, traits[1..]);
        Stage.Step();
        // The name spells out three of the five traits and counts the rest, 5 - 3 = 2. Kippo has B
        // to E, and the one missing trait is enough for null.
        Assert.Equal(("A, B, C (2 more)", null), (colours.Name, colours.GetColors(kippo)));
        kippo.AddTrait(traits[0]);
        Assert.Same(colours.colours, colours.GetColors(kippo));
    }
}
