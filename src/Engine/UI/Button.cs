using R3;

namespace Engine;

/// <summary>Answers a tap. Its picture takes the touch: a graphic on the same object or below it.</summary>
public sealed class Button : Control, IPointerDownHandler, IPointerClickHandler
{
    public DesignerEvent onClick = new();

    /// <summary>For toys and drawers. Most buttons lead away.</summary>
    public bool answersPulls;

    private readonly Subject<PointerData> pressed = new();
    private readonly Subject<PointerData> clicked = new();

    public Observable<PointerData> Pressed => pressed;

    public Observable<PointerData> Clicked => clicked;

    /// <summary>Does what a tap does. False if the button doesn't answer now.</summary>
    public bool Click(PointerData? data = null)
    {
        if (!IsInteractable)
        {
            return false;
        }

        onClick.Raise();
        clicked.OnNext(data ?? new PointerData());
        return true;
    }

    bool IPointerClickHandler.AnswersPulls => answersPulls;

    void IPointerDownHandler.OnPointerDown(PointerData data)
    {
        if (IsInteractable)
        {
            pressed.OnNext(data);
        }
    }

    void IPointerClickHandler.OnPointerClick(PointerData data) => Click(data);
}
