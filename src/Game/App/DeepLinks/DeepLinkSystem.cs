/*
 * Turns the text of a link into a DeepLink that is ready to execute. Parse takes the first segment
 * after "//" as the command, looks up its factory, and fills the parameters from the second
 * segment through TryRead. An unknown command or a repeated key gives an InvalidDeepLink, whose
 * Execute only logs an error, so callers need no check of their own. Other code can add or replace
 * factories by name.
 */
using Quillory.Core;

namespace Bravonauts.App;

public interface IDeepLinkSystem
{
    /// <summary>Adds a command. False if there is one of that name.</summary>
    bool RegisterDeepLinkActivator(string key, Func<DeepLink> factory);

    /// <summary>False if there is none of that name.</summary>
    bool ReplaceDeepLinkActivator(string key, Func<DeepLink> factory);

    DeepLink Parse(string deepLink);
}

/// <summary>Reads links such as <c>bravonauts://opengatedurl/https%3A%2F%2Fexample.org</c>: a command and what it is about.</summary>
public sealed class DeepLinkSystem : Singleton<DeepLinkSystem>, IDeepLinkSystem
{
    /// <summary>
    /// Names must match in case too. The values are factories because a DeepLink holds the
    /// parameters of one link.
    /// </summary>
    private Dictionary<string, Func<DeepLink>> FactoryRegistry { get; } = new(StringComparer.Ordinal)
    {
        ["showproduct"] = static () => new DeepLinkAppstore(),
        ["opengatedurl"] = static () => new DeepLinkOpenUrl(),
    };

    public bool RegisterDeepLinkActivator(string key, Func<DeepLink> factory)
    {
        bool isNew = FactoryRegistry.TryAdd(key, factory);
        if (!isNew)
        {
            Log.Error($"Key: [{key}] already exists!");
        }

        return isNew;
    }

    public bool ReplaceDeepLinkActivator(string key, Func<DeepLink> factory)
    {
        if (!FactoryRegistry.ContainsKey(key))
        {
            Log.Error($"Cannot Remove key[{key}] as it does not exist!");
            return false;
        }

        FactoryRegistry[key] = factory;
        return true;
    }

    public DeepLink Parse(string deepLink)
    {
        Log.Info($"Parsing DeepLink format : {deepLink}");
        int scheme = deepLink.IndexOf("//", StringComparison.Ordinal);
        // The example above gives "opengatedurl" and "https%3A%2F%2Fexample.org": escaped slashes
        // keep the address in one segment. Without "//" the split starts at the first character,
        // and segments after the second are not read.
        string[] segments = deepLink[(scheme < 0 ? 0 : scheme + 2)..].Split('/');
        if (!FactoryRegistry.TryGetValue(segments[0], out Func<DeepLink>? factory))
        {
            Log.Error($"Unrecognized DeepLink Command! : {deepLink}");
            return new InvalidDeepLink();
        }

        var parameters = new DeepLinksParameters { URL = deepLink, Command = segments[0] };
        // A link with only a command is valid and leaves Base empty.
        if (segments.Length > 1 && !TryRead(segments[1], parameters))
        {
            Log.Error($"A DeepLink names something twice : {deepLink}");
            return new InvalidDeepLink();
        }

        DeepLink command = factory();
        command.SetParameters(parameters);
        // The parameters are set first, so that an override of Initialize can read them.
        command.Initialize();
        return command;
    }

    private static bool TryRead(string segment, DeepLinksParameters parameters)
    {
        // "42?a=1&b=2" becomes 42, a, 1, b, 2: Base is "42" and the pairs are a=1 and b=2. Without
        // a question mark the whole segment is Base. Nothing is unescaped here.
        string[] pieces = segment.Contains('?') ? segment.Split('?', '&', '=') : [segment];
        parameters.Base = pieces[0];
        // Stepping by two with a check for the value drops a last key that has none.
        for (int i = 1; i + 1 < pieces.Length; i += 2)
        {
            Log.Info($"Adding Parameter: key[{pieces[i]}] value[{pieces[i + 1]}]");
            if (!parameters.TryAdd(pieces[i], pieces[i + 1]))
            {
                return false;
            }
        }

        return true;
    }
}
