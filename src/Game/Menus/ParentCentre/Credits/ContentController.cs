/*
 * Builds a heading or a row for each entry of the credits data, in the data's order. SpawnItems
 * first clears what is active in the column, then spawns and wakes the copies, and last has the
 * stage's arrangements updated.
 */
using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>Fills its column with the credits.</summary>
public sealed class ContentController : Component
{
    /// <summary>For headings.</summary>
    [Required] public TranslatedLabel? categoryPrefab;
    [Required] public RowElement? rowPrefab;
    [Required] public CreditsDataSo? creditsData;

    /// <summary>
    /// "Credits/Art" gives "Art". Without a slash LastIndexOf gives -1, so the whole term is kept.
    /// </summary>
    public static string TitleName(string titleTerm) => titleTerm[(titleTerm.LastIndexOf('/') + 1)..];

    public void SpawnItems()
    {
        // Copied to an array because destroying changes the children. Inactive children stay;
        // earlier copies are active, so a second call replaces them.
        foreach (Transform child in Transform.Children.ToArray())
        {
            if (child.SceneObject.ActiveSelf)
            {
                child.SceneObject.DestroyNow();
            }
        }

        foreach (CreditsDataVo entry in creditsData!.Vo)
        {
            SceneObject made = string.IsNullOrWhiteSpace(entry.NamesKey) ? MakeHeading(entry) : MakeRow(entry);
            made.Name = TitleName(entry.TitleKey);
            made.SetActive(true);
        }

        Refresh();
    }

    /// <summary>Gives new rows their places at once.</summary>
    public void Refresh() => Stage.Get<Arrangements>().Update();

    protected override void OnStart() => SpawnItems();

    private SceneObject MakeHeading(CreditsDataVo entry)
    {
        TranslatedLabel heading = categoryPrefab!.Spawn(Transform);
        heading.term = entry.TitleKey;
        return heading.SceneObject;
    }

    private SceneObject MakeRow(CreditsDataVo entry)
    {
        RowElement row = rowPrefab!.Spawn(Transform);
        row.Setup(entry.TitleKey, entry.NamesKey);
        return row.SceneObject;
    }
}
