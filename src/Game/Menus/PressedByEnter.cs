namespace Bravonauts.Menus;

/// <summary>
/// Lets Enter press the button beside it as long as nothing lies over it. It comes after all others: what it uncovers must not hear the key too.
/// </summary>
[RunOrder(Update = 100)]
public sealed class PressedByEnter : Component
{
    protected override void OnUpdate()
    {
        if (Stage.Get<Keyboard>().WentDown(Key.Return)
            && Stage.Get<Pointers>()
                .Pick(ScreenPlaces.Of(SceneObject).Center).Object?.GetInParents<Button>() is { } onTop && onTop == Get<Button>())
        {
            onTop.Click();
        }
    }
}
