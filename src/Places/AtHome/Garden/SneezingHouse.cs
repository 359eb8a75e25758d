using System.Collections;
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>
/// A house that is ticklish: touched, it draws breath, once more, once more, and sneezes. Its door flies open, and out of the
/// chimney comes a pair of bloomers that lands on somebody's nose.
/// </summary>
public sealed class SneezingHouse : Component
{
    private const int Breaths = 3;
    private const float SecondsOfBreath = 0.54f;
    private const float Pause = 0.12f;
    private const float SecondsOnNose = 2.6f;

    [Required] public DoorSwingPrompt? door;
    [Required] public Transform? chimney;

    /// <summary>The template of what comes out of the chimney.</summary>
    [Required] public SceneObject? bloomers;
    [Required] public SceneEvent? sneezed;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may get the bloomers on their nose.</summary>
    [Required] public SceneObject? victims;

    /// <summary>Where they land if nobody is there.</summary>
    public Vector3 lawn;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private bool isSneezing;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Tickle()).AddTo(this);

    public void Tickle()
    {
        if (isSneezing)
        {
            Transform.PlaySound("sfx_boing_small");
            return;
        }

        isSneezing = true;
        StartRoutine(Sneeze());
    }

    private IEnumerator Sneeze()
    {
        for (int i = 1; i <= Breaths; i++)
        {
            Transform.PlaySound("sfx_house_sniff");
            yield return Transform.ScaleTo(new Vector3(1 - 0.02f * i, 1 + 0.05f * i, 1), SecondsOfBreath - Pause).Ease(Ease.OutBack);
            yield return Wait.Seconds(Pause);
        }

        Transform.PlaySound("sfx_house_sneeze");
        sceneEvents.OneShot(sneezed!);
        cameraShaker.ShakeCamera(0.6f, 0.25f, fadeOut: true, Ease.OutQuad);
        door!.Prompt();
        Particles.Smoke.Spawn(chimney!.Position, Quaternion.Identity);
        Particles.DustPuff.Spawn(door.doorMappings[0].Door.Position, Quaternion.Identity);
        ThrowBloomers();
        yield return Transform.ScaleTo(new Vector3(1.08f, 0.8f, 1.05f), 0.09f);
        yield return Transform.ScaleTo(1, 1).Ease(Ease.OutElastic);
        isSneezing = false;
    }

    private void ThrowBloomers()
    {
        List<IActor> inView = [.. castingService.AllActors.Where(actor => victims!.Get<IActorFilter>()!.IsAllowed(actor) && IsWellInView(actor))];
        IAnchoringComponent? nose = inView.Count > 0 ? Rng.Pick(inView).GetActorComponent<IAnchoringComponent>() : null;
        Transform thrown = bloomers!.Spawn(chimney!.Position, Rotations.FromEuler(0, 0, 0)).Transform;
        thrown.RotateTo(new Vector3(0, 0, 720), 1.3f, RotateMode.Beyond360);
        thrown.JumpTo(nose?.GetPosition("face") ?? lawn, 2.2f, 1.3f).Ease(Ease.Linear).OnComplete(() => Land(thrown, nose));
    }

    /// <summary>On a nose at the very edge they would be half a joke.</summary>
    private bool IsWellInView(IActor actor) => mainCamera.WorldToViewport(actor.Place("face")) is { X: > 0.1f and < 0.9f, Y: > 0.05f and < 0.9f };

    private void Land(Transform thrown, IAnchoringComponent? nose)
    {
        Transform.PlaySound("sfx_splat");
        if (nose.Exists())
        {
            nose!.SetChild(thrown, "face");
            thrown.LocalPosition = new Vector3(0, 0, 0.08f);
            thrown.LocalEulerAngles = new Vector3(0, 180, 0);
        }

        thrown.PunchScale(new Vector3(0.3f, -0.3f, 0), 0.5f);
        After.Seconds(SecondsOnNose).Until(thrown.SceneObject.WhenDestroyed).Subscribe(_ =>
        {
            Particles.DustPuff.Spawn(thrown.Position, Quaternion.Identity);
            Transform.PlaySound("sfx_pop");
            thrown.SceneObject.Destroy();
        }).AddTo(this);
    }
}
