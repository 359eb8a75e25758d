using Bravonauts.Effects;
using Bravonauts.SceneServices;

namespace Bravonauts.Darkness;

/// <summary>
/// Lets it get dark and light again. A camera of its own sees only what shines; through these places one looks out of the dark.
/// </summary>
public sealed class DarknessController : Component, IInstaller
{
    private const int ScreenThroughTexture = 4;

    private static readonly ShaderProperty DarknessColor = "darknessColor";
    private static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>Sees what shines, and only while it is dark.</summary>
    [Required] public Camera? darknessCamera;

    /// <summary>Runs as long as it is dark.</summary>
    [Required] public SceneEvent? isDarkActiveSceneEvent;
    [Required] public SceneEvent? onDarkenSceneEvent;
    [Required] public SceneEvent? onLightenSceneEvent;

    /// <summary>What that camera draws into.</summary>
    [Required] public RenderTexture? darknessTexture;

    /// <summary>Carries the plane and its mesh; none for this very object.</summary>
    public SceneObject? darknessPlaneObject;

    private readonly List<DarknessTrigger> darkEntrances = [];
    private readonly List<DarknessTrigger> darkExits = [];

    [Inject]
    private readonly ISceneEventsController sceneEventController = null!;

    private DrawPlaneOverScreen drawPlane = null!;
    private Material darknessMat = null!;
    private Color darknessColor;
    private Tween? darknessTween;

    public void Install(Container container) => container.Bind(this);

    /// <param name="fadeSpeed">Takes a second at 1, two at a half.</param>
    public void Darken(float fadeSpeed)
    {
        darknessCamera!.Enabled = true;
        drawPlane.EnablePlane(true);
        ToggleTriggers(false);
        sceneEventController.OneShot(onDarkenSceneEvent!);
        sceneEventController.StartEvent(isDarkActiveSceneEvent!);
        TweenLight(darknessColor, DarknessColor, fadeSpeed, null);
    }

    /// <inheritdoc cref="Darken"/>
    public void Lighten(float fadeSpeed)
    {
        ToggleTriggers(true);
        sceneEventController.OneShot(onLightenSceneEvent!);
        sceneEventController.EndEvent(isDarkActiveSceneEvent!);
        TweenLight(Clear, DarknessColor, fadeSpeed, SwitchOff);
    }

    public void RegisterEntrance(DarknessTrigger trigger) => darkEntrances.Add(trigger);

    public void RegisterExit(DarknessTrigger trigger) => darkExits.Add(trigger);

    protected override void OnStart()
    {
        SceneObject plane = darknessPlaneObject ?? SceneObject;
        Screen screen = Stage.Get<Screen>();
        darknessTexture!.Resize(screen.Width / ScreenThroughTexture, Screen.Height / ScreenThroughTexture);
        drawPlane = plane.Get<DrawPlaneOverScreen>()!;
        darknessMat = plane.Get<MeshRenderer>()!.Material;
        darknessColor = darknessMat.Values.GetColor(DarknessColor);
        darknessMat.Values.SetColor(DarknessColor, Clear);
        SwitchOff();
    }

    private void SwitchOff()
    {
        drawPlane.EnablePlane(false);
        darknessCamera!.Enabled = false;
    }

    private void ToggleTriggers(bool entranceToggle)
    {
        darkEntrances.ForEach(entrance => entrance.ToggleInteractable(entranceToggle));
        darkExits.ForEach(exit => exit.ToggleInteractable(!entranceToggle));
    }

    private void TweenLight(Color color, ShaderProperty shaderProperty, float speed, Action? onComplete)
    {
        darknessTween?.Kill();
        darknessTween = darknessMat.ColorTo(shaderProperty, color, 1 / speed).Target(this).OnComplete(() => onComplete?.Invoke());
    }
}
