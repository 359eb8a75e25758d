using Bravonauts.App;
using Quillory.CrossPromoUI;

namespace Bulka.CrossPromo;

/// <summary>Lends the app's parental gate to the promotion.</summary>
public sealed class HostService : Component, IHostAppServices
{
    public void ShowAgeGate(Action<bool> callback) => AgeGateHandler.Instance.ShowAgeGate(answer =>
    {
        if (answer == "success")
        {
            callback(true);
        }
    });
}
