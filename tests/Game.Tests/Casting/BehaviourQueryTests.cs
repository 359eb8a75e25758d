/*
 * Checks which behaviour a BehaviourDescriptor picks from an actor, and what a behaviour group and
 * the cached notes report about their contents. The theory registers four Act doubles in a fixed
 * order and runs a descriptor made with Tags over them, so the order of registration is part of
 * what is tested. The tests step no frames of their own: the answers have to come straight from
 * the calls.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;

namespace Bravonauts.Tests.Casting;

public sealed class BehaviourQueryTests : CastingTest
{
    [Theory]
    [InlineData("Walk", "", "", "first")]
    [InlineData("Walk", "Sit", "", "second")]
    [InlineData("Walk", "Sit,Sleep", "", "third")]
    [InlineData("Walk", "", "Idle", "second")]
    [InlineData("Fall", "", "", null)]
    [InlineData("", "Sleep", "", "third")]
    [InlineData("", "", "", null)]
    public void The_first_behaviour_that_fits_wins_unless_a_later_one_fits_better(string must, string nice, string cannot, string? expected)
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        kippo.AddBehaviour<ISimpleBehaviour>(new Act("first", "Walk", "Idle"));
        kippo.AddBehaviour<ISimpleBehaviour>(new Act("second", "Walk", "Sit"));
        kippo.AddBehaviour<ISimpleBehaviour>(new Act("third", "Walk", "Sit", "Sleep"));
        kippo.AddBehaviour<ISimpleBehaviour>(new Act("fourth", "Walk", "Sit", "Sleep"));
        // With Sit and Sleep as nice-to-haves, third and fourth match equally well and third wins
        // as the earlier one. With three empty lists nothing is chosen, although no tag rules
        // anything out.
        var descriptor = new BehaviourDescriptor { mustHaves = Tags(must), niceToHaves = Tags(nice), cannotHaves = Tags(cannot) };

        Assert.Equal(expected, (descriptor.Run<ISimpleBehaviour>(kippo).Behaviour as Act)?.Name);
        // The acts were added as ISimpleBehaviour, so a query for another kind of behaviour must
        // not find them.
        Assert.Null(descriptor.Run<IActorBehaviour>(kippo).Behaviour);
    }

    [Fact]
    public void Groups_and_notes_say_what_they_hold()
    {
        var turn = new TargetedEphemeralTurnToBehaviourSo();
        Assert.Equal("Unassigned (0 behaviours)", new ActorTraitBehavioursGroupVo().GroupName);
        Assert.Equal("HeroBehaviour Group (2 behaviours)",
            new ActorTraitBehavioursGroupVo { actorTrait = new Trait { Name = "Hero" }, behaviours = [turn, turn] }.GroupName);

        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        var notes = new CachedActorBehaviours(kippo);
        notes.Add(turn);
        notes.Add(turn);
        notes.Remove(turn);
        // Two adds and one remove of the same object leave one entry, so duplicates count
        // separately.
        Assert.Equal((kippo, kippo.ToString(), 1), (notes.Actor, notes.actorName, notes.behaviours.Count));
    }

    private static List<ScriptableBehaviourTag> Tags(string names) =>
        [.. names.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(name => new ScriptableBehaviourTag { Name = name })];

    private sealed class Act(string name, params string[] tags) : ISimpleBehaviour
    {
        public string Name => name;

        public IReadOnlySet<IBehaviourTag> Tags { get; } = tags.Select(tag => (IBehaviourTag)new BehaviourTag(tag)).ToHashSet();

        public ReadOnlyObservableValue<bool> IsActive { get; } = new ObservableValue<bool>(false);

        public bool Activate() => true;

        public void Stop() { }
    }
}
