namespace Bravonauts.App;

/// <summary>Another app of the maker: the name of its icon, the terms of its title and description, and its page.</summary>
public sealed record CrossPromoEntry(string Icon, string AppName, string AppDescription, string StoreUrl);

public interface IQuilloryCrossPromoService
{
    /// <summary>The button was used in this run.</summary>
    ObservableValue<bool> CrossPromoClicked { get; }

    ReadOnlyObservableValue<IReadOnlyList<CrossPromoEntry>> CrossPromoEntries { get; }

    void OpenURL(string url);
}

public sealed class QuilloryCrossPromoService : Component, IInstaller, IQuilloryCrossPromoService
{
    public List<CrossPromoEntry> entries = [];

    private readonly ObservableValue<IReadOnlyList<CrossPromoEntry>> shownEntries = new([]);

    public ObservableValue<bool> CrossPromoClicked { get; } = new();

    public ReadOnlyObservableValue<IReadOnlyList<CrossPromoEntry>> CrossPromoEntries => shownEntries;

    public void Install(Container container)
    {
        shownEntries.Value = entries;
        container.Bind<IQuilloryCrossPromoService>(this);
    }

    public void OpenURL(string url)
    {
        if (string.IsNullOrEmpty(url))
        {
            Log.Info($"[UIOpenCrossPromoUrlOnclick] Cannot open broken URL ({url})");
            return;
        }

        Log.Info($"[UIOpenCrossPromoUrlOnclick] Opening store URL ({url}) directly");
        Stage.Get<Device>().Open(url);
    }
}
