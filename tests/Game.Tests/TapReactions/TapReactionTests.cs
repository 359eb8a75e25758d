/*
 * Checks how idle actors react to taps: which reaction is chosen, when it ends, and what happens
 * if it throws. AddReactions hangs the reactions on the idle activity, and a finger then taps an
 * actor. PlannedReaction is ended by the test through EndAll, whereas BasicTapReaction runs the
 * Joke found on the actor and OfferToActivityTapReaction offers the actor to a Ride. Joke and Ride
 * count their runs and can be told to throw. An actor must report the end of one reaction through
 * Ended before the next tap is answered.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using R3;
using BehaviourChance = quillory.bulkavalorix.castingSystem.NewTapBehavioursActivityComponent.BehaviourChance;

namespace Bravonauts.Tests.TapReactions;

public sealed class TapReactionTests : CastingTest
{
    private readonly Trait asleep = new() { Name = "Asleep" };

    [Fact]
    public void A_tapped_actor_reacts_never_twice_alike_and_not_while_it_still_reacts()
    {
        MonoActor kippo = AddJoker();
        (PlannedReaction laugh, PlannedReaction wave) = (New<PlannedReaction>(), New<PlannedReaction>());
        AddReactions(laugh, wave);

        Finger.Tap(kippo);
        Stage.Run(0.5f);
        // A tap straight after the setup gets no reaction. The tests that follow let half a second
        // pass before they tap, for the same reason.
        Assert.Equal(0, laugh.Count + wave.Count);
        for (int i = 0; i < 6; i++)
        {
            // The second tap falls into the reaction that the first began and must not count.
            // EndAll then frees the actor for the next round.
            Finger.Tap(kippo).Tap(kippo);
            laugh.EndAll();
            wave.EndAll();
        }

        // Six rounds without the same reaction twice in a row leave three for each.
        Assert.Equal((3, 3), (laugh.Count, wave.Count));
        Assert.Same(kippo, PlaySet.Container.Require<IActorActivityTracker>().LastActiveActor());
        kippo.AddTrait(asleep);
        Finger.Tap(kippo);
        // The total stays at 6, since the asleep trait shuts the actor out.
        Assert.Equal(6, laugh.Count + wave.Count);
    }

    [Theory]
    [InlineData("played")]
    [InlineData("taken")]
    public void A_move_ends_by_itself_or_with_the_actors_stay(string end)
    {
        MonoActor kippo = AddJoker();
        BasicTapReaction joke = New<BasicTapReaction>(it => it.behaviourDescriptor = Can.Do(nameof(Joke)));
        AddReactions(joke);
        Stage.Run(0.5f);
        Joke move = kippo.Get<Joke>()!;
        List<IActor> ended = [];
        joke.Ended.Subscribe(ended.Add);

        Finger.Tap(kippo);
        Assert.Equal(1, move.Running);
        if (end == "played")
        {
            // One value is enough to end the move; Done itself never completes.
            move.Done.OnNext(Unit.Default);
            Finger.Tap(kippo);
            // The second tap starts the joke anew. A first run left open would make this 2.
            Assert.Equal(1, move.Running);
        }
        else
        {
            Casting.TryCast(kippo, new Taker(), UrgencyLevel.Low, true);
            // Joke.Stop does nothing, so the count can fall to 0 only because the subscription was
            // disposed.
            Assert.Equal(0, move.Running);
        }

        // In both cases the end is told once. After "played", the second joke is still running and
        // adds nothing.
        Assert.Equal([kippo], ended);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_reacted_in_a_way_that_broke_reacts_again(bool isOffered)
    {
        MonoActor kippo = AddJoker();
        kippo.Get<Joke>()!.IsBroken = true;
        SceneObject broken = PlaySet.Carrier<Ride>(it => it.IsBroken = true);
        AddReactions(isOffered ? New<OfferToActivityTapReaction>(it => it.offerableActivityObject = broken) : New<BasicTapReaction>(it =>
            it.behaviourDescriptor = Can.Do(nameof(Joke))));
        Stage.Run(0.5f);
        Finger.Tap(kippo).Tap(kippo);
        // Two errors for two taps: a reaction that threw must not leave the actor marked as still
        // reacting.
        Assert.Equal(2, TakeErrors().Length);
    }

    [Fact]
    public void An_offer_comes_only_at_every_few_taps()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        SceneObject ride = PlaySet.Create("Ride");
        ride.Add<Ride>();
        OfferToActivityTapReaction reaction = New<OfferToActivityTapReaction>(it => (it.offerableActivityObject, it.preventRepeating) = (ride, true));
        List<bool> answers = [];
        for (int tap = 0; tap < 5; tap++)
        {
            // Asking changes the answer, so this is called exactly once per tap. The first yes
            // comes at the third tap, and after an offer one tap is refused before the next yes.
            answers.Add(reaction.RequirementsMet(kippo));
            if (answers[^1])
            {
                reaction.Activate(kippo);
            }
        }

        Assert.Equal([false, false, true, false, true], answers);
        // The Ride turns both offers down, yet they count as made.
        Assert.Equal(2, ride.Get<Ride>()!.Offers);
    }

    private MonoActor AddJoker() => AddActor("Kippo", Vector3.Zero, template => template.Add<Joke>());

    /// <summary>For all who are idle.</summary>
    private void AddReactions(params TapReactionStrategy[] reactions) => IdleActivity.SceneObject.Add<NewTapBehavioursActivityComponent>(it =>
    {
        it.mustNotHaveTraits.Add(asleep);
        it.randomTapReactionFallback = [.. reactions.Select(reaction => new BehaviourChance { tapReaction = reaction })];
    });

    private sealed class PlannedReaction : TapReactionStrategy
    {
        private readonly Subject<IActor> ended = new();
        private readonly List<IActor> running = [];

        public int Count { get; private set; }

        public override Observable<IActor> Ended => ended;

        public override bool RequirementsMet(IActor actor) => true;

        public override void Activate(IActor actor)
        {
            Count++;
            running.Add(actor);
        }

        /// <summary>
        /// Leaves the actor in the running list, so only EndAll reports an end.
        /// </summary>
        public override void Stop(IActor actor) { }

        /// <summary>
        /// ForEach throws if the list changes meanwhile, so whoever listens to Ended must not start
        /// a PlannedReaction from there. Clearing afterwards keeps each run from being ended twice.
        /// </summary>
        public void EndAll()
        {
            running.ForEach(ended.OnNext);
            running.Clear();
        }
    }

    private sealed class Joke : Component, IPlayOnceBehaviour
    {
        public Subject<Unit> Done { get; } = new();

        public int Running { get; private set; }

        public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag(nameof(Joke)) };

        public bool IsBroken { get; set; }

        /// <summary>
        /// Deferred, so that counting and throwing happen at each subscription and not at the call.
        /// Disposing of the subscription takes the run off the count again.
        /// </summary>
        public Observable<Unit> Activate() => Cold.Defer(() =>
        {
            if (IsBroken)
            {
                throw new InvalidOperationException();
            }

            Running++;
            return Done.Do(onDispose: () => Running--);
        });

        public void Stop()
        {
        }
    }

    private sealed class Ride : Component, IOfferableActivity
    {
        public int Offers { get; private set; }

        public bool IsBroken { get; set; }

        public bool Offer(IActor actor)
        {
            if (IsBroken)
            {
                throw new InvalidOperationException();
            }

            Offers++;
            return false;
        }

        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(true, actor);
    }
}
