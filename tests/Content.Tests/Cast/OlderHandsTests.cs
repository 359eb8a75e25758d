/*
 * Checks how actors take hold of things, serve them, get rid of them and sit on pegs. Things get
 * into a hand by being offered to the inventory together with a hold behaviour, and the tests then
 * compare three views of the same fact: the peg, the inventory and the trait on the holder.
 * Answers are collected from the behaviours' streams while the stage runs, and pegs are made by a
 * helper at the end.
 */
using Bravonauts.Behaviours;
using Bravonauts.Hands;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Tests.Cast;

/// <summary>What hands and pegs do for older activities.</summary>
public sealed class OlderHandsTests : OlderAbilitiesTest
{
    [Theory]
    [InlineData("eats it up")]
    [InlineData("throws it off over the top")]
    [InlineData("makes it vanish")]
    public void Hands_get_rid_of_what_they_hold(string how)
    {
        Assert.True(Kippo.Get<NewActorInventoryActivity>()!.OfferActorPegging(Apple, "hold", Find<IHoldActorBehaviour>(Kippo, "HoldRight")));
        Assert.Equal([Apple], Kippo.GetActorComponent<IInventoryComponent>()!.HeldActors.Select(held => (MonoActor)held.Key));
        int answers = 0;
        // The flag beside the peg type chooses between the two ways of throwing away: true makes
        // the thing vanish, false sends it flying, which is the default arm here.
        _ = how switch
        {
            "eats it up" => Find<IPlayOnceBehaviour>(Kippo, "Eat").Activate().Subscribe(_ => answers++),
            "makes it vanish" => Find<IThrowAwayBehaviour>(Kippo, "ThrowAway").Activate((PegTypes.Hand, true)).Subscribe(_ => answers++),
            _ => Find<IThrowAwayBehaviour>(Kippo, "ThrowAway").Activate((PegTypes.Hand, false)).Subscribe(_ => answers++),
        };

        Assert.True(Happens(() => Apple.IsDestroyed, within: 4));
        Stage.Run(0.2f);
        // Besides destroying the apple, each way has to answer exactly once and leave the
        // inventory empty.
        Assert.Equal((1, 0), (answers, Kippo.Held().Count()));
    }

    [Fact]
    public void Nothing_is_left_of_a_meal_in_both_hands()
    {
        // A second apple beside the one from the cast, registered without an owner, so that each
        // hand can be given its own.
        MonoActor other = Thing.Make(Food.Apple, Traits.Food).Spawn(Kippo.Transform.Position, Quaternion.Identity).Get<MonoActor>()!;
        Casting.RegisterActor(other);
        NewActorInventoryActivity hands = Kippo.Get<NewActorInventoryActivity>()!;
        Assert.True(hands.OfferActorPegging(Apple, "hold", Find<IHoldActorBehaviour>(Kippo, "HoldRight")));
        Assert.True(hands.OfferActorPegging(other, "hold", Find<IHoldActorBehaviour>(Kippo, "HoldLeft")));
        Find<IPlayOnceBehaviour>(Kippo, "Eat").Activate().Subscribe();
        // One activation has to use up both apples.
        Assert.True(Happens(() => Apple.IsDestroyed && other.IsDestroyed, within: 2.5f));
    }

    [Fact]
    public void A_seller_serves_by_hand_if_one_is_free()
    {
        (MonoSnapPeg shelf, MonoSnapPeg counter) = (AddPeg(new Vector3(-3.5f, 0.5f, 0.5f)), AddPeg(new Vector3(-3, 0.9f, -0.8f)));
        List<bool> answers = [];
        IServePropBehaviour serve = Find<IServePropBehaviour>(Kippo, "ServeProp");
        serve.Activate((Apple, shelf, counter)).Subscribe(answers.Add);
        // The apple is on the shelf as soon as serving begins, before any frame.
        Assert.NotNull(shelf.PeggedActors.Value);
        Stage.Run(0.4f);
        // After 0.4 seconds it has moved from the shelf to the hand, and no answer has come. That
        // follows only when it lies on the counter, a second later.
        Assert.Equal((null, 1, 0), (shelf.PeggedActors.Value, Kippo.Held().Count(), answers.Count));
        Stage.Run(1);
        Assert.Equal((0, true), (Kippo.Held().Count(), counter.PeggedActors.Value!.Has(Traits.Food)));
        Assert.True(Assert.Single(answers));

        Assert.True(Kippo.Get<NewActorInventoryActivity>()!.OfferActorPegging(Apple, "hold", Find<IHoldActorBehaviour>(Kippo, "HoldRight")));
        serve.Activate((Apple, shelf, counter)).Subscribe(answers.Add);
        // With the apple already in the right hand the answer is false at once, and nothing has
        // been put on the shelf.
        Assert.Equal((false, null), (answers[1], shelf.PeggedActors.Value));
    }

    [Fact]
    public void A_carrier_says_who_is_in_the_way()
    {
        (MonoSnapPeg back, MonoSnapPeg lap) = (AddPeg(new Vector3(0, 1, 0)), AddPeg(new Vector3(0, 0.5f, -0.4f)));
        HoldActorBehaviour hold = Thudd.SceneObject.Add<HoldActorBehaviour>();
        // The first peg is the one that carries. The second list names pegs that must be empty as
        // well, so Cacklor on the lap blocks a hold on the back.
        hold.Setup(back, [lap], [], Traits.HoldingItem);
        lap.PegActor(Cacklor, "base", matchRotation: true);
        PegActorResponse refusal = hold.Activate((Kippo, "base"));
        Assert.False(refusal.Result);
        Assert.Equal([Cacklor], refusal.BlockedByActors);

        lap.UnpegActor();
        Assert.True(hold.Activate((Kippo, "base")).Result && Thudd.Has(Traits.HoldingItem));
        Assert.Same(hold, Thudd.GetActorComponent<IInventoryComponent>()!.HeldActors[Kippo]);
        // The peg is emptied directly and not through the hold behaviour, which must notice it,
        // become inactive and take the trait back.
        back.UnpegActor();
        Assert.False(hold.IsActive.Value || Thudd.Has(Traits.HoldingItem));

        // As one of his own it can also be offered.
        Thudd.Get<ActorInventoryActivity>()!.AddPeg(back);
        Assert.True(Thudd.GetActorComponent<IInventoryComponent>()!.OfferActorPegging(Kippo, "base", hold));
        Assert.True(Thudd.Holds(Kippo));
        // This time the hold is ended from the behaviour's side, and the inventory has to follow.
        hold.Stop();
        Assert.False(Thudd.Holds(Kippo));
    }

    [Fact]
    public void A_dragged_friend_is_suggested_to_the_pegs_on_its_way_and_asks_to_get_off()
    {
        MonoSnapPeg seat = AddPeg(new Vector3(-1.5f, 0, -2.2f));
        ISnapPegService pegs = Stage.Scenes.Active.Container.Require<ISnapPegService>();
        // Suggestions to peg are kept as three values and those to unpeg as two, so one list shows
        // both kinds and their order.
        List<object> told = [];
        pegs.SuggestedActorPeggings.Subscribe(suggestion => told.Add((suggestion.Actor, suggestion.Anchor, suggestion.SnapPeg)));
        pegs.SuggestedActorUnpeggings.Subscribe(suggestion => told.Add((suggestion.Actor, suggestion.SnapPeg)));
        ISimpleBehaviour looks = Find<ISimpleBehaviour>(Kippo, "Peg");
        Drag();
        // Dragging alone suggests nothing; the behaviour has to be active first.
        Assert.Empty(told);
        looks.Activate();
        Drag();
        // The casts are needed: boxed tuples are equal only if their element types match, and the
        // subscriptions store them as IActor and ISnapPeg.
        Assert.Contains(((IActor)Kippo, "base", (ISnapPeg)seat), told);

        told.Clear();
        seat.PegActor(Kippo, "base", matchRotation: true);
        int answers = 0;
        Find<IPlayOnceBehaviour>(Kippo, "Unpeg").Activate().Subscribe(_ => answers++);
        // Exactly one suggestion comes, and it comes at once, while the behaviour's own answer is
        // checked after 0.2 seconds.
        Assert.Equal([((IActor)Kippo, (ISnapPeg)seat)], told);
        Stage.Run(0.2f);
        Assert.Equal(1, answers);

        // The finger holds him by his head.
        void Drag()
        {
            Camera eye = Stage.Scenes.Active.Container.Require<Camera>("main");
            // Where the drag point would be if Kippo stood on the seat: the seat's position plus
            // the offset from his place to that point. Dragging to the seat itself would leave him
            // too low.
            Vector3 head = seat.Transform.Position + Kippo.Place("drag") - Kippo.Place();
            Vector2 goal = eye.WorldToViewport(head).XY();
            Finger.Drag(Kippo.SceneObject, Spot.Viewport(goal.X, goal.Y), 0.5f);
        }
    }

    /// <summary>
    /// The peg and the collection that lists it sit on one object. A step passes before the peg is
    /// handed out, so callers can use it straight away.
    /// </summary>
    private static MonoSnapPeg AddPeg(Vector3 place)
    {
        SceneObject peg = Stage.Current.Scenes.Active.Create("Peg", place);
        peg.Add<SnapPegCollection>(it => it.snapPegs = [peg.Add<MonoSnapPeg>()]);
        Stage.Current.Step();
        return peg.Get<MonoSnapPeg>()!;
    }
}
