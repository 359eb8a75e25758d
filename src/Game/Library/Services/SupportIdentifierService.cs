namespace Quillory.Core;

/// <summary>
/// The text under which this device's bug reports are filed. The maker's apps share it in the file "uuid.txt" in the data folder;
/// this app never invents one.
/// </summary>
public sealed class SupportIdentifierService : Singleton<SupportIdentifierService>
{
    private const int LongestIdentifier = 64;
    private const string KEY_NAME = "uuid";
    private const string GROUP_NAME = "org.bravonauts.identifier";
    private const string SERVICE_NAME = "org.bravonauts";

    private string uuid = "";

    private string SharedFile => Path.Combine(Stage.Get<Folders>().Data, "uuid.txt");

    /// <summary>Empty for none.</summary>
    public static string GetUUID() => Instance.uuid;

    public static void SetUUID(string uuid)
    {
        SupportIdentifierController.SetUUID(uuid);
        Log.Info($"[SupportIdentifierService::SetUUID] Saving new Support Identifier {uuid}.");
        Log.Info("[SupportIdentifierService::SetUUID] Calling SharedFile service: setUUID");
        if (Guard.Run(() => SafeFile.WriteText(Instance.SharedFile, uuid)))
        {
            Log.Info("[SupportIdentifierService::SetUUID] Calling SharedFile service: setUUID operation done");
        }
    }

    public static void ClearUUID()
    {
        KeyChainServiceHandler.DeleteUserSession(KEY_NAME, GROUP_NAME, SERVICE_NAME);
        SetUUID("");
    }

    /// <summary>For this run only.</summary>
    internal static void Hold(string uuid) => Instance.uuid = uuid;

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
    public static bool HasUUID => SupportIdentifierService.GetUUID().Length > 0;

    /// <summary>Changes what is shown, but not the file that other apps read.</summary>
    public static void SetUUID(string uuid) => SupportIdentifierService.Hold(uuid);

    protected override void OnStart()
    {
        if (Get<Label>() is { } label)
        {
            label.text = SupportIdentifierService.GetUUID();
        }
    }
}
