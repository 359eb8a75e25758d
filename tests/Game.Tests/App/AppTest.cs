namespace Bravonauts.Tests.App;

/// <summary>Gives each test folders of its own, for what ships with the app and for what it writes.</summary>
public abstract class AppTest : StageTest, IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("bravonauts").FullName;
    private readonly List<IDisposable> helpers = [];

    protected AppTest()
    {
        Folders folders = Stage.Get<Folders>();
        folders.Shipped = Path.Combine(root, "shipped");
        folders.Data = Path.Combine(root, "data");
    }

    protected void Ship(string file, string text)
    {
        string path = Path.Combine(Stage.Get<Folders>().Shipped, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    /// <summary>Something that ends with the test.</summary>
    protected T Use<T>(T helper) where T : IDisposable
    {
        helpers.Add(helper);
        return helper;
    }

    /// <summary>Plays on until other threads have done their part.</summary>
    protected void PlayUntil(Func<bool> isDone)
    {
        // Real time, since real servers answer: on a busy machine that takes its while.
        for (long start = Environment.TickCount64; !isDone() && Environment.TickCount64 - start < 60_000; Thread.Sleep(1))
        {
            Stage.Step();
        }
    }

    void IDisposable.Dispose()
    {
        helpers.ForEach(static helper => helper.Dispose());
        Dispose();
        Directory.Delete(root, recursive: true);
    }
}
