/*
 * Restyles a scene by matching ids: a theme maps ids to colours and sprites, and each element
 * looks up its own id and applies what it finds. Elements register with the controller on start,
 * and SetTheme passes a theme on to all that are registered and not destroyed. The controller
 * remembers the current theme, so that elements which come later can be dressed on registration.
 */
using Bravonauts.SceneServices;

namespace Bravonauts.Backdrops;

/// <summary>Names a part of the scene that themes restyle. It counts by itself, not by its name.</summary>
public class ArtThemeElementId : DataAsset;

public sealed class ColorArtThemeElementId : ArtThemeElementId;

public sealed class SpriteArtThemeElementId : ArtThemeElementId;

[Authored]
public sealed class ArtThemeMapping<TKey, TValue> : GenericMapping<TKey, TValue>;

/// <summary>A look for a whole scene.</summary>
public sealed class ArtThemeSettings : DataAsset
{
    public List<ArtThemeMapping<ColorArtThemeElementId, Color>> Colors = [];
    public List<ArtThemeMapping<SpriteArtThemeElementId, Sprite>> Sprites = [];
}

public interface IArtThemeController
{
    void RegisterThemeElement(ArtThemeElement element);

    void UnregisterThemeElement(ArtThemeElement element);

    void SetTheme(ArtThemeSettings theme);
}

public sealed class MonoArtThemeController : MonoInterfaceInstaller<IArtThemeController>, IArtThemeController
{
    /// <summary>Dress each element as soon as it comes, not only when the theme changes.</summary>
    public bool setThemeOnRegister;
    public ArtThemeSettings? initialTheme;

    /// <summary>
    /// Setting this directly only changes what later elements may get on registration; SetTheme
    /// also restyles those already there.
    /// </summary>
    public ArtThemeSettings? CurrentTheme { get; set; }

    public List<ArtThemeElement> Elements { get; } = [];

    public void RegisterThemeElement(ArtThemeElement element)
    {
        Elements.Add(element);
        // Without the flag, a new element keeps its own look until the next SetTheme.
        if (setThemeOnRegister && CurrentTheme != null)
        {
            element.SetTheme(CurrentTheme);
        }
    }

    public void UnregisterThemeElement(ArtThemeElement element) => Elements.Remove(element);

    public void SetTheme(ArtThemeSettings theme)
    {
        CurrentTheme = theme;
        // ToArray takes a snapshot, so elements may register or unregister while the theme is
        // applied without breaking the loop.
        foreach (ArtThemeElement element in Elements.Where(static element => !element.IsDestroyed).ToArray())
        {
            element.SetTheme(theme);
        }
    }

    /// <summary>
    /// Only stores the theme. It is set on waking because elements register on start and may need
    /// it then.
    /// </summary>
    protected override void OnWake() => CurrentTheme = initialTheme;
}

/// <summary>Something whose look follows the scene's theme.</summary>
public abstract class ArtThemeElement : Component
{
    [Required] public ArtThemeElementId? id;

    [Inject]
    private readonly IArtThemeController themeController = null!;

    public ArtThemeElementId? Id => id;

    public abstract void SetTheme(ArtThemeSettings theme);

    protected override void OnStart() => themeController.RegisterThemeElement(this);
}

public sealed class ColorArtThemeElement : ArtThemeElement
{
    [Required] public Renderer? renderer;

    public override void SetTheme(ArtThemeSettings theme)
    {
        // If an id is mapped twice, the first mapping counts. If it is not mapped, the renderer
        // keeps its colour and a warning is logged.
        if (theme.Colors.Find(mapping => mapping.key == id) is { } found)
        {
            renderer!.Material.Color = found.value;
        }
        else
        {
            Log.Warning($"No color mapping found for id {id} in theme {theme.Name}");
        }
    }
}

public sealed class SpriteArtThemeElement : ArtThemeElement
{
    [Required] public SpriteRenderer? renderer;

    public override void SetTheme(ArtThemeSettings theme)
    {
        // Looks only among the theme's sprites, so an id that is mapped to a colour is not found
        // here.
        if (theme.Sprites.Find(mapping => mapping.key == id) is { } found)
        {
            renderer!.sprite = found.value;
        }
        else
        {
            Log.Warning($"No sprite mapping found for id {id} in theme {theme.Name}");
        }
    }
}
