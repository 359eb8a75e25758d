using DrawingBench;
using Engine;

// Draws 20,000 bricks with Raylib and with the app's renderer. Raylib needs an X server: xvfb-run will do.
if (args is ["ours"]) { for (int i=0;i<3;i++) Console.WriteLine(OurBricks.Measure(10, i, null)); return; }
int pictures = args.Length > 0 ? int.Parse(args[0]) : 20;
string? folder = args.Length > 1 ? args[1] : null;
Times raylib = RaylibBricks.Measure(pictures, folder == null ? null : Path.Combine(folder, "raylib.png"));
Console.WriteLine($"Raylib            {raylib}");
for (int quality = Quality.Low; quality <= Quality.High; quality++)
{
    Times ours = OurBricks.Measure(pictures, quality, folder == null ? null : Path.Combine(folder, $"ours{quality}.png"));
    Console.WriteLine($"Ours at quality {quality} {ours}  ratio {ours.Handing / raylib.Handing:0.00} and {ours.Whole / raylib.Whole:0.00}");
}
