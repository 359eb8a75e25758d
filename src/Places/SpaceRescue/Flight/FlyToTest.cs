using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>For trying out how the hero flies and how the camera shakes: whoever touches it calls him.</summary>
internal sealed class FlyToTest : Component, IPointerDownHandler
{
    public float shakeMagnitude = 1;
    public float shakeSettleDuration = 1;

    private CameraDemo? cameraDemo;

    public void OnPointerDown(PointerData data)
    {
        Voltan.Instance!.FlyToDestination(Transform.Position, static () => Log.Info("Destination reached"));
        cameraDemo!.Shake(shakeMagnitude, shakeSettleDuration);
    }

    protected override void OnStart() => cameraDemo = SceneObject.Scene!.FindAll<CameraDemo>().First();
}
