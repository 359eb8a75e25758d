namespace Engine;

/// <summary>Which ways a body can't move.</summary>
[Flags]
public enum Freeze
{
    None = 0,
    PositionX = 1,
    PositionY = 2,
    PositionZ = 4,
    RotationX = 8,
    RotationY = 16,
    RotationZ = 32,
    Position = PositionX | PositionY | PositionZ,
    Rotation = RotationX | RotationY | RotationZ,
    All = Position | Rotation,

    /// <summary>For flat games: it stays in the plane of x and y.</summary>
    OutOfPlane = PositionZ | RotationX | RotationY,
}
