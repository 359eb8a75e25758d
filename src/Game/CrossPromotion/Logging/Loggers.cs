namespace Quillory.Crosspromo.Logging;

/// <summary>From the gravest on. A logger writes what is at least as grave as its own level.</summary>
public enum LoggingLevel
{
    Critical,
    Error,
    Warning,
    Info,
    Debug,
    None,
}

/// <summary>The promotion tells more about itself than the rest of the app, but only to those who ask.</summary>
public interface ILogger
{
    LoggingLevel LoggingLevel { get; }

    /// <param name="context">The object of a scene that the message is about.</param>
    void Log(LoggingLevel level, string message, object? context = null);
}

/// <summary>Writes to the app's log.</summary>
public sealed class ConsoleLogger(LoggingLevel loggingLevel) : ILogger
{
    public LoggingLevel LoggingLevel => loggingLevel;

    public void Log(LoggingLevel level, string message, object? context = null)
    {
        if (level > loggingLevel)
        {
            return;
        }

        string text = $"[{level}]{message}{(context is IDestroyable ? $" in {context}" : "")}";
        Action<string> write = level switch
        {
            LoggingLevel.Critical or LoggingLevel.Error => Engine.Log.Error,
            LoggingLevel.Warning => Engine.Log.Warning,
            _ => Engine.Log.Info,
        };
        write(text);
    }
}

public sealed class LoggerTagDecoratorLogger(ILogger decoratee, string tag) : ILogger
{
    public LoggingLevel LoggingLevel => decoratee.LoggingLevel;

    public void Log(LoggingLevel level, string message, object? context = null) => decoratee.Log(level, $"[{tag}]{message}", context);
}

public sealed class NullLogger : ILogger
{
    public LoggingLevel LoggingLevel => LoggingLevel.None;

    public void Log(LoggingLevel level, string message, object? context = null)
    {
    }
}

public static class ILoggerExtensionsLogger
{
    extension(ILogger logger)
    {
        /// <summary>Whose messages begin with this, in square brackets.</summary>
        public ILogger AddTag(string tag) => logger.LoggingLevel == LoggingLevel.None ? logger : new LoggerTagDecoratorLogger(logger, tag);

        public void LogCritical(string message, object? context = null) => logger.Log(LoggingLevel.Critical, message, context);

        public void LogError(string message, object? context = null) => logger.Log(LoggingLevel.Error, message, context);

        public void LogWarning(string message) => logger.Log(LoggingLevel.Warning, message);

        public void LogInfo(string message) => logger.Log(LoggingLevel.Info, message);

        public void LogDebug(string message) => logger.Log(LoggingLevel.Debug, message);
    }
}
