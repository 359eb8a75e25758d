using Bravonauts.Casting;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Jigsaw;

/// <summary>Tells all pieces on which canvas they lie.</summary>
public sealed class JigsawCanvasInstaller : Component, IInstaller
{
    [Required] public Canvas? toInstall;

    public void Install(Container container) => container.Bind(toInstall!, "jigsawCanvas");
}

/// <summary>Opens the jigsaw when this thing of the scene is touched.</summary>
public sealed class JigsawClickEvent : Component
{
    [Required] public JigsawController? jigsawController;

    protected override void OnStart() => SceneObject.MakeTouchable().OnPointerClick.Where(_ => IsOn).Subscribe(_ =>
    {
        Log.Info("Jigsaw Cube clicked!");
        jigsawController!.StartJigsaw();
    }).AddTo(this);
}

/// <summary>While the jigsaw is open its own way out takes the place of the way home.</summary>
public sealed class PlaypackWithJigsawHUD : Component
{
    [Required] public JigsawController? jigsawController;
    [Required] public SceneObject? closeJigsawButton;

    /// <summary>The name of the way home, which is added after everything else.</summary>
    public string homeButton = "";

    protected override void OnStart()
    {
        closeJigsawButton!.GetInChildren<Button>(includeInactive: true)!.onClick.Call(jigsawController!, static game => game.CloseGame());
        Show(isOpen: false);
        jigsawController!.StateChangedStream.Subscribe(state => Show(isOpen: state != JigsawController.PlayState.NotStarted)).AddTo(this);
    }

    private void Show(bool isOpen)
    {
        SceneObject.Scene?.Find(homeButton)?.SetActive(!isOpen);
        closeJigsawButton!.SetActive(isOpen);
    }
}
