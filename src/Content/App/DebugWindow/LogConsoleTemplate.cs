/*
 * Builds the template of the log view and connects it to ConsoleUI, which fills and filters it.
 * The screen is divided by height into buttons, a scrolling list of messages and a scrolling page
 * for the chosen message. Make lays out the three parts, MakeRow supplies the row that stands for
 * one message, and AddButtons binds each button to an operation on the console. The console
 * component is created first, since the other steps write to it or bind to it.
 */
using System.Numerics;
using Quillory.DebugWindow;
using static Bravonauts.Content.DebugWindowParts;

namespace Bravonauts.Content;

/// <summary>The log: buttons on top, the messages below them, and at the bottom the chosen one in full.</summary>
internal static class LogConsoleTemplate
{
    private const float RowHeight = 36;
    /// <summary>
    /// The two limits are shared by neighbouring parts, so they meet without a gap: the details
    /// take 0 to 0.3, the messages 0.3 to 0.94 and the buttons the rest.
    /// </summary>
    private const float ButtonsFrom = 0.94f;
    private const float DetailTo = 0.3f;

    public static ConsoleUI Make()
    {
        SceneObject root = Area("Console", null, Vector2.Zero, Vector2.One).SceneObject;
        ConsoleUI console = root.Add<ConsoleUI>();
        (console.logScrollRect, console.logListParent) =
            Scrolling(Area("Messages", root, new Vector2(0, DetailTo), new Vector2(1, ButtonsFrom)).SceneObject);
        (console.detailedViewScrollRect, UIRect detail) = Scrolling(Area("Detail", root, Vector2.Zero, new Vector2(1, DetailTo), Dark).SceneObject);
        // The page has a fixed height, which the column passes on to the scrolling content. How
        // far one can scroll therefore doesn't depend on the length of the message.
        UIRect page = Row("Page", 1500, detail.SceneObject);
        console.detailLog = Text("Text", page.SceneObject, Alignment.TopLeft);
        // Text turns wrapping off for one-line rows; a message in full needs it.
        console.detailLog.style.wraps = true;
        console.logMessageUIPrefab = MakeRow();
        AddButtons(console, Area("Buttons", root, new Vector2(0, ButtonsFrom), Vector2.One).SceneObject);
        return console;
    }

    /// <summary>
    /// A template without a parent. The whole row is the button, and the level takes the first
    /// tenth of its width.
    /// </summary>
    private static LogMessageUI MakeRow()
    {
        SceneObject row = Row("Message", RowHeight).SceneObject;
        return row.Add<LogMessageUI>(message =>
        {
            message.button = Pressable(row);
            message.logLevelLabel = Text("Level", row, to: 0.1f);
            message.logMessageLabel = Text("Text", row, from: 0.1f);
        });
    }

    /// <summary>
    /// Names and operations stand in one table, whose order is the order from left to right. The
    /// operations get the console as an argument and so capture nothing.
    /// </summary>
    private static void AddButtons(ConsoleUI console, SceneObject bar)
    {
        (string Name, Action<ConsoleUI> Operation)[] buttons =
        [
            ("Errors", static it =>
            {
                // The flag is changed first, so that UpdateForFilters already finds the new value.
                // The next two entries keep the same order.
                it.ShowErrors = !it.ShowErrors;
                it.UpdateForFilters();
            }),
            ("Warnings", static it =>
            {
                it.ShowWarnings = !it.ShowWarnings;
                it.UpdateForFilters();
            }),
            ("Infos", static it =>
            {
                it.ShowInfos = !it.ShowInfos;
                it.UpdateForFilters();
            }),
            ("Follow", static it => it.ScrollToEndOnLog = !it.ScrollToEndOnLog),
            ("Top", static it => it.ScrollToTop()),
            ("End", static it => it.ScrollToEnd()),
            ("Copy this", static it => it.CopyDetailedLogToClipboard()),
            ("Copy all", static it => it.CopyLogHistoryToClipboard()),
        ];
        for (int i = 0; i < buttons.Length; i++)
        {
            // The 1f matters: with whole numbers, 1 / 8 would be 0 and the buttons would have no
            // width.
            float width = 1f / buttons.Length;
            // Each button fills 95 percent of its slot, which leaves a gap. With eight buttons a
            // slot is 0.125 wide, so the third one (i = 2) reaches from 0.25 to 2.95 * 0.125 =
            // 0.36875.
            SceneObject button = Area(buttons[i].Name, bar, new Vector2(i * width, 0), new Vector2((i + 0.95f) * width, 1)).SceneObject;
            Pressable(button).onClick.Call(console, buttons[i].Operation);
            Text("Sign", button, Alignment.MiddleCenter).text = buttons[i].Name;
        }
    }
}
