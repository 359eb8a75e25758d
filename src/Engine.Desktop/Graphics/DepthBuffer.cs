using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Depths and masks for drawing into pictures. Several may use the same, one after the other: it grows with the largest.</summary>
internal sealed class DepthBuffer(GL gl)
{
    private int width;
    private int height;
    private int samples = -1;

    public uint Id { get; } = gl.GenRenderbuffer();

    public void Fit(int wantedWidth, int wantedHeight, int wantedSamples, bool mayBeLarger)
    {
        if (mayBeLarger)
        {
            (wantedWidth, wantedHeight) = (Math.Max(width, wantedWidth), Math.Max(height, wantedHeight));
        }

        if ((wantedWidth, wantedHeight, wantedSamples) == (width, height, samples))
        {
            return;
        }

        (width, height, samples) = (wantedWidth, wantedHeight, wantedSamples);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, Id);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, InternalFormat.Depth24Stencil8, (uint)width, (uint)height);
    }
}
