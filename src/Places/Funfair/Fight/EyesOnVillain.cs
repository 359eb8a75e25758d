using R3;

namespace Bravonauts.Places.Funfair;

internal static class EyesOnVillain
{
    /// <summary>Lets somebody walk backwards and sideways, if need be, as long as the answer isn't disposed of.</summary>
    public static IDisposable KeepEyesOn(this IActor actor, IActor villain, BehaviourDescriptor faceTarget, BehaviourDescriptor walkWithoutFacing)
    {
        IFaceTargetBehaviour? face = faceTarget.Run<IFaceTargetBehaviour>(actor).Behaviour;
        ISimpleBehaviour? walk = walkWithoutFacing.Run<ISimpleBehaviour>(actor).Behaviour;
        walk?.Activate();
        face?.Activate(Every.Frame.Select(_ => villain.Place()));
        return Disposable.Create(() =>
        {
            face?.Stop();
            walk?.Stop();
        });
    }
}
