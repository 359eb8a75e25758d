using System.Runtime.InteropServices;
using Engine.Desktop;

namespace Bravonauts;

/// <summary>
/// Where the program was started. Windows gives none to a program that opens a window: so there it joins the one in which somebody has
/// typed its name, or does without.
/// </summary>
internal sealed partial class Terminal(string[] words)
{
    private const uint WhereStarted = uint.MaxValue;

    /// <summary>Elsewhere, whoever starts it by a click gives it no words. A script does, and would wait for ever before a window.</summary>
    private readonly bool isThere = OperatingSystem.IsWindows()
        ? Console.OpenStandardOutput() != Stream.Null || Join(WhereStarted)
        : words.Length > 0 || !Console.IsErrorRedirected;

    /// <summary>Says why the game can't begin, in a window of its own to who would see nothing else.</summary>
    public void Complain(string problem)
    {
        Console.Error.WriteLine(problem);
        if (!isThere)
        {
            MessageWindow.Show("Bravonauts", problem);
        }
    }

    [LibraryImport("kernel32", EntryPoint = "AttachConsole")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool Join(uint process);
}
