using UiViews;

namespace Bravonauts.App;

/// <summary>Offers the app's gate to the components of a scene.</summary>
public sealed class AgeGateService : Component, IAgeGateService, IInstaller
{
    public void Install(Container container) => container.Bind<IAgeGateService>(this);

    public void ShowGate(Action<string> callback)
    {
        EventSystem? events = Stage.Scenes.Active.FindAll<EventSystem>().FirstOrDefault();
        bool isShown = AgeGateHandler.Instance.ShowAgeGate(answer =>
        {
            // Menus may switch touches off while they wait.
            if (events.Exists())
            {
                events.Enabled = true;
            }

            callback(answer);
        });
        if (!isShown)
        {
            callback("error");
        }
    }
}
