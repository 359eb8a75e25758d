/*
 * Builds the console as a tree of scene objects in code and hands its parts to a ConsoleView,
 * which does the work at run time. Make creates the canvas, the panel, the input line and the two
 * corner buttons, and returns the root with the panel closed. Child places an object by fractions
 * of its parent, Text and Corner build on it, and offsets in units then correct the edges. The
 * view must exist before the buttons, because each click is bound to it.
 */
using System.Numerics;
using Bravonauts.App;

namespace Bravonauts.Content;

/// <summary>The developers' console: a small button in the corner, and a dark panel over the upper half of the screen.</summary>
public static class ConsoleTemplate
{
    private const int AboveAll = 200;
    /// <summary>
    /// Used twice: as the height of the input line, and as the lower edge of the output, which
    /// therefore ends just where the line begins.
    /// </summary>
    private const float LineHeight = 44;

    /// <summary>
    /// The input line lies on the panel and has this colour too, so it looks darker: two layers of
    /// 0.8 leave 0.2 * 0.2 = 0.04 of the background.
    /// </summary>
    private static readonly Color Dark = new(0, 0, 0, 0.8f);

    public static SceneObject Make()
    {
        var root = new SceneObject("ConsoleUI");
        root.AddCanvas(AboveAll);
        SceneObject switched = Child("DebugConsole", root, Vector2.Zero, Vector2.One);
        // Reaches from 40 percent of the height up to the top edge, so 60 percent of the screen is
        // covered.
        SceneObject panel = Child("Panel", switched, new Vector2(0, 0.4f), Vector2.One);
        panel.Add<Image>(image => image.color = Dark);
        SceneObject line = Child("Input", panel, Vector2.Zero, Vector2.UnitX);
        // Both anchors of the line are on the panel's bottom edge, which alone would make it zero
        // high; this offset gives it its height.
        line.Get<UIRect>()!.OffsetMax = new Vector2(0, LineHeight);
        line.Add<Image>(image => image.color = Dark);

        // The view sits on the root and not on the panel, so that it isn't switched off together
        // with the panel.
        ConsoleView view = root.Add<ConsoleView>();
        view.consoleView = panel;
        view.output = Text("Output", panel, Alignment.BottomLeft);
        // Replaces the offset set by Text: the same 10 units on the left, but raised by the input
        // line.
        view.output.Box.OffsetMin = new Vector2(10, LineHeight);

        // What is too much runs out of the screen at the top: the newest lines count.
        view.output.style.cutsAtBottom = false;
        // Has the same box, font size and alignment as the typed text below, so that the pale
        // completion lines up with what has been typed.
        view.autofillPreview = Text("Completion", line, Alignment.MiddleLeft);
        view.autofillPreview.color = new Color(1, 1, 1, 0.4f);
        view.input = line.Add<InputField>();
        view.input.label = Text("Typed", line, Alignment.MiddleLeft);
        // Hangs beside the panel and not inside it. Otherwise it would vanish with the closed
        // panel and nothing here could open the console again.
        view.showButton = Corner("Open", ">", switched, view, static console => console.ShowConsoleView());
        Corner("Close", "x", panel, view, static console => console.HideConsoleView());
        panel.SetActive(false);
        return root;
    }

    /// <summary>
    /// Takes two corners as fractions of the parent, with y growing upwards. Where both are the
    /// same the object has no size until the caller sets an offset.
    /// </summary>
    private static SceneObject Child(string name, SceneObject parent, Vector2 from, Vector2 to)
    {
        var child = new SceneObject(name, parent.Transform) { Layer = Layers.UI };
        child.Add<UIRect>().Stretch(from, to);
        return child;
    }

    private static Label Text(string name, SceneObject parent, Alignment alignment)
    {
        Label label = Child(name, parent, Vector2.Zero, Vector2.One).Add<Label>();
        label.style.fontSize = 22;
        label.style.alignment = alignment;
        label.Box.OffsetMin = new Vector2(10, 0);
        return label;
    }

    /// <summary>
    /// Both anchors are the parent's upper right corner, so the offset of -60 makes a square of 60
    /// units that reaches inwards. The view is passed along with the operation, which lets the
    /// callers use static lambdas.
    /// </summary>
    private static SceneObject Corner(string name, string sign, SceneObject parent, ConsoleView view, Action<ConsoleView> operation)
    {
        SceneObject corner = Child(name, parent, Vector2.One, Vector2.One);
        corner.Get<UIRect>()!.OffsetMin = new Vector2(-60, -60);
        corner.Add<Image>(image => image.color = Dark);
        Text("Sign", corner, Alignment.MiddleCenter).text = sign;
        corner.Add<Button>().onClick.Call(view, operation);
        return corner;
    }
}
