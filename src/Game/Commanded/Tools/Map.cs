using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>How one range of values is carried over to another: x is where a range starts, y where it ends.</summary>
public readonly record struct Map(Vector2 inValue, Vector2 outValue)
{
    /// <summary>Values from outside the range go on in the same way.</summary>
    public float Of(float value) => Utils.RemapValue(value, inValue.X, inValue.Y, outValue.X, outValue.Y);
}
