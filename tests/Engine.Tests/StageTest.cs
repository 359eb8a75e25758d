using Engine;

namespace Engine.Tests;

/// <summary>Gives each test a stage of its own with an empty running scene, and fails it when anything was logged as an error.</summary>
public abstract class StageTest : IDisposable
{
    private readonly IDisposable listening;

    protected StageTest()
    {
        Stage = new Stage();
        listening = Log.Listen(Messages.Add);
        Scene = Stage.Scenes.Open(new SceneDefinition("Test", 2, _ => { }));
    }

    protected Stage Stage { get; }

    protected Scene Scene { get; }

    protected List<LogMessage> Messages { get; } = [];

    /// <summary>Plays on until it is so, at most for so many seconds.</summary>
    protected bool Happens(Func<bool> deed, float within)
    {
        for (float end = Time.Now + within; Time.Now < end && !deed();)
        {
            Stage.Step();
        }

        return deed();
    }

    /// <summary>Takes the errors that a test expects, so that they don't fail it.</summary>
    protected string[] TakeErrors()
    {
        string[] errors = Messages.Where(message => message.Level >= LogLevel.Assert).Select(message => message.Text).ToArray();
        Messages.Clear();
        return errors;
    }

    public void Dispose()
    {
        Stage.Dispose();
        listening.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(TakeErrors());
    }
}
