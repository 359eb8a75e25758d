using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Something that can end while others still refer to it.</summary>
public interface IDestroyable
{
    /// <summary>True from the moment in which its end was asked for, though it goes on until the frame is over.</summary>
    bool IsDestroyed { get; }

    void Destroy();

    internal void FinishDestruction();
}

public static class Destroyables
{
    /// <summary>
    /// Whether there is something that has not been destroyed. Use it instead of a null test wherever an object
    /// may have ended, also when it is only known by an interface.
    /// </summary>
    public static bool Exists([NotNullWhen(true)] this object? candidate) =>
        candidate is IDestroyable destroyable ? !destroyable.IsDestroyed : candidate != null;

    /// <summary>The object itself, or null once it was destroyed: for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? OrNull<T>(this T? candidate) where T : class => candidate.Exists() ? candidate : null;
}
