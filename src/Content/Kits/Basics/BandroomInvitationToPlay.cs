using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>Reminds the child now and then that there is something to play with.</summary>
public sealed class BandroomInvitationToPlay : Component
{
    [Required] public SceneEvent? invitationToPlaySceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart() => Every.Seconds(12).Subscribe(_ => sceneEventsController.OneShot(invitationToPlaySceneEvent!)).AddTo(this);
}
