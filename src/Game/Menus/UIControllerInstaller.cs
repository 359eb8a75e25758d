using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>Lets everything in the scene ask for the controller of its panels.</summary>
public sealed class UIControllerInstaller : Component, IInstaller
{
    [Required] public IUIController? toInstall;

    public void Install(Container container) => container.Bind(toInstall!);
}
