using Bravonauts.BrickBuilding;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>When the camera rests over the building corner for the first time, some of its bricks break loose and hop towards the child.</summary>
public sealed class BWS_BYO_InvitationToPlay : Component
{
    private const float SecondsBefore = 12;
    private const float SecondsOfRest = 1;

    /// <summary>So long a brick is free to come nearer. After that it stays in its plane, as all that lie about.</summary>
    private const float SecondsOfHop = 1;

    private static readonly Vector3 Hop = new(0, 4, -3);

    /// <summary>Between these the camera is over the corner.</summary>
    public float minX;

    /// <inheritdoc cref="minX"/>
    public float maxX;

    /// <summary>Those that break loose.</summary>
    public List<BuildYourOwnBrick> bricks = [];
    [Required] public BuildYourOwnController? byoController;
    public string promptSoundGroup = "sfx_Zbv_bulka_prompt_01";

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private bool IsOverCorner => mainCamera.Transform.Position.X is var x && x >= minX && x <= maxX;

    protected override void OnStart() => After.Seconds(SecondsBefore)
        .SelectMany(static _ => Every.Frame)
        .Select(_ => IsOverCorner).DistinctUntilChanged()
        .Select(static isOver => isOver ? After.Seconds(SecondsOfRest) : Observable.Never<Unit>()).Switch()
        .Take(1).Subscribe(_ => bricks.ForEach(BreakLoose)).AddTo(this);

    private void BreakLoose(BuildYourOwnBrick brick)
    {
        // The child may have swept it away.
        if (!brick.Exists())
        {
            return;
        }

        byoController!.DetachBrick(brick);
        brick.SetCurrentlyHeld(true);
        BYO_GridLogic.PegBrickIfValid(brick, byoController, (VolumeState.CannotPeg, default));

        // Before the others, or it would click in again where it was.
        brick.Transform.Position -= new Vector3(0, 0, byoController.Byo_Settings.BlockedBrickForwardDistance);
        Freeze usual = byoController.Byo_Settings.UnHeldBrickConstraints;
        brick.SetConstraints(usual & ~Freeze.PositionZ);
        After.Seconds(SecondsOfHop).Where(_ => brick.Exists() && !brick.CurrentlyHeld).Subscribe(_ => brick.SetConstraints(usual)).AddTo(this);
        brick.AddForce(Hop, ForceMode.Impulse);
        audioService.PlaySoundGroup(promptSoundGroup, brick.Transform, follow: false);
    }
}
