using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>A window with OpenGL 3.3 in it, shown or hidden. It belongs to the thread that made it current last.</summary>
public sealed unsafe class GraphicsContext : IDisposable
{
    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic", "Basic Render"];

    private readonly SDL_GLContextState* state;

    private GraphicsContext(SDL_Window* window, SDL_GLContextState* state)
    {
        Window = window;
        this.state = state;
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
    }

    public GL Gl { get; }

    /// <summary>There is no graphics card, or no driver for it: the processor draws.</summary>
    public bool DrawsInSoftware => IsSoftware(Gl);

    internal SDL_Window* Window { get; }

    /// <summary>Draws without anything to see. Needs neither a screen nor an X server.</summary>
    public static GraphicsContext OpenHidden()
    {
        if (OperatingSystem.IsLinux() && !SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO).HasFlag(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        }

        return Open("Pictures", 64, 64, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
    }

    /// <exception cref="GraphicsException">There is no screen, or no OpenGL 3.3.</exception>
    internal static GraphicsContext Open(string title, int width, int height, SDL_WindowFlags flags)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            throw new GraphicsException($"There is no screen here ({SDL_GetError()}).");
        }

        if (!flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_HIDDEN))
        {
            (width, height) = FirstSize.Fit(width, height);
        }

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_Window* window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        SDL_GLContextState* state = window == null ? null : SDL_GL_CreateContext(window);
        if (state == null)
        {
            // The reason is for builders alone.
            Log.Warning($"OpenGL: {SDL_GetError()}");
            SDL_DestroyWindow(window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            throw new GraphicsException("The graphics driver is missing or too old: 3D pictures need OpenGL 3.3.\nInstall the newest driver for this machine's graphics card.");
        }

        return new GraphicsContext(window, state);
    }

    internal static bool IsSoftware(GL gl) =>
        SoftwareRenderers.Any(name => gl.GetStringS(StringName.Renderer).Contains(name, StringComparison.OrdinalIgnoreCase));

    public void MakeCurrent() => SDL_GL_MakeCurrent(Window, state);

    /// <summary>Lets another thread make it current.</summary>
    public void Release() => SDL_GL_MakeCurrent(Window, null);

    public void Dispose()
    {
        Gl.Dispose();
        SDL_GL_DestroyContext(state);
        SDL_DestroyWindow(Window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}

/// <summary>Nothing can be drawn on this machine. The message says why.</summary>
public sealed class GraphicsException(string message) : Exception(message);
