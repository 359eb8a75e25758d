namespace Engine;

/// <summary>Where the app keeps its files. Tests point it at a folder of their own.</summary>
public sealed class Folders : StageSystem
{
    private string? data;
    private string? documents;

    /// <summary>For what the app writes: preferences, log, caches. Made on first use; where that is impossible, a temporary one stands in.</summary>
    public string Data
    {
        get
        {
            data ??= Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Bravonauts");
            try
            {
                Directory.CreateDirectory(data);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"Nothing will be remembered: {exception.Message}");
                data = Directory.CreateTempSubdirectory("bravonauts").FullName;
            }

            return data;
        }
        set => data = documents = value;
    }

    /// <summary>For files that people are to find. Whoever moves <see cref="Data"/> moves these along.</summary>
    public string Documents => documents ??= Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments) is { } own && Directory.Exists(own) ? own : Data;

    /// <summary>For what ships with the app.</summary>
    public string Shipped { get; set; } = AppContext.BaseDirectory;
}
