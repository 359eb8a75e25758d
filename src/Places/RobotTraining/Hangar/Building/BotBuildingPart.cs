namespace Bravonauts.Places.RobotTraining;

/// <summary>Where something can be attached to a part.</summary>
[Authored]
public sealed class AttachPointMapper
{
    public string id = "";
    public Transform? attachPoint;
}

/// <summary>A part of the robot. All have the points "top" and "bottom", bodies a "cockpit" too.</summary>
public sealed class BotBuildingPart : Component
{
    [Required] public List<AttachPointMapper> attachPoints = [];
    [Required] public TouchInputComponent? inputComponent;

    /// <summary>Its number among those of its kind.</summary>
    public int Id { get; set; }

    public Transform? GetAttachPoint(string id) => attachPoints.Find(point => point.id == id)?.attachPoint;

    /// <summary>Moves the part so that its own point lies on the other one.</summary>
    public void AttachTo(string id, Transform attachPoint) => Transform.Position += attachPoint.Position - GetAttachPoint(id)!.Position;

    public void DestroyIt() => SceneObject.Destroy();
}
