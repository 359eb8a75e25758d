using Bravonauts.Casting;
using quillory.prototyping;
using R3;

namespace Bravonauts.Handling;

/// <summary>
/// For little ones on the ground who answer a touch themselves. Whoever touches them at the picture's edge wants to see how it
/// goes on there, and the hero walks on as if only the ground had been touched.
/// </summary>
public sealed class LeavesWayOpen : Component
{
    /// <summary>As a share of the picture's width.</summary>
    private const float Edge = 0.12f;

    protected override void OnStart()
    {
        Scene scene = SceneObject.Scene!;
        ITouchInputComponent touch = Get<ITouchInputComponent>()!;
        if (scene.FindAll<WalkHeroesOnFloortTapActivity>() is [var walks, ..])
        {
            TouchInputComponent ground = walks.touchInput!.Get<TouchInputComponent>()!;
            touch.OnPointerDown.Where(IsAtEdge).Subscribe(ground.ForcePointerDown).AddTo(this);
        }
        else if (scene.FindAll<FloorDemo>() is [var floor, ..])
        {
            touch.OnPointerDown.Where(IsAtEdge).Subscribe(floor.OnPointerDown).AddTo(this);
            Get<TouchInputComponent>()!.OnPointerUp.Subscribe(floor.OnPointerUp).AddTo(this);
        }
    }

    private static bool IsAtEdge(PointerData pointer) => pointer.Position.X / Stage.Current.Get<Screen>().Width is < Edge or > 1 - Edge;
}
