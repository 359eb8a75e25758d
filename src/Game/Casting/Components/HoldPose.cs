namespace Bravonauts.Casting;

/// <summary>A value for one float of the animator.</summary>
[Authored]
public sealed class ParamFloatValueMapping
{
    public string paramName = "";
    public float value;
}
