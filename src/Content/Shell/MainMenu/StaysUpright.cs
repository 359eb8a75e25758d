using System.Numerics;

namespace Bravonauts.Content.Shell;

/// <summary>Keeps a face upright on something that turns.</summary>
public sealed class StaysUpright : Component
{
    protected override void OnLateUpdate() => Transform.Rotation = Quaternion.Identity;
}
