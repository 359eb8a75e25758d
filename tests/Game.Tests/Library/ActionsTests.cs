/*
 * Runs single and combined actions through ActionManagementService, one Update at a time by way of
 * Tick. Actions made by Make write their name to the shared list when they start, and the
 * service's two events add how an action ended, so the list shows the order of everything that
 * happened. The test class is created anew for each test case, so service, agent and list start
 * empty.
 */
using Quillory.ActionManagement;

namespace Bravonauts.Tests.Library;

public sealed class ActionsTests
{
    private readonly ActionManagementService service = new();
    private readonly Agent agent = new();
    private readonly List<string> told = [];

    public ActionsTests()
    {
        service.FinishedAction.AddListener((_, _) => told.Add("finished"));
        service.FailedAction.AddListener((_, _) => told.Add("failed"));
    }

    [Fact]
    public void A_sequence_starts_each_a_tick_after_the_one_before()
    {
        var sequence = new ActionSequence(true, Make("a"), Make("b"), Make("c"));
        service.Enqueue(agent, sequence);
        Tick(1);
        Assert.Equal(["a"], told);
        Tick(4);
        Assert.Equal(["a", "b", "c"], told);
        Tick(1);
        Assert.Equal("finished", told[^1]);
        Assert.Equal(0, service.Count(agent));

        // Started by hand after it has finished, the sequence must begin with its first child
        // again. The service has no part in this, so no further "finished" is added.
        sequence.Start();
        sequence.Update();
        sequence.Update();
        Assert.Equal(["a", "b", "c", "finished", "a", "b"], told);

        // A sequence without children must end by itself and leave the queue, not block it.
        service.Enqueue(agent, new ActionSequence(true));
        Tick(2);
        Assert.Equal(0, service.Count(agent));
    }

    /// <summary>
    /// The sequence fails if either child fails and the selector succeeds if either succeeds. The
    /// group finishes even when both fail, and the last kind ends as its first child does.
    /// </summary>
    [Theory]
    [InlineData(ActionState.Failure, ActionState.Success, "failed", "finished", "finished", "failed")]
    [InlineData(ActionState.Success, ActionState.Failure, "failed", "finished", "finished", "finished")]
    [InlineData(ActionState.Failure, ActionState.Failure, "failed", "failed", "finished", "failed")]
    public void How_two_end_decides_how_all_end(ActionState first, ActionState second, string sequence, string selector, string group, string led)
    {
        (Func<IAction[], IAction> Join, string Outcome)[] cases =
        [
            (children => new ActionSequence(false, children), sequence),
            (children => new ActionSelector(false, children), selector),
            (children => new ActionGroup(false, children), group),
            (children => new PriotisedActionGroup(false, children), led),
        ];
        foreach ((Func<IAction[], IAction> join, string outcome) in cases)
        {
            service.Enqueue(agent, join([Make("a", first), Make("b", second)]));
            // Eight ticks let both children end, so that the last entry is the outcome and not a
            // child's name, and the queue is free for the next kind.
            Tick(8);
            Assert.Equal(outcome, told[^1]);
        }
    }

    [Fact]
    public void Something_urgent_replaces_all_but_what_cannot_be_cancelled()
    {
        service.Enqueue(agent, Make("stubborn", canCancel: false, ticks: 3));
        service.Enqueue(agent, Make("waiting"));
        Tick(1);
        // Setting an action drops "waiting", which has not started, but "stubborn" is already
        // running and cannot be cancelled. It uses up its three ticks before "urgent" starts,
        // hence the count of 2.
        service.SetAction(agent, Make("urgent"));
        Assert.Equal(2, service.Count(agent));
        Tick(6);
        Assert.Equal(["stubborn", "finished", "urgent", "finished"], told);

        service.Enqueue(agent, Make("lost", canCancel: false, ticks: 9));
        Tick(2);
        // An agent that is no longer valid loses even an action that cannot be cancelled.
        agent.IsValid = false;
        Tick(1);
        Assert.Equal(0, service.Count(agent));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_begins_the_next_one_when_one_ends_is_told_of_each_once(bool canCancel)
    {
        IAction first = Make("first", canCancel: canCancel);
        // The next action is set from inside the first one's Finished event. A first action
        // reported twice, or a second one lost while the first is being removed, would change the
        // list.
        first.Finished.AddListener(() => service.SetAction(agent, Make("second")));
        service.Enqueue(agent, first);
        Tick(6);
        Assert.Equal(["first", "finished", "second", "finished"], told);
    }

    /// <summary>
    /// The lambda counts down its own copy of ticks: with 3 it answers InProgress twice and the end
    /// state on the third update. The count is not reset, so a restarted action ends on its first
    /// update. The type is written in full because Action could also mean System.Action.
    /// </summary>
    private IAction Make(string name, ActionState end = ActionState.Success, bool canCancel = true, int ticks = 1) =>
        new Quillory.ActionManagement.Action(() => told.Add(name), () => --ticks > 0 ? ActionState.InProgress : end, canCancel);

    private void Tick(int times)
    {
        for (int i = 0; i < times; i++)
        {
            service.Update();
        }
    }

    private sealed class Agent : IActionAgent
    {
        public bool IsValid { get; set; } = true;
    }
}
