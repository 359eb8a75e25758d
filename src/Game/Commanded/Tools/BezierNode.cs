using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>A place through which a <see cref="BezierSpline"/> leads, with a handle on either side that it leans toward.</summary>
public class BezierNode : Component
{
    [Required] public Transform? tangentLeft;
    [Required] public Transform? tangentRight;

    public Vector3 NodePosition => Transform.Position;

    public Vector3 TangentLeft => tangentLeft!.Position;

    public Vector3 TangentRight => tangentRight!.Position;

    /// <summary>A new node below a parent, with both handles.</summary>
    /// <param name="reach">From the node to its right handle; the left one lies opposite.</param>
    public static BezierNode AddTo(SceneObject parent, Vector3 localPosition, Vector3 reach)
    {
        var place = new SceneObject("Node", parent.Transform, localPosition);
        return place.Add<BezierNode>(it =>
        {
            it.tangentLeft = new SceneObject("Left", place.Transform, -reach).Transform;
            it.tangentRight = new SceneObject("Right", place.Transform, reach).Transform;
        });
    }
}
