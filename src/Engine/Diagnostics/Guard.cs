using System.Numerics;

namespace Engine;

/// <summary>Keeps one part's fault from stopping the others.</summary>
public static class Guard
{
    /// <summary>Runs the action; an exception is logged with its place and costs this action only.</summary>
    public static bool Run(Action action, object? place = null)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, place);
            return false;
        }
    }

    /// <summary>The same for what is done all the time: an action that catches nothing leaves no garbage.</summary>
    public static bool Run<T>(T place, Action<T> action)
        where T : class
    {
        try
        {
            action(place);
            return true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, place);
            return false;
        }
    }

    /// <summary>Disposes something in the same way.</summary>
    public static void Dispose(IDisposable owned, object? place = null)
    {
        try
        {
            owned.Dispose();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, place);
        }
    }

    /// <summary>A place that is no number would spread through all that hangs on it.</summary>
    internal static bool IsFinite(Vector3 value) => float.IsFinite(value.X + value.Y + value.Z);
}
