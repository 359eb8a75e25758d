using Bravonauts.Casting;
using R3;

namespace Bravonauts.TapToys;

/// <summary>Tells the scene of each tap on its object, which it makes touchable.</summary>
public sealed class OnTapEvent : Component
{
    public DesignerEvent tapEvent = new();

    /// <summary>Whose taps count instead of those on this object.</summary>
    public TouchInputComponent? optionalOtherTouchComponent;

    protected override void OnStart()
    {
        ITouchInputComponent inputComponent = optionalOtherTouchComponent ?? SceneObject.MakeTouchable();
        inputComponent.OnPointerClick.Subscribe(_ => tapEvent.Raise()).AddTo(this);
    }
}

/// <summary>Tells the scene which one of several objects was tapped. It starts after those that make themselves touchable.</summary>
[RunOrder(Start = 1)]
public sealed class OnTapEventFromList : Component
{
    public List<SceneObject> tappableObjects = [];
    public DesignerEvent<SceneObject> onTapEvent = new();

    protected override void OnStart()
    {
        foreach (SceneObject tappable in tappableObjects)
        {
            if (tappable.Get<ITouchInputComponent>() is { } touch)
            {
                touch.OnPointerClick.Until(tappable.WhenDestroyed).Subscribe(_ => onTapEvent.Raise(tappable)).AddTo(this);
            }
            else
            {
                Log.Info($"{tappable.Name} does not have an ITouchInputComponent attached");
            }
        }
    }
}
