using System.Numerics;
using System.Runtime.InteropServices;
using R3;

namespace Engine;

/// <summary>
/// The mouse and the fingers: takes what devices report, tells the objects under them, and says at any time where each one is.
/// What a pointer did in a frame can be read for the whole of that frame; the events go out first.
/// </summary>
public sealed class Pointers : StageSystem
{
    private readonly List<Pointer> all = [];
    private readonly List<Pointer> touches = [];
    private readonly List<EventSystem> eventSystems = [];
    private readonly List<IPointerCaster> casters = [];
    private readonly List<PointerHit> found = [];
    private readonly List<TouchedAsSeen> touchedAsSeen = [];
    private readonly Subject<Pointer> presses = new();
    private Vector2 waitingWheel;

    /// <summary>The mouse, or the finger that touched first.</summary>
    public Pointer Main { get; private set; } = new(PointerData.Mouse);

    public Vector2 Position => Main.Position;

    /// <summary>Each finger that goes down, before what lies under it is told.</summary>
    public Observable<Pointer> Presses => presses;

    /// <summary>The mouse and every finger, each once. To go through them in every frame costs no memory.</summary>
    public ReadOnlySpan<Pointer> All => CollectionsMarshal.AsSpan(all);

    /// <summary>The fingers that touch the screen or left it in this frame. The mouse is not among them.</summary>
    public IReadOnlyList<Pointer> Touches => touches;

    /// <summary>The event system that is switched on, if the scene has one.</summary>
    public EventSystem? EventSystem => eventSystems.FindLast(system => system.IsOn);

    /// <summary>Whether a finger is on the screen, or a mouse button down.</summary>
    public bool IsAnyHeld => all.Exists(static pointer => pointer.IsHeld);

    /// <summary>Whether one has gone down or up in this frame, whatever the others do.</summary>
    internal bool HasAnyChanged => all.Exists(static pointer => pointer.WentDown || pointer.WentUp);

    /// <summary>How far the mouse's wheel was turned in this frame, in notches: up and right are positive.</summary>
    public Vector2 Wheel { get; private set; }

    internal int DragThreshold => Math.Max(1, EventSystem?.dragThreshold ?? EventSystem.UsualDragThreshold);

    private bool IsListening => eventSystems.Count == 0 || EventSystem != null;

    /// <summary>For devices and scripted fingers. Takes effect when the next frame begins.</summary>
    public void Report(PointerSample sample) => PointerOf(sample.Id).Add(sample);

    /// <summary>For the window and for tests. Takes effect when the next frame begins.</summary>
    public void ReportWheel(Vector2 notches) => waitingWheel += notches;

    /// <summary>Ends every press without a click, as when the window loses the focus.</summary>
    public void LoseAll()
    {
        foreach (Pointer pointer in all)
        {
            pointer.Add(new PointerSample(pointer.Id, PointerPhase.Lost, pointer.Position));
        }
    }

    public void Add(IPointerCaster caster) => casters.Add(caster);

    public void Remove(IPointerCaster caster) => casters.Remove(caster);

    /// <summary>What a press at this point would hit: whatever is drawn on top, whether it cares for pointers or not.</summary>
    public PointerHit Pick(Vector2 screenPoint)
    {
        PointerHit hit = Pick(screenPoint, camera: null);
        IReadOnlyList<Camera> cameras = Stage.Get<Visibility>().Cameras;
        for (int i = cameras.Count - 1; i >= 0 && hit.Object == null; i--)
        {
            if (cameras[i].target == null)
            {
                SceneCaster.Of(cameras[i]);
                hit = Pick(screenPoint, cameras[i]);
            }
        }

        return hit;
    }

    /// <summary>Whether something of the interface lies under the point: a graphic on the layer <see cref="Layers.UI"/>.</summary>
    public bool IsOverInterface(Vector2 screenPoint)
    {
        found.Clear();
        foreach (IPointerCaster caster in casters)
        {
            if (caster is Canvas)
            {
                caster.Cast(screenPoint, found);
            }
        }

        bool isOver = found.Exists(hit => hit.Object!.Layer == Layers.UI);
        found.Clear();
        return isOver;
    }

    internal void Add(TouchedAsSeen thing) => touchedAsSeen.Add(thing);

    internal void Remove(TouchedAsSeen thing) => touchedAsSeen.Remove(thing);

    /// <summary>For casters: what colliders miss.</summary>
    internal void CastSeen(SceneCaster caster, Ray sight, float farthest, int layerMask, List<PointerHit> hits)
    {
        foreach (TouchedAsSeen thing in touchedAsSeen)
        {
            thing.Cast(caster, sight, farthest, layerMask, hits);
        }
    }

    internal void Add(EventSystem system) => eventSystems.Add(system);

    internal void Remove(EventSystem system) => eventSystems.Remove(system);

    protected override void OnOpen()
    {
        all.Add(Main);
        Stage.On(FramePhase.Pointer, Step);
        Stage.Get<Device>().FocusChanged.Subscribe(this, static (hasFocus, pointers) =>
        {
            if (!hasFocus)
            {
                pointers.LoseAll();
            }
        });
    }

    private void Step()
    {
        foreach (Pointer pointer in all)
        {
            pointer.BeginFrame();
        }

        ListTouches();
        ChooseMain();

        // Every record is up to date before the first event goes out.
        bool isListening = IsListening;
        for (int i = 0; i < all.Count; i++)
        {
            all[i].Gesture?.Track(all[i].Position, isLast: all[i].WentUp);
        }

        for (int i = 0; i < all.Count; i++)
        {
            if (all[i].WentDown && isListening)
            {
                presses.OnNext(all[i]);
            }
        }

        for (int i = 0; i < all.Count; i++)
        {
            Act(all[i], isListening);
        }

        (Wheel, waitingWheel) = (isListening ? waitingWheel : Vector2.Zero, Vector2.Zero);
        if (Wheel != Vector2.Zero)
        {
            TellOfWheel();
        }
    }

    private void TellOfWheel()
    {
        var data = new PointerData { Position = PointerOf(PointerData.Mouse).Position, Wheel = Wheel };
        data.PressHit = data.Hit = Pick(data.Position);
        if (data.Hit.Exists)
        {
            data.Hit.Object!.FindHandler(PointerEvent.Wheel)?.Send(PointerEvent.Wheel, data);
        }
    }

    private void Act(Pointer pointer, bool isListening)
    {
        if (pointer.WentDown && isListening)
        {
            pointer.Gesture = new Gesture(this, pointer.Id, pointer.Position);
            pointer.Gesture.Press();
        }

        if (pointer.Gesture is not { } gesture)
        {
            return;
        }

        if (!pointer.WasLost && isListening)
        {
            gesture.Move();
        }

        if (pointer.WentUp || !isListening)
        {
            pointer.Gesture = null;
            gesture.Release(pointer.WasLost || !isListening);
        }
    }

    private void ListTouches()
    {
        touches.Clear();
        for (int i = all.Count - 1; i >= 0; i--)
        {
            Pointer pointer = all[i];
            if (pointer.Id == PointerData.Mouse)
            {
                continue;
            }

            if (pointer.IsIdle && pointer != Main)
            {
                all.RemoveAt(i);
            }
            else if (pointer.IsHeld || pointer.WentUp)
            {
                touches.Insert(0, pointer);
            }
        }
    }

    private void ChooseMain()
    {
        if (Main.IsHeld || Main.WentUp)
        {
            return;
        }

        foreach (Pointer pointer in all)
        {
            if (pointer.WentDown || (pointer.Id == PointerData.Mouse && pointer.HasMoved))
            {
                Main = pointer;
                return;
            }
        }
    }

    private PointerHit Pick(Vector2 screenPoint, Camera? camera)
    {
        PointerHit best = default;
        int bestOrder = int.MinValue;
        foreach (IPointerCaster caster in casters)
        {
            if (caster.Camera != camera || caster.SortingOrder < bestOrder)
            {
                continue;
            }

            found.Clear();
            caster.Cast(screenPoint, found);
            if (found.Count > 0 && (caster.SortingOrder > bestOrder || found[0].Distance <= best.Distance))
            {
                best = found[0];
                bestOrder = caster.SortingOrder;
            }
        }

        found.Clear();
        return best;
    }

    private Pointer PointerOf(int id)
    {
        foreach (Pointer pointer in all)
        {
            if (pointer.Id == id)
            {
                return pointer;
            }
        }

        var added = new Pointer(id);
        all.Add(added);
        return added;
    }
}
