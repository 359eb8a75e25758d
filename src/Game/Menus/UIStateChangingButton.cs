using Bravonauts.App;
using R3;
using UiViews;

namespace Bravonauts.Menus;

/// <summary>What comes and goes together. An object in both lists goes.</summary>
[Authored]
public sealed class ToggleObjectsVo
{
    public List<SceneObject?> EnableThese = [];
    public List<SceneObject?> DisableThese = [];

    public void Apply()
    {
        EnableThese.ForEach(static it => it?.SetActive(true));
        DisableThese.ForEach(static it => it?.SetActive(false));
    }
}

[Authored]
public sealed class ToggleOnStateChangeVo
{
    public UIState State;
    public ToggleObjectsVo? ToggleObjects;
}

/// <summary>Buttons that lead to another state of the menus, and out to the web; and what comes and goes with the states.</summary>
public sealed class UIStateChangingButton : UIControllerBase
{
    private const float SecondsBeforeLink = 0.15f;

    public List<Button> buttons = [];
    public SpecialButtons OnClickSpecialButton;

    /// <summary>None leaves the state as it is.</summary>
    public UIState OnClickNewState;

    /// <summary>Whether an adult has to open the way.</summary>
    public bool ageGateProtected;

    /// <summary>What lies behind that gate, if it has to be built first.</summary>
    public BuiltBehindGate? behindGate;

    /// <summary>Applied after <see cref="anyStateObjects"/>, over which they decide.</summary>
    public List<ToggleOnStateChangeVo?> onStateChangeObjects = [];

    /// <summary>Applied on every change.</summary>
    public List<ToggleObjectsVo?> anyStateObjects = [];

    [Inject(Optional = true)]
    private readonly IAgeGateService? ageGateService;

    private IDisposable? clicks;
    private bool isAsking;

    public void ButtonClicked()
    {
        if (UiStateMachine is { CurrentState: UIState.LoadingScene_InGame })
        {
            // On the way into a place, where no gate must wait for the child.
            return;
        }

        if (ageGateProtected && ageGateService != null)
        {
            isAsking = true;
            behindGate?.Prepare();
            ageGateService.ShowGate(answer =>
            {
                isAsking = false;
                if (answer == "success" && !IsDestroyed)
                {
                    GoOn();
                }
                else
                {
                    behindGate?.Leave();
                }
            });
        }
        else
        {
            GoOn();
        }
    }

    public void ButtonClicked_Legal(float delay) =>
        After.Seconds(delay).Subscribe(_ => OnClickSpecialButton.Open()).AddTo(this);

    public void OnStateChange(UIState newState)
    {
        if (isAsking && newState == UIState.LoadingScene_InGame)
        {
            // A place was tapped just before.
            AgeGateHandler.Instance.BackButton();
        }

        anyStateObjects.ForEach(static objects => objects?.Apply());
        foreach (ToggleOnStateChangeVo? change in onStateChangeObjects)
        {
            if (change?.State == newState)
            {
                change.ToggleObjects?.Apply();
            }
        }
    }

    protected override void OnWake() => UiStateMachine?.StateChanged.Subscribe(OnStateChange).AddTo(this);

    protected override void OnEnable() => clicks = buttons.AnyClicked().Subscribe(_ => ButtonClicked());

    protected override void OnDisable() => clicks?.Dispose();

    private void GoOn()
    {
        behindGate?.Enter();
        if (OnClickNewState != UIState.None)
        {
            UiStateMachine?.SetState(OnClickNewState);
        }

        ButtonClicked_Legal(SecondsBeforeLink);
    }
}
