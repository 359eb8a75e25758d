/*
 * Checks that a message logged on another thread reaches only the stage from which that thread was
 * started, once that stage steps or is disposed.
 */
namespace Engine.Tests.Diagnostics;

public sealed class LogTests : StageTest
{
    [Fact]
    public void Other_threads_report_to_the_stage_that_started_them()
    {
        List<string> heardElsewhere = [];
        var elsewhere = new Thread(() =>
        {
            using var other = new Stage();
            using IDisposable listening = Log.Listen(message => heardElsewhere.Add(message.Text));
            LogFromThread("theirs");
            other.Step();
            LogFromThread("theirs, just before the end");
            // Disposed while the listener still listens: at the end of the scope the listener,
            // declared last, would go first and miss the second message.
            other.Dispose();
        });
        elsewhere.Start();
        elsewhere.Join();
        LogFromThread("ours");
        // "ours" is logged by now but waits for the next step.
        Assert.Empty(Messages);

        Stage.Step();
        Assert.Equal(["ours"], Messages.Select(message => message.Text));
        Assert.Equal(["theirs", "theirs, just before the end"], heardElsewhere);
    }

    private static void LogFromThread(string text)
    {
        var thread = new Thread(() => Log.Info(text));
        thread.Start();
        thread.Join();
    }
}
