using System.Numerics;

namespace Engine;

/// <summary>A picture in memory: four bytes a pixel (red, green, blue, alpha), the bottom row first.</summary>
public class Texture
{
    public Texture(string name, int width, int height, byte[]? pixels = null)
    {
        Name = name;
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        Pixels = pixels ?? new byte[Width * Height * 4];
    }

    public string Name { get; }

    public int Width { get; protected set; }

    public int Height { get; protected set; }

    public Vector2 Size => new(Width, Height);

    public float Aspect => (float)Width / Height;

    public virtual byte[] Pixels { get; }

    /// <summary>Goes on beyond its border by starting again; otherwise the border's colour holds.</summary>
    public bool Repeats { get; init; }

    /// <summary>Blends neighbouring pixels when drawn larger or smaller.</summary>
    public bool IsSmooth { get; init; } = true;

    /// <summary>Raised by <see cref="MarkChanged"/>, so that the renderer knows when to take the pixels over anew.</summary>
    public int Version { get; private set; }

    /// <summary>Surfaces always show all of it, so it needs no more dots than they have in the picture.</summary>
    internal virtual bool IsShownWhole => false;

    public void MarkChanged() => Version++;

    /// <summary>It will be shown soon. Returns whether nobody would have to wait for its pixels.</summary>
    internal virtual bool GetReady() => true;
}

/// <summary>A texture that a camera draws into. Headless it stays blank.</summary>
public sealed class RenderTexture(string name, int width, int height) : Texture(name, width, height, [])
{
    /// <summary>It shows something: whoever only wanted one picture can take the camera away.</summary>
    public bool IsDrawn { get; private set; }

    public void Resize(int width, int height)
    {
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        IsDrawn = false;
        MarkChanged();
    }

    /// <summary>For the window.</summary>
    public void MarkDrawn() => IsDrawn = true;
}
