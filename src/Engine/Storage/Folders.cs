namespace Engine;

/// <summary>Where the app keeps its files. Tests point it at a folder of their own.</summary>
public sealed class Folders : StageSystem
{
    private string? data;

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
        set => data = value;
    }

    /// <summary>For what ships with the app.</summary>
    public string Shipped { get; set; } = AppContext.BaseDirectory;
}
