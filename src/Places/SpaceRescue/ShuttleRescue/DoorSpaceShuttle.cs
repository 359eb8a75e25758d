namespace Bravonauts.Places.SpaceRescue;

/// <summary>The roof that was torn off. Back in its place it becomes the ship's own.</summary>
internal sealed class DoorSpaceShuttle : InteractableObject
{
    /// <summary>It comes off when the ship is hit.</summary>
    public override void InitValues()
    {
        base.InitValues();
        SceneObject.SetActive(false);
    }

    protected override void OnDragBegin() => Transform.Fire("shuttle_door_ontap");

    protected override void OnTaken()
    {
        Transform.Fire("shuttle_door_ontap");
        Voltan.Instance?.Say("voltan_effort");
    }

    protected override void OnAttachedSpaceShuttle() => Transform.Fire("shuttle_door_connect");

    protected override void OnSpaceShuttleDragEnd()
    {
        SceneObject.SetActive(false);
        Activity.spaceShuttle!.RepairDoor();
    }
}
