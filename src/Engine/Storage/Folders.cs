namespace Engine;

/// <summary>Where the app keeps its files. Tests point it at a folder of their own.</summary>
public sealed class Folders : StageSystem
{
    private string? data;
    private bool hasNone;

    /// <summary>
    /// For what the app writes: preferences, log, caches. Made on first use; where that is impossible, a temporary one stands in.
    /// On a full disk there may be neither: then this leads nowhere, and whoever writes there has to bear it.
    /// </summary>
    public string Data
    {
        get
        {
            data ??= Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify), "Bravonauts");
            if (!hasNone && !TryMake(() => Directory.CreateDirectory(data), out string problem))
            {
                Log.Warning($"Nothing will be remembered: {problem}");
                hasNone = !TryMake(() => data = MakeTemporary(), out _);
            }

            return data;
        }
        set
        {
            data = value;
            hasNone = false;
        }
    }

    /// <summary>Makes the folder that stands in.</summary>
    public Func<string> MakeTemporary { get; set; } = static () => Directory.CreateTempSubdirectory("bravonauts").FullName;

    /// <summary>For what ships with the app.</summary>
    public string Shipped { get; set; } = AppContext.BaseDirectory;

    private static bool TryMake(Action make, out string problem)
    {
        problem = "";
        try
        {
            make();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            problem = exception.Message;
        }

        return problem.Length == 0;
    }
}
