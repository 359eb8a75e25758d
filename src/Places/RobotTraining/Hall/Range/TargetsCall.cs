using Bravonauts.Shooting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>As long as somebody shoots, the targets call the child, and what else calls in the hall keeps still.</summary>
internal sealed class TargetsCall : Component
{
    private const float SecondsBetweenCalls = 7;

    [Required] public ShootingRangeStateController? state;

    /// <summary>Of all that else calls in the hall.</summary>
    [Required] public InvitesInTurn? others;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        state!.IsActivityActive.Subscribe(isShooting => others!.Enabled = !isShooting).AddTo(this);
        state.IsActivityActive.While(static () => Every.Seconds(SecondsBetweenCalls)).Subscribe(_ => Call()).AddTo(this);
    }

    private void Call()
    {
        SceneObject[] seen = [.. SceneObject.Scene!.FindAll<TargetObject>()
            .SelectMany(static target => target.targetDataMappings)
            .Where(part => part.touchInputObj!.ActiveInHierarchy && mainCamera.Sees(part.target!.Position))
            .Select(static part => part.touchInputObj!)];
        if (seen.Length > 0)
        {
            // What can be hit stays where it is: only what one sees of it shakes.
            Transform look = Rng.Pick(seen).Transform.Children[0];
            look.PunchRotation(new Vector3(0, 0, 22), 0.8f, vibrato: 8);
            audioService.PlayPrompt(look);
        }
    }
}
