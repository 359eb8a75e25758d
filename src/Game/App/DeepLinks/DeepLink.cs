using AgeGate;
using Quillory.Core;

namespace Bravonauts.App;

/// <summary>A link's key and value pairs, and the parts before them.</summary>
public sealed class DeepLinksParameters : Dictionary<string, string>
{
    /// <summary>The whole link.</summary>
    public string URL { get; init; } = "";

    public string Command { get; init; } = "";

    /// <summary>What the command is about, such as an address.</summary>
    public string Base { get; set; } = "";
}

/// <summary>What a link asks the app to do.</summary>
public abstract class DeepLink
{
    protected DeepLinksParameters Parameters { get; private set; } = [];

    public void SetParameters(DeepLinksParameters parameters) => Parameters = parameters;

    public virtual void Initialize() { }

    public abstract void Execute();

    /// <summary>Links come from anywhere, so an adult decides.</summary>
    protected static void AskAdult(string purpose, Action allowed) => ServiceContainer.GetService<IAgeGateService>()?.ShowAgeGate(
        answer =>
        {
            if (answer.Equals("success", StringComparison.OrdinalIgnoreCase))
            {
                allowed();
            }
        },
        purpose);
}

/// <summary>Shows another app in the store.</summary>
public sealed class DeepLinkAppstore : DeepLink
{
    public override void Execute()
    {
        Log.Info("DeepLinkAppstore: DeepLinkAppstore Execute()");
        if (Parameters.Base.Length > 0)
        {
            AskAdult(Parameters.Base, () => ServiceContainer.GetService<IAppStoreHandler>()?.OnOpenAppInStore(Parameters.Base, true));
        }
    }
}

/// <summary>Opens a web or mail address.</summary>
public sealed class DeepLinkOpenUrl : DeepLink
{
    public override void Execute()
    {
        Log.Info("DeepLinkOpenUrl: DeepLinkOpenUrl Execute()");
        string address = Uri.UnescapeDataString(Parameters.Base);
        if (Device.CanOpen(address))
        {
            AskAdult(address, () => Stage.Current.Get<Device>().Open(address));
        }
        else
        {
            Log.Warning("A link with an address that is neither for the web nor for mail was ignored.");
        }
    }
}

public sealed class InvalidDeepLink : DeepLink
{
    public override void Execute() => Log.Error("Invalid Deep Link - check logs for more details");
}
