/*
 * Covers behaviours that parties other than the owner suggest to an actor, and behaviours that go
 * on when the owner changes. The constructor gives each test a Kippo with a Glow and steps once,
 * after which IdleActivity owns him and its settings decide what is allowed. Tests then hand him
 * to a Taker and back to see what is refused, kept or stopped. Song and Walk are hand-driven
 * behaviours: a test pushes values into their subjects and checks who still hears them.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Casting;

/// <summary>What actors do for others than their owner, and what they go on doing for the next one.</summary>
public sealed class SuggestionTests : CastingTest
{
    private readonly MonoActor kippo;
    private readonly Glow glow;

    public SuggestionTests()
    {
        kippo = AddActor("Kippo", Vector3.Zero, it => it.Add<Glow>());
        glow = kippo.Get<Glow>()!;
        Stage.Step();
    }

    [Fact]
    public void A_lasting_behaviour_is_switched_only_if_the_owner_allows_it()
    {
        Assert.False(kippo.SuggestBehaviour(Casting, glow, activate: true));
        Assert.False(glow.IsActive.Value);
        // The idle activity is the owner at this point, so its flag turns the same refused
        // suggestion into an accepted one, for switching on as well as off.
        IdleActivity.allowNonEphemeralSuggestions = true;
        Assert.True(kippo.SuggestBehaviour(Casting, glow, activate: true));
        Assert.True(glow.IsActive.Value);
        Assert.True(kippo.SuggestBehaviour(Casting, glow, activate: false));
        Assert.False(glow.IsActive.Value);
    }

    [Fact]
    public void Each_subscriber_of_a_suggestion_gets_a_run_of_its_own_or_hears_of_the_refusal()
    {
        var song = new Song();
        var heard = new List<string>();
        Observable<string> suggestion = kippo.SuggestBehaviour(Casting, song);
        // Suggesting alone starts nothing; Activate is called once per subscription, which makes
        // two runs below.
        Assert.Equal(0, song.Runs);
        IDisposable first = suggestion.Subscribe(heard.Add);
        suggestion.Subscribe(heard.Add);
        Assert.Equal(2, song.Runs);
        // Both runs share one subject, so a single "la" shows that the disposed subscriber was
        // really cut off.
        first.Dispose();
        song.Notes.OnNext("la");
        Assert.Equal(["la"], heard);

        Casting.TryCast(kippo, new Taker(), UrgencyLevel.Low, false);
        // The same observable is asked again after the owner has changed, so permission is judged
        // on subscribing and not when the suggestion was made. The refusal arrives as a failed
        // completion, not as a value.
        suggestion.Subscribe(heard.Add, result => heard.Add(result.Exception!.Message));
        Assert.Equal(["la", "Suggestion failed"], heard);
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void What_an_actor_keeps_doing_outlives_its_owner_if_the_next_one_allows_it(bool allows, bool goesOn)
    {
        var service = PlaySet.Container.Require<IPersistentBehavioursService>();
        var next = new Taker();
        glow.Activate();
        service.AddBehaviour(kippo, IdleActivity, glow);
        // The call names the next owner, who has not been cast yet, and Glow must still be on
        // afterwards.
        service.StopAllBehaviours(kippo, next);
        Assert.True(glow.IsActive.Value);

        // The last argument tells whether the new owner tolerates kept behaviours. If not, Glow is
        // stopped and also dropped from the service's list.
        Casting.TryCast(kippo, next, UrgencyLevel.Low, allows);
        Assert.Equal(goesOn, glow.IsActive.Value);
        Assert.Equal(goesOn ? 1 : 0, service.GetPersistentBehaviours(kippo).Count);

        // With only whitelisted behaviours allowed and none listed here, the return to idle ends
        // Glow even in the row where it had survived the Taker.
        IdleActivity.persistentBehavioursHelper.allowOnlyWhitelist = true;
        Casting.Free(kippo, next);
        Assert.False(glow.IsActive.Value);
    }

    [Fact]
    public void The_helper_of_an_activity_ends_what_it_began_when_the_actor_leaves()
    {
        var helper = New<ActivityImplementationHelper>(it => it.simpleBehaviours.simpleBehaviourDescirptiors.Add(Can.Do(nameof(Glow))));
        var walk = new Walk();
        kippo.AddBehaviour<ITargetedEphemeralBehaviour<int, string>>(walk);
        var heard = new List<string>();
        var host = new Taker();
        Stage.Step();
        Assert.True(helper.TryCastActor(kippo, host, UrgencyLevel.Normal));
        Assert.True(glow.IsActive.Value);
        Assert.True(helper.ActivateTargetedEphemeralBehaviour<int, string>(kippo, ActorBehaviourQuery.Empty, 7, heard.Add));
        // Walk yields strings, so a query for int results finds no match and reports false instead
        // of throwing.
        Assert.False(helper.ActivateTargetedEphemeralBehaviour<int, int>(kippo, ActorBehaviourQuery.Empty, 7, null));
        walk.Steps.OnNext("step");

        helper.FreeActor(kippo, host);
        // Walk.Stop is empty, so the late step stays unheard only because the helper has dropped
        // its subscription.
        walk.Steps.OnNext("late step");
        Assert.Equal(["to 7", "step"], heard);
        Assert.False(glow.IsActive.Value);
        Assert.True(Casting.IsOwner(kippo, IdleActivity));
    }

    private sealed class Walk : ITargetedEphemeralBehaviour<int, string>
    {
        public Subject<string> Steps { get; } = new();

        public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag>();

        /// <summary>
        /// The target is echoed as the first value on subscribing, which is how "to 7" proves that
        /// the argument arrived.
        /// </summary>
        public Observable<string> Activate(int target) => Steps.StartWith($"to {target}");

        public void Stop() { }
    }

    private sealed class Song : IEphemeralBehaviour<string>
    {
        public Subject<string> Notes { get; } = new();

        public int Runs { get; private set; }

        public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag>();

        public Observable<string> Activate()
        {
            Runs++;
            return Notes;
        }

        /// <summary>
        /// Completing the subject ends each run still listening, since Activate returns the same
        /// Notes every time.
        /// </summary>
        public void Stop() => Notes.OnCompleted();
    }
}
