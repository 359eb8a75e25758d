/*
 * Destroys its own object when the given seconds since its start have passed.
 */
using R3;

namespace Bravonauts.SceneServices;

public sealed class DestroyAfterSeconds : Component
{
    public float seconds;

    protected override void OnStart() => After.Seconds(seconds).Subscribe(_ => SceneObject.Destroy()).AddTo(this);
}
