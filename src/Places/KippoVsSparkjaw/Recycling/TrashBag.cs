namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>A bag on the truck. Its event tells that it has burst, and so what now lies about.</summary>
[Authored]
public sealed class TrashBag
{
    [Required] public SceneObject? gameObject;

    /// <summary>Where it sits on the truck.</summary>
    [Required] public Transform? startingPoint;
    [Required] public SceneEvent? breakEvent;

    public SceneObject GameObject => gameObject!;

    public SceneEvent BreakEvent => breakEvent!;

    /// <summary>Back onto the truck, whole again.</summary>
    public void Reset()
    {
        gameObject!.SetActive(true);
        gameObject.Transform.SetPositionAndRotation(startingPoint!.Position, startingPoint.Rotation);
    }
}
