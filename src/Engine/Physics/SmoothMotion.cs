namespace Engine;

/// <summary>For what is moved in physics steps without a <see cref="Body"/>, such as a camera rig: moves it evenly from frame to frame.</summary>
public sealed class SmoothMotion : Component
{
    private StepSmoothing.Motion? motion;

    protected internal override void OnEnable() => motion = Stage.Get<StepSmoothing>().Add(Transform);

    protected internal override void OnDisable() => Stage.Get<StepSmoothing>().Remove(motion!);
}
