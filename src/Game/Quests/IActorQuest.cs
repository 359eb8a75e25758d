using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// A small task that an activity gives one of its actors: go there, sit down, wait a while. The activity stays the actor's owner;
/// the quest only tells what is to become of the actor afterwards. One quest may run for several actors at once.
/// </summary>
public interface IActorQuest
{
    /// <summary>What the activity does with the actor when the quest is over.</summary>
    public enum QuestReturn
    {
        /// <summary>Give it another quest, and get it back first if somebody else has it.</summary>
        TryToRecast = 0,

        /// <summary>Free it, if it is still here.</summary>
        Free = 1,

        /// <summary>Cut short. Give it another quest, if it is still here.</summary>
        Interrupted = 2,
    }

    /// <summary>Runs the quest when it is subscribed; emits the result and ends.</summary>
    Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity);

    /// <summary>Whether the quest can be given to the actor now.</summary>
    bool CanPerform(IActor actor, IActivity hostActivity);
}
