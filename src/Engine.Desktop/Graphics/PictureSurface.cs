using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A picture that is drawn into, with depth and masks, smoothed at its edges if asked.</summary>
/// <param name="sharedDepths">Used with others; none for some of its own.</param>
internal sealed unsafe class PictureSurface(GL gl, DepthBuffer? sharedDepths = null, Trash? trash = null)
{
    private readonly uint drawn = gl.GenFramebuffer();
    private readonly uint smooth = gl.GenFramebuffer();
    private readonly uint colors = gl.GenRenderbuffer();
    private readonly DepthBuffer depths = sharedDepths ?? new DepthBuffer(gl);
    private readonly int mostSamples = gl.GetInteger(GLEnum.MaxSamples);
    private int samples = -1;
    private int depthsVersion;
    private bool isWindow;
    private bool isSmoothedLater;

    ~PictureSurface()
    {
        trash?.Add(TrashKind.Framebuffer, drawn);
        trash?.Add(TrashKind.Framebuffer, smooth);
        trash?.Add(TrashKind.Renderbuffer, colors);
        trash?.Add(TrashKind.Texture, Texture);
    }

    public int Width { get; private set; }

    public int Height { get; private set; }

    public uint Texture { get; } = gl.GenTexture();

    /// <summary>Each dot is looked at several times while it is drawn.</summary>
    public bool HasSamples => samples > 0;

    /// <summary>Smooths the finished picture, so that no dot is looked at several times.</summary>
    public EdgeSmoother? Smoother { get; init; }

    /// <summary>How many dots it has for each that was asked for along a side.</summary>
    public float ShareOfDots { get; init; } = 1;

    /// <summary>Nothing else is in the window, so what needs no smoothing is drawn right into it and takes no room of its own.</summary>
    public bool FillsWindow { get; set; }

    public void Resize(int width, int height, int samplesPerDot)
    {
        bool becomesWindow = FillsWindow && samplesPerDot == 0;
        isSmoothedLater = Smoother != null && samplesPerDot > 0;
        samplesPerDot = isSmoothedLater ? 0 : Math.Min(samplesPerDot, mostSamples);
        if (width == Width && height == Height && samplesPerDot == samples && becomesWindow == isWindow)
        {
            return;
        }

        Width = width;
        Height = height;
        samples = samplesPerDot;
        isWindow = becomesWindow;
        (int ownWidth, int ownHeight) = isWindow ? (1, 1) : (width, height);
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)ownWidth, (uint)ownHeight, 0, PixelFormat.Rgba,
            PixelType.UnsignedByte, null);
        GpuTexture.SetFilters(gl, isSmooth: true, repeats: false, hasMipmaps: false);

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, smooth);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, drawn);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, colors);
        (int smoothedWidth, int smoothedHeight) = samples > 0 ? (width, height) : (1, 1);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, InternalFormat.Rgba8,
            (uint)smoothedWidth, (uint)smoothedHeight);
        if (samples > 0)
        {
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
                RenderbufferTarget.Renderbuffer, colors);
        }
        else
        {
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);
        }
    }

    public void Bind()
    {
        if (isWindow)
        {
            depths.Rest();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
            gl.Viewport(0, 0, (uint)Width, (uint)Height);
            return;
        }

        depths.Fit(Width, Height, samples, mayBeLarger: sharedDepths != null);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, drawn);
        if (depthsVersion != depths.Version)
        {
            depthsVersion = depths.Version;
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment,
                RenderbufferTarget.Renderbuffer, depths.Id);
        }

        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Brings what was drawn into <see cref="Texture"/>.</summary>
    public void Finish()
    {
        if (samples == 0)
        {
            return;
        }

        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, drawn);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, smooth);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>The finished picture, four bytes a dot, the bottom row first.</summary>
    public void Read(Span<byte> pixels)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, smooth);
        fixed (byte* first = pixels)
        {
            gl.ReadPixels(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        }
    }

    /// <summary>Shows the finished picture in a part of the window, stretched if need be.</summary>
    public void CopyToWindow(in PictureFrame frame)
    {
        if (isWindow)
        {
            return;
        }

        if (isSmoothedLater)
        {
            Smoother!.Show(Texture, frame);
            return;
        }

        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, smooth);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, Width, Height, frame.Left, frame.Bottom, frame.Left + frame.Width, frame.Bottom + frame.Height,
            ClearBufferMask.ColorBufferBit, frame.Height == Height ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear);
    }
}
