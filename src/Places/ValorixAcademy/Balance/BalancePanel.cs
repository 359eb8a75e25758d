namespace Bravonauts.Places.ValorixAcademy;

/// <summary>The sliders of <see cref="ThuddBalanceCoreUI"/>. The console's command "balance" shows and hides them.</summary>
internal static class BalancePanel
{
    private const float RowHeight = 92;

    private static readonly Vector2 Size = new(620, RowHeight * 8);

    public static void AddTo(Scene scene, ThuddBalancesActivity game)
    {
        Canvas canvas = scene.Create("Balance panel").AddCanvas(20);
        Image board = canvas.AddElement<Image>("Board", Size, author: it =>
        {
            it.color = Bright.Ink.WithAlpha(0.75f);
            (it.Box.AnchorMin, it.Box.AnchorMax, it.Box.Pivot) = (Vector2.One, Vector2.One, Vector2.One);
        });
        ThuddBalancePlinthCreator plinth = game.plinthCreator!;
        int row = 0;
        canvas.SceneObject.Add<ThuddBalanceCoreUI>(panel =>
        {
            (panel.activity, panel.brickSpawner) = (game, game.brickSpawnerObject);
            (panel.brickAmountText, panel.brickAmountSlider) = AddRow("Number of Bricks", 1, 20, 6);
            (panel.progressionText, panel.progressionSlider) = AddRow("Progression", 0, 10, 0);
            (panel.rotationFactorText, panel.rotationFactorSlider) = AddRow("Rotation Factor", 0, 1, game.tiltFactor);
            (panel.criticalRotationText, panel.criticalRotationSlider) = AddRow("Critical Rotation", 5, 45, game.criticalRotationAngle);
            panel.fullResetButton = AddButton("Full Reset");
        });
        (plinth.brickPartsText, plinth.brickPartsSlider) = AddRow("Plinth Size", 1, 5, 3);
        (plinth.plinthOffsetText, plinth.plinthOffsetSlider) = AddRow("Plinth Offset", -1, 1, 0);
        plinth.plinthCreationButton = AddButton("Create Plinth");
        canvas.SceneObject.SetActive(false);
        scene.Create("Command for the panel").Add<ShowsPanel>(it => it.panel = canvas.SceneObject);

        (Label Text, Slider Slider) AddRow(string caption, float lowest, float highest, float value)
        {
            Vector2 place = Place();
            Label text = AddLabel(board, caption, place + new Vector2(0, 20));
            Image track = board.AddElement<Image>(caption, new Vector2(Size.X - 80, 14), place - new Vector2(0, 22), static it => it.color = Bright.Silver);
            Image knob = track.AddElement<Image>("Knob", new Vector2(26, 44), default, static it => it.color = Bright.Sun);
            return (text, track.SceneObject.Add<Slider>(it => (it.handle, it.lowest, it.highest, it.Value) = (knob.Box, lowest, highest, value)));
        }

        Button AddButton(string caption)
        {
            Image face = board.AddElement<Image>(caption, new Vector2(Size.X - 80, RowHeight - 20), Place(), static it => it.color = Bright.Teal);
            AddLabel(face, caption, default);
            return face.SceneObject.Add<Button>();
        }

        Vector2 Place() => new(0, Size.Y / 2 - (row++ + 0.5f) * RowHeight);
    }

    private static Label AddLabel(Component parent, string text, Vector2 at) => parent.AddElement<Label>(text, new Vector2(Size.X - 80, 44), at, it =>
        (it.text, it.color, it.style) = (text, Color.White, new TextStyle { fontSize = 32, alignment = Alignment.MiddleCenter }));
}

/// <summary>Lets a developer open a panel from the console.</summary>
internal sealed class ShowsPanel : Component
{
    private const string Command = "balance";

    [Required] public SceneObject? panel;

    protected override void OnStart() => ConsoleView.RegisterCommand(Command, _ => panel!.SetActive(!panel.ActiveInHierarchy));

    protected override void OnDestroy() => ConsoleView.ForgetCommand(Command);
}
