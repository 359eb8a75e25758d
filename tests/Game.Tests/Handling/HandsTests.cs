/*
 * Checks how actors take things in hand, lose them, fetch them, eat and drink them, and who owns
 * the holder and the thing at each step. AddHolder builds an actor with one hand slot in a
 * NewActorInventoryActivity, a Grasp for that slot, and a Walk and a Bite which the test brings to
 * their end itself. Give puts a new thing straight into that hand without dragging, and AddMeals
 * sets up an eating or drinking activity for actors with the hero trait. Where a thing is
 * destroyed, Stage.Step runs before the outcome is read.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Hands;
using Bravonauts.Meals;
using Bravonauts.Older;
using Bravonauts.Quests;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Handling;

public sealed class HandsTests : HandlingTest
{
    private readonly Trait hand = new() { Name = "Hand" };
    private readonly Trait held = new() { Name = "Held" };
    private readonly Trait food = new() { Name = "Food" };
    private readonly Trait hero = new() { Name = "Hero" };

    [Fact]
    public void What_the_child_brings_to_a_free_hand_stays_there_until_it_is_pulled_off()
    {
        MonoActor kippo = AddHolder("Kippo", Vector3.Zero);
        MonoActor apple = AddActor("Apple", new Vector3(-4, 0, 0), food);
        NewActorInventoryActivity hands = kippo.Get<NewActorInventoryActivity>()!;
        Stage.Step();

        // The finger stays down until the end of the test, so the hand takes the thing in the
        // middle of the drag, and the next MoveTo pulls with the same touch.
        Finger.Down(apple).MoveTo(OnScreen(HandOf(kippo) + new Vector3(0, 1.6f, 0)), 0.5f);
        Assert.Equal((true, true, nameof(NewActorInventoryActivity)), (hands.IsActorHeld(apple), apple.Has(held), OwnerOf(apple)));

        // The holder goes on with its life, and others go without.
        Assert.False(Casting.TryCast(apple, IdleActivity, UrgencyLevel.Normal, true).Result);
        // At 1.6 above the hand the thing stayed in it; at 4 the pull is strong enough to take it
        // out, and the same touch then drags it on.
        Finger.MoveTo(OnScreen(HandOf(kippo) + new Vector3(0, 4, 0)), 0.4f);
        Assert.Equal((false, false, true), (hands.IsActorHeld(apple), apple.Has(held), apple.Has(Dragged)));
        Finger.Up();
        Assert.Equal(nameof(IdleActivity), OwnerOf(apple));
    }

    [Fact]
    public void Who_comes_with_something_in_its_hand_holds_it_like_all_others()
    {
        MonoActor apple = AddActor("Apple", new Vector3(-4, 0, 0), food);
        Stage.Step();
        MonoActor kippo = AddHolder("Kippo", Vector3.Zero);
        // The hold is asked for before the new holder has lived through a single step. The step
        // after it must still give the thing the held trait, and pulling it off must work as
        // usual.
        Assert.True(kippo.Get<NewActorInventoryActivity>()!.OfferActorPegging(apple, "base", kippo.Get<Grasp>()!));
        Stage.Step();
        Assert.True(apple.Has(held));
        Finger.Drag(apple, OnScreen(HandOf(kippo) + new Vector3(0, 4, 0)));
        Assert.Equal((false, nameof(IdleActivity)), (apple.Has(held), OwnerOf(apple)));
    }

    [Theory]
    [InlineData("the holder stops holding")]
    [InlineData("somebody is in a hurry")]
    [InlineData("it is destroyed")]
    [InlineData("its owner only says yes")]
    public void A_hand_is_free_again_and_the_thing_too_however_the_hold_ends(string how)
    {
        MonoActor kippo = AddHolder("Kippo", Vector3.Zero);
        MonoActor apple = AddActor("Apple", new Vector3(-4, 0, 0), food);
        NewActorInventoryActivity hands = kippo.Get<NewActorInventoryActivity>()!;
        Stage.Step();
        if (how == "its owner only says yes")
        {
            // YesSayer owns the holder and agrees to the hold without carrying it out. The offer
            // must therefore report false, and the slot must stay open, although the owner said
            // yes.
            Casting.TryCast(kippo, new YesSayer(), UrgencyLevel.Normal, true);
            Assert.False(hands.OfferActorPegging(apple, "base", kippo.Get<Grasp>()!));
        }
        else
        {
            Assert.True(hands.OfferActorPegging(apple, "base", kippo.Get<Grasp>()!));
            Assert.False(hands.IsHoldSlotOpen(hand));
        }

        switch (how)
        {
            case "the holder stops holding":
                // Forbidding persistent behaviours is what ends the hold. Where the holder is cast
                // with true, as for the Ride further down, the thing stays in its hand.
                Casting.TryCast(kippo, new YesSayer(), UrgencyLevel.Normal, allowPersistentBehaviours: false);
                break;
            case "somebody is in a hurry":
                // This takes the thing, not the holder. High urgency gets it out of the hand,
                // while the first test shows that normal urgency does not.
                Assert.True(Casting.TryCast(apple, new YesSayer(), UrgencyLevel.High, true).Result);
                break;
            case "it is destroyed":
                apple.SceneObject.Destroy();
                break;
        }

        Stage.Step();
        Assert.True(hands.IsHoldSlotOpen(hand));
        // A destroyed thing is not asked for its owner or traits; the first condition ends the
        // check before that.
        Assert.True(how == "it is destroyed" || (OwnerOf(apple) != nameof(NewActorInventoryActivity) && !apple.Has(held)));
    }

    [Fact]
    public void A_tap_on_a_thing_sends_the_nearest_hero_with_a_free_hand()
    {
        // Is only 1 away from the apple while Kippo is 5 away, but is no hero, so it must not be
        // sent.
        MonoActor civilian = AddHolder("Civilian", new Vector3(1, 0, 0));
        MonoActor kippo = AddHolder("Kippo", new Vector3(-3, 0, 0), hero);
        MonoActor apple = AddActor("Apple", new Vector3(2, 0, 0), food);
        Walk walk = kippo.Get<Walk>()!;
        SceneObject errands = PlaySet.Create("Errands");
        // Things already held are left out of the source, so the second tap on the apple below
        // starts no new errand.
        TraitBasedActorSource things =
            errands.Add<TraitBasedActorSource>(source => (source.mustHaveTraits, source.cantHaveTraits) = ([food], [held]));
        errands.Add<OnTapPickUpActorActivity>(pickUp => (pickUp.actorsToPickupSource, pickUp.heroTrait, pickUp.anchor) = (things, hero, "base"));
        Stage.Step();

        Finger.Tap(apple);
        Assert.Equal(nameof(OnTapPickUpActorActivity), OwnerOf(kippo));
        // Arriving leads to the hold in the same call: the thing then belongs to the inventory,
        // and Kippo is free again.
        walk.Answer.OnNext(true);

        Assert.True(kippo.Get<NewActorInventoryActivity>()!.IsActorHeld(apple));
        Assert.Equal((nameof(IdleActivity), nameof(NewActorInventoryActivity)), (OwnerOf(kippo), OwnerOf(apple)));
        Finger.Tap(apple);
        Assert.Equal(nameof(IdleActivity), OwnerOf(civilian));
    }

    [Fact]
    public void Some_things_are_fetched_by_whom_the_child_used_last_wherever_that_is()
    {
        MonoActor zuvia = AddHolder("Zuvia", new Vector3(-3, 0, 0), hero);
        MonoActor kippo = AddHolder("Kippo", new Vector3(18, 0, 0), hero, Traits.InAir);
        (MonoActor apple, MonoActor pear) = (AddActor("Apple", new Vector3(2, 0, 0), food), AddActor("Pear", new Vector3(4, 0, 0), food));
        PlaySet.Create("Errands")
            .Add<OnTapPickUpPropActivity>(it =>
            {
                it.trackPropTypes = [food];
                // Only idle things are tracked, so one that is held or taken by somebody else is
                // no longer fetched.
                it.trackPropHasTraits = [Idle];
                it.heroTrait = hero;
                it.anchor = "base";
            });
        // Makes Kippo the one used last, so it is sent although it is 16 away from the apple and
        // Zuvia only 5.
        PlaySet.Container.Require<IActorActivityTracker>().SignalAsActive(kippo);
        Stage.Step();

        Finger.Tap(apple);
        Assert.Equal(nameof(OnTapPickUpPropActivity), OwnerOf(kippo));
        Assert.False(Casting.TryCast(kippo, new YesSayer(), UrgencyLevel.Low, true).Result);
        kippo.Get<Walk>()!.Answer.OnNext(true);
        Assert.Equal((true, nameof(IdleActivity)), (kippo.Holds(apple), OwnerOf(kippo)));

        // Kippo is still the one used last, but its only hand is full now, so Zuvia has to go.
        Finger.Tap(pear);
        Assert.Equal(nameof(OnTapPickUpPropActivity), OwnerOf(zuvia));
        // Somebody else takes the pear while Zuvia is on the way. She must be freed at once,
        // without any answer from her walk.
        Casting.TryCast(pear, new YesSayer(), UrgencyLevel.High, true);
        Assert.Equal(nameof(IdleActivity), OwnerOf(zuvia));
    }

    [Fact]
    public void A_tap_on_food_lets_its_holder_eat_it_and_nobody_waits_for_food_it_does_not_have()
    {
        var cat = new Trait { Name = "Cat" };
        var fruit = new Trait { Name = "Fruit" };
        MonoActor kippo = AddHolder("Kippo", Vector3.Zero, hero);
        MonoActor kitty = AddHolder("Kitty", new Vector3(4, 0, 0), hero, cat);
        NewEatActivity meals = AddMeals<NewEatActivity>((eating, eaters) =>
        {
            (eating.actorSourceComponent, eating.foodTrait) = (eaters, food);
            // Bars fruit for whoever has the cat trait. Both things are food and fruit, so Kippo
            // may eat his while Kitty may not eat hers.
            eating.cannotConsumeMappings.Add(new CannotConsumeMapping { foodTypeTrait = fruit, doesNotEatsFoodTraits = [cat] });
        });
        // No thing here has the drink trait, so this second activity must leave the heroes alone
        // however often they are tapped.
        AddMeals<NewDrinkActivity>((drinking, drinkers) =>
            (drinking.actorSource.targetObject, drinking.drinkTrait) = (drinkers, new Trait { Name = "Drink" }));
        MonoActor apple = Give(kippo, food, fruit);
        MonoActor pear = Give(kitty, food, fruit);
        Stage.Step();

        Finger.Tap(apple);
        Assert.Equal(nameof(NewEatActivity), OwnerOf(kippo));
        Assert.Same(apple, kippo.Get<Bite>()!.Target);
        // One moment of the bite is enough to use up the food and end the meal; the behaviour need
        // not complete.
        kippo.Get<Bite>()!.Moments.OnNext(Unit.Default);
        Stage.Step();
        Assert.Equal((true, nameof(IdleActivity), true),
            (apple.IsDestroyed, OwnerOf(kippo), kippo.Get<NewActorInventoryActivity>()!.IsHoldSlotOpen(hand)));

        // Kitty holds only what she may not eat, and Kippo's hand is empty after his meal. Neither
        // a tap nor a direct offer may start anything.
        Finger.Tap(pear);
        Finger.Tap(kippo);
        Assert.False(meals.Offer(kippo));
        Assert.Equal((nameof(IdleActivity), nameof(IdleActivity), false), (OwnerOf(kitty), OwnerOf(kippo), pear.IsDestroyed));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_may_not_leave_its_place_eats_there_what_is_still_in_its_hand(bool isInHand)
    {
        MonoActor kippo = AddHolder("Kippo", Vector3.Zero, hero);
        AddMeals<NewEatActivity>((eating, eaters) => (eating.actorSourceComponent, eating.foodTrait) = (eaters, food));
        MonoActor apple = Give(kippo, food);
        // Ride must own Kippo from here to the end, so the meal has to take place without changing
        // his owner.
        Casting.TryCast(kippo, new Ride(), UrgencyLevel.High, true);
        Stage.Step();

        Finger.Tap(kippo);
        if (!isInHand)
        {
            // The food is taken away after the meal has begun but before the bite reaches its
            // moment, so that moment must not destroy it.
            Casting.TryCast(apple, new YesSayer(), UrgencyLevel.High, true);
        }

        kippo.Get<Bite>()!.Moments.OnNext(Unit.Default);
        Stage.Step();

        Assert.Equal((isInHand, nameof(Ride)), (apple.IsDestroyed, OwnerOf(kippo)));
    }

    [Fact]
    public void A_glass_is_empty_after_two_sips()
    {
        (Trait full, Trait half, Trait empty) = (new() { Name = "Full" }, new() { Name = "Half" }, new() { Name = "Empty" });
        MonoActor kippo = AddHolder("Kippo", Vector3.Zero, hero);
        // Traces a glass through its states: the first sip swaps full for half, and the second
        // uses the glass up, so it is destroyed rather than left lying about.
        AddMeals<NewDrinkActivity>((drinking, drinkers) =>
        {
            (drinking.actorSource.targetObject, drinking.drinkTrait) = (drinkers, food);
            (drinking.beverageFull, drinking.beverageHalfFull, drinking.beverageEmpty) = (full, half, empty);
        });
        MonoActor juice = Give(kippo, food, full);
        Stage.Step();

        Finger.Tap(kippo);
        kippo.Get<Bite>()!.End();
        // The traits change within the call to End, so they can be read without a step in between.
        Assert.Equal((true, false), (juice.Has(half), juice.Has(full)));
        Assert.Equal(nameof(IdleActivity), OwnerOf(kippo));
        Finger.Tap(kippo);
        kippo.Get<Bite>()!.End();
        Stage.Step();
        Assert.Equal((true, nameof(IdleActivity)), (juice.IsDestroyed, OwnerOf(kippo)));
    }

    [Fact]
    public void Sources_and_filters_know_who_holds_the_right_thing()
    {
        MonoActor kippo = AddHolder("Kippo", Vector3.Zero, hero);
        SceneObject heroes = PlaySet.FilterFor(hero);
        SceneObject foods = PlaySet.FilterFor(food);
        var holders = foods.Add<NewActorsHoldingPropsSource>(source =>
            (source.holderActorFilterObject, source.holdableActorFilterObject) = (heroes, foods));
        var tapped = foods.Add<HeldActorTappedHolderActorSource>(source => source.heldActorFilterObject = foods);
        var hasFood = PlaySet.Create("HasFood").Add<HoldingMatchingPropActorFilter>(filter => filter.heldPropActorFilterObject = foods);
        // The quest has to follow the filter for food: it can be performed while Kippo holds some
        // and no longer once that is destroyed.
        var snack = foods.Add<IfHoldingAcceptablePropQuestDecorator>(quest =>
            (quest.questObject, quest.acceptablePropFilter, quest.overrideCanPerform) =
                (PlaySet.Carrier<FreeActorQuest>(), foods.Get<TraitBasedActorFilter>(), false));
        var told = new List<string>();
        // All three are subscribed before anybody holds food, so the list at the end starts with
        // "has none". Give then adds "has food", the tap "food tapped", and the destruction "has
        // none" again.
        holders.Actors.Subscribe(_ => told.Add("has food"));
        holders.LostActor.Subscribe(_ => told.Add("has none"));
        tapped.Actors.Subscribe(_ => told.Add("food tapped"));

        MonoActor apple = Give(kippo, food);
        Assert.True(hasFood.IsAllowed(kippo) && snack.CanPerform(kippo, IdleActivity));
        Finger.Tap(apple);
        apple.SceneObject.Destroy();
        Stage.Step();
        Assert.False(hasFood.IsAllowed(kippo) || snack.CanPerform(kippo, IdleActivity));
        Assert.Equal(["has none", "has food", "food tapped", "has none"], told);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_quest_puts_a_new_thing_into_a_free_hand_and_leaves_none_lying_about(bool isFree)
    {
        MonoActor kippo = AddHolder("Kippo", Vector3.Zero);
        // The template is not made by the play-set and must not show up among the actors; the
        // count at the end expects only the balloon that was spawned from it.
        SceneObject template = new("Balloon");
        template.Add<AnchoringComponent>();
        var quest = PlaySet.Create("Quest").Add<HoldRandomSpawnedActorQuest>(quest => quest.actorToHoldPrefabs.Add(template.Add<MonoActor>()));
        Stage.Step();
        MonoActor? apple = isFree ? null : Give(kippo, food);
        // A full hand does not stop the quest from being offered. It only matters once the quest
        // starts, and then no balloon may be left over.
        Assert.True(quest.CanPerform(kippo, IdleActivity));

        quest.StartQuest(kippo, IdleActivity).Subscribe();
        Stage.Step();
        IActor inHand = kippo.Get<NewActorInventoryActivity>()!.HeldActorCollection[hand].Value!;
        Assert.Equal(isFree ? "Balloon" : "Thing", inHand.Name);
        Assert.Equal(isFree ? 1 : 0, Casting.AllActors.Count(actor => actor.Name == "Balloon"));
        Assert.Equal(nameof(NewActorInventoryActivity), OwnerOf(inHand));
    }

    /// <summary>
    /// Reads the peg of the first slot, so it fits only a MonoActor with an inventory and at least
    /// one slot, as AddHolder builds it.
    /// </summary>
    private static Vector3 HandOf(IActor actor) => ((MonoActor)actor).Get<NewActorInventoryActivity>()!.holdSlots[0].SnapPeg.Transform.Position;

    private MonoActor AddHolder(string name, Vector3 place, params Trait[] traits) => AddActor(
        name,
        place,
        template =>
        {
            // The palm is a child of the actor, 0.6 beside and 0.8 above its origin, so the hand
            // goes wherever the actor goes.
            var palm = new SceneObject("Palm", template.Transform, new Vector3(0.6f, 0.8f, 0));
            template.Add<NewActorInventoryActivity>(hands =>
            {
                hands.holdSlots.Add(new HoldSlotData { holdSlotId = hand, snapPeg = palm.Add<MonoSnapPeg>() });
                hands.traitsToAssign.Add(held);
            });
            // Must be the same trait as holdSlotId above, because the inventory finds the slot by
            // it.
            template.Add<Grasp>(grasp => grasp.slot = hand);
            template.Add<Walk>();
            template.Add<Bite>();
        },
        traits);

    /// <summary>
    /// Needs a holder whose hand is free: a refused offer fails the test here rather than somewhere
    /// later. The step lets the new thing settle in before it is offered.
    /// </summary>
    private MonoActor Give(MonoActor holder, params Trait[] traits)
    {
        MonoActor thing = AddActor("Thing", new Vector3(-6, 0, 0), traits);
        Stage.Step();
        Assert.True(holder.Get<NewActorInventoryActivity>()!.OfferActorPegging(thing, "base", holder.Get<Grasp>()!));
        return thing;
    }

    /// <summary>
    /// The eaters are handed to the author instead of being set here, because eating and drinking
    /// take their source through different fields.
    /// </summary>
    private T AddMeals<T>(Action<T, TraitBasedActorSource> author) where T : Component, new()
    {
        SceneObject table = PlaySet.Create("Table");
        TraitBasedActorSource eaters = table.Add<TraitBasedActorSource>(source => source.mustHaveTraits.Add(hero));
        return table.Add<T>(meals => author(meals, eaters));
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        // Offers dragged things to free hands, but only those with the food trait. Without it the
        // drag in the first test would not end in a hold.
        scene.Create("Offerer").Add<DraggedActorPeggingOfferer>(offerer =>
            (offerer.draggedTrait, offerer.holdableActorMustHaveTraits) = (Dragged, [food]));
    }

    /// <summary>
    /// Agrees to whatever it is asked and does nothing about it: it lets its actors go at once, and
    /// claims a hold that never took place.
    /// </summary>
    private sealed class YesSayer : IActivity
    {
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(true, actor);

        public bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour holdBehaviour) => true;
    }

    /// <summary>Takes things to the mouth, as slowly as the test wants.</summary>
    private sealed class Bite : Component, IConsumeBehaviour
    {
        public Subject<Unit> Moments { get; private set; } = new();

        public ITraitQueryable? Target { get; private set; }

        public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag>([.. Can.Eat.mustHaves, .. Can.Drink.mustHaves]);

        /// <summary>
        /// Starts a new subject each time, since End completes the old one and a completed subject
        /// passes nothing on. A test must therefore read Moments only after the behaviour has been
        /// activated.
        /// </summary>
        public Observable<Unit> Activate(ITraitQueryable target)
        {
            (Target, Moments) = (target, new Subject<Unit>());
            return Moments;
        }

        /// <summary>
        /// Gives one moment and then completes, while tests that push into Moments themselves leave
        /// the behaviour running.
        /// </summary>
        public void End()
        {
            Moments.OnNext(Unit.Default);
            Moments.OnCompleted();
        }

        public void Stop()
        {
        }
    }
}
