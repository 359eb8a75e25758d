using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Handling;

/// <summary>Lets fingers feel things that are no obstacle to anybody: nobody lands on them or walks round them.</summary>
public static class TouchBoxes
{
    /// <param name="center">As the object sees it.</param>
    /// <param name="turn">In degrees about the object's middle, for things that are not square.</param>
    public static TouchInputComponent AddTouchBox(this SceneObject thing, Vector3 center, Vector3 size, Vector3 turn = default)
    {
        thing.Feel(center, size).Transform.LocalEulerAngles = turn;
        return thing.Get<TouchInputComponent>() ?? thing.Add<TouchInputComponent>();
    }

    /// <summary>For a part that moves: what it belongs to answers for all of them.</summary>
    public static SceneObject Feel(this SceneObject part, Vector3 center, Vector3 size)
    {
        SceneObject felt = new("Touch box", part.Transform) { Layer = Layers.Named("Touch") };
        felt.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (center, size, true));
        return felt;
    }
}
