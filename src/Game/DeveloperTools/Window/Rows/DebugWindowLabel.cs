/*
 * Shows one line of plain text, such as a group's title.
 */
namespace Quillory.DebugWindow;

public sealed class DebugWindowLabel : Component
{
    [Required] public Label label = null!;

    public void SetText(string text) => label.text = text;
}
