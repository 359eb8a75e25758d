namespace Engine;

/// <summary>
/// What takes time to make and room to keep: made when it is first asked for, and kept as long as the places need it that are played.
/// </summary>
public sealed class KeptForScenes<T>(Func<T> make) : IKept where T : class
{
    private readonly Lock gate = new();
    private volatile T? made;
    private int lastAsked;

    public T Value
    {
        get
        {
            lastAsked = KeptForScenes.Changes;
            return made ?? Make();
        }
    }

    bool IKept.GoIfUnasked(int since)
    {
        lock (gate)
        {
            if (lastAsked < since)
            {
                made = null;
            }

            return made == null;
        }
    }

    private T Make()
    {
        lock (gate)
        {
            if (made is { } known)
            {
                return known;
            }

            T value = SceneBuilder.WithoutRest(make);
            made = value;
            KeptForScenes.Add(this);
            return value;
        }
    }
}

/// <summary>Lets go of what was made for scenes that are over.</summary>
public static class KeptForScenes
{
    /// <summary>
    /// From the building of a place to its end there are three changes: the last place gives way to the loading scene, that to the new place,
    /// and that to the loading scene.
    /// </summary>
    private const int Patience = 3;

    /// <summary>From the building of a place to its first picture. It may begin while the last place is still played.</summary>
    private const int ChangesBeforeOpening = 2;

    private static readonly List<IKept> All = [];

    internal static int Changes { get; private set; }

    /// <summary>To be called when a scene has ended. Whoever never calls it keeps all.</summary>
    public static void ChangeScene()
    {
        Changes++;
        LetGo(Changes - Patience);
    }

    /// <summary>To be called when a scene has run for a while, and what may come next was asked for. What only the last one needed goes.</summary>
    public static void SettleIn() => LetGo(Changes - ChangesBeforeOpening);

    private static void LetGo(int unaskedSince)
    {
        IKept[] known;
        lock (All)
        {
            known = [.. All];
            All.Clear();
        }

        foreach (IKept kept in known)
        {
            if (!kept.GoIfUnasked(unaskedSince))
            {
                Add(kept);
            }
        }
    }

    internal static void Add(IKept kept)
    {
        lock (All)
        {
            All.Add(kept);
        }
    }
}

internal interface IKept
{
    /// <summary>Returns whether it is gone.</summary>
    bool GoIfUnasked(int since);
}
