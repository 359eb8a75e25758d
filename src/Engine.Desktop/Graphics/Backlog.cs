using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// What the driver has been told of but may not have drawn yet. Where processors draw, some of them fill in one part of a picture while
/// another works out the next. All that it takes to remember a part is kept until then, so no more than one may wait while the next is worked out.
/// </summary>
internal sealed class Backlog(GL gl)
{
    private const int CornersInPart = 25_000;
    private const int MostPartsWaiting = 1;
    private const ulong LongestWaitNanoseconds = 1_000_000_000;

    private readonly bool drawsInSoftware = GraphicsContext.IsSoftware(gl);
    private readonly Queue<nint> waiting = [];
    private int corners;

    /// <summary>So many corners more are to be drawn.</summary>
    public void Add(int more)
    {
        corners += more;
        if (corners > CornersInPart)
        {
            EndPart();
        }
    }

    /// <summary>Also to be called at the end of a picture, or many pictures would wait.</summary>
    public void EndPart()
    {
        if (!drawsInSoftware)
        {
            return;
        }

        corners = 0;
        waiting.Enqueue(gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None));
        gl.Flush();
        if (waiting.Count > MostPartsWaiting)
        {
            nint oldest = waiting.Dequeue();
            gl.ClientWaitSync(oldest, SyncObjectMask.Bit, LongestWaitNanoseconds);
            gl.DeleteSync(oldest);
        }
    }
}
