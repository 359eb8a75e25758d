namespace Bravonauts.Tests;

/// <summary>Gives each test of the game a folder of its own for what the game writes.</summary>
public abstract class GameTest : StageTest, IDisposable
{
    protected GameTest() => Stage.Get<Folders>().Data = Folder;

    protected string Folder { get; } = Directory.CreateTempSubdirectory("bravonauts").FullName;

    void IDisposable.Dispose()
    {
        Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
