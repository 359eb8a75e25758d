using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>A module giggles under a finger. Only what one sees of it moves, or its tower would fall.</summary>
internal sealed class AnswersModuleTouch : Component
{
    private Transform look = null!;

    protected override void OnStart()
    {
        look = Transform.Children.First(static part => part.SceneObject.Name == ModuleLooks.Look);
        Get<TouchInputComponent>()!.OnPointerDown.Subscribe(_ => Answer()).AddTo(this);
    }

    private void Answer()
    {
        Transform.PlaySound("sfx_Zbv_brick_click_01");
        look.Spring(new Vector3(0.05f, -0.08f, 0.05f), 0.4f);
    }
}
