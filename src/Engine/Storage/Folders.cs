namespace Engine;

/// <summary>Where the app keeps its files. Tests point it at a folder of their own.</summary>
public sealed class Folders : StageSystem
{
    private string? data;

    /// <summary>For what the app writes: preferences, log, caches. Made on first use.</summary>
    public string Data
    {
        get
        {
            data ??= Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Bravonauts");
            Directory.CreateDirectory(data);
            return data;
        }
        set => data = value;
    }

    /// <summary>For what ships with the app.</summary>
    public string Shipped { get; set; } = AppContext.BaseDirectory;
}
