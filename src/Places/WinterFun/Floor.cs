using quillory.prototyping;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>A finger on the snow leads the hero who was touched last, and the picture goes along with him.</summary>
internal sealed class Floor : FloorDemo
{
    [Required] public DynamicCamera? dynamicCamera;

    public override void SetActiveBrickling(Puppet newActiveBrickling)
    {
        base.SetActiveBrickling(newActiveBrickling);
        FollowWithCamera();
    }

    public override void OnPointerDown(PointerData data)
    {
        FollowWithCamera();
        base.OnPointerDown(data);
    }

    /// <summary>Not out of the middle of a show.</summary>
    private void FollowWithCamera()
    {
        if (!dynamicCamera!.overrideFocusPoint.Exists())
        {
            dynamicCamera.SetTargetTransform(ActiveBrickling!.Transform);
        }
    }
}
