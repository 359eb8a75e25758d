/*
 * Puts one shared gate in front of the app and turns its two callbacks into the answers "success"
 * and "error". ShowAgeGate remembers the asker in closeDelegate, listens for the back button and
 * shows the spawned gate; OnGateClosed undoes this and passes the answer on. A closeDelegate that
 * isn't null means that the gate is in use.
 */
using AgeGate;
using Quillory.Core;
using Quillory.Inputs;

namespace Bravonauts.App;

/// <summary>The app's one gate. It lets one request through at a time.</summary>
public sealed class AgeGateHandler : Singleton<AgeGateHandler>, IAgeGateService, IHardwareButtonListener
{
    private static readonly Color Blue = Color.FromHex("19b8d3");

    private OnAgeGateClosed? closeDelegate;
    private AgeGate? nestedGate;
    private GateProperties properties;

    public GateProperties Properties
    {
        get => properties;
        set
        {
            properties = value;
            nestedGate?.SetProperties(value);
        }
    }

    public bool ShowAgeGate(OnAgeGateClosed onGateClosed, string purpose = "")
    {
        // Also refuses when OnInitialize found no gate to spawn. BackButton relies on this: while
        // closeDelegate is set, nestedGate is there.
        if (closeDelegate != null || nestedGate == null)
        {
            return false;
        }

        closeDelegate = onGateClosed;
        ServiceContainer.GetService<IHardwareButtonService>()?.PushListener(this);
        nestedGate.Show(() => OnGateClosed("success"), () => OnGateClosed("error"), purpose);
        return true;
    }

    /// <summary>Counts as an adult who changed their mind.</summary>
    public void BackButton()
    {
        if (closeDelegate != null)
        {
            nestedGate!.CloseAgeGateWithError();
        }
    }

    protected override void OnInitialize()
    {
        nestedGate = Stage.Get<Resources>().Get<SceneObject>("AgeGate_Landscape")?.Spawn(Transform).Get<AgeGate>();
        // Set after the spawn, so that the setter hands the colours on to the new gate.
        Properties = new GateProperties(Blue, Blue, Blue, Blue);
    }

    private void OnGateClosed(string answer)
    {
        // The answer may ask for the gate again.
        OnAgeGateClosed? asker = closeDelegate;
        closeDelegate = null;
        // Guarded, so that a failure to give up the back button doesn't keep the answer from the
        // asker.
        Guard.Run(() => ServiceContainer.GetService<IHardwareButtonService>()?.PopListener(this));
        asker?.Invoke(answer);
    }
}
