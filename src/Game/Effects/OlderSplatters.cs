/*
 * Two canvases show a random choice of their splatter images with a sound, leaving the choosing,
 * showing and hiding to Splatter. Both hide their images on start. The configurable one takes
 * amounts, colour and lifetime from its caller or its fields; the other has them fixed.
 */
using System.Numerics;
using Bravonauts.Effects;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace quillory;

/// <summary>As the service, for scenes that point at it themselves.</summary>
public sealed class ConfigurableSplatterCanvas : Component, IConfigurableSplatterCanvas
{
    public Image[] splatterSprites = [];

    /// <summary>Least and most seconds that one stays.</summary>
    public Vector2 lifetime;
    public Color splatterColor = Color.White;
    public string splatterSound = "sfx_Zbv_tot_pumpkin_ui_splatter";

    [Inject]
    private readonly IAudioService audioService = null!;

    public void HideSplatter() => Splatter.HideAll(splatterSprites);

    /// <summary>
    /// The other overloads end here, after filling in what the caller left out. The lifetime is
    /// passed as a function, so that Splatter can draw a new one whenever it asks; with lifetime
    /// (1, 3) each draw lies between 1 and 3 seconds. Left unset, both ends are 0.
    /// </summary>
    public Observable<Unit> ShowSplatter(int minAmount, int maxAmount, Color color) =>
        Splatter.ShowAll(splatterSprites.RandomMudSplatterUI(minAmount, maxAmount), color, PlaySound, () => Rng.Range(lifetime.X, lifetime.Y));

    /// <summary>
    /// Without a maximum, the number of images is passed as the upper bound.
    /// </summary>
    public Observable<Unit> ShowSplatter(int minAmount, Color color) => ShowSplatter(minAmount, splatterSprites.Length, color);

    public Observable<Unit> ShowSplatter(int minAmount, int maxAmount) => ShowSplatter(minAmount, maxAmount, splatterColor);

    public Observable<Unit> ShowSplatter(int minAmount) => ShowSplatter(minAmount, splatterSprites.Length, splatterColor);

    protected override void OnStart() => HideSplatter();

    private void PlaySound() => audioService.PlaySoundGroup(splatterSound, Vector3.Zero);
}

/// <summary>Four or five splatters in their own colours.</summary>
public sealed class SplatterCanvas : Component
{
    public Image[] splatterSprites = [];
    public string splatterSound = "sfx_Zbv_tot_pumpkin_ui_splatter";

    [Inject]
    private readonly IAudioService audioService = null!;

    public void HideSplatter() => Splatter.HideAll(splatterSprites);

    /// <summary>
    /// Null stands where the other canvas passes a tint. Each lifetime drawn lies between 1.3 and
    /// 1.6 seconds.
    /// </summary>
    public Observable<Unit> ShowSplatter() => Splatter.ShowAll(
        splatterSprites.RandomMudSplatterUI(4, 6),
        color: null,
        () => audioService.PlaySoundGroup(splatterSound, Vector3.Zero),
        static () => Rng.Range(1.3f, 1.6f));

    protected override void OnStart() => HideSplatter();
}
