using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

internal enum TrashKind
{
    Texture,
    Buffer,
    VertexArray,
    Framebuffer,
    Renderbuffer,
}

/// <summary>
/// What the garbage collector found no longer used on the graphics card. It runs on a thread of its own
/// and can't free it there, so it leaves it here until the next picture.
/// </summary>
internal sealed class Trash(GL gl)
{
    private readonly ConcurrentQueue<(TrashKind Kind, uint Id)> left = new();

    public void Add(TrashKind kind, uint id) => left.Enqueue((kind, id));

    public void Empty()
    {
        while (left.TryDequeue(out (TrashKind Kind, uint Id) item))
        {
            switch (item.Kind)
            {
                case TrashKind.Texture:
                    gl.DeleteTexture(item.Id);
                    break;
                case TrashKind.Buffer:
                    gl.DeleteBuffer(item.Id);
                    break;
                case TrashKind.VertexArray:
                    gl.DeleteVertexArray(item.Id);
                    break;
                case TrashKind.Framebuffer:
                    gl.DeleteFramebuffer(item.Id);
                    break;
                case TrashKind.Renderbuffer:
                    gl.DeleteRenderbuffer(item.Id);
                    break;
            }
        }
    }
}
