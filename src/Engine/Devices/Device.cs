using R3;

namespace Engine;

public enum Reachability
{
    None,
    Carrier,
    LocalNetwork,
}

/// <summary>What the machine tells the game, and what the game asks of it. The window sets it; so do tests.</summary>
public sealed class Device : StageSystem
{
    private static readonly TimeSpan TimeBetweenMemoryLooks = TimeSpan.FromSeconds(5);

    private readonly Subject<bool> focusChanged = new();
    private readonly Subject<bool> pauseChanged = new();
    private readonly Subject<Unit> lowMemory = new();
    private readonly Subject<Unit> quitting = new();
    private readonly Subject<string> links = new();
    private TimeSpan nextMemoryLook;

    /// <summary>In English, such as "German".</summary>
    public string Language
    {
        get => Languages[0];
        set => Languages = [value];
    }

    /// <summary>All that its owner understands, the best first.</summary>
    public IReadOnlyList<string> Languages { get; set; } = ["English"];

    public string AppId { get; set; } = "org.bravonauts.app";

    public string AppVersion { get; set; } = "1.0.0";

    /// <summary>The kind of machine, in the maker's own words. Desktops are all one to us.</summary>
    public string Model { get; set; } = "Desktop";

    public Reachability Reachability { get; set; } = Reachability.None;

    /// <summary>False keeps the screen awake, as during a film.</summary>
    public bool MaySleep { get; set; } = true;

    public string Clipboard { get; set; } = "";

    /// <summary>The date and time where the machine stands, if its clock is right.</summary>
    public Func<DateTime> Clock { get; set; } = static () => DateTime.Now;

    /// <summary>Above this much managed memory the low-memory notice goes out. 0 for never.</summary>
    public long MemoryLimit { get; set; } = 1_500_000_000;

    public bool HasFocus { get; private set; } = true;

    public Observable<bool> FocusChanged => focusChanged;

    public Observable<bool> PauseChanged => pauseChanged;

    public Observable<Unit> LowMemory => lowMemory;

    /// <summary>The app is about to end in good order. All objects still exist.</summary>
    public Observable<Unit> Quitting => quitting;

    public bool IsQuitting { get; private set; }

    /// <summary>Set by the window: hands an address to the system's browser or mail program.</summary>
    public Action<Uri> Opener { get; set; } = uri => Log.Info($"Nothing here opens {uri}.");

    /// <summary>The link of the app's own kind with which it was started, or nothing.</summary>
    public string LaunchLink { get; set; } = "";

    /// <summary>Those that come while it runs.</summary>
    public Observable<string> Links => links;

    public void Follow(string link) => links.OnNext(link);

    public void SetFocus(bool hasFocus)
    {
        if (HasFocus != hasFocus)
        {
            HasFocus = hasFocus;
            focusChanged.OnNext(hasFocus);
        }
    }

    public void SetPaused(bool isPaused) => pauseChanged.OnNext(isPaused);

    public void WarnOfLowMemory() => lowMemory.OnNext(Unit.Default);

    /// <summary>Asks the app to end after this frame.</summary>
    public void Quit()
    {
        if (!IsQuitting)
        {
            IsQuitting = true;
            quitting.OnNext(Unit.Default);
        }
    }

    /// <summary>Opens a web or mail address outside the app. Anything else could start a program, and is refused.</summary>
    public bool Open(string address)
    {
        if (!CanOpen(address))
        {
            Log.Warning("An address that is neither for the web nor for mail was not opened.");
            return false;
        }

        return Guard.Run(() => Opener(WithoutAttachments(new Uri(address))));
    }

    /// <summary>A link may write a letter, but not put files of this machine or other readers into it.</summary>
    private static Uri WithoutAttachments(Uri address)
    {
        if (address.Scheme != Uri.UriSchemeMailto || address.Query.Length == 0)
        {
            return address;
        }

        IEnumerable<string> harmless = address.Query[1..].Split('&').Where(static part =>
            part.StartsWith("subject=", StringComparison.OrdinalIgnoreCase) || part.StartsWith("body=", StringComparison.OrdinalIgnoreCase));
        return new Uri($"{address.GetLeftPart(UriPartial.Path)}?{string.Join('&', harmless)}".TrimEnd('?'));
    }

    public static bool CanOpen(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is ("https" or "http" or "mailto");

    protected override void OnOpen() => Stage.On(FramePhase.Device, LookAtMemory);

    private void LookAtMemory()
    {
        if (MemoryLimit <= 0 || Stage.Clock.RealNow < nextMemoryLook)
        {
            return;
        }

        nextMemoryLook = Stage.Clock.RealNow + TimeBetweenMemoryLooks;
        if (GC.GetTotalMemory(forceFullCollection: false) > MemoryLimit)
        {
            WarnOfLowMemory();
        }
    }
}
