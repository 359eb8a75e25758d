using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>A touch takes a structure apart.</summary>
public sealed class BapTouchControllerStructureRebuilder : Component
{
    [Required] public TouchInputComponent? touchInputComponent;
    [Required] public BapStructure? structure;

    /// <summary>The structure's own if none is named.</summary>
    public BapStructureBrickAnimation? destroyAnimation;

    protected override void OnStart() => touchInputComponent!.OnPointerDown
        .Subscribe(_ => structure!.DestroyStructure(destroyAnimation)).AddTo(this);
}
