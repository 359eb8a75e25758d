/*
 * Describes a hold pose in percentages and translates it into pairs of animator parameter and
 * value. Only the chosen arms, and the spine if it is switched on, yield pairs; the other
 * parameters are left out rather than set to zero.
 */
namespace Bravonauts.Casting;

/// <summary>A value for one float of the animator.</summary>
[Authored]
public sealed class ParamFloatValueMapping
{
    public string paramName = "";
    public float value;

    public ParamFloatValueMapping()
    {
    }

    public ParamFloatValueMapping(string paramName, float value) => (this.paramName, this.value) = (paramName, value);
}

/// <summary>How arms and back stand while a thing is held.</summary>
public sealed class HoldPresetSo : DataAsset
{
    public Arms whichArms = Arms.Both;

    // From 0 to 100.
    public int leftArmVerticalPercent = 50;
    public int leftArmHorizontalPercent = 50;
    public int rightArmVerticalPercent = 50;
    public int rightArmHorizontalPercent = 50;
    public bool modifySpine;
    public int spinePercent = 50;

    public string leftArmVerticalParam = "";
    public string leftArmHorizontalParam = "";
    public string rightArmVerticalParam = "";
    public string rightArmHorizontalParam = "";
    public string spineParam = "";

    private List<ParamFloatValueMapping>? holdPresets;

    public enum Arms
    {
        None = 0,
        Left = 1,
        Right = 2,
        /// <summary>
        /// Equals Left and Right combined, yet the checks compare whole values, not bits.
        /// </summary>
        Both = 3,
    }

    public bool AffectLeftArm => whichArms is Arms.Left or Arms.Both;

    public bool AffectRightArm => whichArms is Arms.Right or Arms.Both;

    /// <summary>
    /// Built at the first read and then kept, so later changes to the percentages have no effect.
    /// All readers share this list and must not alter it.
    /// </summary>
    public List<ParamFloatValueMapping> HoldPresets => holdPresets ??= [.. Build()];

    private IEnumerable<ParamFloatValueMapping> Build()
    {
        if (AffectLeftArm)
        {
            // Dividing by 100f keeps the fraction: 50 becomes 0.5, where whole numbers would give
            // 0.
            yield return new(leftArmVerticalParam, leftArmVerticalPercent / 100f);
            yield return new(leftArmHorizontalParam, leftArmHorizontalPercent / 100f);
        }

        if (AffectRightArm)
        {
            yield return new(rightArmVerticalParam, rightArmVerticalPercent / 100f);
            yield return new(rightArmHorizontalParam, rightArmHorizontalPercent / 100f);
        }

        if (modifySpine)
        {
            yield return new(spineParam, spinePercent / 100f);
        }
    }
}
