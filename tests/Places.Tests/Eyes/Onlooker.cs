/*
 * Has its eyes look once in thirty frames, at the end of the frame, and joins their faults into
 * one sequence. Looking begins in the constructor and lasts until Dispose, which also disposes
 * those eyes that are disposable.
 */
namespace Bravonauts.Places.Tests;

/// <summary>Looks on while somebody plays, and notes what every child knows to be wrong.</summary>
internal sealed class Onlooker : IDisposable
{
    private const int FramesBetweenLooks = 30;

    private readonly IEye[] eyes;
    private readonly IDisposable looking;
    private int frames;

    public Onlooker(Stage stage, params IEye[] eyes)
    {
        this.eyes = eyes;
        looking = stage.On(FramePhase.EndOfFrame, Look);
    }

    public IEnumerable<string> Faults => eyes.SelectMany(static eye => eye.Faults);

    public void Dispose()
    {
        // Looking ends first, so no eye is asked to look after it was disposed.
        looking.Dispose();
        foreach (IDisposable eye in eyes.OfType<IDisposable>())
        {
            eye.Dispose();
        }
    }

    private void Look()
    {
        if (++frames % FramesBetweenLooks == 0)
        {
            Array.ForEach(eyes, static eye => eye.Look());
        }
    }
}
