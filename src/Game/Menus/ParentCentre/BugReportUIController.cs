/*
 * Lets a parent open a panel, send the log from it and read how that went. OnStart decides from
 * the service's state whether the opening button is there and wires all three buttons. A tap on
 * the send button runs Send, which turns a failure into an ordinary result; Tell closes the panel
 * and shows the fitting message, and once that is answered Finish takes the opening button away
 * after a success.
 */
using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

/// <summary>Offers parents to send the app's log to the support, once it can be sent and until it was.</summary>
public sealed class BugReportUIController : UIControllerBase
{
    private const float FadeSeconds = 0.2f;

    /// <summary>Asks once more before anything is sent.</summary>
    [Required] public UIPanel? modalView;
    [Required] public Label? uuidText;
    [Required] public Button? showBugReportButton;
    [Required] public Button? sendBugReportButton;
    [Required] public Button? hideBugReportButton;

    /// <summary>For <see cref="IErrorMessageUIController"/>.</summary>
    [Required] public SceneObject? bugReportSucceededMessage;

    /// <inheritdoc cref="bugReportSucceededMessage"/>
    [Required] public SceneObject? bugReportFailedMessage;

    [Inject]
    private readonly IBugReportService bugReportService = null!;

    /// <summary>
    /// Lives only as long as this component, so a new one offers the report again.
    /// </summary>
    private bool bugReportSent;

    public bool HasUUID() => bugReportService.UUID.Length > 0;

    public bool ShouldShowBugReportButton()
    {
        bool isActive = bugReportService.IsServiceActive;
        Log.Info($"Bug Report Service Active: {isActive}");
        return isActive && !bugReportSent && HasUUID();
    }

    protected override void OnStart()
    {
        uuidText!.text = bugReportService.UUID;
        uuidText.SceneObject.SetActive(HasUUID());
        showBugReportButton!.SceneObject.SetActive(ShouldShowBugReportButton());
        showBugReportButton.Clicked.Subscribe(_ => ShowPanel(true)).AddTo(this);
        hideBugReportButton!.Clicked.Subscribe(_ => ShowPanel(false)).AddTo(this);
        // Concat queues the taps: a second one begins to send only when the message of the first
        // has been answered.
        sendBugReportButton!.Clicked.Select(_ => Send()).Concat().Subscribe(Finish).AddTo(this);
    }

    /// <summary>
    /// Catch stands before SelectMany so that a failed send also reaches Tell, and doesn't end the
    /// subscription to the button. The half second keeps the failure from showing at once.
    /// </summary>
    private Observable<BugReportResult> Send() => Cold.Defer(bugReportService.BugReportStream)
        .Catch<BugReportResult, Exception>(_ => After.Seconds(0.5f).Select(static _ => BugReportResult.Failure))
        .SelectMany(Tell);

    /// <summary>Goes on when the parent has read it.</summary>
    private Observable<BugReportResult> Tell(BugReportResult result)
    {
        ShowPanel(false);
        SceneObject message = result == BugReportResult.Success ? bugReportSucceededMessage! : bugReportFailedMessage!;
        return ErrorMessageController!.ErrorMessageObservable(message).Select(_ => result);
    }

    private void Finish(BugReportResult result)
    {
        // After a failure the opening button stays, so the parent can try again.
        if (result == BugReportResult.Success)
        {
            bugReportSent = true;
            showBugReportButton!.SceneObject.SetActive(false);
        }
    }

    private void ShowPanel(bool shows)
    {
        if (shows)
        {
            modalView!.FadeIn(FadeSeconds);
        }
        else
        {
            modalView!.FadeOut(FadeSeconds);
        }

        modalView.SetActive(shows);
    }
}
