/*
 * Switches one place between empty and lit: TurnOff hides the stone, TurnOn shows and colours it
 * and starts a short pop that scales and tilts the whole place by two curves.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>One place of the counter: empty, or lit in the two colours of its gem.</summary>
internal sealed class StoneCounterUIElement : Component
{
    private const float SecondsOfPop = 0.4f;

    [Required] public Image? baseImage;
    [Required] public Image? colorBlob1;
    [Required] public Image? colorBlob2;

    /// <summary>Over times from 0 to 1.</summary>
    public Curve scalingCurve = Curve.Through((0, 0.3f), (0.4f, 1.4f), (0.7f, 0.9f), (1, 1));

    /// <summary>In degrees.</summary>
    public Curve wobbleCurve = Curve.Through((0, 0), (0.3f, 22), (0.6f, -14), (1, 0));

    /// <summary>
    /// The coloured halves are the stone's children and go with it.
    /// </summary>
    public void TurnOff() => baseImage!.SceneObject.SetActive(false);

    public void TurnOn(ColorCombo colorCombo)
    {
        baseImage!.SceneObject.SetActive(true);
        (baseImage.color, colorBlob1!.color, colorBlob2!.color) = (colorCombo.Pale, colorCombo.First, colorCombo.Second);
        StartRoutine(Pop());
    }

    private IEnumerator Pop()
    {
        for (float elapsed = 0; elapsed < SecondsOfPop; elapsed += Time.Delta)
        {
            // At 0.16 seconds the share is 0.4, and the size is 1.4.
            Show(scalingCurve.Evaluate(elapsed / SecondsOfPop), -wobbleCurve.Evaluate(elapsed / SecondsOfPop));
            yield return null;
        }

        // The loop stops short of 1, so the rest state is set exactly here.
        Show(1, 0);
    }

    private void Show(float size, float turn)
    {
        Transform.LocalScale = new Vector3(size);
        Transform.LocalEulerAngles = new Vector3(0, 0, turn);
    }
}
