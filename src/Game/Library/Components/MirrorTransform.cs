using System.Numerics;

namespace quillory.utils;

/// <summary>Puts its object where another one is, every frame. It ends with that one.</summary>
public sealed class MirrorTransform : Component
{
    public Transform? toMirror;
    public bool position;
    public bool rotation;

    /// <summary>Adds the way that led from here to the other object in the beginning. So it stands on the other's far side.</summary>
    public bool keepRelativePosition;

    private Vector3 delta;

    protected override void OnWake()
    {
        if (toMirror.Exists())
        {
            delta = toMirror.Position - Transform.Position;
        }
    }

    protected override void OnUpdate()
    {
        if (!toMirror.Exists())
        {
            Destroy();
            return;
        }

        if (position)
        {
            Transform.Position = toMirror.Position + (keepRelativePosition ? delta : Vector3.Zero);
        }

        if (rotation)
        {
            Transform.Rotation = toMirror.Rotation;
        }
    }
}
