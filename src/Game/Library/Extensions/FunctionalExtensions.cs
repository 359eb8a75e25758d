namespace Bulka;

/// <summary>Steps in a chain of calls on any value.</summary>
public static class FunctionalExtensions
{
    public static TResult Map<T, TResult>(this T value, Func<T, TResult> function) => function(value);

    /// <summary>Acts only when the condition holds, and goes on with the value either way.</summary>
    public static T When<T>(this T value, Func<T, bool> condition, Action<T> action)
    {
        if (condition(value))
        {
            action(value);
        }

        return value;
    }

    public static T With<T>(this T value, Action<T> action)
    {
        action(value);
        return value;
    }
}
