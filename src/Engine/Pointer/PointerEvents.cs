using R3;

namespace Engine;

/// <summary>Finds and tells the handlers of pointer events. Game code uses it to listen, to forward and to make up events.</summary>
public static class PointerEvents
{
    /// <summary>Handlers being told. Events nest: a handler may send others, which go on top.</summary>
    [ThreadStatic]
    private static List<Component>? hearing;

    /// <summary>
    /// The events of one kind on this object. Listening makes the object a handler of that kind, and of no other,
    /// until it ends.
    /// </summary>
    public static Observable<PointerData> When(this SceneObject target, PointerEvent kind) =>
        (target.Get<PointerStreams>() ?? target.Add<PointerStreams>()).Of(kind);

    /// <inheritdoc cref="When(SceneObject, PointerEvent)"/>
    public static Observable<PointerData> When(this Component target, PointerEvent kind) => target.SceneObject.When(kind);

    /// <summary>Tells every enabled handler on this very object, in component order. False if there is none.</summary>
    public static bool Send(this SceneObject target, PointerEvent kind, PointerData data)
    {
        if (kind == PointerEvent.BeginDrag && target == data.DragTarget)
        {
            // A drag that was handed over before the finger moved must come to an end too.
            data.IsDragging = true;
        }

        List<Component> told = hearing ??= [];
        int first = told.Count;
        IReadOnlyList<Component> components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (Hears(components[i], kind))
            {
                told.Add(components[i]);
            }
        }

        int end = told.Count;
        for (int i = first; i < end; i++)
        {
            // An earlier handler may have switched off a later one.
            if (Hears(told[i], kind))
            {
                Tell(told[i], kind, data);
            }
        }

        told.RemoveRange(first, end - first);
        return end > first;
    }

    /// <summary>The nearest object with an enabled handler for this kind, from this one upwards.</summary>
    public static SceneObject? FindHandler(this SceneObject start, PointerEvent kind)
    {
        for (Transform? at = start.Transform; at != null; at = at.Parent)
        {
            if (at.SceneObject.Hears(kind))
            {
                return at.SceneObject;
            }
        }

        return null;
    }

    public static bool Hears(this SceneObject target, PointerEvent kind)
    {
        IReadOnlyList<Component> components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (Hears(components[i], kind))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Also whoever hears only that a drag begins or ends wants it for itself.</summary>
    /// <param name="isLed">Asks only for those who do something with it at this moment.</param>
    internal static bool HearsDrags(this SceneObject target, bool isLed = false)
    {
        IReadOnlyList<Component> components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if ((Hears(component, PointerEvent.Drag) || Hears(component, PointerEvent.BeginDrag) || Hears(component, PointerEvent.EndDrag))
                && !(isLed && component is ITellsOfDrags { IsLed: false }))
            {
                return true;
            }
        }

        return false;
    }

    internal static bool AnswersPulls(this SceneObject target)
    {
        IReadOnlyList<Component> components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is IPointerClickHandler { AnswersPulls: false })
            {
                return false;
            }
        }

        return true;
    }

    internal static void TellOfPull(this SceneObject target, PointerData data)
    {
        foreach (ITellsOfDrags teller in target.GetAll<ITellsOfDrags>())
        {
            teller.OnPulled(data);
        }
    }

    private static bool Hears(Component component, PointerEvent kind)
    {
        if (!component.IsOn || component.IsDestroyed)
        {
            return false;
        }

        if (component is PointerStreams streams)
        {
            return streams.Hears(kind);
        }

        return kind switch
        {
            PointerEvent.Down => component is IPointerDownHandler,
            PointerEvent.PotentialDrag => component is IPotentialDragHandler,
            PointerEvent.BeginDrag => component is IBeginDragHandler,
            PointerEvent.Drag => component is IDragHandler,
            PointerEvent.Up => component is IPointerUpHandler,
            PointerEvent.Click => component is IPointerClickHandler,
            PointerEvent.EndDrag => component is IEndDragHandler,
            PointerEvent.Wheel => component is IWheelHandler,
            _ => false,
        };
    }

    private static void Tell(Component component, PointerEvent kind, PointerData data)
    {
        try
        {
            switch (kind)
            {
                case var _ when component is PointerStreams streams:
                    streams.Tell(kind, data);
                    break;
                case PointerEvent.Down:
                    ((IPointerDownHandler)component).OnPointerDown(data);
                    break;
                case PointerEvent.PotentialDrag:
                    ((IPotentialDragHandler)component).OnPotentialDrag(data);
                    break;
                case PointerEvent.BeginDrag:
                    ((IBeginDragHandler)component).OnBeginDrag(data);
                    break;
                case PointerEvent.Drag:
                    ((IDragHandler)component).OnDrag(data);
                    break;
                case PointerEvent.Up:
                    ((IPointerUpHandler)component).OnPointerUp(data);
                    break;
                case PointerEvent.Click:
                    ((IPointerClickHandler)component).OnPointerClick(data);
                    break;
                case PointerEvent.EndDrag:
                    ((IEndDragHandler)component).OnEndDrag(data);
                    break;
                case PointerEvent.Wheel:
                    ((IWheelHandler)component).OnWheel(data);
                    break;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, component);
        }
    }
}
