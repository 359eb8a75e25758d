namespace Bravonauts.App;

/// <summary>
/// Whether keys for developers work. A child at a desktop has a keyboard too, so they are off unless the configuration allows them.
/// </summary>
public sealed class DeveloperMode : StageSystem
{
    public bool IsOn { get; set; }
}
