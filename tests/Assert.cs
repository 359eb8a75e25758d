/*
 * Puts the tested expression into the message of a failed True or False, by way of Says, and
 * leaves the other assertions to xUnit.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

/// <summary>What xUnit asserts. A condition that fails says in the test's own words what didn't come true.</summary>
public abstract class Assert : Xunit.Assert
{
    /// <summary>
    /// The compiler fills in what with the source text of the condition, so callers pass at most a
    /// message. The text is built only on failure.
    /// </summary>
    public static void True([DoesNotReturnIf(false)] bool condition, string? message = null,
        [CallerArgumentExpression(nameof(condition))] string what = "") =>
        Xunit.Assert.True(condition, condition ? null : Says("Should be true", what, message));

    public static void False([DoesNotReturnIf(true)] bool condition, string? message = null,
        [CallerArgumentExpression(nameof(condition))] string what = "") =>
        Xunit.Assert.False(condition, condition ? Says("Should be false", what, message) : null);

    private static string Says(string wish, string what, string? message) => message == null ? $"{wish}: {what}" : $"{message}\n{wish}: {what}";
}
