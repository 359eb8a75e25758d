/*
 * Translates gestures on the screen into events about scene objects. The constructor subscribes to
 * the gesture service; a press casts a ray and stores what it hits in currentObject, which long
 * presses, drags and the release then refer to without casting again. The release moves it to
 * lastObject, where the tap that may follow finds it. Presses, releases and taps are told twice:
 * first to the listeners of this service, then to each IRaycastTarget on the object.
 */
using System.Numerics;
using Quillory.Events;

namespace Quillory.Inputs;

/// <summary>A component that hears gestures on its object.</summary>
public interface IRaycastTarget
{
    IEventRegister<SceneObject> Pressed { get; }

    IEventRegister<SceneObject> Released { get; }

    IEventRegister<SceneObject> Tapped { get; }

    IEventRegister<TouchInfo> Drag { get; }

    void OnPressed();

    void OnReleased();

    void OnTapped();

    void OnDrag(TouchInfo touchInfo);
}

public interface IInputRaycastService
{
    IEventRegister<SceneObject> RaycastPressed { get; }

    IEventRegister<SceneObject> RaycastReleased { get; }

    IEventRegister<SceneObject> RaycastTapped { get; }

    /// <summary>Nothing, if the finger rests on nothing.</summary>
    IEventRegister<SceneObject?> RaycastLongPressed { get; }

    IEventRegister<SceneObject, TouchInfo> RaycastDragBegan { get; }

    /// <summary>Only what this camera draws can be hit.</summary>
    void SetCamera(Camera camera);

    Ray GetRayFromScreenPosition(Vector2 screenPosition);

    /// <summary>Lets go of the object under the finger and goes on with another one.</summary>
    void ForceCurrentObject(SceneObject sceneObject, int touchId);
}

/// <summary>Finds the object that a gesture means: the nearest under the finger when it went down.</summary>
public sealed class InputRaycastService : IInputRaycastService
{
    private const float RayLength = 500;

    private readonly EventSlot<SceneObject> pressed = new();
    private readonly EventSlot<SceneObject> released = new();
    private readonly EventSlot<SceneObject> tapped = new();
    private readonly EventSlot<SceneObject?> longPressed = new();
    private readonly EventSlot<SceneObject, TouchInfo> dragBegan = new();
    private Camera? camera;
    private SceneObject? currentObject;
    private SceneObject? lastObject;

    public InputRaycastService(IInputGestureService inputGestureService)
    {
        inputGestureService.Pressed.AddListener(Press);
        inputGestureService.Released.AddListener(Release);
        inputGestureService.Tapped.AddListener(Tap);
        inputGestureService.LongPressed.AddListener(() => longPressed.Trigger(currentObject.OrNull()));
        inputGestureService.DragBegan.AddListener(BeginDrag);
    }

    public IEventRegister<SceneObject> RaycastPressed => pressed;

    public IEventRegister<SceneObject> RaycastReleased => released;

    public IEventRegister<SceneObject> RaycastTapped => tapped;

    public IEventRegister<SceneObject?> RaycastLongPressed => longPressed;

    public IEventRegister<SceneObject, TouchInfo> RaycastDragBegan => dragBegan;

    public void SetCamera(Camera camera) => this.camera = camera;

    /// <summary>
    /// Needs a camera, either from SetCamera or found by an earlier press.
    /// </summary>
    public Ray GetRayFromScreenPosition(Vector2 screenPosition) => camera!.ScreenRay(screenPosition);

    public void ForceCurrentObject(SceneObject sceneObject, int touchId)
    {
        // The old object hears its release at once. If A was pressed and B is forced, lifting the
        // finger releases B, and a tap then goes to B as well, because that release overwrites
        // lastObject.
        Release();
        currentObject = sceneObject;
    }

    private void Press(TouchInfo touch)
    {
        // Cleared first, so that a press that hits nothing leaves no object from an earlier one
        // for the long press or drag.
        currentObject = null;
        // Without a usable camera the one named "main" in the active scene is taken and kept for
        // later presses.
        camera = camera.OrNull() ?? Stage.Current.Scenes.Active.Container.Get<Camera>("main");
        // The null test has to stand first, since GetRayFromScreenPosition relies on the camera.
        if (camera == null || !Stage.Current.Get<PhysicsWorld>()
            .Raycast(GetRayFromScreenPosition(touch.currentPosition), out Hit hit, RayLength, camera.layerMask))
        {
            return;
        }

        SceneObject found = hit.SceneObject;
        pressed.Trigger(found);
        foreach (IRaycastTarget target in found.GetAll<IRaycastTarget>())
        {
            target.OnPressed();
            // The touch is handed over with the press, not when the drag begins; BeginDrag only
            // raises the event. InputService updates the touch in place, so a target that keeps it
            // can follow the finger.
            target.OnDrag(touch);
        }

        currentObject = found;
    }

    private void Release()
    {
        // The object may have gone since the press; then nobody is told.
        if (currentObject.OrNull() is { } left)
        {
            released.Trigger(left);
            left.GetAll<IRaycastTarget>().ForEach(target => target.OnReleased());
        }

        (lastObject, currentObject) = (currentObject, null);
    }

    /// <summary>A tap is known only after the release.</summary>
    private void Tap()
    {
        // Checked again, because the listeners of the release ran in between and may have removed
        // the object.
        if (lastObject.OrNull() is { } meant)
        {
            tapped.Trigger(meant);
            meant.GetAll<IRaycastTarget>().ForEach(target => target.OnTapped());
        }

        lastObject = null;
    }

    private void BeginDrag(TouchInfo touch)
    {
        if (currentObject.OrNull() is { } dragged)
        {
            dragBegan.Trigger(dragged, touch);
        }
    }
}
