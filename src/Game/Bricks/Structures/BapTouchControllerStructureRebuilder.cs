using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>A touch takes a structure apart, the next one builds it up again.</summary>
public sealed class BapTouchControllerStructureRebuilder : Component
{
    [Required] public TouchInputComponent? touchInputComponent;
    [Required] public BapStructure? structure;

    protected override void OnStart() => touchInputComponent!.OnPointerDown.Subscribe(_ =>
    {
        structure!.DestroyStructure();
        if (!structure.IsBuilt.Value)
        {
            structure.BuildStructure();
        }
    }).AddTo(this);
}
