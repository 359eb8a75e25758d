namespace Bravonauts.SceneServices;

public static class StringExtensions
{
    /// <summary>The text before the first <paramref name="stopAt"/>; empty if that is missing or stands at the very beginning.</summary>
    public static string GetUntilOrEmpty(this string? text, string stopAt) =>
        text?.IndexOf(stopAt, StringComparison.Ordinal) is > 0 and var end && !string.IsNullOrWhiteSpace(text) ? text[..end] : "";
}
