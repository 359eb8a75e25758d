/*
 * Switches a rock between whole and open, with the shell's active flag as the state. Look runs
 * twice a second and keeps the Blastable registered while the rock is whole and in view. A tap on
 * a whole rock sends a shot, whose hit calls Burst; a tap on an open one makes the sleeper hop.
 */
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>
/// A rock with light in its cracks. Blasted, it bursts, and somebody looks out who was asleep in it. It is whole again when nobody looks.
/// </summary>
internal sealed class CrackedRock : Component
{
    private const float SecondsBetweenLooks = 0.5f;
    private const float SecondsOpen = 25;
    private const float Height = 1.5f;

    [Required] public SceneObject? shell;
    [Required] public SceneObject? sleeper;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// Mirrors the controller's list, which would take the same Blastable twice.
    /// </summary>
    private bool isRegistered;

    /// <summary>Where the sleeper lies.</summary>
    private Vector3 bed;

    private Blastable Target => field ??= Get<Blastable>()!;

    private bool IsWhole => shell!.ActiveSelf;

    private Vector3 Top => Transform.Position + new Vector3(0, Height, 0);

    private bool IsSeen => mainCamera.Sees(Transform.Position);

    public void Burst()
    {
        // A second shot may land when the rock is already open; it must not start another wait for
        // closing.
        if (!IsWhole)
        {
            return;
        }

        shell!.SetActive(false);
        Particles.Impact.Spawn(Transform.Position, Quaternion.Identity);
        Particles.Bubbles.Spawn(Transform.Position, Quaternion.Identity);
        Transform.PlaySound("sfx_stone_bursts");
        sleeper!.SetActive(true);
        Hop();
        // After 25 seconds it closes at the first look that finds both foot and top out of view,
        // so nobody sees the shell come back.
        After.Seconds(SecondsOpen).SelectMany(static _ => Every.Seconds(SecondsBetweenLooks)).Where(_ => !IsSeen && !mainCamera.Sees(Top)).Take(1)
            .Subscribe(_ => Close()).AddTo(this);
        // Unregisters at once instead of at the next look, so that no shot picks an open rock.
        Look();
    }

    protected override void OnStart()
    {
        bed = sleeper!.Transform.Position;
        sleeper.SetActive(false);
        Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Answer()).AddTo(this);
        Every.Seconds(SecondsBetweenLooks, first: 0).Subscribe(_ => Look()).AddTo(this);
    }

    private void Answer()
    {
        if (IsWhole)
        {
            Target.BlastTarget();
            return;
        }

        Hop();
        Transform.PlaySound("sfx_boing_small");
    }

    private void Hop()
    {
        Transform body = sleeper!.Transform;
        // A quick second tap would otherwise start its jump in mid-air.
        body.KillTweens();
        body.Position = bed;
        body.JumpTo(bed, 1, 0.6f);
    }

    private void Close()
    {
        shell!.SetActive(true);
        sleeper!.SetActive(false);
    }

    /// <summary>Only what the child sees can be hit.</summary>
    private void Look()
    {
        // Acts only on a change: whole and seen but not registered is true against false, so it
        // registers; after a burst it is false against true, so it removes.
        if ((IsWhole && IsSeen) == isRegistered)
        {
            return;
        }

        isRegistered = !isRegistered;
        if (isRegistered)
        {
            Target.RegisterSelf();
        }
        else
        {
            Target.RemoveSelf();
        }
    }
}
