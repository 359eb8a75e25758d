using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

/// <summary>Stands in for <see cref="BugReportUIController"/> where nobody takes reports: saves one, and says where.</summary>
public sealed class BugReportSaver : UIControllerBase
{
    /// <summary>Switched off where reports can be sent.</summary>
    [Required] public Button? saveButton;

    /// <summary>For <see cref="IErrorMessageUIController"/>.</summary>
    [Required] public SceneObject? savedMessage;

    /// <summary>Part of that message: reads where the file lies.</summary>
    [Required] public Label? place;

    /// <inheritdoc cref="savedMessage"/>
    [Required] public SceneObject? failedMessage;

    [Inject]
    private readonly IBugReportService bugReportService = null!;

    protected override void OnStart()
    {
        saveButton!.SceneObject.SetActive(!bugReportService.IsServiceActive || bugReportService.UUID.Length == 0);
        saveButton.Clicked.Subscribe(_ => Save()).AddTo(this);
    }

    private void Save()
    {
        string? path = SavedBugReport.Save();
        place!.text = path ?? "";
        ErrorMessageController!.ShowNonReactiveErrorMessage(path != null ? savedMessage! : failedMessage!);
    }
}
