/*
 * Builds one tuning board and shares its rows and buttons between a ThuddBalanceCoreUI on the
 * board's own object and the plinth creator that the game holds. It only fills their fields, so
 * the game must be set up first.
 */
namespace Bravonauts.Places.ValorixAcademy;

/// <summary>The sliders of <see cref="ThuddBalanceCoreUI"/>. The console's command "balance" shows and hides them.</summary>
internal static class BalancePanel
{
    public static void AddTo(Scene scene, ThuddBalancesActivity game)
    {
        // Eight stands for the six sliders and two buttons added below; a further row needs a new
        // count.
        var board = new TuningPanel(scene, "balance", rows: 8);
        // Set in BalanceScene.AddGame, which therefore has to run before this.
        ThuddBalancePlinthCreator plinth = game.plinthCreator!;
        board.SceneObject.Add<ThuddBalanceCoreUI>(panel =>
        {
            (panel.activity, panel.brickSpawner) = (game, game.brickSpawnerObject);
            (panel.brickAmountText, panel.brickAmountSlider) = board.AddRow("Number of Bricks", 1, 20, 6);
            (panel.progressionText, panel.progressionSlider) = board.AddRow("Progression", 0, 10, 0);
            (panel.rotationFactorText, panel.rotationFactorSlider) = board.AddRow("Rotation Factor", 0, 1, game.tiltFactor);
            (panel.criticalRotationText, panel.criticalRotationSlider) = board.AddRow("Critical Rotation", 5, 45, game.criticalRotationAngle);
            panel.fullResetButton = board.AddButton("Full Reset");
        });
        (plinth.brickPartsText, plinth.brickPartsSlider) = board.AddRow("Plinth Size", 1, 5, 3);
        (plinth.plinthOffsetText, plinth.plinthOffsetSlider) = board.AddRow("Plinth Offset", -1, 1, 0);
        plinth.plinthCreationButton = board.AddButton("Create Plinth");
    }
}
