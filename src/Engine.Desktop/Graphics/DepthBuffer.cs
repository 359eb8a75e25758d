using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Depths and masks for drawing into pictures. Several may use the same, one after the other: it grows with the largest.</summary>
internal sealed class DepthBuffer(GL gl)
{
    private int width;
    private int height;
    private int samples = -1;
    private bool isUsed;

    public uint Id { get; } = gl.GenRenderbuffer();

    /// <summary>Raised with each change of size: drivers then want it to be attached anew.</summary>
    public int Version { get; private set; }

    /// <summary>Gives its room back if nobody has drawn since the last call.</summary>
    public void Rest()
    {
        if (!isUsed && width > 1)
        {
            Fit(1, 1, 0, mayBeLarger: false);
        }

        isUsed = false;
    }

    public void Fit(int wantedWidth, int wantedHeight, int wantedSamples, bool mayBeLarger)
    {
        isUsed = true;
        if (mayBeLarger)
        {
            (wantedWidth, wantedHeight) = (Math.Max(width, wantedWidth), Math.Max(height, wantedHeight));
        }

        if ((wantedWidth, wantedHeight, wantedSamples) == (width, height, samples))
        {
            return;
        }

        (width, height, samples) = (wantedWidth, wantedHeight, wantedSamples);
        Version++;
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, Id);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, InternalFormat.Depth24Stencil8, (uint)width, (uint)height);
    }
}
