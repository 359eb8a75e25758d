namespace Engine.Desktop;

/// <summary>
/// Takes pictures of a stage without a window: for tests, tools and everybody who wants to see what was built.
/// All threads share one; they take their turns.
/// </summary>
public sealed class OffscreenPictures
{
    private static readonly Lock Turn = new();
    private static OffscreenPictures? shared;

    private readonly GraphicsContext context;
    private readonly SceneRenderer renderer;
    private readonly PictureSurface surface;

    private OffscreenPictures()
    {
        context = GraphicsContext.OpenHidden();
        renderer = new SceneRenderer(context.Gl);
        surface = new PictureSurface(context.Gl);
    }

    /// <summary>What all cameras see now, as a window of this size shows it. The stage's screen takes on that shape.</summary>
    /// <param name="samples">How often the edges of each dot are looked at, at least.</param>
    /// <exception cref="GraphicsException">This machine can't draw.</exception>
    public static Picture Take(Stage stage, int width, int height, int samples = 0)
    {
        stage.Get<Screen>().SetShape(width, height);
        return InTurn(pictures => pictures.renderer.TakePicture(stage, pictures.surface, width, height, samples));
    }

    /// <summary>What a real window of this size would show: with bars, if the scene isn't framed for its shape.</summary>
    public static Picture TakeWindow(Stage stage, int width, int height)
    {
        var frame = PictureFrame.Fit(width, height, stage.Get<Screen>().Shapes);
        Picture inside = Take(stage, frame.Width, frame.Height);
        return frame.Width == width && frame.Height == height ? inside : Framed(inside, frame, width, PictureFrame.BarsOf(stage));
    }

    /// <summary>From now on the photos that are taken in this stage show something.</summary>
    public static void DevelopPhotos(Stage stage)
    {
        Photographer photographer = stage.Get<Photographer>();
        photographer.Draw = static (camera, width, height) => InTurn(pictures => pictures.renderer.Photograph(camera, width, height));
        photographer.SaveScreen = (path, times, samples) =>
        {
            var frame = new PictureFrame(0, 0, stage.Get<Screen>().Width, Screen.Height, Screen.Height);
            times = frame.TimesWithin(times);
            Take(stage, frame.Width * times, frame.Height * times, samples).SavePng(path);
        };
    }

    private static Picture Framed(Picture inside, PictureFrame frame, int width, Color bars)
    {
        byte[] pixels = new byte[width * frame.WindowHeight * 4];
        ReadOnlySpan<byte> bar = [(byte)(bars.R * 255), (byte)(bars.G * 255), (byte)(bars.B * 255), 255];
        for (int i = 0; i < pixels.Length; i += 4)
        {
            bar.CopyTo(pixels.AsSpan(i));
        }

        int top = frame.WindowHeight - frame.Height - frame.Bottom;
        for (int row = 0; row < frame.Height; row++)
        {
            inside.Pixels.AsSpan(row * frame.Width * 4, frame.Width * 4).CopyTo(pixels.AsSpan(((top + row) * width + frame.Left) * 4));
        }

        return new Picture(width, frame.WindowHeight, pixels);
    }

    private static T InTurn<T>(Func<OffscreenPictures, T> draw)
    {
        lock (Turn)
        {
            if (shared == null)
            {
                shared = new OffscreenPictures();
            }
            else
            {
                shared.context.MakeCurrent();
            }

            try
            {
                return draw(shared);
            }
            finally
            {
                shared.context.Release();
            }
        }
    }
}
