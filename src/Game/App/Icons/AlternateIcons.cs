namespace Quillory.iOS;

/// <summary>Changes the app's icon while it runs. Only phones can do that.</summary>
public static class AppIconCatalog
{
    public static bool SupportsAlternateIcons
    {
        get
        {
            Refuse(nameof(SupportsAlternateIcons));
            return false;
        }
    }

    /// <summary>Empty for the usual one.</summary>
    public static string AlternateIconName
    {
        get
        {
            Refuse(nameof(AlternateIconName));
            return "";
        }
    }

    public static void SetAlternateIconName(string? name) => Refuse(nameof(SetAlternateIconName));

    private static void Refuse(string call) => Log.Info($"{call} is not supported on this device.");
}
