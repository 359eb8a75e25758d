namespace Bravonauts.DeveloperTools;

/// <summary>Copies pictures to where the device keeps its photos.</summary>
public interface INativeImageSaver
{
    void SaveToDevicePhotos(string appImagePath);
}

public static class NativeImageSaver
{
    public static INativeImageSaver GetNativeImageSaver() => new NoPhotos();

    /// <summary>A desktop has no such place apart from its folders.</summary>
    private sealed class NoPhotos : INativeImageSaver
    {
        public void SaveToDevicePhotos(string appImagePath) { }
    }
}
