/*
 * Fills a console row with a message's level and text, and swaps characters that a font can't draw
 * for a visible sign. The text helper is shared with the console's detailed view.
 */
namespace Quillory.DebugWindow;

/// <summary>A message's row: a tap shows it in full.</summary>
public sealed class LogMessageUI : Component
{
    public Color infoColor = Color.White;
    public Color warningColor = Color.Yellow;
    public Color errorColor = Color.Red;
    [Required] public Label logLevelLabel = null!;
    [Required] public Label logMessageLabel = null!;
    [Required] public Button button = null!;

    public LogMessage LogMessage { get; private set; }

    public void SetContent(LogMessage message, Action onClick)
    {
        LogMessage = message;
        // Without this, a row that is filled again would also run the action of its former
        // message.
        button.onClick.RemoveAllListeners();
        button.onClick.Listen(onClick);
        logLevelLabel.text = $"[{message.Level}]";
        logLevelLabel.color = message.IsErrorType ? errorColor : message.Level == LogLevel.Warning ? warningColor : infoColor;
        logMessageLabel.text = UiUtilities.GetValidStringForFont(logMessageLabel.style.font, message.Text);
    }
}

public static class UiUtilities
{
    private const char Unknown = '□';

    /// <summary>Shows a square for each character that the font itself lacks.</summary>
    public static string GetValidStringForFont(Font font, string text)
    {
        // Text that needs no change is returned as it is. Otherwise the length stays the same, as
        // one character replaces one.
        return text.All(CanBeShown) ? text : string.Concat(text.Select(character => CanBeShown(character) ? character : Unknown));

        // White space passes unasked, so that line breaks and tabs don't turn into squares when
        // the font has no glyph for them.
        bool CanBeShown(char character) => char.IsWhiteSpace(character) || font.Has(character);
    }
}
