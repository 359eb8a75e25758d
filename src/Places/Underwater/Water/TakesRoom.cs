namespace Bravonauts.Places.Underwater;

/// <summary>Is so large that small ones get out of its way.</summary>
internal sealed class TakesRoom : Component
{
    /// <summary>Where the middle of all of it is.</summary>
    public Vector3 middle;
    public float radius = 3;

    public Vector3 Middle => Transform.ToWorldPoint(middle);

    /// <summary>How far somebody there has to move away. Depth doesn't count: nobody wants to hide a face either.</summary>
    public Vector3 PushAway(Vector3 place)
    {
        Vector3 way = (place - Middle) with { Z = 0 };
        float distance = way.Length();
        return distance >= radius || distance == 0 ? default : way * ((radius - distance) / distance);
    }
}
