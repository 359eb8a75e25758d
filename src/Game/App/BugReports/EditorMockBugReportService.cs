using R3;

namespace Bravonauts.App;

/// <summary>Stands in for the support while the parents' pages are worked on: every report arrives, after a moment.</summary>
public sealed class EditorMockBugReportService : Component, IInstaller, IBugReportService
{
    private const float SecondsToAnswer = 2;

    public bool IsServiceActive => BugReportService.IsActive();

    public string UUID => "XzpoMJVN_3607100413";

    public void Install(Container container) => container.Bind<IBugReportService>(this);

    public Observable<BugReportResult> BugReportStream() => After.Seconds(SecondsToAnswer).Select(static _ => BugReportResult.Success);
}
