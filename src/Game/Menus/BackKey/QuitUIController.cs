using R3;

namespace Bravonauts.Menus;

/// <summary>Asks whether to leave the app, so that no child leaves it by one key.</summary>
public sealed class QuitUIController : Component
{
    [Required] public UIView? uiView;
    public List<Button> hiderButtons = [];
    [Required] public Button? exitGameButton;

    /// <summary>Stands for the way back where there is none left but out.</summary>
    [Required] public Button? fakeAndroidButton;

    protected override void OnStart()
    {
        fakeAndroidButton!.Clicked.Subscribe(_ => uiView!.Show()).AddTo(this);
        hiderButtons.AnyClicked().Subscribe(_ => uiView!.Hide()).AddTo(this);
        exitGameButton!.Clicked.Subscribe(_ => Stage.Get<Device>().Quit()).AddTo(this);
    }
}
