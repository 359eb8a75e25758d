using Bravonauts.SceneServices;

namespace Bravonauts.BrickBuilding;

/// <summary>A place that notices bricks.</summary>
public sealed class ByoParentColliderTrigger : GenericColliderTrigger<ByoParent>;

/// <summary>A place that notices what bricks stand on: of a stack, the lowest one.</summary>
public sealed class BuildYourOwnBrickColliderTrigger : GenericColliderTrigger<BuildYourOwnBrick>;
