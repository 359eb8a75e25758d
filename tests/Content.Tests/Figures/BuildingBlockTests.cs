/*
 * Puts building blocks for activities together in a meadow scene and lets two real heroes use
 * them. Each test creates scene objects, sets their fields while adding the component, lets the
 * stage run and then checks who owns, holds or has reached what. The heroes come from the base
 * class, while activities, traits and points are made for the one test that needs them.
 */
using Bravonauts.Activities;
using Bravonauts.Hands;
using Bravonauts.Rides;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Content.Tests.Figures;

/// <summary>Parts from which a place composes its own play, with real heroes.</summary>
public sealed class BuildingBlockTests() : MeadowTest(Heroes.Kippo, Heroes.Zuvia)
{
    /// <summary>
    /// Follows the order of the figures handed to the base class.
    /// </summary>
    private MonoActor Kippo => Actors[0];

    private MonoActor Zuvia => Actors[1];

    private Scene Meadow => Stage.Scenes.Active;

    private ICastingService Casting => Meadow.Container.Require<ICastingService>();

    [Fact]
    public void A_hero_has_something_in_its_hand_from_the_beginning_and_gets_a_delivery()
    {
        // The first apple is the gift at the start, the second is handed over too early to count,
        // and the third is the delivery that does.
        MonoActor[] apples = [.. Enumerable.Range(0, 3).Select(_ => Add(Thing.Make(Food.Apple, Traits.Food)))];
        Meadow.Create("Gifts").Add<InitialHoldActorPeggingOfferer>(it =>
            it.mappings.Add(new() { holderActor = Kippo, holdableActor = apples[0], anchor = "hold" }));
        var shop = Meadow.Create("Shop").Add<Shop>();
        int delivered = 0;
        // Watches for food in the hands of a hero. The shop is listed here because Deliver casts
        // the apple to it before handing it over.
        Meadow.Create("Deliveries").Add<ActorDeliveryTargetTrigger>(it =>
        {
            (it.perDeliveryObjectTypeCooldown, it.activityObjects) = (2, [shop.SceneObject]);
            it.heldActorsToDeliveryTargetSources.Add(new()
            {
                heldActorFilterObject = Meadow.FilterFor(Traits.Food),
                deliveryTargetActorSourceObject = Meadow.SourceOf(Traits.Hero),
            });
        }).Triggered.Subscribe(_ => delivered++);
        Stage.Run(0.2f);
        Assert.Contains(apples[0], Kippo.Held());

        // This happens about 0.3 seconds after the start, within the 2 seconds of cooldown, and
        // isn't counted. The next follows at about 2.4 seconds and is.
        Deliver(apples[1]);
        Assert.Equal(0, delivered);
        // Empties the hand for the next apple. ToList makes a copy, so destroying what is held
        // can't disturb the loop.
        Zuvia.Held().ToList().ForEach(static held => held.DestroyIt());
        Stage.Run(2);
        Deliver(apples[2]);
        Assert.Equal(1, delivered);

        // Makes the apple known, casts it to the shop and then pegs it to Zuvia's hand. The
        // casting service has to know the apple before it can cast it, and the hand must accept it
        // or the test fails here.
        void Deliver(MonoActor apple)
        {
            Casting.RegisterActor(apple);
            Stage.Run(0.1f);
            Casting.TryCast(apple, shop, UrgencyLevel.High, false);
            Assert.True(Zuvia.GetActorComponent<INewInventoryComponent>()!.OfferActorPegging(apple, "hold",
                Can.HoldRight.Run<IHoldActorBehaviour>(Zuvia).Behaviour!));
        }
    }

    [Fact]
    public void A_hero_runs_on_a_treadmill_until_it_is_let_go()
    {
        // Traits made up for this test, so nobody has them at first: one brings the hero onto the
        // belt, the other takes it off.
        var sporty = new Trait { Name = "Sporty" };
        var tired = new Trait { Name = "Tired" };
        MonoSnapPeg peg = Meadow.Create("Belt", new Vector3(0, 0.3f, 3)).Add<MonoSnapPeg>();
        var action = Meadow.Create("Treadmill").Add<TreadmillActivityAction>(it =>
        {
            (it.steps.snapPeg, it.steps.entryPoints, it.steps.frontOfTreadmill) = (peg, [Point(-1.5f, 3), Point(9, 3)], Point(5, 3));
            it.toCastActorSourceObject = Meadow.SourceOf(sporty);
            it.toReleaseActorSourceObject = Meadow.SourceOf(tired);
            it.castingResponse = Meadow.Create("Answer").Add<AlwaysTrueActivityCastingResponse>();
        });
        ComposableActivity host = Meadow.Create("Gym").Add<ComposableActivity>(it => it.activityActionObject = action.SceneObject);
        Stage.Step();
        Kippo.AddTrait(sporty);
        Stage.Run(4);
        // The owner is the composable activity, not the action it carries.
        Assert.True(Casting.IsOwner(Kippo, host));
        Assert.Same(Kippo, peg.PeggedActors.Value);
        Assert.True(Can.RunInPlace.Run<ISimpleBehaviour>(Kippo).Behaviour!.IsActive.Value);
        // The belt lies at X 0 and its front point at X 5, so running the right way means facing
        // along positive X.
        Assert.True(Kippo.GetActorComponent<IAnchoringComponent>()!.GetDirectionForward("default").X > 0.9f);

        Kippo.AddTrait(tired);
        // No frame has passed since the trait was added, so release and stop must happen within
        // that call.
        Assert.False(Casting.IsOwner(Kippo, host));
        Assert.False(Can.RunInPlace.Run<ISimpleBehaviour>(Kippo).Behaviour!.IsActive.Value);
    }

    [Fact]
    public void A_long_arm_swings_its_hero_there()
    {
        var floor = new Trait { Name = "Floor" };
        var strategy = Meadow.Create("Swings").Add<StretchyArmSwingNavigationStrategy>(it => it.floorTrait = floor);
        Stage.Step();
        var target = new Vector3(7, 0, 0);
        Vector3? arrival = null;
        // Notes the place at the moment of the answer, not after the full 5 seconds. Without an
        // answer arrival stays null, and reading its Value below throws.
        strategy.NavigateToTarget(Zuvia, new NavTargetData(new Vector3(7, 3, 0), target, [floor])).Subscribe(_ => arrival = Zuvia.Place());
        Stage.Run(5);
        Assert.True(Vector3.Distance(target, arrival!.Value) < 0.5f, $"{arrival}");
    }

    /// <summary>
    /// Puts the thing into the scene but doesn't register it for casting; Deliver does that for the
    /// apples it hands over.
    /// </summary>
    private MonoActor Add(SceneObject thing)
    {
        Meadow.Add(thing);
        return thing.Get<MonoActor>()!;
    }

    private Transform Point(float x, float z) => Meadow.Create("Point", new Vector3(x, 0, z)).Transform;

    /// <summary>
    /// Adds nothing to Activity; it serves as an owner to which an apple can be cast.
    /// </summary>
    private sealed class Shop : Activity;
}
