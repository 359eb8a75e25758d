using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// The bar with all drawers and the button that sweeps the scene. One drawer is open at a time; it makes room
/// when something was pulled out of it, and when the child plays elsewhere.
/// </summary>
public sealed class BapUIController : Component
{
    public List<BuildAndPlayUIDrawer> drawers = [];
    [Required] public BapHooverButton? hooverButton;

    public int HooverableCount { get; private set; }

    /// <summary>The child wants everything swept away.</summary>
    public Observable<Unit> HooverButtonClicked() => hooverButton!.ButtonClicked;

    /// <summary>There is one more thing that the broom could take.</summary>
    public void IncrementHooverableCount() => HooverableCount++;

    public void DecrementHooverableCount(int amount) => HooverableCount = Math.Max(0, HooverableCount - amount);

    public void ResetHooverableCount() => HooverableCount = 0;

    public void CloseAllDrawers() => drawers.ForEach(static drawer => drawer.Close());

    protected override void OnStart()
    {
        foreach (BuildAndPlayUIDrawer drawer in drawers)
        {
            drawer.DrawerClicked.Subscribe(_ => ClickedDrawers(drawer)).AddTo(this);
            drawer.DrawerItemDragged.Subscribe(_ => drawer.Close()).AddTo(this);
        }
    }

    /// <summary>Whoever plays elsewhere needs the room.</summary>
    protected override void OnUpdate()
    {
        Pointers pointers = Stage.Get<Pointers>();
        bool isTouchedElsewhere = false;
        foreach (Pointer finger in pointers.All)
        {
            isTouchedElsewhere |= IsElsewhere(finger, pointers);
        }

        if (isTouchedElsewhere)
        {
            CloseAllDrawers();
        }
    }

    private static bool IsElsewhere(Pointer finger, Pointers pointers) => finger.WentDown && !pointers.IsOverInterface(finger.Position);

    private void ClickedDrawers(BuildAndPlayUIDrawer clicked)
    {
        bool wasOpen = clicked.IsOpened;
        CloseAllDrawers();
        if (!wasOpen)
        {
            clicked.Open();
        }
    }
}
