/*
 * Passes presses and clicks of a menu button on to the callbacks given to Setup, together with the
 * brick template that the button stands for. Setup adds subscriptions at each call, so it is meant
 * to be called once for a button.
 */
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>A button of the free-building menu, with the picture of the brick that it gives.</summary>
public sealed class ByoUiBrick : Component
{
    [Required] public Button? uiButton;
    [Required] public Image? image;

    private Tween? wiggleSequence;

    /// <summary>A template.</summary>
    public SceneObject? BrickPrefab { get; private set; }

    public void Setup(Sprite sprite, SceneObject newBrickPrefab, Action<SceneObject, PointerData> buttonPressedCallback,
        Action<SceneObject, PointerData> buttonClickCallback)
    {
        // A template named Byo_BrickRed gives ByoUiRed; a name without that part is taken over as
        // it is.
        SceneObject.Name = newBrickPrefab.Name.Replace("Byo_Brick", "ByoUi");
        (image!.sprite, BrickPrefab) = (sprite, newBrickPrefab);
        uiButton!.Pressed.Subscribe(finger => buttonPressedCallback(newBrickPrefab, finger)).AddTo(this);
        uiButton.Clicked.Subscribe(finger => buttonClickCallback(newBrickPrefab, finger)).AddTo(this);
    }

    public void DoWigglePrompt()
    {
        wiggleSequence?.Kill();
        wiggleSequence = Transform.Wiggle();
    }
}
