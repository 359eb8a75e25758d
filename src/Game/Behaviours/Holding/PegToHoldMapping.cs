using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>How a character shows that one of its slots holds something.</summary>
[Authored]
public sealed class PegToHoldMapping
{
    /// <summary>The slot.</summary>
    public Trait? holdId;

    /// <summary>The holder carries them as long as the slot is full.</summary>
    public List<Trait> holdTraits = [Traits.HoldingItem];
    public HoldPresetSo? holdAnimPreset;
}
