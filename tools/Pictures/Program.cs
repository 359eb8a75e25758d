/*
 * Finds a scene by name, plays it on a stage without a window and saves pictures at the wished
 * seconds. One stage serves all moments and only runs forward, so they should be given in
 * ascending order. The exit code is 2 when the scene is missing or unknown, and 0 after the
 * pictures are saved.
 */
using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using Engine;
using Engine.Desktop;

// pictures SCENE [--size 1280x720] [--at 0.5,3] [--out DIR]: plays a scene and saves what it looks like at these seconds.
string Option(string name, string usual) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : usual;

// Scenes are found by reflection, so a public static SceneDefinition field in this assembly or a
// directly referenced one is enough to make a scene known here.
SceneDefinition[] known = Assembly.GetExecutingAssembly().GetReferencedAssemblies()
    .Where(name => !name.Name!.StartsWith("System", StringComparison.Ordinal))
    .Select(Assembly.Load)
    .Append(Assembly.GetExecutingAssembly())
    .SelectMany(assembly => assembly.GetTypes())
    .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public))
    .Where(field => field.FieldType == typeof(SceneDefinition))
    .Select(field => (SceneDefinition)field.GetValue(null)!)
    .ToArray();
if (args.Length == 0 || Array.Find(known, scene => scene.Name == args[0]) is not { } wanted)
{
    Console.Error.WriteLine("pictures SCENE [--size 1280x720] [--at 0.5,3] [--out DIR]. Scenes: " + string.Join(", ", known.Select(scene => scene.Name)));
    return 2;
}

int[] size = Array.ConvertAll(Option("--size", "1280x720").Split('x'), int.Parse);
using IDisposable listening = Log.Listen(message => Console.Error.WriteLine(message.Text));
using var stage = new Stage();
stage.Get<Screen>().SetShape(size[0], size[1]);
stage.Scenes.Open(wanted);
foreach (string moment in Option("--at", "0.5").Split(','))
{
    double seconds = double.Parse(moment, CultureInfo.InvariantCulture);
    // A moment already past takes no step: "3,0.5" gives two pictures of the same state.
    while (stage.Clock.Now.TotalSeconds < seconds)
    {
        stage.Step();
    }

    var watch = Stopwatch.StartNew();
    Picture picture = OffscreenPictures.Take(stage, size[0], size[1]);
    // The moment goes into the name as it was typed, so 0.5 and 0.50 make two files.
    string path = Path.Combine(Option("--out", "pictures"), $"{wanted.Name}-{moment}.png");
    picture.SavePng(path);
    Console.WriteLine($"{path} ({watch.ElapsedMilliseconds} ms)");
}

return 0;
