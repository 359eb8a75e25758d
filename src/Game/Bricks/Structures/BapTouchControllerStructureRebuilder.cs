using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>A touch takes a structure apart, the next one builds it up again.</summary>
public sealed class BapTouchControllerStructureRebuilder : Component
{
    [Required] public TouchInputComponent? touchInputComponent;
    [Required] public BapStructure? structure;

    /// <summary>The structure's own if none is named.</summary>
    public BapStructureBrickAnimation? destroyAnimation;

    protected override void OnStart() => touchInputComponent!.OnPointerDown.Subscribe(_ =>
    {
        structure!.DestroyStructure(destroyAnimation);
        if (!structure.IsBuilt.Value)
        {
            structure.BuildStructure();
        }
    }).AddTo(this);
}
