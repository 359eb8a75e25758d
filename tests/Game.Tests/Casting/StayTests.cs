/*
 * Checks that whatever is tied to a stay, the handle an activity gets when it borrows an actor,
 * ends with that stay. The tests take Kippo with a Bench, hang traits, callbacks or subscriptions
 * on the stay, and then end it by freeing, by another taker, by destruction or by a change of
 * scene. Time moves through Stage.Step and Stage.Run, so work per frame is counted across those
 * calls. GlowSo and Glowing serve the last test, where a counter on the asset shows whether each
 * activation was undone.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Quests;
using R3;

namespace Bravonauts.Tests.Casting;

public sealed class StayTests : CastingTest
{
    private readonly Trait seated = new() { Name = "Seated" };

    [Theory]
    [InlineData("freed")]
    [InlineData("taken")]
    [InlineData("destroyed")]
    [InlineData("bereft")]
    public void Whatever_is_tied_to_a_stay_ends_with_it_however_it_ends(string end)
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();
        Bench bench = New<Bench>();
        var told = new List<string>();
        Stay stay = bench.Take(kippo)!;
        stay.Mark(seated);
        // Both callbacks record who owns Kippo at the moment they run. The undo must still find
        // the bench as owner, while Ended must find it gone, so the list checked below proves the
        // order as well as the single run of each.
        stay.Undo(() => told.Add($"ends, here {Casting.IsOwner(kippo, bench)}"));
        stay.Ended.Subscribe(actor => told.Add($"{actor.Name} gone, here {Casting.IsOwner(kippo, bench)}"));
        Assert.True(kippo.Has(seated));
        // A bench that already holds Kippo gets null for a second take, and the running stay is
        // left as it is.
        Assert.Null(bench.Take(kippo));

        switch (end)
        {
            case "freed":
                stay.Free();
                break;
            case "taken":
                // A second bench may take Kippo although the first never freed him, and that ends
                // the first stay.
                Assert.NotNull(New<Bench>().Take(kippo));
                break;
            case "bereft":
                bench.SceneObject.Destroy();
                break;
            default:
                kippo.SceneObject.Destroy();
                break;
        }

        Stage.Run(0.1f);
        Assert.False(kippo.Has(seated));
        Assert.Equal(["ends, here True", "Kippo gone, here False"], told);
        // Idle returns only where Kippo survives without a new owner: after "taken" the second
        // bench has him, and after "destroyed" he is gone.
        Assert.Equal(end is "freed" or "bereft", kippo.Has(Idle));
    }

    [Fact]
    public void Whoever_is_torn_away_halfway_leaves_nothing_running_and_an_old_stay_has_no_say_any_more()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();
        (Bench bench, Bench swing) = (New<Bench>(), New<Bench>());
        int steps = 0;
        Stay first = bench.Take(kippo)!;
        // Skip swallows the first ten frames, so the short run below stops while this work is
        // still under way and the stay is still open.
        first.FreeAfter(Every.Frame.Do(_ => steps++).Skip(10));
        Stage.Run(0.05f);
        Assert.InRange(steps, 1, 9);

        Stay second = swing.Take(kippo)!;
        steps = 0;
        Stage.Run(0.5f);
        Assert.Equal(0, steps);
        Stay third = bench.Take(kippo)!;
        // The bench owns Kippo again through the third stay. Freeing or marking through the
        // earlier handles must not reach it, even though the first came from the same bench.
        first.Free();
        second.Free();
        first.Mark(seated);
        Assert.Equal((false, true, false), (third.IsOver, Casting.IsOwner(kippo, bench), kippo.Has(seated)));
    }

    [Fact]
    public void Who_was_granted_an_actor_gets_it_before_those_who_wait_until_its_owner_has_finished()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();
        (Bench bench, Bench swing, Bench slide) = (New<Bench>(), New<Bench>(), New<Bench>());
        // Skip(1) drops the value delivered on subscribing, so the slide reacts when the trait is
        // lost, in the middle of a handover. Take may be refused there, hence the null check
        // before Mark.
        kippo.GetTrait(seated).Skip(1).Where(sits => !sits).Subscribe(_ => slide.Take(kippo)?.Mark(Bored));

        bench.Take(kippo)!.Mark(seated);
        Assert.NotNull(swing.Take(kippo));
        Assert.True(Casting.IsOwner(kippo, swing));

        // When it is merely freed, they may have it.
        bench.Take(kippo)!.Mark(seated);
        // No successor has been granted Kippo this time, so the slide's take from within the
        // trait's callback succeeds.
        Casting.Free(kippo, bench);
        Assert.Equal((true, true), (Casting.IsOwner(kippo, slide), kippo.Has(Bored)));
    }

    [Fact]
    public void What_a_quest_does_is_over_too_before_the_next_owner_is_on_record()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, it => it.Add<Glow>());
        var source = New<ListOfActorsSource>(it => it.actorsList.Add(kippo));
        // The time of 100 keeps the quest going well past the 0.1 run, so Glow can only be ended
        // by the bench's take.
        var waiting = New<DoNothingQuest>(it =>
            (it.randomTime.value, it.simpleBehaviours.simpleBehaviourDescirptiors) = (100, [Can.Do(nameof(Glow))]));
        var driver = New<SimpleQuestDriverActivity>(it => (it.actorSourceComponent, it.rootQuestComponent) = (source, waiting));
        Stage.Run(0.1f);
        Assert.Equal((true, true), (Casting.IsOwner(kippo, driver), kippo.Get<Glow>()!.IsActive.Value));

        var glowed = new List<bool>();
        // Glow is sampled inside the notification itself. A single false means it was already off
        // when the one change of owner was announced.
        Casting.WhenOwnershipChanged(kippo).Subscribe(_ => glowed.Add(kippo.Get<Glow>()!.IsActive.Value));
        Assert.NotNull(New<Bench>().Take(kippo));
        Assert.Equal([false], glowed);
    }

    [Fact]
    public void Nothing_that_was_tied_to_a_stay_outlasts_its_scene()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        AddActor("Twirlo", Vector3.UnitX);
        Stage.Step();
        int steps = 0;
        Every.Frame.Subscribe(_ => steps++).AddTo(New<Bench>().Take(kippo)!);

        Stage.Scenes.Open(new SceneDefinition("Menu", 3, _ => { }));
        Stage.Step();
        // Frames counted during the change of scene don't matter; from here on one more would
        // betray a surviving subscription.
        steps = 0;
        Stage.Run(1);
        Assert.Equal(0, steps);
    }

    [Fact]
    public void An_actor_whose_work_fails_or_does_nothing_is_free_again()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Bench bench = New<Bench>();
        // An empty sequence completes while it is being subscribed to, so the stay is over without
        // a frame passing. The deferred one below throws at that same point and must free Kippo
        // too, leaving one error behind.
        bench.Take(kippo)!.FreeAfter(Observable.Empty<int>());
        Assert.False(Casting.IsOwner(kippo, bench));
        bench.Take(kippo)!.FreeAfter(Cold.Defer<int>(() => throw new InvalidOperationException("The bench broke.")));
        Assert.False(Casting.IsOwner(kippo, bench));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_behaviour_of_an_asset_works_while_it_is_on_and_no_longer_than_its_actor()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        var asset = new GlowSo { Name = "Glow", Tags = [new ScriptableBehaviourTag { Name = "Glow" }] };
        asset.AddActorBehaviour(kippo, PlaySet.Container);
        ISimpleBehaviour glow = kippo.GetActorBehaviours<ISimpleBehaviour>().Single();

        glow.Activate();
        // Activating twice must not start the work twice: Lamps stays at 1, and one Stop brings it
        // back to 0.
        glow.Activate();
        Assert.Equal(1, asset.Lamps);
        glow.Stop();
        Assert.Equal(0, asset.Lamps);
        glow.Activate();
        kippo.SceneObject.Destroy();
        Stage.Step();
        Assert.Equal(0, asset.Lamps);
        Assert.False(glow.IsActive.Value);
    }

    private sealed class Bench : Activity
    {
        public Stay? Take(IActor actor) => Borrow(actor);
    }

    private sealed class GlowSo : BehaviourSo<Glowing, GlowSo>
    {
        public int Lamps { get; set; }

        /// <summary>
        /// Registered under the interface, because the test looks the behaviour up as
        /// ISimpleBehaviour.
        /// </summary>
        protected override void Register(IActor actor, Glowing behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
    }

    private sealed class Glowing(IActor actor, GlowSo settings) : SimpleBehaviour<GlowSo>(actor, settings)
    {
        protected override void OnActive(CompositeDisposable work)
        {
            Settings.Lamps++;
            // The decrement belongs to the work of this activation, so it runs when that work is
            // disposed, whether by Stop or by the actor's destruction.
            work.Add(Disposable.Create(() => Settings.Lamps--));
        }
    }
}
