using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>
/// Fills the drop-down beside it with languages, for trying it out. The language itself is chosen in <see cref="LanguageChoiceList"/>.
/// </summary>
public sealed class LocalizationDropDown : Component
{
    private const string Prefix = "Languages/";

    private static readonly string[] Languages = ["A", "B", "D"];

    private IDisposable? changes;

    protected override void OnEnable()
    {
        DropDown dropDown = Get<DropDown>()!;
        changes?.Dispose();
        dropDown.options = [.. Languages.Select(static language => Prefix + language)];
        dropDown.Value = Array.IndexOf(Languages, Stage.Get<Languages>().Current.Value);
        dropDown.ShowChoice();
        Own(changes = dropDown.onChanged.Listen(_ => dropDown.Value = Math.Max(0, dropDown.Value)));
    }
}
