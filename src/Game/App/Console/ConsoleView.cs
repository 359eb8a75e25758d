/*
 * Keeps the last 40 log lines as marked-up text in a queue and draws them into a label. OnWake
 * makes the first view the shared one, registers the built-in commands and starts listening to the
 * log. Lines arrive through Hear (from the log), Answer (from commands) and Submit (what was
 * typed), and all end in Add, which sets hasNews. OnUpdate handles Tab and Return and rebuilds the
 * label only when hasNews is set. The static members go through Commands, so commands can be
 * registered and run without a view, while Echo then does nothing.
 */
using System.Text.RegularExpressions;

namespace Bravonauts.App;

/// <summary>A console for developers: shows the last lines of the log and takes commands.</summary>
public sealed class ConsoleView : Component
{
    private const int History = 40;

    [Required] public Label output = null!;

    /// <summary>Lies behind the input and shows how the command would go on.</summary>
    [Required] public Label autofillPreview = null!;
    [Required] public InputField input = null!;
    [Required] public SceneObject showButton = null!;
    [Required] public SceneObject consoleView = null!;

    private readonly Queue<string> log = new();
    private bool hasNews;
    private bool isEchoing;

    public static ConsoleView? Instance => Commands.View.OrNull();

    private static ConsoleCommands Commands => Stage.Current.Get<ConsoleCommands>();

    public static void RegisterCommand(string name, Action<string[]> action) => Commands.Register(name, action);

    /// <summary>For commands of a scene, when it ends: they would keep it in memory.</summary>
    public static void ForgetCommand(string name) => Commands.Forget(name);

    public static void Execute(string name, params string[] args) => Commands.Execute(name, args);

    /// <summary>A command's answer.</summary>
    public static void Echo(string message, LogLevel type = LogLevel.Info) => Instance?.Answer(message, type);

    public void ShowConsoleView() => Show(true);

    public void HideConsoleView() => Show(false);

    protected override void OnWake()
    {
        // A further view leaves before it registers or listens, so the commands and the log stay
        // tied to the first one.
        if (Instance != null)
        {
            return;
        }

        Commands.View = this;
        SceneObject.Name = "(Singleton) Console View";
        RegisterCommand("echo", Repeat);
        // With an argument, help lists the completions of that word, otherwise all names.
        RegisterCommand("help", args =>
            Array.ForEach(args.Length > 0 ? Commands.Completions(args[0]) : Commands.Names.ToArray(), name => Echo(name)));
        RegisterCommand("clear", _ => Clear());
        Own(Log.Listen(Hear));
        Log.Info("ConsoleView Initialized");
    }

    protected override void OnUpdate()
    {
        // While the console is hidden hasNews stays set, so lines gathered meanwhile are drawn in
        // the first update after it opens.
        if (!consoleView.ActiveInHierarchy)
        {
            return;
        }

        Keyboard keyboard = Stage.Get<Keyboard>();
        if (input.HasFocus && keyboard.WentDown(Key.Tab))
        {
            Complete();
        }

        if (input.HasFocus && keyboard.WentDown(Key.Return))
        {
            Submit();
        }

        // Comes after Complete and Submit, so that the preview fits the text they have just
        // changed.
        ShowCompletion();
        if (hasNews)
        {
            hasNews = false;
            output.text = string.Join('\n', log.Select(Closed));
        }
    }

    /// <summary>A tag in one line must not change the others.</summary>
    private static string Closed(string line)
    {
        foreach (string tag in (string[])["b", "i", "color"])
        {
            // Above zero, tags were left open; below zero, too many were closed. "<b>hi" gives 1
            // and gets "</b>" at its end, "hi</b>" gives -1 and gets "<b>" at its start.
            int open = Regex.Count(line, $"<{tag}(=[^>]*)?>") - Regex.Count(line, $"</{tag}>");
            // A surplus closing color tag gets no partner, since an opening one without a value
            // would name no colour.
            line = Tags($"<{tag}>", tag == "color" ? 0 : -open) + line + Tags($"</{tag}>", open);
        }

        return line;

        // Enumerable.Repeat throws on a negative count, so the side that needs no tags is raised
        // to zero.
        static string Tags(string one, int count) => string.Concat(Enumerable.Repeat(one, Math.Max(0, count)));
    }

    private static void Repeat(string[] words)
    {
        if (words.Length > 0)
        {
            Echo(string.Join(' ', words));
        }
    }

    private void Show(bool isOpen)
    {
        showButton.SetActive(!isOpen);
        consoleView.SetActive(isOpen);
    }

    private void Hear(LogMessage message)
    {
        if (!isEchoing)
        {
            Add(message.Text, message.Level);
            if (message.Level == LogLevel.Exception)
            {
                // The whole trace is one entry, so it takes one of the 40 places however many rows
                // it fills.
                Add(message.StackTrace, message.Level);
            }
        }
    }

    private void Answer(string message, LogLevel type)
    {
        // Log passes the message on to Hear as well. The flag makes Hear skip it, or the answer
        // would show twice: once with the prefix and once in bold.
        isEchoing = true;
        string text = $"Console: {message}";
        switch (type)
        {
            case LogLevel.Info:
                Log.Info(text);
                break;
            case LogLevel.Warning:
                Log.Warning(text);
                break;
            default:
                Log.Error(text);
                break;
        }

        isEchoing = false;
        Add($"<b>{message}</b>", type);
    }

    private void Add(string text, LogLevel level) => Add(level switch
    {
        LogLevel.Info => text,
        LogLevel.Warning => $"<color=#FFC>{text}</color>",
        _ => $"<color=#FBB>{text}</color>",
    });

    private void Add(string line)
    {
        hasNews = true;
        log.Enqueue(line);
        // Lines come in one at a time, so dropping one is enough: the 41st pushes out the oldest.
        if (log.Count > History)
        {
            log.Dequeue();
        }
    }

    private void Clear()
    {
        log.Clear();
        // The empty line sets hasNews. Emptying the queue alone would leave the old text on the
        // screen.
        Add("");
    }

    private void Complete()
    {
        string completion = Commands.ClosestCompletion(input.Text);
        // Only a longer completion replaces the text. When there is nothing to add, Tab lists the
        // candidates instead.
        if (completion.Length > input.Text.Length)
        {
            input.Text = completion;
            input.Caret = completion.Length;
            return;
        }

        foreach (string candidate in Commands.Completions(input.Text))
        {
            Echo(candidate);
        }
    }

    private void Submit()
    {
        string typed = input.Text;
        if (typed.Length == 0)
        {
            return;
        }

        Add($"<color=#BBB>> {typed}</color>");
        input.Text = "";
        string[] parts = typed.Trim().Split(' ');
        // "echo a b" runs "echo" with "a" and "b". Two spaces in a row make an empty argument
        // between them.
        Execute(parts[0], parts[1..]);
    }

    private void ShowCompletion()
    {
        string typed = input.Text;
        // A space means that the command's name is finished, and arguments have no completion.
        string completion = typed.Contains(' ') ? "" : Commands.ClosestCompletion(typed);
        // The typed part is written transparently to push the rest into place: "he" with "help"
        // shows only "lp". The slice needs a completion at least as long as the typed text.
        autofillPreview.text = completion.Length == 0 ? "" : $"<color=#0000>{typed}</color>{completion[typed.Length..]}";
    }
}
