/*
 * Shows the log history as rows and one chosen message in full. Messages from the history and from
 * its event wait in uiMessageQueue until OnLateUpdate turns them into rows, applies the filters
 * and drops rows that the history no longer holds. Scrolling is put off as well: wishes are noted
 * for each view, and one routine carries them out at the end of the frame.
 */
using System.Collections;
using System.Numerics;

namespace Quillory.DebugWindow;

/// <summary>The last messages of the log, a row for each; one of them in full.</summary>
public sealed class ConsoleUI : Component
{
    /// <summary>
    /// Normalized positions run from 1 at the top to 0 at the end.
    /// </summary>
    private static readonly Vector2 Top = Vector2.UnitY;
    private static readonly Vector2 End = Vector2.Zero;

    [Required] public ScrollView logScrollRect = null!;
    [Required] public ScrollView detailedViewScrollRect = null!;
    [Required] public LogMessageUI logMessageUIPrefab = null!;
    [Required] public Label detailLog = null!;

    /// <summary>Holds the rows, the oldest first.</summary>
    [Required] public UIRect logListParent = null!;

    private readonly Dictionary<ScrollView, Vector2> scrollRectNormalizedPositions = [];
    private readonly List<LogMessage> uiMessageQueue = [];
    private string detailedLogMessage = "";
    /// <summary>
    /// The routine that was started last; it may be over already.
    /// </summary>
    private Routine? scrolling;

    public bool ShowErrors { get; set; } = true;

    public bool ShowWarnings { get; set; } = true;

    public bool ShowInfos { get; set; } = true;

    public bool ScrollToEndOnLog { get; set; } = true;

    private static ILogHistory LogHistory => DebugServiceContainer.Instance.LogHistory;

    public void ScrollToTop() => ScrollToNormalizedPosition(logScrollRect, Top);

    public void ScrollToEnd() => ScrollToNormalizedPosition(logScrollRect, End);

    /// <summary>
    /// Has to be called after a Show property was changed, because the setters don't touch existing
    /// rows.
    /// </summary>
    public void UpdateForFilters()
    {
        foreach (Transform row in logListParent.Transform.Children)
        {
            UpdateMessageVisibility(row.SceneObject.Get<LogMessageUI>());
        }
    }

    public void CopyDetailedLogToClipboard() => Stage.Get<Device>().Clipboard = detailedLogMessage;

    public void CopyLogHistoryToClipboard() => Stage.Get<Device>().Clipboard = string.Concat(LogHistory);

    protected override void OnStart()
    {
        // Messages logged before the console was opened come from the history, later ones from the
        // event.
        uiMessageQueue.AddRange(LogHistory);
        Own(LogHistory.LogReceived.Listen(uiMessageQueue.Add));
        ScrollToEnd();
    }

    protected override void OnLateUpdate()
    {
        if (uiMessageQueue.Count == 0)
        {
            return;
        }

        // Must be measured before rows are added, since they move the end away. A view counts as
        // being at the end within a distance of 0.00001.
        bool scrolls = ScrollToEndOnLog || Vector2.DistanceSquared(logScrollRect.NormalizedPosition, End) < 1e-10f;

        // What is logged meanwhile has its row in the next frame.
        LogMessage[] messages = [.. uiMessageQueue];
        uiMessageQueue.Clear();
        foreach (LogMessage message in messages)
        {
            LogMessageUI row = logMessageUIPrefab.Spawn(logListParent.Transform);
            row.SetContent(message, () => ShowDetailedLog(message));
            UpdateMessageVisibility(row);
        }

        // Rows beyond the history's count are the oldest and stand first. If the history holds 100
        // and 3 rows were added to 100, the first 3 go. The count is read again each time, so a
        // row has to be gone at once for the loop to end.
        while (logListParent.Transform.Children.Count > LogHistory.Count)
        {
            logListParent.Transform.Children[0].SceneObject.DestroyNow();
        }

        if (scrolls)
        {
            ScrollToEnd();
        }
    }

    /// <summary>
    /// A child without a LogMessageUI is passed over. Levels other than Warning and Info follow the
    /// filter for errors.
    /// </summary>
    private void UpdateMessageVisibility(LogMessageUI? row) => row?.SceneObject.SetActive(row.LogMessage.Level switch
    {
        LogLevel.Warning => ShowWarnings,
        LogLevel.Info => ShowInfos,
        _ => ShowErrors,
    });

    private void ShowDetailedLog(LogMessage message)
    {
        // Kept apart from the label, whose text may have squares in it, so that the clipboard gets
        // the message unaltered.
        detailedLogMessage = message.ToString();
        detailLog.text = UiUtilities.GetValidStringForFont(detailLog.style.font, detailedLogMessage);
        ScrollToNormalizedPosition(detailedViewScrollRect, Top);
    }

    /// <summary>New rows have no place before the frame's end.</summary>
    private void ScrollToNormalizedPosition(ScrollView view, Vector2 position)
    {
        // A later wish for the same view replaces the earlier one.
        scrollRectNormalizedPositions[view] = position;
        // True when there has been no routine yet or the last one is over. One that still waits
        // will pick up the new wish by itself.
        if (scrolling is not { IsOver: false })
        {
            scrolling = StartRoutine(Scroll());
        }
    }

    private IEnumerator Scroll()
    {
        yield return Wait.FrameEnd;
        Stage.Get<Arrangements>().Update();
        foreach ((ScrollView view, Vector2 position) in scrollRectNormalizedPositions)
        {
            view.NormalizedPosition = position;
        }

        scrollRectNormalizedPositions.Clear();
    }
}
