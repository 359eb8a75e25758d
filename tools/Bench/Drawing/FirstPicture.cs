using System.Diagnostics;

namespace Bench;

/// <summary>Starts the app, without a screen, and waits until it has shown its first picture and ended.</summary>
internal sealed class FirstPicture : Benchmark
{
    private readonly string program = Path.Combine(AppContext.BaseDirectory, "Bravonauts.dll");

    public override string Name => "app from its start to the first picture";

    public override double? Limit => 1500;

    public override int Runs => 10;

    public override void Run()
    {
        var start = new ProcessStartInfo("dotnet", [program, "--first-picture"]);
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        using var app = Process.Start(start)!;
        app.WaitForExit();
        if (app.ExitCode != 0)
        {
            throw new InvalidOperationException("The app did not start.");
        }
    }
}
