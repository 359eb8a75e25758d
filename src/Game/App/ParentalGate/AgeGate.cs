/*
 * Runs a number pad that takes a four-digit year of birth and answers through one of the two
 * callbacks given to Show. Digits arrive through AddNumber, which OnUpdate also calls for the
 * keyboard, and the fourth one starts Check. A fitting year closes the gate with success after a
 * moment; a wrong one costs a try and is cleared after a shake, until the tries run out and the
 * gate closes with failure. Delayed steps wait in pending, and Close drops them before it answers.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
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

    /// <summary>A clock that shows an earlier one has lost its battery.</summary>
    private const int EarliestYear = 2020;

    /// <summary>
    /// Single throws if the assembly has no "Year" entry or more than one, and the type then can't
    /// be initialized.
    /// </summary>
    private static readonly int ProgramYear = int.Parse(
        typeof(AgeGate).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(static it => it.Key == "Year").Value!,
        CultureInfo.InvariantCulture);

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

    /// <summary>What follows on whole years, after a moment and whatever is pressed meanwhile.</summary>
    private readonly CompositeDisposable pending = [];

    private Action? onAgeGateSuccess;
    private Action? onAgeGateFailure;
    private string yearInput = "";
    private int attemptsRemaining;

    /// <summary>
    /// A clock set to 1970 gives ProgramYear; one that says 2020 or later is taken at its word.
    /// </summary>
    private int Year => Stage.Get<Device>().Clock().Year is var year and >= EarliestYear ? year : ProgramYear;

    public void Show(Action success, Action failure, string purpose = "")
    {
        (onAgeGateSuccess, onAgeGateFailure) = (success, failure);
        finePrintText.text = purpose;
        attemptsRemaining = Attempts;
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

        // Takes just the first character, so one call fills one place. Callers pass 0 to 9.
        yearInput += number.ToString(CultureInfo.InvariantCulture)[0];
        ShowYear();
        if (yearInput.Length == Digits)
        {
            Check(int.Parse(yearInput, CultureInfo.InvariantCulture));
        }
    }

    public void DeleteNumber()
    {
        if (yearInput.Length > 0)
        {
            yearInput = yearInput[..^1];
            ShowYear();
        }
    }

    public void CloseAgeGateWithError() => Close(onAgeGateFailure);

    protected override void OnWake() => Own(pending);

    protected override void OnUpdate()
    {
        if (!ageGateUI.ActiveInHierarchy)
        {
            return;
        }

        foreach (Key key in Stage.Get<Keyboard>().Presses)
        {
            if (key is >= Key.Digit0 and <= Key.Digit9)
            {
                // The subtraction gives the digit because the keys from Digit0 to Digit9 follow
                // one another: Digit7 gives 7.
                AddNumber(key - Key.Digit0);
            }
            else if (key == Key.Backspace)
            {
                DeleteNumber();
            }
        }
    }

    private void Check(int year)
    {
        // Months play no part. In 2024 the years 1925 to 2006 pass; 2007 gives 17 and fails, and a
        // year still to come gives a negative number and fails too.
        if (Year - year is >= MINIMUM_AGE and <= HighestAge)
        {
            Await(SecondsBeforeSuccess, () => Close(onAgeGateSuccess));
            return;
        }

        // The count goes from 3 to 2, 1 and 0, so the third wrong year closes the gate at once,
        // without a shake.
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

    private void Await(float seconds, Action action) => pending.Add(After.RealSeconds(seconds).Subscribe(_ => action()));

    private void Clear()
    {
        yearInput = "";
        ShowYear();
    }

    /// <summary>
    /// Fills the places still open with underscores and sets blanks between them: "19" shows as "1
    /// 9 _ _".
    /// </summary>
    private void ShowYear() => yearInputText.text = string.Join(' ', yearInput.PadRight(Digits, '_').ToCharArray());

    private void Close(Action? answer)
    {
        // Clear drops the waiting timers but leaves pending fit for the next round, which Dispose
        // would not. The gate is hidden before the answer runs, because the answer may call Show
        // again and would otherwise see its gate vanish.
        pending.Clear();
        ageGateUI.SetActive(false);
        answer?.Invoke();
    }
}
