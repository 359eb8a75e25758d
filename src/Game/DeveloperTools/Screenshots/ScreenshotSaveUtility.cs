using System.Collections;

namespace Bravonauts.DeveloperTools;

/// <summary>Saves what the window shows, in files that are counted through.</summary>
public sealed class ScreenshotSaveUtility
{
    private const string CountKey = "Quillory.Screenshots.LastImageId";
    private const float LongestWait = 5;

    private readonly INativeImageSaver nativeImageSaver = NativeImageSaver.GetNativeImageSaver();

    private static Stage Stage => Stage.Current;

    /// <summary>The number of the next one.</summary>
    public static int SavedScreenshotCount
    {
        get => Stage.Get<Preferences>().GetInt(CountKey);
        private set => Stage.Get<Preferences>().SetInt(CountKey, value);
    }

    private static string Folder => Path.Combine(Stage.Get<Folders>().Data, "Quillory", "Screenshots");

    /// <param name="sizeMultiplier">How many times as wide and high as the window it is.</param>
    /// <param name="antiAliasing">The least number of looks at each dot's edges; the quality level may take more.</param>
    public IEnumerator CaptureScreenshot(int sizeMultiplier, int antiAliasing)
    {
        Directory.CreateDirectory(Folder);
        string path = TakeFreePath();
        yield return Wait.FrameEnd;
        Guard.Run(() => Stage.Get<Photographer>().SaveScreen?.Invoke(path, sizeMultiplier, antiAliasing));
        float start = Time.RealNow;
        while (!File.Exists(path) && Time.RealNow - start < LongestWait)
        {
            yield return null;
        }

        if (File.Exists(path))
        {
            Log.Info($"Saved {path}");
        }
        else
        {
            Log.Error("Failed to save file!");
        }

        nativeImageSaver.SaveToDevicePhotos(path);
    }

    /// <summary>Who deleted the preferences still has the old pictures.</summary>
    private static string TakeFreePath()
    {
        string path;
        do
        {
            path = Path.Combine(Folder, $"Screenshot_{SavedScreenshotCount++:D4}.png");
        }
        while (File.Exists(path));
        return path;
    }
}
