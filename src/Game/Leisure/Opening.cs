using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Leisure;

/// <summary>What somebody does in a place's first picture.</summary>
[Authored]
public sealed class Opening
{
    [Required] public MonoActor? actor;

    /// <summary>He is busy with it: a seat, on which he sits from the start, a ride, or a toy that answers a tap.</summary>
    public SceneObject? toy;

    /// <summary>Without a toy he comes from here to where he was put.</summary>
    public Vector3 from;
}
