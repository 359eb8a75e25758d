/*
 * Copies a picture into another row by row, four bytes to a pixel; the part must fit inside, since
 * a row that is too wide would run on into the next line.
 */
using Engine.Desktop;

namespace Sheets;

internal static class Pasting
{
    /// <summary>Lays a smaller picture onto this one.</summary>
    public static void Paste(this Picture sheet, Picture part, int left, int top)
    {
        for (int y = 0; y < part.Height; y++)
        {
            part.Pixels.AsSpan(y * part.Width * 4, part.Width * 4).CopyTo(sheet.Pixels.AsSpan(((top + y) * sheet.Width + left) * 4));
        }
    }
}
