namespace Bravonauts.Places.SpaceRescue;

/// <summary>One of the two flames of the engine. Back in its place it stays there, and whoever touches it means the shuttle.</summary>
internal sealed class FireShuttle : InteractableObject
{
    public override void InitValues()
    {
        base.InitValues();
        HearTouches(true);
    }

    protected override void OnDragBegin() => Transform.Fire("flame_ontap");

    protected override void OnTaken()
    {
        Transform.Fire("flame_ontap");
        Voltan.Instance?.Say("voltan_laugh");
    }

    protected override void OnAttachedSpaceShuttle() => Transform.Fire("bulka_item_connect");

    protected override void OnSpaceShuttleDragEnd() => HearTouches(false);

    private void HearTouches(bool hears) => (ConnectivityAgent.Enabled, Get<HeardWhenTouched>()!.Enabled) = (hears, hears);
}
