namespace Engine;

public enum LogLevel
{
    Info,
    Warning,
    Assert,
    Error,
    Exception,
}

public readonly record struct LogMessage(LogLevel Level, string Text, string StackTrace)
{
    /// <summary>Something went wrong, not just odd.</summary>
    public bool IsErrorType => Level is LogLevel.Error or LogLevel.Assert or LogLevel.Exception;

    public override string ToString() => $"{Level}: {Text}\n\n{StackTrace}";
}

/// <summary>
/// The engine's log. Listeners hear every message on the thread of the running stage, also those of tasks that it has started.
/// What nobody listens to goes to the console.
/// </summary>
public static class Log
{
    [ThreadStatic]
    private static List<Action<LogMessage>>? listeners;

    [ThreadStatic]
    private static bool isTelling;

    public static void Info(string text) => Write(new LogMessage(LogLevel.Info, text, ""));

    public static void Warning(string text) => Write(new LogMessage(LogLevel.Warning, text, ""));

    public static void Error(string text) => Write(new LogMessage(LogLevel.Error, text, Environment.StackTrace));

    public static void Assert(bool condition, string text)
    {
        if (!condition)
        {
            Write(new LogMessage(LogLevel.Assert, text, Environment.StackTrace));
        }
    }

    /// <summary>Reports an exception with the object in which it happened.</summary>
    public static void Exception(Exception exception, object? place = null)
    {
        string where = place == null ? "" : $" in {place}";
        Write(new LogMessage(LogLevel.Exception, $"{exception.GetType().Name}: {exception.Message}{where}", exception.ToString()));
    }

    public static IDisposable Listen(Action<LogMessage> listener)
    {
        (listeners ??= []).Add(listener);
        return R3.Disposable.Create(listener, static ended => listeners?.Remove(ended));
    }

    internal static void Write(LogMessage message)
    {
        if (LogInbox.TakeFromAfar(message))
        {
            return;
        }

        // What a listener logs itself would come back to it for ever.
        if (isTelling || listeners is not { Count: > 0 } listening)
        {
            Console.Error.WriteLine($"{message.Level}: {message.Text}");
            return;
        }

        isTelling = true;
        try
        {
            for (int i = 0; i < listening.Count; i++)
            {
                listening[i](message);
            }
        }
        finally
        {
            isTelling = false;
        }
    }
}
