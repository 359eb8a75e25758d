using Bravonauts.Shooting;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>As long as somebody shoots, the targets call the child, and what else calls in the hall keeps still.</summary>
internal sealed class TargetsCall : Component
{
    private const float SecondsBetweenCalls = 7;

    [Required] public ShootingRangeStateController? state;

    [Required] public ScoreboardController? scores;

    /// <summary>Of all that else calls in the hall.</summary>
    [Required] public InvitesInTurn? others;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        state!.IsActivityActive.Subscribe(isShooting => others!.Enabled = !isShooting).AddTo(this);
        scores!.PlayedInVain().Subscribe(_ => HitOne()).AddTo(this);
        state.IsActivityActive.While(static () => Every.Seconds(SecondsBetweenCalls)).Subscribe(_ => Call()).AddTo(this);
    }

    private SceneObject[] FindSeen(Func<TargetObject, bool> isMeant) => [.. SceneObject.Scene!.FindAll<TargetObject>().Where(isMeant)
        .SelectMany(static target => target.targetDataMappings)
        .Where(part => part.touchInputObj!.ActiveInHierarchy && mainCamera.Sees(part.target!.Position))
        .Select(static part => part.touchInputObj!)];

    /// <summary>One that a single hit brings down, for a point. So the child sees how it is done.</summary>
    private void HitOne()
    {
        if (FindSeen(static target => target is { targetHealth: 1 } and not TargetPumpkinObject) is { Length: > 0 } seen)
        {
            SceneObject target = Rng.Pick(seen);
            target.Get<TouchInputComponent>()!.TapAt(target.Transform.Position, mainCamera);
        }
    }

    private void Call()
    {
        SceneObject[] seen = FindSeen(static _ => true);
        if (seen.Length > 0)
        {
            // What can be hit stays where it is: only what one sees of it shakes.
            Transform look = Rng.Pick(seen).Transform.Children[0];
            look.PunchRotation(new Vector3(0, 0, 22), 0.8f, vibrato: 8);
            audioService.PlayPrompt(look);
        }
    }
}
