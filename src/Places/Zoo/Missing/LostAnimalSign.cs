/*
 * Shows on a board which animals of the current group are lost and ticks them off as they are
 * found. Each new group fills the slots after signDelay, and each find goes to the slot whose
 * trait the animal has. ForEachGroup drops what belonged to the last group when a new one comes,
 * including a delay still running.
 */
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>The board beside the gate: who is out, and who is home again.</summary>
public sealed class LostAnimalSign : Component
{
    /// <summary>Hidden until somebody is missing for the first time.</summary>
    [Required] public SceneObject? iconsParent;

    /// <summary>Seconds from the choice of a group until it is shown.</summary>
    public float signDelay = 1;
    /// <summary>
    /// The first entry whose trait an animal has gives the picture, so a narrow trait belongs
    /// before a broad one.
    /// </summary>
    public List<AnimalIconMapping> iconMappings = [];
    /// <summary>
    /// Filled in order. With three lost animals and two slots, the third gets no picture.
    /// </summary>
    public List<IconSlot> iconSlots = [];
    [Required] public ZooGateActivity? zooGate;

    protected override void OnStart()
    {
        zooGate!.ForEachGroup(group => After.Seconds(signDelay).Select(_ => group)).Subscribe(group =>
        {
            iconsParent!.SetActive(true);
            group.Show(iconSlots, iconMappings);
        }).AddTo(this);
        zooGate!.ForEachGroup(static group => group.AnimalFoundSubject).Subscribe(iconSlots.Collect).AddTo(this);
    }

    [Authored]
    public sealed class IconSlot : ILostAnimalSlot
    {
        [Required] public SpriteRenderer? spriteRenderer;
        [Required] public SceneObject? collectedTick;
        [Required] public SceneObject? missingTick;
        [Required] public SpriteRenderer? borderSpriteRenderer;
        public Color missingColor;
        public Color collectedColor;

        /// <summary>
        /// Null until a group is shown; Collect passes over such slots.
        /// </summary>
        public Trait? MappedTrait { get; set; }

        public void SetIcon(Sprite icon)
        {
            spriteRenderer!.sprite = icon;
            // A slot may still be ticked from the last group, so a new picture also sets it back
            // to missing.
            Show(isHome: false);
        }

        public void Collected()
        {
            Show(isHome: true);
            borderSpriteRenderer!.Transform.PunchScale(new Vector3(0.3f), 0.6f, vibrato: 5);
        }

        private void Show(bool isHome)
        {
            borderSpriteRenderer!.color = isHome ? collectedColor : missingColor;
            collectedTick!.SetActive(isHome);
            missingTick!.SetActive(!isHome);
        }
    }
}
