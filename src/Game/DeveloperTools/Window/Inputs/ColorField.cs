/*
 * Edits a colour through four sliders and shows it as a preview and as hex text that can't be
 * edited. Moving any slider enters a whole new colour, made from all four values.
 */
namespace Quillory.DebugWindow;

/// <summary>A colour with a slider for each channel.</summary>
public sealed class ColorField : BaseInputField
{
    [Required] public Image preview = null!;
    [Required] public InputField hexValue = null!;
    [Required] public Slider red = null!;
    [Required] public Slider green = null!;
    [Required] public Slider blue = null!;
    [Required] public Slider alpha = null!;

    /// <summary>
    /// Null unless the bound value has an IFixedAlpha modifier; if set, it takes the place of the
    /// slider's alpha.
    /// </summary>
    private float? fixedAlphaValue;

    protected override void OnWake()
    {
        hexValue.isReadOnly = true;
        foreach (Slider slider in new[] { red, green, blue, alpha })
        {
            slider.onChanged.Listen(_ => ValueChangedEvent(red.Value, green.Value, blue.Value, alpha.Value));
        }
    }

    protected override bool TryBindValueModel()
    {
        if (ValueModel.TryGetModifier(out IFixedAlpha? only))
        {
            fixedAlphaValue = only.Alpha;
            alpha.SceneObject.SetActive(false);
        }

        return ValueModel.ValueType == typeof(Color);
    }

    protected override void ShowValue(object? value)
    {
        var color = (Color)value!;
        preview.color = color;
        // Each assignment may raise onChanged while the other sliders still hold old values. Enter
        // ignores these half-made colours, because UpdateDisplayValue marks the field as showing.
        red.Value = color.R;
        green.Value = color.G;
        blue.Value = color.B;
        alpha.Value = color.A;
        hexValue.Text = $"#{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{Byte(color.A):X2}";
    }

    private void ValueChangedEvent(float red, float green, float blue, float alpha) => Enter(new Color(red, green, blue, fixedAlphaValue ?? alpha));

    /// <summary>
    /// Clamped first, as a channel above 1 wouldn't fit into a byte: 0.5 becomes 128, or 80 in hex,
    /// and 1.7 becomes 255.
    /// </summary>
    private static byte Byte(float channel) => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * byte.MaxValue);
}
