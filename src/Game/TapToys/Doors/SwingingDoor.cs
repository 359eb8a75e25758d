using System.Numerics;
using Bravonauts.Sounds;

namespace Bravonauts.TapToys;

public enum DoorState
{
    Closed,
    Open,
    Opening,
    Closing,
}

/// <summary>One leaf of a door. It is shut when it is not turned against its parent.</summary>
[Authored]
public sealed class DoorRotationMapping
{
    [Required] public Transform? door;

    /// <summary>In degrees.</summary>
    public Vector3 openTargetRotation;

    /// <summary>How far and which way it wiggles.</summary>
    public Vector3 punchTargetRotation;

    public Transform Door => door!;

    public Vector3 OpenTargetRotation => openTargetRotation;

    public Vector3 PunchTargetRotation => punchTargetRotation;
}

/// <summary>A door with leaves that swing and wiggle, and a panel that shows whether it is open.</summary>
public abstract class SwingingDoor : Component, IPromptable
{
    private const float PauseBetweenWiggles = 0.1f;

    public List<DoorRotationMapping> doorMappings = [];
    public float swingDuration = 1;
    public Curve swingEase = Curve.EaseInOut(0, 0, 1, 1);
    public SpriteRenderer? colorBlock;
    public Color closedColor;
    public Color openColor;
    public float punchDuration = 0.75f;
    public Ease punchEase = Ease.OutCirc;
    public string promptSoundGroup = "sfx_Zbv_bulka_prompt_01";

    private readonly ObservableValue<DoorState> currentDoorState = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private TweenSequence? motion;
    private float nextWiggle;

    public ReadOnlyObservableValue<DoorState> CurrentDoorState => currentDoorState;

    public abstract void Prompt();

    /// <summary>Turns round at once if it is on its way to the other side.</summary>
    protected void SwingOpen()
    {
        // From half-way the full turn would be counted from an angle that has wrapped round.
        RotateMode way = currentDoorState.Value == DoorState.Closed ? RotateMode.Beyond360 : RotateMode.Shortest;
        currentDoorState.Value = DoorState.Opening;
        Begin(leaf => leaf.Door.RotateLocalTo(leaf.OpenTargetRotation, swingDuration, way).Ease(swingEase), openColor, () =>
        {
            nextWiggle = 0;
            currentDoorState.Value = DoorState.Open;
            OnOpened();
        });
    }

    protected void SwingShut()
    {
        currentDoorState.Value = DoorState.Closing;
        Begin(leaf => leaf.Door.RotateLocalTo(Vector3.Zero, swingDuration).Ease(swingEase), closedColor, () =>
        {
            OnShut();
            currentDoorState.Value = DoorState.Closed;
        });
    }

    protected virtual void OnOpened() { }

    protected virtual void OnShut() { }

    /// <summary>One at a time: a prompt that comes too soon is passed over.</summary>
    protected void Wiggle()
    {
        if (Time.Now < nextWiggle)
        {
            return;
        }

        nextWiggle = Time.Now + punchDuration + PauseBetweenWiggles;
        PlaySound(promptSoundGroup);
        Begin(leaf => leaf.Door.PunchRotation(leaf.PunchTargetRotation, punchDuration, vibrato: 5).Ease(punchEase));
    }

    protected void PlaySound(string soundGroup) => audioService.PlaySoundGroup(soundGroup, Transform, follow: false);

    private void Begin(Func<DoorRotationMapping, Tween> move, Color? panel = null, Action? whenDone = null)
    {
        motion?.Kill();
        motion = new TweenSequence();
        foreach (DoorRotationMapping leaf in doorMappings)
        {
            motion.Insert(0, move(leaf));
        }

        if (panel != null && colorBlock.Exists())
        {
            motion.Insert(0, colorBlock.ColorTo(panel.Value, swingDuration / 2));
        }

        motion.OnComplete(() => whenDone?.Invoke());
    }
}
