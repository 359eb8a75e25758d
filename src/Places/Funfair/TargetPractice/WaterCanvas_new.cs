/*
 * Swaps the inherited worldPoint for ForegroundWorldPoint when the scene event starts, and puts it
 * back when the event ends.
 */
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Water behind the heroes that comes before everybody while a scene event lasts.</summary>
internal sealed class WaterCanvas_new : WaterCanvas
{
    [Required] public Transform? ForegroundWorldPoint;
    [Required] public SceneEvent? foregroundSceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventController = null!;

    protected override void OnStart()
    {
        base.OnStart();
        // Kept before either subscription can change worldPoint, so the end of the event restores
        // the right place.
        Transform resting = worldPoint!;
        sceneEventController.WhenStarted(foregroundSceneEvent).Subscribe(_ => worldPoint = ForegroundWorldPoint).AddTo(this);
        sceneEventController.WhenEnded(foregroundSceneEvent).Subscribe(_ => worldPoint = resting).AddTo(this);
    }
}
