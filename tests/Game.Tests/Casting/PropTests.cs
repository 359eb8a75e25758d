using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Tests.Casting;

/// <summary>The child takes a pizza from the air, drops it, gives it to somebody and takes it back.</summary>
public sealed class PropTests : CastingTest
{
    private readonly Trait resting = new() { Name = "Resting" };
    private readonly Trait dragged = new() { Name = "Dragged" };
    private readonly Trait falling = new() { Name = "Falling" };
    private readonly PegType hand = new() { Name = "Hand" };
    private readonly PropSlotSize small = new() { Name = "Small" };

    private IPropService Props => PlaySet.Container.Require<IPropService>();

    [Fact]
    public void A_prop_falls_to_the_ground_follows_the_finger_and_falls_again()
    {
        MonoProp pizza = AddPizza(new Vector3(0, 3, 0));
        Stage.Run(0.1f);
        Assert.True(pizza.Has(falling));
        Stage.Run(2);
        Assert.False(pizza.Has(falling));
        Assert.Equal(0, pizza.Transform.Position.Y, 2);

        var finger = new Finger(Stage);
        finger.Down(pizza.SceneObject).MoveTo(Spot.Viewport(0.7f, 0.6f), 0.5f);
        Assert.True(pizza.Has(dragged));
        Vector3 seen = PlaySet.Container.Require<Camera>("main").WorldToViewport(pizza.Transform.Position);
        Assert.Equal(0.7f, seen.X, 2);
        Assert.Equal(0.6f, seen.Y, 2);

        finger.Up();
        Stage.Run(2);
        Assert.True(pizza.Has(resting));
        Assert.Equal(0, pizza.Transform.Position.Y, 2);
    }

    [Fact]
    public void A_prop_dragged_into_a_hand_stays_there_until_the_child_pulls_it_out()
    {
        MonoProp pizza = AddPizza(new Vector3(-2, 0, 0));
        MonoActor kippo = AddActorWithHands(new Vector3(2, 0, 0));
        var hands = kippo.Get<ActorPropHandler>()!;
        Stage.Run(0.5f);

        var finger = new Finger(Stage);
        finger.Down(pizza.SceneObject).MoveTo(((MonoSnapPeg)hands.AllPegs[1]).SceneObject, 0.8f);
        Assert.Contains(hands.AllPegs, peg => peg.PeggedProps.Value == (IProp)pizza);
        Assert.Same(hands, Props.GetPropOwner(pizza));
        finger.Up();

        finger.Down(pizza.SceneObject).MoveTo(Spot.Viewport(0.2f, 0.5f), 0.8f);
        Assert.DoesNotContain(hands.AllPegs, peg => peg.PeggedProps.Value != null);
        Assert.True(pizza.Has(dragged));
        finger.Up();
        Stage.Run(2);
        Assert.True(pizza.Has(resting));
    }

    [Fact]
    public void A_holder_that_gives_a_prop_away_has_its_hand_free()
    {
        MonoProp pizza = AddPizza(Vector3.Zero);
        MonoActor kippo = AddActorWithHands(new Vector3(2, 0, 0));
        var hands = kippo.Get<ActorPropHandler>()!;
        ISnapPeg left = hands.AllPegs[0];
        Stage.Run(0.1f);
        PlaySet.Container.Require<ISnapPegService>().SuggestPropPegging(pizza, "base", left, isManual: false);
        Assert.Same(pizza, left.PeggedProps.Value);

        Assert.True(Props.TryNewOwner(pizza, null, PlaySet.FindAll<NullPropOwner>().Single(), urgent: false).Result);
        Assert.True(left.IsEmpty());
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        SceneObject props = scene.Create("Props");
        var idle = props.Add<IdlePropOwner>(owner => owner.idleTrait = resting);
        var none = props.Add<NullPropOwner>();
        props.Add<DragPropOwner>(owner => (owner.draggedtrait, owner.zDragPlane) = (dragged, 0));
        props.Add<MonoPropService>(service => (service.basePropOwner, service.nullPropOwner) = (idle, none));
    }

    private MonoProp AddPizza(Vector3 place)
    {
        SceneObject pizza = PlaySet.Create("Pizza");
        pizza.Transform.Position = place;
        pizza.SetActive(false);
        pizza.Layer = Layers.Named("Props");
        pizza.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.3f, 0), new Vector3(0.8f, 0.6f, 0.8f)));
        var prop = pizza.Add<MonoProp>(prop => prop.propSlotSize = small);
        pizza.Add<AnchoringComponent>(anchoring =>
        {
            anchoring.positions["base"] = new PegProperties { pegTransform = pizza.Transform, attachToPegTypes = [hand] };
            anchoring.positions["drag"] = new PegProperties { pegTransform = pizza.Transform };
            anchoring.groundLayers = 1 << Layers.Default;
        });
        pizza.Add<TouchInputComponent>();
        pizza.Add<PropDragBehaviour>(drag => drag.groundLayers = 1 << Layers.Default);
        pizza.Add<PropPegBehaviour>();
        pizza.Add<PropFallBehaviour>(fall => fall.fallingTrait = falling);
        pizza.Add<SimplePropBehavioursActivator>();
        pizza.SetActive(true);
        Props.RegisterNewProp(prop, null);
        return prop;
    }

    private MonoActor AddActorWithHands(Vector3 place)
    {
        MonoActor kippo = AddActor("Kippo", place);
        var mappings = new List<ActorPropHandler.PegToSlotMapping>();
        foreach ((ActorPropSlot slot, float x) in ((ActorPropSlot, float)[])[(ActorPropSlot.LeftHand, 0.6f), (ActorPropSlot.RightHand, -0.6f), (ActorPropSlot.TwoHand, 0)])
        {
            SceneObject grip = PlaySet.Create($"{slot}", kippo.Transform);
            grip.Transform.LocalPosition = new Vector3(x, 1, -0.4f);
            mappings.Add(new ActorPropHandler.PegToSlotMapping { slot = slot, snapPeg = grip.Add<MonoSnapPeg>(peg => peg.pegType = hand) });
        }

        kippo.SceneObject.Add<SnapPegCollection>(pegs => pegs.snapPegs.AddRange(mappings.Select(mapping => mapping.snapPeg!)));
        kippo.SceneObject.Add<ActorPropHandler>(hands => (hands.pegToSlotMappings, hands.oneHandSize) = (mappings, small));
        return kippo;
    }
}
