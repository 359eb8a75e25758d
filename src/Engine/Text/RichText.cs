/*
 * Turns a source string into shown characters, each with the style in force where it stands. Read
 * walks the text once and passes what lies between angle brackets to Obey, which changes the
 * counters and the colour stack, or refuses.
 */
namespace Engine;

/// <summary>A character that is shown, where it stands in the source text, and what the tags around it say.</summary>
internal readonly record struct StyledCharacter(int Index, char Character, bool IsBold, bool IsItalic, Color? Color);

/// <summary>Reads the tags <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c> and <c>&lt;color=…&gt;</c>. Anything else in angle brackets is text.</summary>
internal static class RichText
{
    public static void Read(string text, in TextStyle style, List<StyledCharacter> characters)
    {
        bool isAllBold = style.fontStyle is FontStyle.Bold or FontStyle.BoldAndItalic;
        bool isAllItalic = style.fontStyle is FontStyle.Italic or FontStyle.BoldAndItalic;
        // Counters, not flags: after two nested bold tags, one closing tag still leaves the text
        // bold.
        int bold = 0;
        int italic = 0;
        Stack<Color>? colors = null;
        for (int i = 0; i < text.Length; i++)
        {
            int end = style.readsTags && text[i] == '<' ? text.IndexOf('>', i) : -1;
            if (end < 0 || !Obey(text.AsSpan(i + 1, end - i - 1), ref bold, ref italic, ref colors))
            {
                Color? color = colors is { Count: > 0 } ? colors.Peek() : null;
                // A refused tag adds only its '<', and reading goes on right behind it, so a real
                // tag further on is still found.
                characters.Add(new StyledCharacter(i, text[i], isAllBold || bold > 0, isAllItalic || italic > 0, color));
                continue;
            }

            i = end;
        }
    }

    private static bool Obey(ReadOnlySpan<char> tag, ref int bold, ref int italic, ref Stack<Color>? colors)
    {
        switch (tag)
        {
            case "b":
                bold++;
                return true;
            case "/b":
                bold--;
                return true;
            case "i":
                italic++;
                return true;
            case "/i":
                italic--;
                return true;
            case "/color":
                colors?.TryPop(out _);
                return true;
        }

        // Quotes around the colour are dropped. An unreadable colour returns false, so the tag is
        // shown as text.
        if (!tag.StartsWith("color=", StringComparison.Ordinal) || !ColorNames.TryRead(tag[6..].Trim('"').ToString(), out Color color))
        {
            return false;
        }

        (colors ??= []).Push(color);
        return true;
    }
}
