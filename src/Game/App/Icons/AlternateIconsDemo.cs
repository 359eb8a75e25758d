using PhoneIcons = Quillory.iOS.AppIconCatalog;

namespace Bravonauts.App;

/// <summary>Tries out the calls that change a phone's icon, and shows in each frame what they answered last.</summary>
public sealed class AlternateIconsDemo : Component
{
    private const string Unasked = "(Empty)";

    [Required] public Label status = null!;

    private string supportsAlternateIcons = Unasked;
    private string alternateIconName = Unasked;

    public void AskForSupport() => supportsAlternateIcons = $"{PhoneIcons.SupportsAlternateIcons}";

    public void AskForName() => alternateIconName = PhoneIcons.AlternateIconName ?? "(null)";

    public void SetIcon(string name) => PhoneIcons.SetAlternateIconName(name);

    public void SetDefaultIcon() => PhoneIcons.SetAlternateIconName(null);

    protected override void OnUpdate() => status.text = $"supportsAlternateIcons = {supportsAlternateIcons}\nalternateIconName = {alternateIconName}";
}
