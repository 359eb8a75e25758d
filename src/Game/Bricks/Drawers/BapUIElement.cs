using Bravonauts.Effects;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>A button in a drawer: the picture of what a tap or a pull on it brings.</summary>
public sealed class BapUIElement : Component
{
    private static readonly Color Spent = Color.Gray;

    [Required] public Button? uiButton;
    [Required] public Image? image;

    public string touchSoundGroup = "sfx_tap";

    /// <summary>Heard when the scene can't carry one more.</summary>
    public string refusalSoundGroup = "sfx_no_way";

    /// <summary>Shown while the child has not tried it yet.</summary>
    public UISparkleEffect? sparkleEffect;

    /// <summary>A small mark for what comes in several variants.</summary>
    public Image? hasVariationsImage;

    private Tween? wiggleSequence;

    /// <param name="spawnable">Whether the scene can carry one more.</param>
    public void Setup(Sprite sprite, bool hasVariants, ReadOnlyObservableValue<bool> spawnable)
    {
        image!.sprite = sprite;
        hasVariationsImage?.SceneObject.SetActive(hasVariants);
        spawnable.Subscribe(canSpawn =>
        {
            uiButton!.interactable = canSpawn;
            image.color = canSpawn ? Color.White : Spent;
        }).AddTo(this);
        this.When(PointerEvent.Down).Subscribe(_ => Answer(spawnable.Value)).AddTo(this);
    }

    public void PlayNewItemEffect() => sparkleEffect?.Play();

    public void StopNewItemEffect() => sparkleEffect?.Stop();

    private void Answer(bool canSpawn)
    {
        sparkleEffect?.Disable();
        wiggleSequence?.Kill();
        wiggleSequence = uiButton!.Transform.Wiggle();
        Transform.PlaySound(canSpawn ? touchSoundGroup : refusalSoundGroup);
    }
}
