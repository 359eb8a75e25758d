/*
 * Lets sliders, labels and a button tune the balance game while it runs. OnStart fetches the
 * spawner before it attaches the handlers that rely on it. The number of bricks then goes to the
 * spawner, the tilt values go straight into fields of the activity, and the labels repeat what was
 * chosen.
 */
using System.Globalization;
using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>For grown-ups who tune the game while it runs. What rounds set themselves holds until the next one.</summary>
public sealed class ThuddBalanceCoreUI : Component
{
    [Required] public ThuddBalancesActivity? activity;

    /// <summary>Carries the <see cref="IBrickSpawner"/>.</summary>
    [Required] public SceneObject? brickSpawner;
    [Required] public Label? brickAmountText;
    [Required] public Slider? brickAmountSlider;
    [Required] public Label? progressionText;
    [Required] public Slider? progressionSlider;
    [Required] public Label? rotationFactorText;
    [Required] public Slider? rotationFactorSlider;
    [Required] public Label? criticalRotationText;
    [Required] public Slider? criticalRotationSlider;
    [Required] public Button? fullResetButton;

    private IBrickSpawner _spawner = null!;

    protected override void OnStart()
    {
        _spawner = brickSpawner!.Get<IBrickSpawner>()!;
        Own(brickAmountSlider!.onChanged.Listen(SetBrickAmount));
        Own(fullResetButton!.onClick.Listen(Reset));
        Own(progressionSlider!.onChanged.Listen(SetProgression));
        Own(rotationFactorSlider!.onChanged.Listen(SetRotationFactor));
        Own(criticalRotationSlider!.onChanged.Listen(SetCriticalRotation));
    }

    private void SetBrickAmount(float value)
    {
        // The cast cuts the fraction off, so 7.9 gives 7 bricks.
        _spawner.BricksAmount = (int)value;
        brickAmountText!.text = $"Number of Bricks: {(int)value}";
    }

    private void SetProgression(float value) => progressionText!.text = $"Progression: {(int)value}";

    private void SetRotationFactor(float value)
    {
        // UpdateBalance reads it, so the plinth keeps its angle until the number of built bricks
        // next changes.
        activity!.tiltFactor = value;
        rotationFactorText!.text = string.Create(CultureInfo.InvariantCulture, $"Rotation Factor: {value:0.00}");
    }

    private void SetCriticalRotation(float value)
    {
        // Compared at each physics step. nearCriticalRotationAngle does not move along: with 8
        // here and 10 there, ReactToRotation returns before it can add the stressed trait.
        activity!.criticalRotationAngle = (int)value;
        criticalRotationText!.text = $"Critical Rotation: {(int)value}";
    }

    private void Reset() => activity!.FullReset();
}
