using System.Numerics;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The window: shows a stage and tells it what the child and the system do.</summary>
public sealed unsafe class GameWindow : IDisposable
{
    /// <summary>Processors would draw a large screen's own dots only twice a second, so the picture is stretched.</summary>
    private const int MostRowsInSoftware = 1080;

    private readonly Stage stage;
    private readonly GraphicsContext context;
    private readonly SceneRenderer renderer;
    private readonly PictureSurface surface;
    private readonly WindowInput input;
    private readonly NetworkWatch network;
    private readonly EndSignals endSignals;
    private readonly int mostRows;
    private PictureSurface? screenshot;
    private PictureFrame frame;
    private bool hasBars;

    /// <param name="icon">A PNG file.</param>
    /// <param name="first">What the window shows until the first picture is there.</param>
    /// <exception cref="GraphicsException">There is no screen, or it can't show 3D pictures.</exception>
    public GameWindow(Stage stage, string title, bool isFullScreen = false, string? icon = null, Color? first = null)
    {
        this.stage = stage;

        // Otherwise the desktop's lists of windows and of sounds call the game "dotnet".
        SDL_SetAppMetadata(title, null, title);

        // Fingers report themselves, and a pen comes as a mouse; a second report of either would tap everything twice.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0");
        SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        context = GraphicsContext.Open(title, 1280, 720, isFullScreen ? flags | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN : flags);
        endSignals = new EndSignals();
        Fill(first ?? Color.Black);
        SDL_GL_SwapWindow(context.Window);
        if (icon != null)
        {
            SetIcon(icon);
        }

        SDL_SetWindowMinimumSize(context.Window, 320, 240);
        SDL_GL_SetSwapInterval(1);
        renderer = new SceneRenderer(context.Gl);
        surface = new PictureSurface(context.Gl) { Smoother = context.DrawsInSoftware ? new EdgeSmoother(context.Gl) : null };
        mostRows = context.DrawsInSoftware ? MostRowsInSoftware : int.MaxValue;
        input = new WindowInput(stage, context.Window);
        Measure();
        Device device = stage.Get<Device>();
        device.Languages = SystemLanguage.FindAll();
        device.Opener = address => SDL_OpenURL(address.AbsoluteUri);
        network = new NetworkWatch(device);
        stage.Get<Photographer>().Draw = renderer.Photograph;
        stage.Get<Photographer>().SaveScreen = SavePicture;
        if (context.DrawsInSoftware)
        {
            stage.Get<Quality>().Level = Quality.Low;
        }
    }

    /// <summary>Nobody looks, so no picture needs to be drawn.</summary>
    public bool IsHidden => input.IsHidden;

    /// <summary>The processor draws, and all that a graphics card would hold lies in our own memory.</summary>
    public bool DrawsInSoftware => context.DrawsInSoftware;

    /// <summary>Hands on what has happened since the last call.</summary>
    public void Listen()
    {
        Measure();
        input.Listen(frame);
        if (endSignals.HasCome)
        {
            stage.Get<Device>().Quit();
        }

        if (stage.Get<Device>().MaySleep != SDL_ScreenSaverEnabled())
        {
            _ = stage.Get<Device>().MaySleep ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
        }
    }

    /// <summary>Draws the stage as it is now, and waits for the screen if that is quicker than we are.</summary>
    public void Show()
    {
        (int width, int height) = frame.SizeWithin(mostRows);
        renderer.Draw(stage, surface, width, height);
        GL gl = context.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        if (hasBars)
        {
            Fill(PictureFrame.BarsOf(stage));
        }

        surface.CopyToWindow(frame);
        SDL_GL_SwapWindow(context.Window);
    }

    public void Dispose()
    {
        endSignals.Dispose();
        network.Dispose();
        context.Dispose();
    }

    private void SavePicture(string path, int times, int samples)
    {
        times = frame.TimesWithin(times);
        renderer.TakePicture(stage, screenshot ??= new PictureSurface(context.Gl), frame.Width * times, frame.Height * times, samples).SavePng(path);
    }

    private void Fill(Color color)
    {
        context.Gl.ClearColor(color.R, color.G, color.B, 1);
        context.Gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// <summary>A window without one is no reason not to play.</summary>
    private void SetIcon(string file)
    {
        SDL_Surface* icon = SDL_LoadPNG(file);
        if (icon != null)
        {
            SDL_SetWindowIcon(context.Window, icon);
            SDL_DestroySurface(icon);
        }
    }

    private void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(context.Window, &width, &height);
        PictureFrame now = PictureFrame.Fit(width, height, stage.Get<Screen>().Shapes);
        hasBars = now.Width < width || now.Height < height;
        surface.FillsWindow = !hasBars && context.DrawsInSoftware && now.Height <= mostRows;
        if (now == frame || now.Width <= 0 || now.Height <= 0)
        {
            return;
        }

        frame = now;
        stage.Get<Screen>().SetShape(frame.Width, frame.Height);
    }
}
