using System.Diagnostics;

namespace Bench;

/// <summary>Starts the app, without a screen, and waits until it has come as far as this and ended.</summary>
/// <param name="option">See the app's own help.</param>
internal sealed class AppStart(string name, string option) : Benchmark
{
    private readonly string program = Path.Combine(AppContext.BaseDirectory, "Bravonauts.dll");
    private string data = "";

    public override string Name => $"app from its start to {name}";

    public override double? Limit => 1500;

    public override int Runs => 10;

    public override void Open() => data = Directory.CreateTempSubdirectory("bravonauts").FullName;

    public override void Run()
    {
        var start = new ProcessStartInfo("dotnet", [program, option]);
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";

        // What other windows keep is neither read nor changed.
        start.Environment["XDG_DATA_HOME"] = data;
        using var app = Process.Start(start)!;
        app.WaitForExit();
        if (app.ExitCode != 0)
        {
            throw new InvalidOperationException("The app did not start.");
        }
    }

    public override void Close() => Directory.Delete(data, recursive: true);
}
