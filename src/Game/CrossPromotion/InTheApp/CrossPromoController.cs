/*
 * Builds the list of other apps and rebuilds it whole whenever CrossPromoEntries brings a new one.
 * ShowEntries destroys the old rows, then CreateUIEntry spawns one row per entry, with prefab and
 * texture found through spriteMap. Pressing a row's button leads to AskAdult, which opens the
 * entry's store address only if the gate answers "success".
 */
using Bravonauts.App;
using Bravonauts.Menus;
using R3;

namespace BulkaValorix.UI.UiControllers;

/// <summary>The icon of an app in the parents' list.</summary>
[Authored]
public sealed class IdToSprite
{
    /// <summary>
    /// Compared with CrossPromoEntry.Icon, capitals and small letters told apart.
    /// </summary>
    public string Id = "";

    /// <summary>The texture's path in the resources.</summary>
    public string sprite = "";
    public bool isComingSoon;
}

/// <summary>The parents' list of the maker's other apps. Their pages open only behind the parental gate.</summary>
public sealed class CrossPromoController : UIControllerBase
{
    [Required] public UIRect? parent;
    [Required] public CrossPromoUIEntry? entryUiPrefab;
    [Required] public CrossPromoUIEntry? preorderEntryUiPrefab;
    public List<IdToSprite> spriteMap = [];

    [Inject]
    private readonly IQuilloryCrossPromoService crossPromoService = null!;

    [Inject]
    private readonly UiViews.IAgeGateService ageGateService = null!;

    private readonly List<SceneObject> instantiated = [];

    protected override void OnStart() => crossPromoService.CrossPromoEntries.Subscribe(ShowEntries).AddTo(this);

    private void ShowEntries(IReadOnlyList<CrossPromoEntry> entries)
    {
        // Clear only forgets the rows; without Destroy they would stay on the screen beside the
        // new ones.
        instantiated.ForEach(static row => row.Destroy());
        instantiated.Clear();
        foreach (CrossPromoEntry entry in entries)
        {
            CrossPromoUIEntry row = CreateUIEntry(entry);
            // Tied to the row, so the subscription goes when the next list destroys it.
            row.OnDownloadPressed.Subscribe(_ => AskAdult(entry.StoreUrl)).AddTo(row);
            instantiated.Add(row.SceneObject);
        }
    }

    private CrossPromoUIEntry CreateUIEntry(CrossPromoEntry entry)
    {
        // The first match counts. An entry without one still gets a row, from the ordinary prefab
        // and with that prefab's own icon.
        IdToSprite? match = spriteMap.Find(candidate => candidate.Id == entry.Icon);
        if (match == null)
        {
            Log.Info($"[CrossPromo] - Icon not found {entry.Icon}");
        }

        CrossPromoUIEntry template = match is { isComingSoon: true } ? preorderEntryUiPrefab! : entryUiPrefab!;
        // The terms are set in the callback because they have to be there before the row wakes.
        return template.Spawn(parent!.Transform, row =>
        {
            row.SetAppDescription(entry.AppDescription);
            row.SetAppName(entry.AppName);
            if (match != null && Stage.Get<Resources>().Get<Texture>(match.sprite) is { } texture)
            {
                row.SetIcon(new Sprite(texture));
            }
        });
    }

    private void AskAdult(string url) => ageGateService.ShowGate(answer =>
    {
        if (answer == "success")
        {
            OpenUrl(url);
        }
        else
        {
            // Reached on every answer but "success"; without a UIController nothing happens.
            UIController?.ReturnToRootPanel();
        }
    });

    private void OpenUrl(string url)
    {
        Log.Info(url);
        crossPromoService.OpenURL(url);
    }
}
