/*
 * Builds quests out of other quests: a sequence, a weighted draw, the first that fits, one by
 * trait, or several at once. StartQuest hands the actor and the host on to the chosen parts
 * unchanged, and their results become the one result of the whole. Quests on carrier objects are
 * looked up once, in OnWake or at first use, and then kept, so a carrier swapped later goes
 * unnoticed. The weighted one remembers its draw between calls and CanPerform may change it, so
 * ask about an actor right before starting for that actor.
 */
using Bravonauts.Casting;
using quillory.utils;
using R3;
using QuestReturn = quillory.bulkavalorix.castingSystem.IActorQuest.QuestReturn;

namespace Bravonauts.Quests;

/// <summary>One quest after another. One that is cut short or can't be done ends the chain.</summary>
public sealed class ChainedQuests : Component, IActorQuest
{
    /// <summary>Each carries a quest.</summary>
    public List<SceneObject> quests = [];

    /// <summary>After more than one step the actor always gets another quest.</summary>
    public bool forceRecast;

    private IActorQuest[] chain = [];

    /// <summary>
    /// Only the first step is asked, since the steps before a later one can still change whether
    /// that one can be done. RunFrom asks each later step when its turn comes.
    /// </summary>
    public bool CanPerform(IActor actor, IActivity hostActivity) => chain.Length > 0 && chain[0].CanPerform(actor, hostActivity);

    /// <summary>
    /// Scan keeps a running total of the step results and TakeLast(1) lets out only the final one.
    /// Combine is first called at the second result, so a chain of one step keeps its own result
    /// even with forceRecast.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) =>
        Cold.Defer(() => RunFrom(0, actor, hostActivity)).Scan(Combine).TakeLast(1).Share();

    protected override void OnWake() => chain = [.. quests.Select(carrier => carrier.Get<IActorQuest>()!)];

    /// <summary>Emits the result of each step.</summary>
    private Observable<QuestReturn> RunFrom(int step, IActor actor, IActivity hostActivity) =>
        step >= chain.Length || !chain[step].CanPerform(actor, hostActivity)
            ? Observable.Return(QuestReturn.Interrupted)
            : chain[step].StartQuest(actor, hostActivity).SelectMany(result => result == QuestReturn.Interrupted || step == chain.Length - 1
                ? Observable.Return(result)
                : Cold.Defer(() => RunFrom(step + 1, actor, hostActivity)).StartWith(result));

    /// <summary>
    /// An interruption outweighs the rest, and Free comes out only if both sides are Free. Free,
    /// TryToRecast, Free gives TryToRecast after the second step and stays so after the third. As
    /// forceRecast is tested first, it covers an interruption too.
    /// </summary>
    private QuestReturn Combine(QuestReturn before, QuestReturn next) => (before, next) switch
    {
        _ when forceRecast => QuestReturn.TryToRecast,
        (QuestReturn.Interrupted, _) or (_, QuestReturn.Interrupted) => QuestReturn.Interrupted,
        (QuestReturn.Free, QuestReturn.Free) => QuestReturn.Free,
        _ => QuestReturn.TryToRecast,
    };
}

/// <summary>A different quest each time.</summary>
public sealed class RandomizedQuest : Component, IActorQuest
{
    public List<WeightedQuest> quests = [];

    /// <summary>When the drawn quest can't be done, the others are asked too.</summary>
    public bool tryAll = true;

    /// <summary>Drawn for the next start.</summary>
    private WeightedQuest? next;

    /// <summary>
    /// Not a mere question: it may replace the drawn quest, so that StartQuest starts the one that
    /// was found to fit.
    /// </summary>
    public bool CanPerform(IActor actor, IActivity hostActivity)
    {
        if (next == null)
        {
            return false;
        }

        if (next.Quest.CanPerform(actor, hostActivity))
        {
            return true;
        }

        if (!tryAll)
        {
            // Without a new draw, a quest that can't be done would block this one at every later
            // question too.
            next = Draw(quests);
            return false;
        }

        // Works on a copy, so that the authored list stays whole. With A, B and C and A drawn, A
        // is removed and B or C drawn; if B fails too, B is removed and C is left. At one entry
        // the loop ends, as that one has just been asked.
        List<WeightedQuest> others = [.. quests];
        while (others.Count > 1)
        {
            others.Remove(next);
            next = Draw(others);
            if (next.Quest.CanPerform(actor, hostActivity))
            {
                return true;
            }
        }

        return false;
    }

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) => Cold.Defer(() =>
    {
        if (next is not { } current)
        {
            return Observable.Return(QuestReturn.Free);
        }

        // Draws for the following start before this one begins. The draw is from the whole list,
        // so the same quest can come again.
        next = Draw(quests);
        return current.Quest.StartQuest(actor, hostActivity);
    });

    protected override void OnWake() => next = quests.Count == 0 ? null : Draw(quests);

    private static WeightedQuest Draw(List<WeightedQuest> from) => from.GetWeightedRandomValue(entry => entry.Weight);
}

/// <summary>The first quest that can be done.</summary>
public sealed class ExecuteFirstThatCanPerformQuest : Component, IActorQuest
{
    /// <summary>Each carries a quest.</summary>
    public List<SceneObject> quests = [];

    private IActorQuest[] choices = [];

    public bool CanPerform(IActor actor, IActivity hostActivity) => Find(actor, hostActivity) != null;

    /// <summary>
    /// Searches anew on subscription, so it may start another quest than the one CanPerform found.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) =>
        Cold.Defer(() => Find(actor, hostActivity)?.StartQuest(actor, hostActivity) ?? Observable.Return(QuestReturn.Interrupted));

    protected override void OnWake() => choices = [.. quests.Select(carrier => carrier.Get<IActorQuest>()!)];

    private IActorQuest? Find(IActor actor, IActivity hostActivity) => Array.Find(choices, quest => quest.CanPerform(actor, hostActivity));
}

/// <summary>For each kind of actor its own quest.</summary>
public sealed class TraitMappedQuest : Component, IActorQuest
{
    /// <summary>The first whose trait the actor has counts.</summary>
    public List<TraitToQuestMapping> questMappings = [];

    /// <summary>
    /// Asks only for a fitting trait, not whether the mapped quest can be done.
    /// </summary>
    public bool CanPerform(IActor actor, IActivity hostActivity) => Find(actor) != null;

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) =>
        Find(actor)?.Quest.StartQuest(actor, hostActivity) ?? Observable.Return(QuestReturn.Free);

    private TraitToQuestMapping? Find(IActor actor) => questMappings.Find(mapping => actor.Has(mapping.Trait));

    [Authored]
    public sealed class TraitToQuestMapping
    {
        public Trait? trait;

        /// <summary>Carries the quest.</summary>
        [Required] public SceneObject? questObject;

        private IActorQuest? quest;

        public Trait? Trait => trait;

        public IActorQuest Quest => quest ??= questObject!.Get<IActorQuest>()!;
    }
}

/// <summary>Several quests at once. The one that ends last gives the result.</summary>
public sealed class SimultaneousQuestsDecorator : Component, IActorQuest
{
    /// <summary>Each carries a quest.</summary>
    public List<SceneObject> questObjects = [];

    private IActorQuest[] Quests => field ??= [.. questObjects.Select(carrier => carrier.Get<IActorQuest>()!)];

    public bool CanPerform(IActor actor, IActivity hostActivity) => Array.TrueForAll(Quests, quest => quest.CanPerform(actor, hostActivity));

    /// <summary>
    /// Two quests that end with Free after 2 seconds and Interrupted after 5 give Interrupted. With
    /// no quests at all, CanPerform says yes and the result is Free at once.
    /// </summary>
    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity) =>
        Observable.Merge(Quests.Select(quest => quest.StartQuest(actor, hostActivity))).TakeLast(1).DefaultIfEmpty(QuestReturn.Free);
}
