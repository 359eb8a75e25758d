using Quillory.Core;
using R3;

namespace Bravonauts.App;

public enum BugReportResult
{
    Success,
    Failure,
}

public interface IBugReportService
{
    bool IsServiceActive { get; }

    /// <summary>What a parent tells the support to find the report.</summary>
    string UUID { get; }

    /// <summary>Sends the log and emits once how it went; ends with an error when it can't be sent.</summary>
    Observable<BugReportResult> BugReportStream();
}

/// <summary>What the parents' pages use to send the log to the support.</summary>
public sealed class BugReportService : Component, IInstaller, IBugReportService
{
    public bool IsServiceActive => IsActive();

    public string UUID => ServiceContainer.GetService<IFileSystemService>()?.Uuid ?? "";

    public void Install(Container container) => container.Bind<IBugReportService>(this);

    public Observable<BugReportResult> BugReportStream() =>
        IsServiceActive && UUID.Length > 0
            ? ServiceContainer.GetService<IFileSystemService>()!.UploadBugReport()
            .Select(isSent => isSent ? BugReportResult.Success : BugReportResult.Failure)
            : Observable.Return(BugReportResult.Failure);

    internal static bool IsActive()
    {
        if (ServiceContainer.GetService<IFileSystemService>() is not { } service)
        {
            Log.Info("IFileSystemService does not exists as a service");
            return false;
        }

        if (!service.IsEnabled)
        {
            Log.Info("IFileSystemService is disabled from application");
        }

        return service.IsEnabled;
    }
}
