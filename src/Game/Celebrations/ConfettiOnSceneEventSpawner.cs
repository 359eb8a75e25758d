using System.Numerics;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Celebrations;

/// <summary>Shoots confetti into the picture from both sides when there is something to celebrate.</summary>
public sealed class ConfettiOnSceneEventSpawner : Component
{
    private const float AimHeight = 5;

    /// <summary>The template of a spray. It removes itself.</summary>
    [Required] public ParticleSystem? confettiParticles;

    /// <summary>How deep in the scene it flies.</summary>
    public float zPos = 7;
    public SceneEvent? celebrationTriggerSceneEvent;

    /// <summary>Follow the camera up, in place of flying over the ground.</summary>
    public bool useCameraYPos;

    private readonly Subject<Unit> outsideTriggerStream = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private float depth;

    public void TriggerConfetti() => outsideTriggerStream.OnNext(Unit.Default);

    protected override void OnWake() => depth = mainCamera.WorldToViewport(new Vector3(0, 0, zPos)).Z;

    protected override void OnStart() => sceneEventsController.When(celebrationTriggerSceneEvent)
        .Merge(outsideTriggerStream)
        .Subscribe(_ =>
        {
            SprayFrom(-0.1f);
            SprayFrom(1.1f);
        })
        .AddTo(this);

    private void SprayFrom(float viewportX)
    {
        Vector3 edge = mainCamera.ViewportToWorld(new Vector3(viewportX, 0, depth));
        float cameraHeight = mainCamera.Transform.Position.Y;
        Vector3 place = useCameraYPos ? edge : edge with { Y = 0 };
        Vector3 aim = new Vector3(mainCamera.Transform.Position.X, useCameraYPos ? cameraHeight : AimHeight, place.Z);
        ParticleSystem spray = confettiParticles!.Spawn(place, Rotations.Look(aim - place));
        spray.SceneObject.Add<KeepsOffCamera>(it => it.eye = mainCamera.Transform);
        spray.Play();
    }

    /// <summary>A picture that comes nearer meanwhile pushes the confetti along, or the last pieces would be as large as figures.</summary>
    private sealed class KeepsOffCamera : Component
    {
        [Required] public Transform? eye;

        private float last;

        protected override void OnStart() => last = eye!.Position.Z;

        protected override void OnLateUpdate()
        {
            float now = eye!.Position.Z;
            if (now > last)
            {
                Get<ParticleSystem>()!.ShiftBy(new Vector3(0, 0, now - last));
            }

            last = now;
        }
    }
}
