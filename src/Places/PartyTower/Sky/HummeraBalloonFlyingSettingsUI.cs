using System.Globalization;
using Bravonauts.Behaviours;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// For grown-ups who tune how somebody flies: how fast, and how softly in turns. It changes what all who fly like that have in common, so it
/// also holds in other places. The console's command "flight" shows and hides the sliders.
/// </summary>
public sealed class HummeraBalloonFlyingSettingsUI : Component
{
    [Required] public FlySettingsSo? testSettings;
    [Required] public Slider? speedSlider;
    [Required] public Slider? turnSmoothingSlider;
    [Required] public Label? speedValue;
    [Required] public Label? turnSmoothingValue;

    public static void AddTo(Scene scene, FlySettingsSo settings)
    {
        var board = new TuningPanel(scene, "flight", rows: 2);
        board.SceneObject.Add<HummeraBalloonFlyingSettingsUI>(it =>
        {
            it.testSettings = settings;
            (it.speedValue, it.speedSlider) = board.AddRow("", 0, 20, settings.FlySettings.followSpeed, "Speed");
            (it.turnSmoothingValue, it.turnSmoothingSlider) = board.AddRow("", 0, 1, settings.FlySettings.turnSmoothing, "Turns");
        });
    }

    protected override void OnStart()
    {
        SetSpeed(speedSlider!.Value);
        SetTurnSmoothing(turnSmoothingSlider!.Value);
        Own(speedSlider.onChanged.Listen(SetSpeed));
        Own(turnSmoothingSlider.onChanged.Listen(SetTurnSmoothing));
    }

    private void SetSpeed(float value)
    {
        testSettings!.FlySettings.SetFollowSpeed(value);
        speedValue!.text = value.ToString("0", CultureInfo.InvariantCulture);
    }

    private void SetTurnSmoothing(float value)
    {
        testSettings!.FlySettings.SetTurnSmoothing(value);
        turnSmoothingValue!.text = value.ToString("0.00", CultureInfo.InvariantCulture);
    }
}
