using System.Numerics;

namespace quillory.prototyping;

/// <summary>A vehicle's warning lights, with a siren if it has one. They go out by themselves; a finger switches them too.</summary>
public sealed class FlashingLights : Component, IPointerDownHandler
{
    private const float LongestTime = 4;
    private const float SirenFade = 0.3f;
    private static readonly AnimatorName IsOnParameter = "isOn";

    [Required] public Transform? halo1Transform;
    [Required] public Transform? halo2Transform;

    /// <summary>How far the halos stand out towards the camera.</summary>
    public float offset = 0.33f;
    [Required] public Animator? animator;
    public string sirenSoundName = "";

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private Vector3 halo1LocPos;
    private Vector3 halo2LocPos;
    private Routine? turningOff;

    public bool AreOn { get; private set; }

    public void TurnOn()
    {
        if (AreOn)
        {
            return;
        }

        AreOn = true;
        animator!.SetBool(IsOnParameter, true);
        Transform.PlaySound(sirenSoundName);
        turningOff = StartRoutine(Utils.DoAfter(LongestTime, TurnOff));
    }

    public void TurnOff()
    {
        if (!AreOn)
        {
            return;
        }

        AreOn = false;
        turningOff?.Stop();
        animator!.SetBool(IsOnParameter, false);
        Stage.Get<SoundSystem>().FindGroup(sirenSoundName)?.Stop(SirenFade);
    }

    public void OnPointerDown(PointerData data)
    {
        if (AreOn)
        {
            TurnOff();
        }
        else
        {
            TurnOn();
        }
    }

    protected override void OnStart() => (halo1LocPos, halo2LocPos) = (halo1Transform!.LocalPosition, halo2Transform!.LocalPosition);

    protected override void OnLateUpdate()
    {
        if (AreOn)
        {
            Face(halo1Transform!, halo1LocPos);
            Face(halo2Transform!, halo2LocPos);
        }
    }

    private void Face(Transform halo, Vector3 rest)
    {
        Vector3 place = Transform.ToWorldPoint(rest);
        Vector3 way = (mainCam.Transform.Position - place).Normalized();
        halo.SetPositionAndRotation(place + way * offset, Rotations.Look(way));
    }
}
