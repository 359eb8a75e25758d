using System.Numerics;

namespace Bulka;

public static class UIExtensions
{
    public static bool IsFullyVisible(this UIRect rectangle, Camera camera) => rectangle.NumCornersVisible(camera) == 4;

    public static bool IsPartiallyVisible(this UIRect rectangle, Camera camera) => rectangle.NumCornersVisible(camera) > 0;

    /// <summary>How many corners of an element that stands in the scene lie on the screen.</summary>
    public static int NumCornersVisible(this UIRect rectangle, Camera camera)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rectangle.GetWorldCorners(corners);
        int width = rectangle.Stage.Get<Screen>().Width;
        int visible = 0;
        foreach (Vector3 corner in corners)
        {
            Vector3 seen = camera.WorldToScreen(corner);
            visible += seen.X >= 0 && seen.X < width && seen.Y >= 0 && seen.Y < Screen.Height ? 1 : 0;
        }

        return visible;
    }

    /// <summary>The text as it is laid out now, line by line. A line break stays at the end of its line.</summary>
    public static string[] SplitLines(this Label label)
    {
        TextLayout layout = label.Layout;
        string[] lines = new string[layout.LineCount];
        int end = label.text.Length;
        for (int i = lines.Length - 1; i >= 0; i--)
        {
            lines[i] = label.text[layout.LineStart(i)..end];
            end = layout.LineStart(i);
        }

        return lines;
    }
}
