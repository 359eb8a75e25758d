using System.Numerics;
using Bravonauts.App;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>A board of sliders for grown-ups who try values out while a scene runs. A command of the console shows and hides it.</summary>
public sealed class TuningPanel
{
    /// <summary>Many rows are lower, so that all are on the screen.</summary>
    private const float HighestRow = 92;
    private const float Height = 1060;
    private const float Width = 620;

    private readonly Canvas canvas;
    private readonly Image board;
    private readonly float rowHeight;
    private int row;

    /// <param name="rows">How many it has room for.</param>
    public TuningPanel(Scene scene, string command, int rows)
    {
        rowHeight = MathF.Min(HighestRow, Height / rows);
        canvas = scene.Create($"Panel {command}").AddCanvas(20);
        board = canvas.AddElement<Image>("Board", new Vector2(Width, rowHeight * rows), author: static it =>
        {
            it.color = Bright.Ink.WithAlpha(0.75f);
            it.Box.PinTo(Vector2.One);
        });
        canvas.SceneObject.SetActive(false);
        scene.Create($"Command {command}").Add<ShowsPanel>(it => (it.command, it.panel) = (command, canvas.SceneObject));
    }

    /// <summary>Sleeps until the panel is shown: for what listens to the sliders.</summary>
    public SceneObject SceneObject => canvas.SceneObject;

    /// <param name="caption">What its text says until somebody writes another.</param>
    /// <param name="name">Stands before the text and stays there.</param>
    public (Label Text, Slider Slider) AddRow(string caption, float lowest, float highest, float value, string name = "")
    {
        Vector2 place = NextPlace();
        Label text = AddLabel(board, caption, place + new Vector2(0, 20));
        if (name != "")
        {
            AddLabel(board, name, place + new Vector2(0, 20)).style.alignment = Alignment.MiddleLeft;
        }

        Image track = board.AddElement<Image>(caption, new Vector2(Width - 80, 14), place - new Vector2(0, 22),
            static it => it.color = Bright.Silver);
        Image knob = track.AddElement<Image>("Knob", new Vector2(26, 44), default, static it => it.color = Bright.Sun);
        return (text, track.SceneObject.Add<Slider>(it =>
        {
            it.handle = knob.Box;
            it.lowest = lowest;
            it.highest = highest;
            it.Value = value;
        }));
    }

    public Button AddButton(string caption)
    {
        Image face = board.AddElement<Image>(caption, new Vector2(Width - 80, rowHeight - 20), NextPlace(), static it => it.color = Bright.Teal);
        AddLabel(face, caption, default);
        return face.SceneObject.Add<Button>();
    }

    private static Label AddLabel(Component parent, string text, Vector2 at) => parent.AddElement<Label>(text, new Vector2(Width - 80, 44), at, it =>
        (it.text, it.color, it.style) = (text, Color.White, new TextStyle { fontSize = 32, alignment = Alignment.MiddleCenter }));

    private Vector2 NextPlace() => new(0, board.Box.SizeDelta.Y / 2 - (row++ + 0.5f) * rowHeight);
}

/// <summary>Lets a developer open a panel from the console.</summary>
internal sealed class ShowsPanel : Component
{
    public string command = "";
    [Required] public SceneObject? panel;

    protected override void OnStart() => ConsoleView.RegisterCommand(command, _ => panel!.SetActive(!panel.ActiveInHierarchy));

    protected override void OnDestroy() => ConsoleView.ForgetCommand(command);
}
