using System.Globalization;
using System.Numerics;
using AgeGate;
using R3;

namespace Bravonauts.App;

/// <summary>Asks for a year of birth on a number pad. Three years that no adult is born in close it.</summary>
public sealed class AgeGate : Component
{
    private const int MINIMUM_AGE = 18;
    private const int HighestAge = 99;
    private const int Digits = 4;
    private const int Attempts = 3;

    /// <summary>Lets the last digit be seen before the gate opens.</summary>
    private const float SecondsBeforeSuccess = 0.25f;
    private const float SecondsToShake = 0.5f;
    private const float ShakeWidth = 150;

    /// <summary>All that is seen.</summary>
    [Required] public SceneObject ageGateUI = null!;

    /// <summary>The part that shakes after a wrong year.</summary>
    [Required] public Transform ageGatePanel = null!;
    [Required] public Label yearInputText = null!;
    [Required] public Label titleText = null!;
    [Required] public Label instructionText = null!;

    /// <summary>Says what lies behind the gate.</summary>
    [Required] public Label finePrintText = null!;
    [Required] public Image numberPanelBG = null!;

    private Action? onAgeGateSuccess;
    private Action? onAgeGateFailure;
    private string yearInput = "";
    private int attemptsRemaining;

    /// <summary>What follows on a whole year, after a moment.</summary>
    private IDisposable? pending;

    public void Show(Action success, Action failure, string purpose = "")
    {
        (onAgeGateSuccess, onAgeGateFailure) = (success, failure);
        attemptsRemaining = Attempts;
        finePrintText.text = purpose;
        Clear();
        ageGateUI.SetActive(true);
    }

    public void SetProperties(GateProperties properties)
    {
        yearInputText.color = properties.DashColor;
        titleText.color = instructionText.color = properties.TextColor;
        finePrintText.color = properties.FinePrintColor;
        numberPanelBG.color = properties.GradientTopColor;
    }

    public void AddNumber(int number)
    {
        if (yearInput.Length == Digits)
        {
            return;
        }

        yearInput += number.ToString(CultureInfo.InvariantCulture)[0];
        ShowYear();
        if (yearInput.Length == Digits)
        {
            Check(int.Parse(yearInput, CultureInfo.InvariantCulture));
        }
    }

    public void DeleteNumber()
    {
        pending?.Dispose();
        if (yearInput.Length > 0)
        {
            yearInput = yearInput[..^1];
            ShowYear();
        }
    }

    public void CloseAgeGateWithError() => Close(onAgeGateFailure);

    protected override void OnUpdate()
    {
        Keyboard keyboard = Stage.Get<Keyboard>();
        if (!keyboard.AnyWentDown || !ageGateUI.ActiveInHierarchy)
        {
            return;
        }

        for (int number = 0; number <= 9; number++)
        {
            if (keyboard.WentDown(Key.Digit0 + number))
            {
                AddNumber(number);
            }
        }

        if (keyboard.WentDown(Key.Backspace))
        {
            DeleteNumber();
        }
    }

    private void Check(int year)
    {
        int age = DateTime.Now.Year - year;
        if (age is >= MINIMUM_AGE and <= HighestAge)
        {
            Await(SecondsBeforeSuccess, () => Close(onAgeGateSuccess));
            return;
        }

        attemptsRemaining--;
        if (attemptsRemaining <= 0)
        {
            Close(onAgeGateFailure);
            return;
        }

        ageGatePanel.CompleteTweens();
        ageGatePanel.PunchPosition(new Vector3(ShakeWidth, 0, 0), SecondsToShake).Clock(TweenClock.Real);
        Await(SecondsToShake, Clear);
    }

    private void Await(float seconds, Action action) => Own(pending = After.RealSeconds(seconds).Subscribe(_ => action()));

    private void Clear()
    {
        pending?.Dispose();
        yearInput = "";
        ShowYear();
    }

    private void ShowYear() => yearInputText.text = string.Join(' ', yearInput.PadRight(Digits, '_').ToCharArray());

    private void Close(Action? answer)
    {
        pending?.Dispose();
        ageGateUI.SetActive(false);
        answer?.Invoke();
    }
}
