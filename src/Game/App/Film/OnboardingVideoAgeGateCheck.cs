/*
 * Asks the parental gate and turns its outcome into one of two events that a scene can wire up.
 * ShowAgeGateThen starts the question and Answer receives the result; anything but "success", in
 * any case, counts as an error.
 */
using AgeGate;
using Quillory.Core;

namespace Bravonauts.App;

/// <summary>Puts the parental gate before something that a button does.</summary>
public sealed class OnboardingVideoAgeGateCheck : Component
{
    public DesignerEvent onAgeGateSuccess = new();
    public DesignerEvent onAgeGateError = new();

    public void ShowAgeGateThen()
    {
        IAgeGateService? gate = ServiceContainer.GetService<IAgeGateService>();
        if (gate == null)
        {
            Log.Error("[OnboardingVideo] AgeGate is null - has it been added to services?");
        }

        // Comparing with true covers both a missing gate, which gives null, and one that returns
        // false.
        if (gate?.ShowAgeGate(Answer) != true)
        {
            onAgeGateError.Raise();
        }
    }

    private void Answer(string answer)
    {
        // The answer can come after this component is gone, and then neither event is raised.
        if (!this.Exists())
        {
            return;
        }

        if (answer.Equals("success", StringComparison.OrdinalIgnoreCase))
        {
            onAgeGateSuccess.Raise();
        }
        else
        {
            onAgeGateError.Raise();
        }
    }
}
