namespace Quillory.Core;

/// <summary>
/// The text under which this device's bug reports are filed. The maker's apps share it in the file "uuid.txt" in the data folder;
/// this app never invents one.
/// </summary>
public sealed class SupportIdentifierService : Singleton<SupportIdentifierService>
{
    private const int LongestIdentifier = 64;

    private string uuid = "";

    private string SharedFile => Path.Combine(Stage.Get<Folders>().Data, "uuid.txt");

    /// <summary>Empty for none.</summary>
    public static string GetUUID() => Instance.uuid;

    public static void SetUUID(string uuid)
    {
        Instance.uuid = uuid;
        Log.Info($"[SupportIdentifierService::SetUUID] Saving new Support Identifier {uuid}.");
        Guard.Run(() => SafeFile.WriteText(Instance.SharedFile, uuid));
    }

    public static void ClearUUID() => SetUUID("");

    protected override void OnStart()
    {
        string shared = "";
        Guard.Run(() => shared = File.Exists(SharedFile) ? File.ReadAllText(SharedFile).Trim() : "", SharedFile);

        // Others write this file too, and the text becomes part of an address.
        if (IsIdentifier(shared))
        {
            uuid = shared;
        }
        else if (shared.Length > 0)
        {
            Log.Warning("The file uuid.txt holds no support identifier.");
        }
    }

    private static bool IsIdentifier(string text) =>
        text.Length is > 0 and <= LongestIdentifier && text.All(static character => char.IsAsciiLetterOrDigit(character) || character is '_' or '-');
}

/// <summary>Shows the support identifier in the label beside it.</summary>
public sealed class SupportIdentifierController : Component
{
    protected override void OnStart()
    {
        if (Get<Label>() is { } label)
        {
            label.text = SupportIdentifierService.GetUUID();
        }
    }
}
