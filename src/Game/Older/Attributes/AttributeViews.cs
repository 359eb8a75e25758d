using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>Lets one hear that there is less of it.</summary>
public sealed class AttributeSFX : Component
{
    [Required] public IntegerAttribute? attribute;
    public string attributeLoweredCustomEvent = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart() => attribute!.Attribute.StartWith(attribute.Value).Pairwise()
        .Where(change => change.Current < change.Previous)
        .Subscribe(_ => audioService.TriggerCustomEvent(attributeLoweredCustomEvent, Transform))
        .AddTo(this);
}

/// <summary>Shows it as a bar.</summary>
public sealed class AttributeSlider : Component
{
    [Required] public IntegerAttribute? attribute;
    [Required] public Slider? slider;

    protected override void OnStart() => attribute!.Attribute.StartWith(attribute.Value)
        .Subscribe(value => slider!.Value = attribute.MaxValue == 0 ? 0 : (float)value / attribute.MaxValue)
        .AddTo(this);
}

/// <summary>Shows it as a row of pictures, such as hearts, as many of them lit as there is of it.</summary>
public sealed class AttributeSpriteBasedIndication : Component
{
    [Required] public IntegerAttribute? attribute;
    [Required] public Sprite? activeSprite;
    [Required] public Sprite? inactiveSprite;

    /// <summary>The template of one of them.</summary>
    [Required] public Image? attributeUnitPrefab;
    [Required] public Transform? layoutParent;

    protected override void OnStart()
    {
        Image[] attributeUnits = [.. Enumerable.Range(0, Math.Max(0, attribute!.MaxValue)).Select(_ => attributeUnitPrefab!.Spawn(layoutParent!))];
        Array.ForEach(attributeUnits, unit => unit.sprite = inactiveSprite);
        attribute.Attribute.StartWith(attribute.Value).Subscribe(value =>
        {
            for (int i = 0; i < attributeUnits.Length; i++)
            {
                attributeUnits[i].overrideSprite = i < value ? activeSprite : null;
            }
        }).AddTo(this);
    }
}
