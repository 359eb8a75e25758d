using System.Numerics;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// The bar with all drawers and the button that sweeps the scene. One drawer is open at a time; it makes room
/// when something was pulled out of it, and when the child plays elsewhere.
/// </summary>
public sealed class BapUIController : Component
{
    private const float SecondsBetweenPrompts = 8;

    public List<BuildAndPlayUIDrawer> drawers = [];
    [Required] public BapHooverButton? hooverButton;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>The child wants everything swept away.</summary>
    public Observable<Unit> HooverButtonClicked() => hooverButton!.ButtonClicked;

    public void CloseAllDrawers() => drawers.ForEach(static drawer => drawer.Close());

    protected override void OnStart()
    {
        foreach (BuildAndPlayUIDrawer drawer in drawers)
        {
            drawer.DrawerClicked.Subscribe(_ => ClickedDrawers(drawer)).AddTo(this);
            drawer.DrawerItemDragged.Subscribe(_ => drawer.Close()).AddTo(this);
        }

        Every.Seconds(SecondsBetweenPrompts)
            .Until(Observable.Merge(drawers.Select(static drawer => drawer.DrawerClicked)))
            .Subscribe(_ => Prompt())
            .AddTo(this);
    }

    /// <summary>Whoever plays elsewhere needs the room.</summary>
    protected override void OnUpdate()
    {
        Pointers pointers = Stage.Get<Pointers>();
        bool isTouchedElsewhere = IsElsewhere(pointers.Main, pointers);
        foreach (Pointer finger in pointers.Touches)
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

    /// <summary>Look what I have!</summary>
    private void Prompt()
    {
        audioService.PlayPrompt(Transform);
        drawers[0].button!.Transform.PunchScale(new Vector3(0.06f, 0.25f, 0), 0.4f, vibrato: 12, elasticity: 2);
    }
}
