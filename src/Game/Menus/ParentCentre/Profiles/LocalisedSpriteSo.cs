/*
 * Looks up a picture by language name in a list of pairs, and a setter puts it on its image, once
 * more whenever the current language emits.
 */
using Bravonauts.App;
using Bravonauts.DeveloperTools;
using R3;

namespace Bravonauts.Menus;

/// <summary>A picture that differs from language to language.</summary>
public sealed class LocalisedSpriteSo : DataAsset
{
    public List<LocalisedSpriteVo> localisedSprites = [];

    /// <summary>
    /// An entry without a sprite yields null just like one for another language, so the search goes
    /// on to later entries; null comes back if nothing fits.
    /// </summary>
    public Sprite? GetSprite(string language) =>
        localisedSprites.Select(entry => entry.GetSprite(language)).FirstOrDefault(static sprite => sprite != null);
}

[Authored]
public sealed record LocalisedSpriteVo
{
    [LocalisationString(LocalisationStringAttribute.Source.Language)] public string language = "";
    public Sprite? sprite;

    public Sprite? GetSprite(string wanted) => wanted == language ? sprite : null;
}

/// <summary>Shows the picture of the chosen language on the image beside it.</summary>
public sealed class LocalisedSpriteSetter : Component
{
    [Required][AppendButton(nameof(SetNow))] public LocalisedSpriteSo? spriteDataSo;

    public void SetNow() => Get<Image>()!.sprite = spriteDataSo!.GetSprite(Stage.Get<Languages>().Current.Value);

    protected override void OnWake() => Stage.Get<Languages>().Current.Subscribe(_ => SetNow()).AddTo(this);
}
