namespace Bravonauts.Menus;

/// <summary>Something that parents can switch off. It stays so until they switch it on again.</summary>
/// <param name="Key">Of the stored preference.</param>
public sealed record ParentChoice(string Key)
{
    public bool IsOn(Stage stage) => stage.Get<Preferences>().GetInt(Key, 1) == 1;

    public void Store(Stage stage, bool isOn)
    {
        Preferences preferences = stage.Get<Preferences>();
        preferences.SetInt(Key, isOn ? 1 : 0);
        preferences.Save();
    }
}
