using Bravonauts.SceneServices;

namespace Bravonauts.BrickBuilding;

/// <summary>A place that notices bricks.</summary>
public sealed class ByoParentColliderTrigger : GenericColliderTrigger<ByoParent>;
