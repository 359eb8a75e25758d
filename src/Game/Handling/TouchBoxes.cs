using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Handling;

/// <summary>Lets fingers feel things that are no obstacle to anybody: nobody lands on them or walks round them.</summary>
public static class TouchBoxes
{
    /// <param name="center">As the object sees it.</param>
    public static TouchInputComponent AddTouchBox(this SceneObject thing, Vector3 center, Vector3 size)
    {
        new SceneObject("Touch box", thing.Transform) { Layer = Layers.Named("Touch") }
            .Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (center, size, true));
        return thing.Get<TouchInputComponent>() ?? thing.Add<TouchInputComponent>();
    }
}
