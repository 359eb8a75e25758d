namespace Bravonauts.BrickBuilding;

/// <summary>Shows once how building works: a brick comes out of its button by itself and clicks in.</summary>
public sealed class BYO_InvitationToPlay : Component
{
    /// <summary>False for good once the child has begun to build.</summary>
    public ObservableValue<bool> InviteToPlayEnabled { get; } = new(true);

    public void SetupInvitationToPlay(BuildYourOwnController byoController, Transform origin, SceneObject brickPrefab, Action<SceneObject, BuildYourOwnBrick> cycleBrickAction) { }
}
