namespace Engine;

/// <summary>The phases of one frame, in the order in which they run. Everything that happens each frame hangs on one of them.</summary>
public enum FramePhase
{
    /// <summary>Notices of device and window: focus, resize, low memory.</summary>
    Device,
    Pointer,

    // These five run once for each physics step that is due: in some frames not at all.
    BeforePhysicsStep,
    PhysicsUpdate,
    PhysicsStreams,
    Simulation,
    Contacts,

    /// <summary>Runs in every frame, before the updates.</summary>
    AfterPhysics,

    Update,
    Routines,
    Streams,
    Tweens,
    Navigation,
    Animators,
    LateUpdate,
    LateStreams,

    /// <summary>Now that everybody is in his place: what hangs on somebody or comes after him.</summary>
    Following,
    Particles,

    /// <summary>World bounds against every camera's view, once all has moved.</summary>
    Visibility,
    Draw,
    EndOfFrame,
    Destruction,

    /// <summary>What ends with the frame has ended: all is as the picture will show it.</summary>
    Settled,
}
