namespace Bravonauts.Menus;

/// <summary>Lets the way back press the button beside it, as long as that one can be seen and nothing lies over it.</summary>
public sealed class AndroidBackButton : Component, IBackListener
{
    /// <summary>The button's picture.</summary>
    [Required] public Graphic? graphic;

    /// <summary>Lifts it over buttons that are drawn later, or lowers it.</summary>
    public int bias;

    [Inject(Optional = true)]
    private readonly IBackService? backService;

    public int Priority => graphic!.Depth + bias;

    public bool Trigger() => graphic!.IsOn && graphic.SceneObject.Get<Button>() is { } button && button.Click();

    protected override void OnStart() => backService?.Register(this);

    protected override void OnDestroy() => backService?.Remove(this);
}
