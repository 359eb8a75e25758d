/*
 * Checks how events, queued messages, states and typed slots reach their listeners. Each test lets
 * its callbacks append words to the list "told" and then compares the whole sequence, so both
 * order and number of calls matter. Events run their listeners during the dispatch, whereas a
 * queued message stays in its channel until it is dequeued.
 */
using Quillory.Events;
using Quillory.Messaging;
using Quillory.StateMachine;

namespace Bravonauts.Tests.Library;

public sealed class MessagingTests : StageTest
{
    private readonly List<string> told = [];

    [Fact]
    public void Events_are_heard_at_once_and_messages_wait()
    {
        Channel channel = MessagingManager.Instance.GetChannel("toys");
        Assert.Equal("Channel toys not found. Maybe its missing registering.", Assert.Single(Messages).Text);
        Assert.Same(channel, MessagingManager.Instance.CreateChannel("toys"));

        void Hear(SimpleEvent? heard) => told.Add($"{heard?.Data}");
        // This listener removes Hear in the middle of a dispatch. Hear still receives "balloon",
        // because the removal takes effect from the next dispatch, which therefore adds only
        // "first".
        channel.RegisterEvent("pop", heard =>
        {
            told.Add("first");
            channel.UnregisterEvent("pop", Hear);
        });
        channel.RegisterEvent("pop", Hear);
        channel.DispatchEvent("pop", new SimpleEvent("balloon"));
        // The manager reaches the same channel by name and the same event by hash, so a text key
        // and its hash must be interchangeable.
        MessagingManager.Instance.DispatchEvent("toys", MessagingManager.Hash("pop"));
        Assert.Equal(["first", "balloon", "first"], told);

        Assert.Equal("pop", MessagingManager.hashBackups[MessagingManager.Hash("pop")]);

        channel.QueueMessage(new SimpleBroadcast(1, "later"));
        Assert.Equal("later", channel.Dequeue().Data);
        Assert.False(channel.HasQueuedItens);
    }

    [Fact]
    public void A_tool_hears_of_all_that_happens_on_channels()
    {
        MessagingExplorerHelper.m_ActionCaller = called => told.Add(called == null ? "change" : "call");
        var channel = new Channel();
        void Hear(SimpleEvent? heard) => told.Add("heard");
        channel.RegisterEvent(1, Hear);
        channel.RegisterSingleEvent(1, Hear);
        channel.DispatchEvent(1);
        Assert.Single(channel.EventList[1]);
        channel.UnregisterEvent(1, Hear);
        Assert.Empty(channel.EventList);
        channel.UnregisterEvent(1, Hear);
        // The two registrations give two changes, the dispatch gives "heard" and then "call", and
        // the first removal gives the last change. Registering Hear again through
        // RegisterSingleEvent adds no second entry, and removing an absent listener reports
        // nothing.
        Assert.Equal(["change", "change", "heard", "call", "change"], told);
    }

    [Fact]
    public void A_machine_leaves_one_state_for_another()
    {
        StateMachine machine = Scene.Create("Machine").Add<StateMachine>();
        BehaviourState awake = new(() => told.Add("wakes"), () => told.Add("plays"), () => told.Add("rests"));
        machine.ChangeState(awake);
        // Changing to the state that is already current must not wake it again. Only the later
        // change to null makes it rest, and from then on a step no longer plays it.
        machine.ChangeState(awake);
        Stage.Step();
        machine.ChangeState(null);
        Stage.Step();
        Assert.Equal(["wakes", "plays", "rests"], told);
    }

    [Fact]
    public void Event_slots_call_plain_listeners_first_and_newcomers_too()
    {
        var slot = new EventSlot<int>();
        slot.Trigger(0);
        slot.AddListener(value => told.Add($"{value}"));
        slot.AddListener(() =>
        {
            told.Add("plain");
            // The count is 1 only just after the first word, so the newcomer is added once. It is
            // still called in the running trigger, ahead of the listener that takes a value,
            // although that one was added first.
            if (told.Count == 1)
            {
                slot.AddListener(() => told.Add("new"));
            }
        });
        slot.Trigger(5);
        Assert.Equal(["plain", "new", "5"], told);
    }
}
